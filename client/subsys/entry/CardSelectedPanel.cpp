/*
 * Places the starting cards on a flat ring and lets the player turn it by finger or in steps of
 * one card. Everything follows from m_angle: touches and the snap tween change it, and place
 * derives each card's position, size and depth from it. Letting go snaps the ring to the nearest
 * stop, and snapTo then selects the card that this stop brings to the front.
 */
#include "client/subsys/entry/CardSelectedPanel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "client/managers/CardViewManager.h"
#include "client/subsys/entry/LoginPictures.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::entry {

namespace {

struct StartingCard {
    std::string_view id;
    std::string_view role; // What it does in a battle.
    std::string_view name;
};
constexpr StartingCard kCards[] = {
    {"13000001", "肉盾坦克", "CREATE_ROLE_13000001"},
    {"13000002", "单体输出", "CREATE_ROLE_13000002"},
    {"13000043", "群体输出", "CREATE_ROLE_13000043"},
};
constexpr int kCardCount = std::size(kCards);

// A third of a full turn for three cards, about 2.09 radians.
constexpr double kStep = 2 * std::numbers::pi / kCardCount;
// Wider than high, so that the circle looks as if seen at a slant.
constexpr engine::Size kRadius{230, 130};
// 100 pixels turn the ring by 1 radian. From rest, a drag of about 105 pixels is half a step,
// enough to bring the next card to the front.
constexpr double kTurnPerPixel = 0.01;
constexpr double kSnapSeconds = 0.3;

constexpr engine::Point kRoleGroundPos{-200, 188};
constexpr engine::Rectangle kRoleTypePlace{-150, 230, 300, 40};
constexpr engine::Rectangle kRoleNamePlace{-75, 180, 150, 50};

constexpr double kFadeSeconds = 0.5;
constexpr double kChosenDelay = 1;
constexpr double kRise = 50;

Ref<engine::TextField> addText(engine::Container& parent, const engine::Rectangle& place, double size) {
    const engine::TextStyle style{.size = size,
                                  .color = engine::kWhite,
                                  .bold = true,
                                  .align = engine::HAlign::Center,
                                  .vertical = engine::VAlign::Middle,
                                  .outline = {.color = 0x3A2410, .width = 2}};
    return parent.add<engine::TextField>({place.x, place.y}, place.width, place.height, "", style);
}

} // namespace

CardSelectedPanel::CardSelectedPanel() {
    m_stack = add<engine::Container>({});
    // m_cards has the order of kCards, so one index serves both.
    for (const StartingCard& card : kCards) {
        m_cards.push_back(CardViewManager::instance().CreateView(card.id));
        m_stack->addChild(m_cards.back());
    }
    m_roleGround = add<engine::Image>(kRoleGroundPos, kLogin["role_ground"]);
    m_roleType = addText(*this, kRoleTypePlace, 23);
    m_roleName = addText(*this, kRoleNamePlace, 30);
    on(engine::event::kTouch,
       whileAlive([this](const engine::Event& event) { onTouch(*event.data<engine::Touch>()); }));
    // Needs the text fields made above, as it writes to them.
    select(0);
    place();
}

void CardSelectedPanel::place() {
    for (int i = 0; i < kCardCount; ++i) {
        const double angle = i * kStep + m_angle;
        // Runs from 1.2 in front to 0.6 at the very back. At rest the front card has 1.2 and the
        // other two, a third of a turn away, (-0.5 + 3) * 0.3 = 0.75.
        const double nearness = (std::cos(angle) + 3) * 0.3;
        m_cards[i]->setPosition({kRadius.width * std::sin(angle), kRadius.height * std::cos(angle)});
        m_cards[i]->setScale(nearness);
        m_cards[i]->setAlpha(nearness);
    }
    // Sorts a copy, because m_cards must keep the order of the ring. The smallest card is the
    // farthest and gets the lowest child index, so nearer cards are drawn over it.
    std::vector<Ref<CardView>> fromBack = m_cards;
    std::ranges::stable_sort(fromBack, {}, [](const Ref<CardView>& card) { return card->scaleX(); });
    for (int i = 0; i < kCardCount; ++i)
        m_stack->setChildIndex(*fromBack[i], i);
}

void CardSelectedPanel::onTouch(const engine::Touch& touch) {
    switch (touch.phase) {
        case engine::TouchPhase::Began:
            // Otherwise the tween and the finger would both write m_angle.
            if (m_snap)
                m_snap->stop();
            break;
        case engine::TouchPhase::Moved:
            m_angle += touch.stepIn(*this).x * kTurnPerPixel;
            place();
            break;
        case engine::TouchPhase::Ended:
            // Selection waits for this moment: while the finger drags, cardId and the texts stay
            // those of the last stop.
            snapTo(nearestStop());
            break;
    }
}

int CardSelectedPanel::nearestStop() const {
    // floor with 0.5 added rounds to the nearest stop on both sides of zero; the bare cast would
    // cut towards zero. An angle of -1.2 is -0.57 steps and gives -1.
    return static_cast<int>(std::floor(m_angle / kStep + 0.5));
}

// The tween reads the angle through get, so it goes on from wherever the finger left the ring.
void CardSelectedPanel::snapTo(int stop) {
    if (m_snap)
        m_snap->stop();
    m_snap = engine::App::instance().gameClock().tween(*this, {.seconds = kSnapSeconds},
                                                       {{.to = stop * kStep,
                                                         .name = "angle",
                                                         .get = [this] { return m_angle; },
                                                         .set =
                                                             [this](double angle) {
                                                                 m_angle = angle;
                                                                 place();
                                                             }}});
    // Turning forward by one step brings the previous card to the front, hence the minus. % keeps
    // the sign in C++, so the count is added before the second %: stop 1 gives index 2, and stop
    // -1 gives index 1.
    select(((-stop) % kCardCount + kCardCount) % kCardCount);
}

// Changes the choice and its texts but doesn't turn the ring. The index must lie within kCards.
void CardSelectedPanel::select(int index) {
    const StartingCard& card = kCards[index];
    m_cardId = card.id;
    m_roleType->setText(LanguageHelper::T("属性定位:") + LanguageHelper::T(card.role));
    m_roleName->setText(LanguageHelper::T(card.name));
}

Tweens CardSelectedPanel::InComeEffect(std::function<void()>) {
    return {};
}

// The chosen card leaves last, from where it stands; the others rise.
Tweens CardSelectedPanel::FlyOutEffect(std::function<void()> onComplete) {
    m_roleGround->removeFromParent();
    m_roleType->removeFromParent();
    m_roleName->removeFromParent();
    // A running snap would go on calling place, which sets the same alpha and y that the tweens
    // below change.
    if (m_snap)
        m_snap->stop();
    Tweens tweens;
    for (int i = 0; i < kCardCount; ++i) {
        CardView& card = *m_cards[i];
        const bool isChosen = kCards[i].id == m_cardId;
        // The tweens are only made here; the caller starts them. The others are gone after 0.5
        // seconds, the chosen card after 1.5, so onComplete hangs on that one alone and runs once,
        // at the end.
        tweens.push_back(make<engine::Tween>(
            card,
            engine::TweenOptions{.seconds = kFadeSeconds,
                                 .delay = isChosen ? kChosenDelay : 0,
                                 .onComplete = isChosen ? onComplete : std::function<void()>()},
            std::vector<engine::Goal>{
                {.property = engine::Property::Alpha, .to = 0},
                {.property = engine::Property::Y, .to = card.y() - (isChosen ? 0 : kRise)}}));
    }
    return tweens;
}

void CardSelectedPanel::showAgain() {
    addChild(m_roleGround);
    addChild(m_roleType);
    addChild(m_roleName);
    // Works out position, scale and alpha again from m_angle, which undoes both the rise and the
    // fade.
    place();
}

} // namespace client::entry
