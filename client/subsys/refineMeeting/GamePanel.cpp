/*
 * Runs the trial's controls from the state in `p_data`: pick a card, shorten its time, claim the
 * reward. A touch is checked against that state, then sent through a virtual request method; when
 * the reply succeeds, the state is changed here and the view renewed, without asking the server
 * for it again. `redraw` sets up the whole view when a card comes or goes, and `showProgress` just
 * what depends on the time. An empty `cardId` means that no trial runs. The clock lowers
 * `leaveTime` inside `p_data` itself, so both work on one number.
 */
#include "client/subsys/refineMeeting/GamePanel.h"

#include <algorithm>
#include <utility>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/ImageButton.h"
#include "client/components/Labels.h"
#include "client/components/OnTap.h"
#include "client/components/Say.h"
#include "client/module/RefineMeetingModule.h"
#include "client/net/Codes.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Touch.h"

namespace client::refineMeeting {

namespace {

constexpr engine::Rectangle kClock{133, 52, 340, 80};
constexpr engine::Point kTierMiddle{303, 190};
constexpr engine::Point kPickPos{40, 257};
constexpr engine::Point kClaimPos{320, 257};
constexpr engine::Point kIconMiddle{125.5, 130};
constexpr engine::Point kClaimLabelMiddle{445, 480};
constexpr engine::Point kCardPos{165.5, 477};
constexpr double kCardScale = 0.56;
constexpr engine::Rectangle kTries{40, 526, 531, 36};
constexpr engine::Point kSpeed1Pos{92, 575};
constexpr engine::Point kSpeed10Pos{390, 575};
constexpr engine::Point kPriceFromButton{4, 74};
constexpr double kPriceTextX = 34;

// Half an hour for one speed-up. Ten make 18000 seconds, as long as a whole trial, so the tenfold
// one ends a trial at any point.
constexpr double kSpeedUpSeconds = 1800;

// The price has the discount in it already; this just writes the rate behind it, in tenths with
// one decimal. A discount of 0.85 becomes 85 and then 8.5, and a rate of 1 adds nothing.
std::string priceText(int price, double discount) {
    // The glyphs "cba" are the mark of a discount.
    const Value tenths = Value(discount * 100 + 0.5).toInt() / 10.0;
    return std::to_string(price) + (discount == 1 ? "" : " " + tenths.toText() + "cba");
}

} // namespace

// `p_sortField` is declared before `p_selectCardPanel`, so it exists when the picker is made with
// it. The order of the children matters too: the effects are added after the icons and the clock
// they mark, and so lie above them.
GamePanel::GamePanel()
    : p_sortField(selectCardPanel::SortFields::of({"inteam>", "isselected>", "lv<", "quality>", "star>"})),
      p_selectCardPanel(
          make<selectCardPanel::CardPicker>(make<selectCardPanel::CardMediator>(), p_sortField)) {
    add<engine::Image>({}, kPictures["decoration"]);
    m_pickIcon = add<engine::Image>(kPickPos, kPictures["icon2"]);
    m_pickIcon->setName("pickCard");
    onTouch(*m_pickIcon, engine::TouchPhase::Began, whileAlive([this] {
        // Nothing to pick for before `initData`, and a second touch must not open the picker
        // again.
        if (!p_data || p_selectCardPanel->isOpen())
            return;
        confirmSelectCard();
        showSelectCardPanel();
    }));
    auto claimIcon = add<engine::Image>(kClaimPos, kPictures["icon1"]);
    claimIcon->setName("claim");
    onTouch(*claimIcon, engine::TouchPhase::Began, whileAlive([this] { askToClaim(); }));
    m_speed1Diamond = addSpeedUp(kSpeed1Pos, 1);
    p_speed10Diamond = addSpeedUp(kSpeed10Pos, 10);
    m_tries = addLabel(*this, kTries, {}, centred(22, ink::kName));
    m_tier = addCentred(*this, kTierMiddle, kPictures["font3/0"]);
    m_card = add<CardView>(kCardPos);
    m_card->setScale(kCardScale);
    m_card->setVisible(false);
    m_clock = add<Clock>({kClock.x, kClock.y}, engine::Size{kClock.width, kClock.height});
    // The clock has lowered `leaveTime` before it calls this, so the tier and the label are worked
    // out from the new time.
    m_clock->onUpdate = whileAlive([this] { showProgress(); });
    // The clock's effect stands in the middle of its box, at 133 + 170 = 303 and 52 + 40 = 92.
    m_animations = add<AnimLayer>(
        {}, AnimLayer::Places{.card = kPickPos + kIconMiddle,
                              .clock = {kClock.x + kClock.width / 2, kClock.y + kClock.height / 2},
                              .reward = kClaimPos + kIconMiddle});
    m_claimLabel = addCentred(*this, kClaimLabelMiddle, kPictures["label3"]);
    // Touches here are meant for the claim icon.
    m_claimLabel->setTouchable(false);
    m_claimLabel->setVisible(false);

    p_selectCardPanel->onHide = whileAlive([this] { hideSelectCardPanel(); });
    p_selectCardPanel->onUpdateDataComplete = whileAlive([this] { updateDataCompleteHandler(); });
    p_selectCardPanel->mediator().onItemSelectStateChange =
        whileAlive([this](selectCardPanel::CardItem& row) { itemSelectStateChangeHandler(row); });
}

// `redraw` stops the old count-down and, if a card is on trial, starts one from the time just
// received.
void GamePanel::initData(RefineMeetingData data) {
    p_data = std::move(data);
    redraw();
}

void GamePanel::showSelectCardPanel() {
    using selectCardPanel::Choice;
    // `pick` is given the first card of the choice, so an empty choice must not be allowed.
    p_selectCardPanel->open({.cardType = selectCardPanel::CardType::Cards, .mayBeEmpty = false},
                            whileAlive([this](const Choice& choice) { pick(choice.front().sourceId); }));
}

void GamePanel::SelectCardServer(const std::string& cardId, OnReply done) {
    RefineMeetingModule::instance().SelectCard(cardId, std::move(done));
}

void GamePanel::cardSelectHandler() {
    tell(onCardSelect);
}

void GamePanel::getRewardServer(OnReply done) {
    RefineMeetingModule::instance().GetAward(std::move(done));
}

void GamePanel::shortTimeServer(const std::string& cardId, int count, OnReply done) {
    RefineMeetingModule::instance().ShortTime(cardId, count, std::move(done));
}

void GamePanel::onDispose() {
    // The picker was made but not added as a child here, so it is disposed of by hand.
    p_selectCardPanel->dispose();
}

// The count picks both the object's name and its picture: 10 gives "speed10" and "speed10_btn".
// Returns the price label, which `redraw` fills in.
Ref<TextureLabel> GamePanel::addSpeedUp(engine::Point at, int count) {
    const std::string name = "speed" + std::to_string(count);
    auto button = add<ImageButton>(at, kPictures["btn5"], nullptr, kPictures[name + "_btn"]);
    button->setName(name);
    button->onClick(whileAlive([this, count] { speedUp(count); }));
    auto price = add<TextureLabel>(at + kPriceFromButton, kPictures.atlas(), "font4/", "0");
    price->setIconTexture(kPictures["diamond"]);
    price->setTextOffsetX(kPriceTextX);
    price->textObject().spaceSize = 22;
    price->setTouchable(false);
    return price;
}

// Needs `p_data`, so it may run only after `initData`. It fits both states, with and without a
// card on trial.
void GamePanel::redraw() {
    const bool isRunning = !p_data->cardId.empty();
    // Before all else, since without a card nothing below would end the old count-down. It also
    // sets the clock to zero.
    m_clock->stop();
    m_tries->setText(LanguageHelper::T2("REFINE_TRIES_LEFT", p_data->challegeCount));
    // One card at a time: while a trial runs, the picker can't be opened.
    m_pickIcon->setTouchable(!isRunning);
    m_card->setVisible(isRunning);
    m_claimLabel->setVisible(isRunning);
    // Without a card there is no colour to look up, so the prices are written as 0 and the default
    // rate of 1 adds no mark.
    const FitCardData fit =
        isRunning ? p_data->fitCard() : FitCardData{.diamond1Cost = 0, .diamond10Cost = 0};
    m_speed1Diamond->setText(priceText(fit.diamond1Cost, fit.discount));
    p_speed10Diamond->setText(priceText(fit.diamond10Cost, fit.discount));
    if (isRunning) {
        // Hands over the data inside `p_data`, not a copy, so that the ticks lower the time that
        // the checks here read.
        m_clock->setData(*p_data);
        m_card->setSouceId(p_data->cardId);
        m_animations->hidePickCard();
        m_animations->showRay();
    } else {
        m_animations->showPickCard();
        m_animations->hideRay();
    }
    showProgress();
}

// Called at each tick of the clock as well, so it does nothing but set pictures and effects.
// Without a card the tier is 0, whatever time is left over from the last trial.
void GamePanel::showProgress() {
    const bool isRunning = !p_data->cardId.empty();
    m_tier->setTexture(kPictures["font3/" + std::to_string(isRunning ? p_data->tier() : 0)]);
    // The label changes in the last second, the effects below at exactly 0.
    m_claimLabel->setTexture(kPictures[p_data->leaveTime < 1 ? "label4" : "label3"]);
    if (isRunning && p_data->leaveTime == 0) {
        m_animations->showTimeUp();
        m_animations->showGetReward();
    } else {
        m_animations->hideTimeUp();
        m_animations->hideGetReward();
    }
}

void GamePanel::pick(const std::string& cardId) {
    // Refused here, before a request is sent.
    if (!isAdmitted(cardId))
        return say::alert("REFINE_CANT_NOT_REFINE");
    // The id is copied into the callback, as the string passed in need not last until the reply.
    auto show = whileAlive([this, cardId](const Value& reply) {
        if (!succeeded(reply, {{Codes::ERR_INVITE_NUMBER_IS_MAX, Tell::Alert, "REFINE_NO_TIEMS"},
                               {.words = LanguageHelper::T("REFINE_SELECT_FAIL") + reply["r"].toText()}}))
            return;
        p_data->cardId = cardId;
        // The reply isn't read for these: a trial starts with the full 18000 seconds and no
        // speed-ups. They must be set before `redraw`, which starts the clock from them.
        p_data->leaveTime = kTrialSeconds;
        p_data->speedCount = 0;
        redraw();
        cardSelectHandler();
    });
    SelectCardServer(cardId, show);
}

void GamePanel::speedUp(int count) {
    if (!p_data)
        return;
    if (p_data->cardId.empty())
        return say::alert("REFINE_TO_CHOOSE_CARD");
    // Below one second there is nothing worth paying for.
    if (p_data->leaveTime < 1)
        return say::alert("REFINE_NO_LEAVE_TIME");
    confirmSpeed();
    shortTimeServer(p_data->cardId, count, whileAlive([this, count](const Value& reply) {
                        if (!succeeded(reply, {{Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Alert,
                                                "NO_ENOUGH_GOLDGAME_POINT"}}))
                            return;
                        m_animations->showTimeAccel();
                        // One speed-up at the start takes 18000 to 16200. With 1000 seconds left
                        // it would give -800, so the time is held at 0.
                        p_data->leaveTime = std::max(p_data->leaveTime - count * kSpeedUpSeconds, 0.0);
                        p_data->speedCount += count;
                        // The clock reads the time through its pointer, so this comes after the
                        // change. It doesn't call `onUpdate`, which is why `showProgress` follows.
                        m_clock->updateCountDown();
                        showProgress();
                        confirmSpeedComplete();
                    }));
}

// With time left the player is asked first, since claiming ends the trial early.
void GamePanel::askToClaim() {
    if (!p_data)
        return;
    if (p_data->cardId.empty())
        say::alert("REFINE_TO_CHOOSE_CARD");
    else if (p_data->leaveTime > 0)
        say::ask("REFINE_GET_TIPS", whileAlive([this] { claim(); }));
    else
        claim();
}

void GamePanel::claim() {
    confirmGetReward();
    auto show = whileAlive([this](const Value& reply) {
        // For this code the player is told nothing and the trial stays as it was. `onClaimed` runs
        // only on success.
        if (succeeded(reply, {{Codes::ERR_PLAYER_NOT_IN_MATCH, Tell::Nothing}}))
            onClaimed(reply["reward"]);
    });
    getRewardServer(crediting("reward", show));
}

void GamePanel::onClaimed(const Value& reward) {
    // The count and the card change before `redraw`, which then shows one try less and the empty
    // state.
    --p_data->challegeCount;
    p_data->cardId.clear();
    redraw();
    confirmGetRewardComplete();
    // The check for the last try waits until the reward has been shown, so the screen isn't left
    // in the middle of it.
    m_animations->showReward(reward, [this] { confirmGetRewardAnimComplete(); });
}

void GamePanel::confirmGetRewardAnimComplete() {
    if (p_data->challegeCount <= 0)
        Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY);
}

} // namespace client::refineMeeting
