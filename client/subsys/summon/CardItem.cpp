/*
 * Shows one drawn thing as a head with its count and name, and can lay a glow behind it. The
 * create methods store their image in the same m_shine and endShine disposes the one stored last,
 * so an item takes one glow at a time. showWholeCard puts a scaled card in the head's place and
 * moves the name below it.
 */
#include "client/subsys/summon/CardItem.h"

#include <numbers>

#include "client/components/Labels.h"
#include "client/managers/CardViewManager.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/summon/Atlas.h"
#include "engine/app/App.h"

namespace client::summon {

using engine::Property;

namespace {

constexpr engine::Rectangle kName{-68, 57, 136, 24};
constexpr double kNameSize = 18;
constexpr double kSharpness = 2; // A single draw is shown twice as large.
constexpr double kDimAlpha = 0.5;
constexpr double kPulseSeconds = 1;
constexpr double kRaysScale = 0.8;
constexpr double kTurnSeconds = 2;
constexpr engine::Point kWholeCardPos{0, 64};
constexpr double kWholeCardScale = 0.4;
constexpr double kNameBelowCardY = 88;

} // namespace

CardItem::CardItem(const GoodsItemData& thing) {
    DisplayObject::setName("drawn:" + thing.imageId);
    setHead(thing.imageId, {.plate = true});
    setCount(thing.count);
    // The name is laid out at twice its size and scaled back by half: 136 by 24 at size 18 becomes
    // 272 by 48 at size 36, and still fills 136 by 24.
    m_name = addLabel(*this, {kName.x, kName.y, kName.width * kSharpness, kName.height * kSharpness},
                      thing.name, centred(kNameSize * kSharpness));
    m_name->setScale(1 / kSharpness);
}

void CardItem::createShine1() {
    pulse("shine");
}

void CardItem::createCircleShine() {
    pulse("circle_shine");
}

void CardItem::createShine2() {
    m_shine = make<engine::Image>(kSummon["shine2"]);
    m_shine->setPivotToCenter();
    m_shine->setScale(kRaysScale);
    m_shine->setTouchable(false);
    // Index 0 puts the rays behind the head and the name.
    addChild(m_shine, 0);
    // A full turn at even speed ends where it began, so the next one starts without a jump.
    engine::App::instance().gameClock().tween(
        *m_shine, {.seconds = kTurnSeconds, .runs = 0, .ease = engine::ease::linear},
        {{Property::Rotation, 2 * std::numbers::pi}});
}

void CardItem::endShine() {
    if (m_shine)
        m_shine->dispose();
}

void CardItem::showWholeCard() {
    setQuality(-1);
    const Ref<CardView> view = add<CardView>(kWholeCardPos);
    view->setCardInfo(card::freshCard(cardID));
    view->setScale(kWholeCardScale);
    m_name->setY(kNameBelowCardY);
}

void CardItem::pulse(std::string_view picture) {
    m_shine = make<engine::Image>(kSummon[picture]);
    m_shine->setPivotToCenter();
    m_shine->setAlpha(kDimAlpha);
    m_shine->setTouchable(false);
    addChild(m_shine, 0);
    // The light goes from alpha 0.5 to 1 and back, so a run ends at the value it began with.
    engine::App::instance().gameClock().tween(
        *m_shine, {.seconds = kPulseSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
        {{Property::Alpha, 1}});
}

} // namespace client::summon
