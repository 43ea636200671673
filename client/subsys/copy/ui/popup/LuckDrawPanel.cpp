/*
 * Runs a paid card draw from the server's prize list to the last purchase. updateData() resets the
 * cards and asks for the prizes; onPrizes() flips them face up in a random arrangement, turnOver()
 * hides them after a pause, and shuffle() whirls them before taps are accepted. From then on buy()
 * and onDrawn() take the prizes in list order, with m_drawn as the index of the next one.
 * m_takesTaps is the gate for purchases, and m_async holds the timer and movements that a new draw
 * or disposal has to stop.
 */
#include "client/subsys/copy/ui/popup/LuckDrawPanel.h"

#include <numbers>

#include "client/components/Crediting.h"
#include "client/components/GameButton.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/effect/PointsMover.h"
#include "client/module/BattleModule.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/utils/Frame.h"
#include "engine/app/App.h"
#include "engine/base/Random.h"
#include "engine/display/Touch.h"

namespace client::copy {

namespace {

using engine::Point;
using luckDraw::Item;

constexpr engine::Size kSize{515, 380};
constexpr Point kMiddle{kSize.width / 2, kSize.height / 2};
constexpr Point kClosePos{460, -5};
constexpr Point kIconPos{115, 8};
constexpr Point kHeadingPos{200, 30};
constexpr Point kFirstSlot{85, 140};
constexpr Point kSlotStep{115, 130};
constexpr int kColumns = 4;
constexpr double kCardScale = 0.8;

constexpr double kFaceUpSeconds = 1.5;
constexpr double kGatherSeconds = 0.5;
constexpr double kWhirlSeconds = 0.3;
constexpr double kWhirlReach = 150;
// These are target angles, not increments: the card reaches 3, 6 and 12 half turns, then unwinds
// to 0 and so arrives upright.
constexpr double kWhirlHalfTurns[] = {3, 6, 12, 0};

// Slots fill row by row. Index 5 is row 1, column 1, which gives {85 + 115, 140 + 130} = {200,
// 270}.
Point slotOf(int index) {
    const int row = index / kColumns;
    return kFirstSlot + Point{kSlotStep.x * (index % kColumns), kSlotStep.y * row};
}

PointsMover::KeyPoint leg(Point to, double rotation, double seconds,
                          engine::Ease ease = engine::ease::linear) {
    using engine::Property;
    return {.values = {{Property::X, to.x}, {Property::Y, to.y}, {Property::Rotation, rotation}},
            .duration = seconds,
            .ease = ease};
}

} // namespace

LuckDrawPanel::LuckDrawPanel() {
    setPivot(kMiddle);
    addChild(Frame::frameBg(kSize.width, kSize.height));
    add<engine::Image>(kIconPos, kFightAtlas["pop_panel/luck"]);
    add<engine::Image>(kHeadingPos, kFightAtlas["pop_panel/luck_label"]);
    auto close = add<GameButton>(kClosePos, kFightAtlas["ui/close_btn"]);
    close->setName("closeDraw");
    close->onClick(whileAlive([this] { removeFromStage(); }));
    for (int i = 0; i < kCards; ++i) {
        Item& card = *(m_cards[i] = add<Item>(slotOf(i)));
        card.setName("card" + std::to_string(i));
        card.setScale(kCardScale);
        card.on(engine::event::kTouch, whileAlive([this, &card](engine::Event& event) {
                    const engine::Touch& touch = *event.data<engine::Touch>();
                    // A tap counts only if the finger is lifted while still over the card, so
                    // sliding off it cancels the purchase.
                    if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled &&
                        card.hit(touch.positionIn(card)))
                        buy(card);
                }));
    }
}

void LuckDrawPanel::updateData(std::string copyId) {
    // Stops the timer and movements of the previous draw first; otherwise its turnOver() or the
    // end of its shuffle could still act on the cards that are reset below.
    m_async.dispose();
    m_copyId = std::move(copyId);
    m_prizes.clear();
    m_drawn = 0;
    m_takesTaps = false;
    for (int i = 0; i < kCards; ++i) {
        m_cards[i]->resetState();
        m_cards[i]->setPosition(slotOf(i));
        m_cards[i]->setRotation(0);
    }
    ActionManager::instance().flush();
    BattleModule::instance().GetLuckDrawItems(m_copyId,
                                              whileAlive([this](const Value& reply) { onPrizes(reply); }));
}

void LuckDrawPanel::addToStage() {
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this);
}

void LuckDrawPanel::removeFromStage() {
    // A second call while the panel is already gone does nothing, so onClose runs once per
    // showing.
    if (!MessageBoxManager::instance().isShowing(*this))
        return;
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this);
    // Calls a copy, so that the callback may replace or clear onClose while it is running.
    if (const auto close = onClose)
        close();
}

void LuckDrawPanel::onPrizes(const Value& reply) {
    if (!succeeded(reply))
        return;
    // With fewer than eight prizes nothing is dealt, and m_takesTaps stays false, so no card can
    // be bought.
    if (reply["f"].items().size() < kCards)
        return say::alert("NO_REWARD");
    // Only this list of cards is shuffled. m_prizes keeps the server's order, which buy() relies
    // on for both price and prize.
    std::vector<Ref<Item>> order(m_cards.begin(), m_cards.end());
    engine::Random::instance().shuffle(order);
    for (int i = 0; i < kCards; ++i) {
        m_prizes.push_back({reply["f"][i]["price"].toInt(), reply["f"][i]["reward"]});
        order[i]->update(m_prizes.back());
        order[i]->switchShowTween([this, i] {
            // The flips all start together and last equally long, so the first card alone starts
            // the pause for the whole set.
            if (i == 0)
                m_async.addAnimatable(
                    engine::App::instance().gameClock().delay(kFaceUpSeconds, [this] { turnOver(); }));
        });
    }
}

void LuckDrawPanel::turnOver() {
    for (const Ref<Item>& card : m_cards) {
        card->switchShowTween([this, isLast = card == m_cards.back()] {
            if (isLast)
                shuffle();
        });
    }
}

void LuckDrawPanel::shuffle() {
    engine::Random& random = engine::Random::instance();
    for (int i = 0; i < kCards; ++i) {
        // The first leg takes no time and just sets the starting point. A whole way lasts 0.5 + 4
        // * 0.3 + 0.5 = 2.2 seconds.
        std::vector<PointsMover::KeyPoint> way{leg(slotOf(i), 0, 0),
                                               leg(kMiddle, 0, kGatherSeconds, engine::ease::easeIn)};
        for (double halfTurns : kWhirlHalfTurns) {
            // Maps a random number from 0..1 to -1..1 on each axis: 0.75 becomes 0.5, which is 75
            // to the right of or below the middle.
            const Point away = Point{2 * random.real() - 1, 2 * random.real() - 1} * kWhirlReach;
            way.push_back(leg(kMiddle + away, halfTurns * std::numbers::pi, kWhirlSeconds));
        }
        way.push_back(leg(slotOf(i), 0, kGatherSeconds, engine::ease::easeOut));
        PointsMover::Options options;
        // The ways are equally long, so the last card's arrival stands for all of them. Opening
        // the taps earlier would let a card be bought while it is moving.
        if (i == kCards - 1) {
            options.onComplete = [this] {
                m_takesTaps = true;
                showOffer();
            };
        }
        m_async.addAnimatable(PointsMover::play(*m_cards[i], std::move(way), std::move(options)));
    }
}

void LuckDrawPanel::showOffer() {
    for (const Ref<Item>& card : m_cards) {
        const bool isOffered = card->isCover();
        card->SetClickTipsVisible(isOffered && m_drawn == 0);
        card->SetTipsVisible(isOffered && m_drawn > 0);
        // The face-down cards all carry the same price, that of the next prize. After the eighth
        // draw no card is face down, so m_prizes is not read at index 8.
        card->SetPrice(isOffered ? std::optional(m_prizes[m_drawn].price) : std::nullopt);
    }
}

void LuckDrawPanel::buy(Item& card) {
    if (!m_takesTaps || !card.isCover())
        return;
    // Blocks further taps until the reply, so that one prize cannot be requested twice.
    m_takesTaps = false;
    const luckDraw::ItemData prize = m_prizes[m_drawn];
    // Captures only the goods and not the panel, so crediting does not depend on the panel still
    // being there; the display part below does.
    auto credit = [goods = prize.rewardObject](const Value&) { GoodsHelper::getGoods(goods); };
    // The amounts held are taken here, before the request goes out, to have something to compare
    // with when the reply fails. If nothing has come, m_drawn is unchanged and the same prize can
    // be tried again.
    auto show = whileAlive(
        [this, &card, prize, held = GoodsHelper::amountsHeld(prize.rewardObject)](const Value& reply) {
            m_takesTaps = true;
            // If only the reply was lost, the prize has come all the same.
            if (succeeded(reply) || GoodsHelper::amountsHeld(prize.rewardObject) != held)
                onDrawn(card, prize);
        });
    BattleModule::instance().GetLuckDrawItem(m_copyId, settling(credit, show));
}

void LuckDrawPanel::onDrawn(Item& card, const luckDraw::ItemData& prize) {
    fightPanel().propControl().addFrom(prize.rewardObject);
    const bool isLast = ++m_drawn == kCards;
    // The card still carries the prize it was dealt for the showing, so it is given the one really
    // won before its face appears halfway through the flip.
    card.update(prize);
    card.switchShowTween([this, goods = prize.rewardObject, isLast] {
        rewards::celebrate(goods);
        playSound("other_cell");
        if (isLast)
            removeFromStage();
    });
    // It must also follow the increment of m_drawn and the start of the flip: the tapped card then
    // no longer counts as face down and loses its price and hints.
    showOffer(); // Before the flip ends, as the next tap already costs the next price.
}

} // namespace client::copy
