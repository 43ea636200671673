/*
 * Runs the arena screen: the first show builds the widgets, and each show then asks the server for
 * the player's standing and for the top ranks. The standing goes through `updateDisplayByData`,
 * which feeds the list of challenges, the floor number, the taunts and the signs of a waiting
 * reward; the list can ask for another round through `onListInvalidated`. `m_ownRow` and
 * `m_isRewardWaiting` keep what the last answer said for the check on each frame and for the
 * ranking pop-up. Both pop-ups are made when they are first opened.
 */
#include "client/subsys/skyArena/SkyArenaPanel.h"

#include <numbers>
#include <string_view>
#include <utility>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Glyphs.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/Pictures.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/CatchUp.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/LayerManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/Reminders.h"
#include "client/module/SkyArenaModule.h"
#include "client/net/Codes.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/skyArena/ListItem.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "engine/app/App.h"

namespace client::skyArena {

namespace {

constexpr engine::Point kFloorPlatePos{20, 116};
constexpr engine::Rectangle kFloor{20, 156, 176, 80};
constexpr engine::Point kTickerPos{204, 116};
constexpr engine::Point kRewardBarPos{20, 282};
constexpr engine::Point kRankMiddle{478, 328};
constexpr engine::Point kRecordPos{532, 282};
constexpr engine::Rectangle kChallenges{20, 385, 600, 580};
constexpr engine::Point kDefeatTipInRow{206, 447};
constexpr engine::Point kFightRewardMiddle{320, 260};
constexpr int kTickerRows = 9;

} // namespace

SkyArenaPanel::Assets SkyArenaPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/sky_arena/sky_arena"});
}

// Building has to come before `updateDisplay`, whose answers write straight into the widgets.
// Later shows keep the widgets and just ask again.
void SkyArenaPanel::onShow() {
    if (!std::exchange(p_isCreated, true))
        build();
    updateDisplay();
    reminders::clear(reminders::kBeatenInArena);
}

void SkyArenaPanel::homeHandler() {
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

void SkyArenaPanel::build() {
    const auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kPictures["title"],
                                                              .foot = ScreenFrame::Foot::None,
                                                              .ground = kPictures["bg"],
                                                              .music = "texture/common/music/sky_trade.mp3"});
    // Goes through the virtual method, so a subclass can send the player elsewhere without
    // touching `build`.
    frame->onHome = whileAlive([this] { homeHandler(); });
    engine::Container& content = frame->content();
    content.add<engine::Image>(kFloorPlatePos, kPictures["floor_plate"]);
    m_floor = addGlyphs(content, kFloor, kPictures, "floor/");
    m_rewardBar = content.add<RewardBar>(kRewardBarPos);
    m_ticker = content.add<BroadcastingPanel>(kTickerPos);
    buildButtons(content);
    buildChallenges(content);
    m_taunts = content.add<ProvokeFrame>({kChallenges.x, kChallenges.y});
    m_defeat = add<DefeatFrame>({});
    m_fightReward = add<RewardPanel>(kFightRewardMiddle);
    catchUp::whenOutdated(*this, [this] { updateDisplay(); });
    // Checked on each frame, because the things that hold the notice back, such as a pop-up that
    // closes, do not call this panel.
    on(engine::event::kFrame, [this] { showDefeat(); });
}

void SkyArenaPanel::buildButtons(engine::Container& content) {
    m_shine = addCentred(content, kRankMiddle, kPictures["shine2"]);
    m_shine->setScale(2);
    m_shine->setTouchable(false);
    // Hidden to agree with `m_isRewardWaiting`, which starts as false: `showRewardWaiting` does
    // nothing if the first answer says the same.
    m_shine->setVisible(false);
    m_rankButton = content.add<GameButton>(kRankMiddle, kPictures["fisk"]);
    // Lets the button pulse around its middle when `showRewardWaiting` scales it.
    m_rankButton->setPivotToCenter();
    m_rankButton->setName("ranking");
    m_rankButton->onClick(whileAlive([this] { showRanking(); }));
    auto records = content.add<GameButton>(kRecordPos, kPictures["fight_record"]);
    records->setName("records");
    records->onClick(whileAlive([this] { showRecords(); }));
}

void SkyArenaPanel::buildChallenges(engine::Container& content) {
    p_challengePanel = content.add<ChallengePanel>({kChallenges.x, kChallenges.y});
    // The clip is measured in the list's own coordinates, hence the corner at 0, 0 and not at that
    // of `kChallenges`.
    p_challengePanel->setClip(engine::Rectangle{0, 0, kChallenges.width, kChallenges.height});
    p_challengePanel->onListInvalidated = whileAlive([this] { updateDisplay(); });
    p_challengePanel->onGetFightReward = whileAlive([this](const Value& reward, int streak) {
        m_fightReward->updateData(reward, streak);
        reminders::clear(reminders::kArenaReward);
    });
}

// The two requests do not depend on each other: the ticker is filled even if the standing is
// refused, and a failed ranking leaves the ticker as it was. The list hears of a refusal, since it
// may be the one that asked for the refresh.
void SkyArenaPanel::updateDisplay() {
    SkyArenaModule::instance().GetSkyArenaBase(
        kArenaKind, whileAlive([this](const Value& reply) {
            if (succeeded(reply, {{Codes::ERR_NOT_ENOUGH_LEVEL, Tell::Tip, "SKY_ERR_NOT_ENOUGH_LEVEL"}}))
                updateDisplayByData(reply);
            else
                p_challengePanel->onRefreshRefused();
        }));
    SkyArenaModule::instance().GetRankData(kArenaKind, 0, kTickerRows, whileAlive([this](const Value& reply) {
                                               if (succeeded(reply))
                                                   m_ticker->updateData(RankData::listOf(reply));
                                           }));
}

void SkyArenaPanel::updateDisplayByData(const Value& reply) {
    const SkyArenaPanelBaseData data(reply);
    p_challengePanel->updateData(data);
    m_floor->setText(std::to_string(SkyArenaUtils::getFloorByRank(data.rank)));
    // Counts the rivals ahead, which is the player's row in a list with the best first. Once it is
    // set, `showDefeat` may place its notice.
    m_ownRow = data.opponentsAbove();
    m_taunts->updateData(*m_ownRow);
    showRewardWaiting(data.reward);
    m_rewardBar->updateData(reply["reward"]);
}

void SkyArenaPanel::showRewardWaiting(bool isWaiting) {
    // Each refresh reports the flag again. Without this test the same tweens would be started once
    // more on top of the running ones.
    if (std::exchange(m_isRewardWaiting, isWaiting) == isWaiting)
        return;
    m_ticker->showOrRemoveScrollTxt(isWaiting);
    m_shine->setVisible(isWaiting);
    // Angle and scale go back to fixed values, so that new tweens do not start from wherever the
    // old ones were stopped.
    m_shine->setRotation(0);
    m_rankButton->setScale(isWaiting ? 0.8 : 1);
    if (!isWaiting) {
        engine::App::instance().gameClock().stopTweens(*m_shine);
        engine::App::instance().gameClock().stopTweens(*m_rankButton);
        return;
    }
    // Swings between the 0.8 set above and 1.2, half a second each way.
    move(*m_rankButton, {.seconds = 0.5, .runs = 0, .thereAndBack = true}, {{engine::Property::Scale, 1.2}});
    // A full turn ends at the angle where it began, so at a linear pace the repeats join without a
    // jerk.
    move(*m_shine, {.seconds = 3, .runs = 0, .ease = engine::ease::linear},
         {{engine::Property::Rotation, -2 * std::numbers::pi}});
}

// Once the player can see it: not under a battle or a pop-up, nor while a victory moves the rows.
void SkyArenaPanel::showDefeat() {
    // Tested before `takeField`, so that a notice which can't be shown yet is left with the
    // manager for a later frame.
    if (!m_ownRow || !p_challengePanel->isTouchable() ||
        LayerManager::instance().messageParent->childCount() > 0)
        return;
    if (const Value winner =
            NotificationManager::instance().takeField(MessageBCEnum::NO_PVP, MessageBCEnum::PVP_INFO);
        winner.isTrue()) {
        // The constant is the place for a row at height 0; the height of the player's own row is
        // added to it.
        m_defeat->setPosition(kDefeatTipInRow + engine::Point{0, ListItem::yOf(*m_ownRow)});
        m_defeat->updateData(winner.toText());
        reminders::clear(reminders::kBeatenInArena);
    }
}

void SkyArenaPanel::showRanking() {
    if (!m_ranking) {
        m_ranking = make<RankPanel>();
        m_ranking->onGetReward = whileAlive([this] { claimReward(); });
    }
    // The pop-up is kept between openings, so its effect is set from the current flag each time.
    m_ranking->rewardEffect(m_isRewardWaiting);
    m_ranking->show();
}

void SkyArenaPanel::showRecords() {
    if (!m_records)
        m_records = make<SkyArenaRecordPanel>();
    // Asked for on each opening, so that fights since the last one turn up in the kept pop-up.
    m_records->updateData();
    m_records->open();
}

// Called from the ranking pop-up's `onGetReward`, so `m_ranking` is set by the time the answer
// arrives.
void SkyArenaPanel::claimReward() {
    SkyArenaModule::instance().GetRewardData(
        kArenaKind,
        crediting("f", whileAlive([this](const Value& reply) {
                      if (!succeeded(reply, {{Codes::ERR_HAVE_GOT_PVP_RANK_REWARD, Tell::Alert, "SKY_INFO_4"},
                                             {Codes::ERR_NOT_PVP_REWARD, Tell::Alert, "SKY_INFO_5"}}))
                          return;
                      // An answer without goods leaves the signs of a waiting reward on, just as
                      // an error does.
                      if (GoodsHelper::ConvertToArr(reply["f"]).empty())
                          return say::alert("SKY_INFO_3");
                      rewards::showGained(reply["f"]);
                      // Lowered at once, without another request. The ranking pop-up is told
                      // separately, as `showRewardWaiting` does not reach it.
                      showRewardWaiting(false);
                      m_ranking->rewardEffect(false);
                  })));
}

} // namespace client::skyArena
