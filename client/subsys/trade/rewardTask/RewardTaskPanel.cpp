/*
 * Runs the guild's bounty: it loads the player's state, draws the target's poster and lets the
 * player fight or pay to end the wait. `updateData` fills `m_state` from the server, and
 * `showBounty` draws from it. A tap leads through `startFight` to `onFought`, which plays the
 * battle and, after a won gate with others left, calls `startFight` again once the replay is over.
 * When the run ends, the state is loaded anew. `setRest` chooses between the two buttons and reads
 * the runs left from `m_state`, so these must be current before it is called.
 */
#include "client/subsys/trade/rewardTask/RewardTaskPanel.h"

#include <string>

#include "client/components/Crediting.h"
#include "client/components/Dialog.h"
#include "client/components/ImageLoader.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/TradeConfigManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Living.h"
#include "engine/base/Random.h"
#include "engine/base/Tween.h"
#include "engine/display/Image.h"

namespace client::trade {

namespace {

constexpr std::string_view kClock = "com.subsys.trade.rewardtaskReflesh";
constexpr engine::Rectangle kRules{20, 178, 600, 36};
constexpr engine::Point kCardFoot{200, 538};
constexpr double kCardScale = 0.8;
constexpr engine::Point kBubbleTip{340, 400};
constexpr engine::Point kTipInBubble{4, 146};
constexpr engine::Rectangle kSpeech{36, 16, 208, 92};
constexpr std::string_view kSpeechKey = "REWARD_TASK_DIALOG_"; // Followed by a number from 1.
constexpr int kSpeeches = 10;
constexpr double kBubbleSeconds = 1;
constexpr engine::Point kHeadMiddle{112, 702};
constexpr engine::Rectangle kName{188, 620, 270, 44};
constexpr engine::Rectangle kPrize{188, 684, 400, 34};
constexpr engine::Rectangle kProgress{188, 718, 400, 34};
constexpr engine::Rectangle kRestCaption{188, 752, 120, 34};
constexpr engine::Point kRestPos{314, 751};
constexpr engine::Rectangle kRestGround{306, 753, 118, 33};
constexpr engine::Point kButtonMiddle{320, 852};
constexpr double kButtonWidth = 220;
constexpr engine::Color kOnPaper = 0x4B2A1A;

engine::TextStyle written(double size, engine::Color color = kOnPaper) {
    return {.size = size, .color = color, .bold = true, .vertical = engine::VAlign::Middle};
}

} // namespace

RewardTaskPanel::RewardTaskPanel() {
    auto ground = add<ImageLoader>({});
    ground->setTouchable(false);
    ground->updateData("texture/trade/rewardTaskBg.png");
    addBanner(*this, "TRADE_REWARD_TITLE");
    addLabel(*this, kRules, LanguageHelper::T("TRADE_REWARD_DESC"), centred(22));
    m_card = add<CardView>(kCardFoot);
    m_card->setScale(kCardScale);
    m_bubble = add<engine::Container>(kBubbleTip);
    m_bubble->setName("smallTalk");
    m_bubble->add<engine::Image>({}, kWar["chatframe"]);
    // The pivot is the tip of the bubble's tail, so that scaling makes the bubble grow out of that
    // point.
    m_bubble->setPivot(kTipInBubble);
    m_bubble->setScale(0);
    m_speech = addLabel(*m_bubble, kSpeech, "", written(23));
    buildPoster();
    m_accept =
        addTextButton(*this, kButtonMiddle, Dialog::Purpose::Main, "TRADE_REWARD_ACCEPT", kButtonWidth);
    m_accept->onClick(whileAlive([this] { startFight(Gate::First); }));
    // Both buttons stand at the same place and stay hidden until a reply has come; from then on
    // one of them is visible at a time.
    m_accept->setVisible(false);
    m_clear =
        addTextButton(*this, kButtonMiddle, Dialog::Purpose::Accept, "TRADE_REWARD_CLEAN", kButtonWidth);
    m_clear->onClick(whileAlive([this] { offerClearing(); }));
    m_clear->setVisible(false);
}

// The argument is ignored: each showing asks the server. After a failed reply the view keeps what
// it showed before.
void RewardTaskPanel::updateData(const Value&) {
    TradeModule::instance().RewardTaskInit(whileAlive([this](const Value& reply) {
        if (!succeeded(reply))
            return;
        m_state = RewardTaskInitData(reply["info"]);
        showBounty();
    }));
}

void RewardTaskPanel::buildPoster() {
    m_head = addHead(*this, kHeadMiddle, 1);
    m_name = addLabel(*this, kName, "", written(31, 0xB52F3A));
    m_prize = addLabel(*this, kPrize, "", written(23));
    m_progress = addLabel(*this, kProgress, "", written(23));
    addLabel(*this, kRestCaption, LanguageHelper::T("TRADE_REWARD_NEXT_EXIT_TIME"), written(23));
    addGround(*this, kRestGround, Ground::Hollow);
    m_rest = add<ClockDigits>(kRestPos, kClock, 23);
    // The end of the wait is handled here without asking the server: the button for the fight
    // takes the place of the one for paying.
    m_rest->onTimeOver = whileAlive([this] {
        m_accept->setVisible(true);
        m_clear->setVisible(false);
    });
}

void RewardTaskPanel::showBounty() {
    const TradeConfigManager& table = TradeConfigManager::instance();
    const std::string master = table.getRavikDialog(m_state.gateId)["master"].toText();
    const auto card = CardConfigManager::instance().getCardConfigBySourceID(master);
    // A target without a card configuration hides both pictures and leaves the name blank, while
    // the rest of the poster is still drawn.
    m_card->setVisible(card != nullptr);
    m_head->setVisible(card != nullptr);
    if (card) {
        m_card->setSouceId(master);
        m_head->setHead(master);
    }
    m_name->setText(LanguageHelper::T("TRADE_REWARD_LABEL1") + (card ? card->name : ""));
    // The prize row is chosen by the runs already used: with 3 runs a day and 2 left, it is row 1.
    m_prize->setText(LanguageHelper::T("TRADE_REWARD_LBAEL2") +
                     table.getRewardTaskConfig(m_state.maxs - m_state.laveNums)["desc"].toText());
    m_progress->setText(LanguageHelper::T("TRADE_REWARD_DESC2") + std::to_string(m_state.laveNums) + "/" +
                        std::to_string(m_state.maxs));
    speak();
    setRest(m_state.laveTime);
}

void RewardTaskPanel::speak() {
    // The added 1 fits the numbering of the texts: a draw of 0 gives "REWARD_TASK_DIALOG_1".
    const int speech = engine::Random::instance().integer(0, kSpeeches) + 1;
    m_speech->setText(LanguageHelper::T(std::string(kSpeechKey) + std::to_string(speech)));
    // Back to nothing first, or a bubble that is already open would have no growth to show on a
    // later load.
    m_bubble->setScale(0);
    engine::App::instance().gameClock().tween(
        *m_bubble, {.seconds = kBubbleSeconds, .ease = engine::ease::easeOutElastic},
        {{engine::Property::Scale, 1}});
}

void RewardTaskPanel::setRest(double seconds) {
    m_rest->updateData(seconds);
    // With no runs left there is no wait worth paying for: 90 seconds and 0 runs show the fight
    // button, whose tap then answers that the bounties are finished.
    const bool mustWait = seconds > 0 && m_state.laveNums != 0;
    m_accept->setVisible(!mustWait);
    m_clear->setVisible(mustWait);
}

void RewardTaskPanel::startFight(Gate gate) {
    // Only a run's first fight is checked. A chained one may find the count at 0 already, although
    // its run is still going on.
    if (gate == Gate::First && m_state.laveNums <= 0) // Some servers count a run from its beginning.
        return say::alert("TRADE_REWARD_FINISHED_MISSION");
    // Captures nothing of the panel, so the test does not depend on the panel still being alive.
    auto endsRun = [](const Value& reply) { return isDone(reply) && RewardTaskFightData(reply).endsRun(); };
    TradeModule::instance().rewardTaskFight(
        creditingWhenLate(whileAlive([this, gate](const Value& reply) { onFought(reply, gate); }), endsRun));
}

void RewardTaskPanel::onFought(const Value& reply, Gate gate) {
    // Stands before the early return below, because a refusal in mid-run must still close the
    // battle scene.
    if (!isDone(reply))
        breakOffRun(gate);
    if (!succeeded(reply))
        return;
    const RewardTaskFightData fought(reply);
    // Must precede `setRest`, which reads this count to choose the button.
    m_state.laveNums = fought.laveNums;
    setRest(fought.laveTime);
    fight::Battle battle{.recordId = fought.record, .entrance = fight::Entrance{}};
    // A defeat ends the run even with gates left; a win goes on while `laveGates` is above 0. Only
    // the ending carries a result and a reward, after which the state is loaded anew.
    if (fought.endsRun()) {
        battle.ending = {.result = fight::PKResultInfo(fought.isWin, "", fought.reward),
                         .onDone = whileAlive([this] { updateData({}); })};
    } else {
        // The next gate is requested only when this replay is over, so the fights of a run follow
        // one another.
        battle.onReplayed = whileAlive([this] { startFight(Gate::Chained); });
    }
    fight::playBattle(std::move(battle));
}

// After the first gate, the scene of the last battle is still on the screen, and must be closed.
void RewardTaskPanel::breakOffRun(Gate gate) {
    if (gate == Gate::Chained)
        fight::endBattle({.onDone = whileAlive([this] { updateData({}); })});
}

void RewardTaskPanel::offerClearing() {
    // The price depends on the time still on the clock, not on the time at loading. With 90
    // seconds left it is (90 / 60 + 1) * 4 = 10 diamonds.
    m_state.laveTime = m_rest->left();
    const int cost = m_state.clearingCost();
    auto onCleared = whileAlive([this](const Value& reply) {
        if (!succeeded(reply))
            return;
        say::tip("TRADE_REWARD_CLEAN_CD_SUCCESS");
        setRest(reply["laveTime"].toReal());
    });
    // The cost is captured by value, so the server is sent the very number that the player agreed
    // to, however long the question stays open.
    say::ask(LanguageHelper::T2("TRADE_REWARD_CONFIRM_COSTBUY", cost),
             whileAlive([cost, onCleared] { TradeModule::instance().rewardTaskClean(cost, onCleared); }));
}

} // namespace client::trade
