/*
 * Shows the heads and health of a team and warns when a member is low or down. New teams, health
 * changes and healing all end in `showTip`, which works out the warning afresh, sets markers and
 * sound, unfolds the bar if need be and calls `onWarningChange`. `setOpen` does the sliding and
 * has the last word on the first member's marker. Until `UpdateData` has brought a team, `showTip`
 * does nothing.
 */
#include "client/subsys/copy/ui/TeamBar.h"

#include <algorithm>

#include "client/managers/sound/SoundManager.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/fight/Team.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"
#include "engine/display/Touch.h"

namespace client::copy {

namespace {

using engine::Property;

constexpr std::string_view kWarnSound = "texture/fight_panel/music/warn.mp3";
constexpr double kGroundLeft = 20;
constexpr double kGroundMiddle = 87;
constexpr double kMemberStep = 120;
constexpr double kGroundRest = 25; // By how much the ground is wider than the members.
constexpr engine::Point kHolderFromMembers{5, 8};
constexpr double kArrowX = 10;
constexpr double kSlideSeconds = 0.3;
constexpr double kSlideDelay = 0.05;

} // namespace

TeamBar::TeamBar() {
    setName("teamBar");
    setVisible(false); // Until there is a team.
    m_bg = add<engine::ThreeSlice>({}, kFightAtlas["ui/team_bar/bg"], kGroundLeft, kGroundMiddle);
    m_btnContainer = add<engine::Container>(kHolderFromMembers + engine::Point{kMemberStep, 0});
    m_btnContainer->add<engine::Image>({}, kFightAtlas["ui/team_bar/line"]);
    m_arrow = m_btnContainer->add<engine::Image>({kArrowX, 0}, kFightAtlas["ui/team_bar/btn"]);
    m_arrow->setPivot({m_arrow->width() / 2, 0});
    on(engine::event::kTouch, [this](engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled)
            setOpen(!m_isOpen);
    });
}

TeamBar::~TeamBar() = default;

void TeamBar::UpdateData(Ref<fight::Team> team) {
    m_fightTeam = std::move(team);
    std::size_t place = 0;
    for (const Ref<fight::FightCard>& card : m_fightTeam->cards) {
        // Empty places are skipped, so `place` counts only real cards and the heads stand without
        // gaps; cards past `kPlaces` are left out.
        if (!card || place == kPlaces)
            continue;
        if (place == m_members.size()) {
            m_members.push_back(make<teamBarItem::MemberView>());
            addChild(m_members.back());
        }
        m_members[place++]->updateData(*card);
    }
    setVisible(true);
    setOpen(true);
    showTip();
}

std::vector<teamBarItem::HpItem*> TeamBar::hpItems() const {
    std::vector<teamBarItem::HpItem*> items;
    for (const Ref<teamBarItem::MemberView>& member : m_members)
        items.push_back(&member->hp());
    return items;
}

void TeamBar::setTeamHp(double per) {
    m_changes.push_back(per);
    for (teamBarItem::HpItem* hp : hpItems())
        hp->setPer(per);
    showTip();
}

void TeamBar::healAsOf(std::size_t changeCount) {
    for (teamBarItem::HpItem* hp : hpItems()) {
        // Starts from full health and plays the later changes again in order: with three changes
        // on record and a `changeCount` of 1, the second and third are applied.
        hp->setPer(1);
        for (std::size_t i = changeCount; i < m_changes.size(); ++i)
            hp->setPer(m_changes[i]);
    }
    showTip();
}

TeamBar::Warning TeamBar::checkIsHaveWarn() const {
    Warning warning;
    bool isAnyAlive = false;
    for (int index = 0; const teamBarItem::HpItem* hp : hpItems()) {
        isAnyAlive |= !hp->isDown();
        if (hp->isDown() || hp->isLow())
            warning.items.push_back(index);
        ++index;
    }
    // With nobody alive, or no members at all, `type` keeps its 0, though `items` may be filled.
    // With three members, one low and one down, it is 2.
    if (isAnyAlive)
        warning.type = warning.items.empty() ? -1 : static_cast<int>(warning.items.size());
    return warning;
}

void TeamBar::showTip() {
    if (!m_fightTeam) // The stand on the entry tile comes before the team does.
        return;
    const Warning warning = checkIsHaveWarn();
    for (int index = 0; const Ref<teamBarItem::MemberView>& member : m_members)
        member->setWarned(std::ranges::count(warning.items, index++) > 0);
    if (warning.isAny() && !m_isOpen)
        setOpen(true);
    playWardSound(warning.isAny());
    // Called at each `showTip`, not only at a change, so the receiver must put up with the same
    // value again.
    if (onWarningChange)
        onWarningChange(warning.isAny());
}

void TeamBar::playWardSound(bool plays) {
    // The stream is made at the first warning and afterwards only paused and resumed, so repeated
    // warnings do not start a second one.
    if (plays && !m_hpWardSound)
        m_hpWardSound = SoundManager::instance().stream(kWarnSound, {.loopCount = SoundManager::kEndless});
    else if (plays)
        m_hpWardSound->resume();
    else if (m_hpWardSound)
        m_hpWardSound->pause();
}

void TeamBar::onDispose() {
    if (m_hpWardSound)
        m_hpWardSound->stop();
}

void TeamBar::setOpen(bool isOpen) {
    m_isOpen = isOpen;
    m_arrow->setScaleX(isOpen ? -1 : 1);
    engine::FrameClock& clock = engine::App::instance().gameClock();
    const int count = static_cast<int>(m_members.size());
    // With three members the ground is 385 wide when open (3 * 120 + 25) and 145 when folded. One
    // place is shown even without members.
    const double shown = kMemberStep * (isOpen ? std::max(count, 1) : 1);
    clock.tween(*m_bg, {.seconds = kSlideSeconds}, {{Property::Width, shown + kGroundRest}});
    clock.tween(*m_btnContainer, {.seconds = kSlideSeconds}, {{Property::X, shown + kHolderFromMembers.x}});
    for (int i = 1; i < count; ++i) {
        teamBarItem::MemberView& member = *m_members[i];
        // A tap may come during a slide; the old tween, perhaps still in its delay, would pull
        // against the new one.
        clock.stopTweens(member);
        clock.tween(member, {.seconds = kSlideSeconds, .delay = isOpen ? kSlideDelay * i : 0},
                    {{Property::X, isOpen ? kMemberStep * i : 0}, {Property::Alpha, isOpen ? 1.0 : 0.0}});
    }
    // While the bar is folded up, its first member shows the warning for all.
    const std::vector<int> warned = checkIsHaveWarn().items;
    // `warned` is in ascending order, so its front tells whether the first member is in it. Warned
    // {2} marks the first member only while folded.
    if (count > 0)
        m_members[0]->setWarned(!warned.empty() && (!isOpen || warned.front() == 0));
}

} // namespace client::copy
