/*
 * Draws one duellist, with card, health bar, name and wins, and animates it along a lane. The
 * field calls `updateData` first, then `come` for a hidden figure, `charge`, and finally `back`
 * for a winner or `fly` for a loser. Movements change only the height, as the lane's x is set once
 * in the constructor. `kPlaces` mirrors them for the two sides, so the same code serves both.
 */
#include "client/subsys/trade/cityPanel/cityFight/CityFightItem.h"

#include <numbers>
#include <vector>

#include "client/components/FloatingNumber.h"
#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "engine/app/App.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Tween.h"
#include "engine/display/Image.h"

namespace client::trade::cityPanel {

namespace {

using engine::Property;

// `row`, `dash` and `gone` are heights on the field, the last three are seen from the figure's own origin.
struct Places {
    double away; // The direction of the side's own edge: 1 is down.
    double row;
    double dash;
    double gone;
    double bar;
    double name;
    double wins;
};
// Indexed by side. The `gone` heights lie beyond the field's 960 pixels, below for the first side
// and above for the second.
constexpr Places kPlaces[] = {{1, 690, 550, 1060, 170, 188, 230}, {-1, 290, 350, -200, -124, -168, -200}};

constexpr double kCardScale = 0.63; // Three fit side by side.
constexpr double kCardDrop = 210;
constexpr engine::Size kName{176, 42};
constexpr double kCupX = -32;
constexpr double kEntry = 200;
constexpr double kWindUp = 20;
// Three full turns, in radians.
constexpr double kFlyTurns = 6 * std::numbers::pi;
constexpr double kDamageDrop = 50;
constexpr double kDamageGap = -10;

void move(engine::DisplayObject& object, engine::TweenOptions options, std::vector<engine::Goal> goals) {
    engine::App::instance().gameClock().tween(object, std::move(options), std::move(goals));
}

} // namespace

CityFightItem::CityFightItem(int side, double laneX) : m_side(side) {
    const Places& places = kPlaces[side];
    setPosition({laneX, places.row});
    // Hidden at first, so that the field's `enter` takes it for a newcomer.
    setVisible(false);
    // The drop is given for a card at full size and has to shrink with it: 210 becomes 132.3.
    m_card = add<CardView>({0, kCardDrop * kCardScale});
    m_card->setScale(kCardScale);
    m_health = add<QelProgress>({});
    m_health->setPosition({-m_health->w() / 2, places.bar});
    m_name = addLabel(*this, {-kName.width / 2, places.name, kName.width, kName.height}, "", centred(30));
    add<engine::Image>({kCupX, places.wins}, kWar["city/label9"]);
    m_wins = addDigits(*this, {2, places.wins + 2});
    m_wins->setName("wins");
}

void CityFightItem::updateData(const CityFightRecord::Member& member, double health) {
    // A winner that stays for the next group keeps its card instead of loading it again.
    if (member.captain != m_card->cardSouceId())
        m_card->setSouceId(member.captain, CardView::Extras::None);
    m_name->setText(member.name);
    m_wins->setText(std::to_string(member.wins));
    setHp(health);
}

void CityFightItem::come() {
    setVisible(true);
    // Starts 200 nearer the side's own edge and slides to its row: from 890 to 690 on the first
    // side, from 90 to 290 on the second.
    setY(kPlaces[m_side].row + kEntry * kPlaces[m_side].away);
    move(*this, {.seconds = 0.3}, {{Property::Y, kPlaces[m_side].row}});
}

// Draws back by 20, pauses, then dashes. On the first side that is 690 to 710 in 0.2 seconds, and
// 710 to 550 between 0.3 and 0.4, when `onImpact` is called.
void CityFightItem::charge(Done onImpact) {
    move(*this, {.seconds = 0.2}, {{Property::Y, y() + kWindUp * kPlaces[m_side].away}});
    move(*this, {.seconds = 0.1, .delay = 0.3, .onComplete = std::move(onImpact)},
         {{Property::Y, kPlaces[m_side].dash}});
}

void CityFightItem::back() {
    move(*this, {.seconds = 0.2}, {{Property::Y, kPlaces[m_side].row}});
}

void CityFightItem::fly(Done onGone) {
    // The figure is used again, so scale and rotation are restored once it is hidden; `come` sets
    // the height. `onGone` must be last, as it may already set up the next group.
    auto gone = whileAlive([this, onGone = std::move(onGone)] {
        setVisible(false);
        setScale(1);
        setRotation(0);
        if (onGone)
            onGone();
    });
    move(*this, {.seconds = 1, .onComplete = gone},
         {{Property::Y, kPlaces[m_side].gone}, {Property::Scale, 0}, {Property::Rotation, kFlyTurns}});
}

// `position()` is relative to the figure's parent, so `layer` has to be that parent for the number
// to appear at the figure.
void CityFightItem::damage(int value, engine::Container& layer) {
    auto number =
        layer.add<FloatingNumber>({}, kWar.atlas(), "city/font/", std::to_string(value), kDamageGap);
    number->setPivotToCenter();
    number->fly(position() + engine::Point{0, kDamageDrop});
}

} // namespace client::trade::cityPanel
