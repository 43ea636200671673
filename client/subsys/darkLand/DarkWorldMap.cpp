/*
 * Builds one page of the dark map, with a button for each of its battles and a single arrow that
 * bounces over a newly opened one. The constructor makes the buttons and then calls `updateBtns`,
 * which can run again whenever the progress changes. It looks each battle up afresh by the id kept
 * in `p_index` and lets `dress` set picture, touch and stars. The arrow's motion is started
 * through `Beckoning`, which calls back into `bounceOver`.
 */
#include "client/subsys/darkLand/DarkWorldMap.h"

#include "client/managers/DarkMapInfo.h"
#include "client/managers/DarkProgressManager.h"
#include "client/subsys/chart/Beckoning.h"
#include "client/subsys/darkLand/Atlas.h"
#include "engine/app/App.h"

namespace client::darkLand {

namespace {

constexpr engine::Point kButtonOffset{0, 10};
constexpr int kFirstId = 20000;
constexpr int kIdsAMainBattle = 3;
// Both heights are measured from the button's own y, so the arrow moves 15 pixels up and back.
constexpr double kArrowLow = -60;
constexpr double kArrowHigh = -75;
constexpr double kBounceSeconds = 0.5;

bool isMain(const DarkBattleConfigInfo& battle) {
    return battle.battleType == 1;
}

// Main battles take the chart's common picture; the others have one for locked, one for won and
// one for the rest.
std::string_view pictureOf(const DarkBattleConfigInfo& battle) {
    if (isMain(battle))
        return chart::pictureOf(battle);
    if (battle.copyStatus == CopyStatusEnum::LOCK)
        return "normal2";
    return battle.copyStatus == CopyStatusEnum::KO ? "normal3" : "normal";
}

} // namespace

DarkWorldMap::DarkWorldMap(const chart::OnPlaceTapped& onTapped, int index)
    : ChartPage("darkWorldMap", index) {
    for (const std::string& id : chart::idsOfPage(DarkMapInfo::instance().bigMapList, index)) {
        const Ref<DarkBattleConfigInfo> battle = DarkMapInfo::instance().getOneBattles(id);
        if (!battle)
            continue;
        auto button = make<WorldMapBtn>(kDark[darkLand::pictureOf(*battle)]);
        // Taking the pivot off makes up for the shift that it gives the button's picture.
        button->setPosition(chart::positionOf(*battle) + kButtonOffset - button->main().pivot());
        button->p_index = id;
        button->main().setName("battle:" + id);
        // Captures copies, so a tap depends neither on the loop's variables nor on this page's
        // lists.
        button->main().onClick([onTapped, id] { onTapped(id); });
        addChild(button, battle->copyStatus == CopyStatusEnum::NEW_OPEN ? kTop : 0);
        p_battles.push_back(battle);
        btnList.push_back(button);
    }
    m_arrow = add<engine::Image>({}, kDark["newOpen"]);
    m_arrow->setTouchable(false);
    // Must come after the arrow is made, since it hides the arrow first.
    updateBtns();
}

void DarkWorldMap::updateBtns() {
    // Hidden until a bounce shows it again, so it does not linger over a battle that is no longer
    // new.
    m_arrow->setVisible(false);
    for (const Ref<WorldMapBtn>& button : btnList) {
        if (const Ref<DarkBattleConfigInfo> battle = DarkMapInfo::instance().getOneBattles(button->p_index))
            dress(*button, *battle);
    }
}

void DarkWorldMap::dress(WorldMapBtn& button, const DarkBattleConfigInfo& battle) {
    const bool isNew = battle.copyStatus == CopyStatusEnum::NEW_OPEN;
    const bool isWonMain = isMain(battle) && battle.copyStatus == CopyStatusEnum::KO;
    button.update(kDark[darkLand::pictureOf(battle)]);
    // Only a new battle or a main one already won can be tapped.
    button.main().setTouchable(isNew || isWonMain);
    if (isNew)
        chart::Beckoning::instance().start(whileAlive([this, &button] { bounceOver(button); }));
    if (isWonMain) {
        // Main battles are numbered in steps of three ids: 20006 gives 6 / 3 = 2.
        button.setText(std::to_string((Value(battle.id).toInt() - kFirstId) / kIdsAMainBattle));
        button.SetStar(DarkProgressManager::instance().getCopyStar(battle.id), DarkStarBar::Sockets::Yes);
    }
}

void DarkWorldMap::bounceOver(const WorldMapBtn& button) {
    // Time may have passed since `dress`, so the battle is looked up again; a button off the stage
    // or a battle no longer new gets no arrow.
    const Ref<DarkBattleConfigInfo> battle = DarkMapInfo::instance().getOneBattles(button.p_index);
    if (!button.stage() || !battle || battle->copyStatus != CopyStatusEnum::NEW_OPEN)
        return;
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // An earlier bounce still running would fight with the new one over the arrow's y.
    clock.stopTweens(*m_arrow);
    m_arrow->setVisible(true);
    // Half the arrow's width is taken off to centre it on the button's main part.
    m_arrow->setPosition(button.position() +
                         engine::Point{button.main().x() - m_arrow->width() / 2, kArrowLow});
    clock.tween(*m_arrow, {.seconds = kBounceSeconds, .runs = 2, .thereAndBack = true},
                {{engine::Property::Y, button.y() + kArrowHigh}});
}

} // namespace client::darkLand
