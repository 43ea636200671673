/*
 * Builds the home screen and plays its entrance. The first showing calls build, which puts
 * together buttons, gifts, banner and the two bars borrowed from Game; later showings renew the
 * team's value and play the entrance again. Changes of the player's record reach the badges and
 * gifts through onUserChange, which can be called before build has run. The entrance waits until
 * the role bar is shown. On disposal the borrowed bars are taken off first.
 */
#include "client/subsys/main/MainPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/ActiveNoticePanel.h"
#include "client/subsys/main/ActivityBar.h"
#include "client/subsys/main/ComeIn.h"
#include "client/subsys/main/HomeGifts.h"
#include "client/subsys/main/HomePictures.h"
#include "client/subsys/main/MenuNoticePanel.h"
#include "client/subsys/main/MoreMenu.h"
#include "client/subsys/main/TeamPanel.h"
#include "client/subsys/main/UserPropertyLabel.h"
#include "client/subsys/main/VersionCheck.h"
#include "client/subsys/menuBtns/MenuBtnsPanel.h"
#include "client/subsys/menuBtns/MenuButton.h"
#include "client/subsys/role/RolePanel.h"
#include "client/utils/data/Card.h"

namespace client::main {

namespace {

constexpr std::string_view kMusic = "texture/mainui/main.mp3";

constexpr engine::Point kTeamPos{0, 230};
constexpr engine::Point kBubblePos{303, 300};
constexpr engine::Point kActivitiesPos{310, 650};
constexpr engine::Point kMarqueePos{0, 810};
constexpr engine::Point kTeamValuePos{25, 700};
constexpr double kTeamValueScale = 0.9;

// One button: its picture, which also becomes its name, its place, and the menu key of the screen
// it opens.
struct Way {
    std::string_view picture;
    engine::Point position;
    std::string_view screen;
};
// onUserChange goes by position: gift bag 0, task 1, mail 2. The table needs at least as many
// entries as m_badges, whose size bounds the loop in addBadges.
constexpr Way kBadges[] = {
    {"gift_bag", {9, 180}, MenuBtnEnum::GIFT_BAG},
    {"task", {90, 180}, MenuBtnEnum::TASK},
    {"mail", {170, 182}, MenuBtnEnum::MAIL},
};
// Position counts here too, because addWays gives entry 1, the arena, its own notices. m_ways must
// not be longer than this table.
constexpr Way kWays[] = {
    {"fight_up", {350, 300}, MenuBtnEnum::WORLD_MAP},
    {"pvp_up", {350, 400}, MenuBtnEnum::SKY_ARENA},
    {"train_up", {350, 500}, MenuBtnEnum::UPGRADE},
};
constexpr double kSecondsBetweenWays = 0.1;
constexpr engine::Point kWaysComeFrom{50, 0};

// The adventure button leads to the chart that the player has left last.
std::string_view screenOf(const Way& way) {
    // Just the WORLD_MAP entry can be redirected; the others keep the screen from the table.
    const bool isOnDarkMap =
        way.screen == MenuBtnEnum::WORLD_MAP && DarkProgressManager::instance().isOutFromDark;
    return isOnDarkMap ? MenuBtnEnum::DARK_WORLD_MAP : way.screen;
}

Ref<TipButton> addButton(engine::Container& screen, const Way& way) {
    auto button = screen.add<TipButton>(way.position, kHome[way.picture]);
    button->setName(std::string(way.picture));
    // Keeps a reference to the table entry, so way must outlive the button, as the constant tables
    // do. The screen is worked out at the click, not here, so the state of the dark map is up to
    // date.
    button->onClick([&way] { Game::instance().ChangeMenu(screenOf(way)); });
    return button;
}

// False while the tutorial may show boxes: ours would lie over them.
bool isFreeOfTutorial() {
    const GuideManager& guide = GuideManager::instance();
    // During weak guiding the answer is true once the guide's data is updated and no strong
    // guiding runs. Before that update it is false.
    return !guide.isWeakGuiding() || (guide.isUpdateData() && !guide.isStrongGuiding());
}

void playMusic() {
    SoundManager& sounds = SoundManager::instance();
    // The sound manager holds the music, not this panel, so a home screen built anew resumes the
    // same stream instead of starting a second one.
    if (sounds.MAIN_SOUND) {
        sounds.resumeMainSound();
        return;
    }
    // Other music has to end before the stream begins, or the two would play together.
    sounds.stopCategorySounds(SoundManager::MUSIC_MIXER_CATEGORY);
    sounds.MAIN_SOUND = sounds.streamMusic(kMusic);
}

} // namespace

MainPanel::MainPanel() {
    // Subscribed before the badges exist, which is why onUserChange tests for them.
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] { onUserChange(); }));
}

MainPanel::~MainPanel() = default;

void MainPanel::Show(const std::any& info) {
    PanelBase_SL::Show(info);
    Game::instance().getMenu(MenuBtnEnum::ROLE); // The role bar loads at the same time.
}

PanelBase_SL::Assets MainPanel::createNeedSkinInfos() {
    return {{"texture/mainui/mainui.png"},
            {"texture/mainui/mainui.xml"},
            byPath("texture/mainui/role_notice.json")};
}

void MainPanel::onShow() {
    if (!p_isCreated) {
        build();
        p_isCreated = true;
    }
    // Worked out at each showing, since the team may have changed while another screen was open.
    showTeamValue();
    // The entrance includes the role bar's own effect, so it has to wait while that bar is still
    // loading.
    if (p_rolePanel->isShow()) {
        InComeEffect();
    } else {
        p_rolePanel->onShowComplete = whileAlive([this] {
            p_rolePanel->onShowComplete = nullptr;
            InComeEffect();
        });
    }
    if (p_menuBtnsPanel->isShow())
        p_menuBtnsPanel->checkEquip();
}

void MainPanel::build() {
    Game& game = Game::instance();
    add<engine::Image>({}, TextureManager::GetGlobalTexture("bg1"));
    // This bar and the menu bar below belong to Game and are shared with other screens; onDispose
    // has to give them back.
    p_rolePanel = game.getMenuAs<role::RolePanel>(MenuBtnEnum::ROLE);
    p_rolePanel->setHasPointBar(true);
    addChild(p_rolePanel);
    p_TeamPanel = add<TeamPanel>(kTeamPos);
    p_TeamPanel->setTeamInfo(TeamInfoManager::instance().teams());
    // Must exist before addBadges, which ends in onUserChange and so reaches m_gifts.
    m_gifts = add<HomeGifts>({});
    addBadges();
    m_bubble = add<MenuNoticePanel>(kBubblePos);
    m_activities = add<ActivityBar>(kActivitiesPos);
    addWays();
    auto marquee = add<NoticeBar>(kMarqueePos);
    m_teamValue = add<UserPropertyLabel>(kTeamValuePos);
    m_teamValue->setScale(kTeamValueScale);
    p_menuBtnsPanel = game.getMenuAs<menuBtns::MenuBtnsPanel>(MenuBtnEnum::MENU_BTNS);
    p_menuBtnsPanel->setY(menuBtns::MenuBtnsPanel::kY);
    addChild(p_menuBtnsPanel);
    add<MoreMenu>({}, marquee);
    playMusic();
    // Decided once, while the screen is built.
    if (isFreeOfTutorial()) {
        VersionCheck::start();
        // The flag lives in Game, so a rebuilt home screen doesn't bring the notice again. It is
        // set inside this branch, so a notice held back by the tutorial can still come with a
        // later build.
        if (!std::exchange(game.isActiveNoticeShowed, true))
            m_notice = make<ActiveNoticePanel>();
    }
}

void MainPanel::addBadges() {
    for (std::size_t i = 0; i < m_badges.size(); ++i)
        m_badges[i] = addButton(*this, kBadges[i]);
    onUserChange();
}

void MainPanel::addWays() {
    for (std::size_t i = 0; i < m_ways.size(); ++i)
        m_ways[i] = addButton(*this, kWays[i]);
    // Entry 1 of kWays, the arena button.
    m_ways[1]->tip->setListenedMessages(
        {menuBtns::waitingFor(MessageBCEnum::NO_PVP, MessageBCEnum::PVP_INFO)});
}

void MainPanel::onUserChange() {
    const Ref<UserInfo>& user = UserInfoManager::s_user();
    // The badges are filled in order, so if the last one exists, the others do too, and so does
    // m_gifts, which build makes before them.
    if (!user || !m_badges.back())
        return;
    m_badges[0]->tip->setTipCount(user->gifttips);
    m_badges[1]->tip->setTipCount(user->tasktips);
    m_badges[2]->tip->setTipCount(user->mails);
    m_gifts->onUserChange();
}

void MainPanel::showTeamValue() {
    int power = 0;
    if (Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam()) {
        // An empty place counts as 0: members with powers 120, none and 80 give 200. Without a
        // battle team the value is 0.
        for (const Ref<CardInfo>& member : team->mebers())
            power += member ? Card(member).cur_power() : 0;
    }
    m_teamValue->setFightLevel(power);
    m_teamValue->setLeaderLevel(UserInfoManager::s_user() ? UserInfoManager::s_user()->leader() : 0);
}

// Starts the tweens itself, so it returns none, and it takes no notice of the callback it is
// given.
Tweens MainPanel::InComeEffect(std::function<void()>) {
    // The first line: role bar, then badges, then gifts.
    std::vector<Tweens> above{p_rolePanel->InComeEffect()};
    for (const Ref<TipButton>& badge : m_badges)
        above.push_back(badge->InComeEffect());
    for (Tweens& gift : m_gifts->entrances())
        above.push_back(std::move(gift));

    Tweens ways;
    // The three buttons form one step of the second line and are staggered by their delays of 0,
    // 0.1 and 0.2 seconds. With the usual 0.2 seconds of motion, the last arrives after 0.4. They
    // slide in from x 400 to x 350.
    for (std::size_t i = 0; i < m_ways.size(); ++i) {
        const Arrival arrival{.from = kWaysComeFrom, .delay = static_cast<double>(i) * kSecondsBetweenWays};
        for (Ref<engine::Tween>& tween : comeIn(*m_ways[i], arrival))
            ways.push_back(std::move(tween));
    }
    EffectManager::StartTweenLine(std::move(above));
    EffectManager::StartTweenLine({p_menuBtnsPanel->InComeEffect(), p_TeamPanel->InComeEffect(),
                                   m_bubble->InComeEffect(), std::move(ways), m_activities->InComeEffect()});
    return {};
}

void MainPanel::onDispose() {
    // Without build there are no bars to take off, and the pointers below would not be set.
    if (!p_isCreated)
        return;
    // The two bars go on to the next screen.
    p_rolePanel->onShowComplete = nullptr;
    // Taken out of this screen's children, so that they aren't tied to its end.
    removeChild(*p_rolePanel);
    removeChild(*p_menuBtnsPanel);
}

} // namespace client::main
