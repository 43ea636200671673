/*
 * Places two teams on the field and lets their cards fall into their slots. `SetTeam` makes the
 * views of a side that is new, or just updates its armies, and `showCards` follows after a delay.
 * The lower cards start to fall then; the upper ones are prepared, but wait until
 * `beforeUpperTeam`, if given, calls back. Falls and delays are entered in `p_async`, which
 * `Clear` disposes before the views they work on.
 */
#include "client/subsys/fight/FightField.h"

#include <algorithm>

#include "client/components/Motion.h"
#include "client/managers/LayerManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/subsys/fight/Shade.h"
#include "client/tools/QelEffectTools.h"
#include "engine/app/App.h"

namespace client::fight {

namespace {

using engine::Point;
using engine::Property;

constexpr double kShowDelay = 0.5;
constexpr double kLowerHalf = 500;
// By slot, the turn in which its card falls, counted from 1: slot 0 waits 1 * 0.05 seconds, slot 2
// waits 6 * 0.05 = 0.3.
constexpr std::array<int, Team::kSlots> kDropOrder{1, 3, 6, 2, 4, 5};
constexpr double kDropStep = 0.05;
constexpr double kDropSeconds = 0.1;
constexpr double kUpperDelay = 0.5;
constexpr double kCardScale = 0.5;
constexpr double kScaleInTheAir = 0.3; // Both are added to the formation's scale.
constexpr double kScaleOfUpperArmy = 0.4;
constexpr double kArmyOfLoneCard = 20; // How much lower a lone card's army stands.

constexpr Point at(double x, double y) {
    return {x + FightField::HORIZONTAL_OFFSET, y + FightField::VERTICAL_OFFSET};
}

struct Formation {
    double scale = kCardScale;
    double dy = 0;
};
constexpr Formation kLone{1, 150};
constexpr Formation kFrontOnly{0.6, -50};
constexpr Formation kBackOnly{0.6, 100};

// Few monsters are shown larger, and nearer the middle of their half.
Formation monsterFormation(const Team::Cards& cards) {
    const auto count = std::ranges::count_if(cards, [](const auto& card) { return card != nullptr; });
    const bool hasFront = cards[0] || cards[2];
    const bool hasBack = cards[3] || cards[5];
    if (count == 1)
        return kLone;
    // Slots 0 to 2 are the front row, and the middle slots 1 and 4 don't count in the test.
    // Monsters in 0, 1 and 2 get scale 0.6 and stand 50 higher; two in 0 and 3 keep the plain
    // formation.
    if (count > 3 || hasFront == hasBack)
        return {};
    return hasFront ? kFrontOnly : kBackOnly;
}

void disposeViews(Team::Cards& placed) {
    for (const Ref<FightCard>& card : std::exchange(placed, {})) {
        if (card)
            card->view->dispose();
    }
}

} // namespace

struct FightField::Drop {
    Ref<FightCard> card;
    Point landing;
    double scale;
    double delay;
    Call onLanded = {};
};

const FightField::Places FightField::p_downCardPosData{at(32, 0),    at(160, 0),   at(288, 0),
                                                       at(-48, 240), at(160, 204), at(368, 240)};
// Turned round against the lower team: slot 0 stands at the right, and the front row is below the
// back one.
const FightField::Places FightField::p_upCardPosData{at(320, 240), at(160, 204), at(0, 240),
                                                     at(320, 0),   at(160, 84),  at(0, 0)};

FightField::FightField() : m_effectContainer(make<engine::Container>()) {
    setTouchable(false);
    AttackMoviePlayManager::instance().SetEffectContainer(m_effectContainer);
}

FightField::~FightField() = default;

void FightField::SetTeam(const Ref<Team>& lower, const Ref<Team>& upper, std::string_view background,
                         int upperIsNpc, BeforeUpperTeam beforeUpperTeam, Call onCardsShown) {
    m_teambisNpc = upperIsNpc == 1;
    onGetBgdata(TextureManager::GetLocalTexture(background));
    // Not a plain assignment, as a second call before `showCards` finds the side filled and
    // returns false, which must not clear the mark of cards that haven't fallen yet.
    p_needupdateTeamA |= place(teamA, lower, m_placedA);
    p_needupdateTeamB |= place(teamB, upper, m_placedB);
    p_async.addAnimatable(later(*this, kShowDelay,
                                [this, before = std::move(beforeUpperTeam), shown = std::move(onCardsShown)] {
                                    showCards(before, shown);
                                }));
}

// True when the team is new on the field.
bool FightField::place(Ref<Team>& side, const Ref<Team>& team, Team::Cards& placed) {
    if (side) {
        // The team on the field stays in use and takes the figures of the new one; `Clear` has to
        // come first to bring in other cards.
        side->UpdateTeamArmy(*team);
        return false;
    }
    disposeViews(placed);
    side = team;
    placed = team->cards;
    for (const Ref<FightCard>& card : placed) {
        if (card)
            card->installView();
    }
    return true;
}

void FightField::Clear() {
    p_async.dispose();
    disposeViews(m_placedA);
    disposeViews(m_placedB);
    // Also takes off the effect container, which lives on in its member until `showCards` adds it
    // again.
    removeChildren();
    m_bgimage = nullptr;
    teamA = teamB = nullptr;
    p_needupdateTeamA = p_needupdateTeamB = false;
}

void FightField::onGetBgdata(const Ref<engine::Texture>& texture) {
    if (m_bgimage)
        m_bgimage->dispose();
    m_bgimage = make<engine::Image>(texture);
    m_bgimage->setWidth(kGround.width);
    m_bgimage->setHeight(kGround.height);
    // `kGround` is in the parent's coordinates, so the field's own place is taken off: with the
    // field at x 20, a ground x of 0 becomes -20.
    m_bgimage->setPosition({kGround.x - x(), kGround.y - y()});
    addChild(m_bgimage, 0);
}

void FightField::showCards(BeforeUpperTeam beforeUpperTeam, Call onCardsShown) {
    if (std::exchange(p_needupdateTeamA, false)) {
        for (int slot = 0; slot < Team::kSlots; ++slot)
            dropLowerCard(slot);
    }
    auto waiting = std::make_shared<std::vector<Drop>>();
    if (std::exchange(p_needupdateTeamB, false))
        *waiting = prepareUpperCards();
    // Added after the cards of both teams, so that the effects lie above them.
    addChild(m_effectContainer);
    // With no upper card to land, `onCardsShown` is called at once, or nothing would call it.
    if (!waiting->empty())
        waiting->back().onLanded = std::move(onCardsShown);
    else if (onCardsShown)
        onCardsShown();

    // Lets a `resume` that comes after `Clear` find an empty list. `resume` empties it too, so a
    // second call starts nothing.
    p_async.addFunction([waiting] { waiting->clear(); });
    auto resume = whileAlive([this, waiting] {
        for (const Drop& drop : std::exchange(*waiting, {}))
            start(drop);
    });
    if (beforeUpperTeam)
        beforeUpperTeam(resume);
    else
        resume();
}

void FightField::dropLowerCard(int slot) {
    FightCard* card = teamA ? teamA->findCard(slot) : nullptr;
    if (!card)
        return;
    const Drop drop{card, p_downCardPosData[slot] + Point{0, kLowerHalf}, kCardScale,
                    kDropStep * kDropOrder[slot]};
    prepare(drop, kLowerHalf);
    start(drop);
}

std::vector<FightField::Drop> FightField::prepareUpperCards() {
    const Formation formation = m_teambisNpc ? monsterFormation(teamB->cards) : Formation();
    std::vector<Drop> drops;
    for (int slot = 0; slot < Team::kSlots; ++slot) {
        FightCard* card = teamB->findCard(slot);
        if (!card)
            continue;
        if (m_teambisNpc)
            card->cardimg->setQuality(0);
        for (engine::Container* army :
             std::array<engine::Container*, 2>{card->hp.get(), card->hpimag.get()}) {
            // In the plain formation the factor is 0.5 + 0.4 = 0.9, for a lone monster 1.4.
            army->setScale(army->scaleX() * (formation.scale + kScaleOfUpperArmy));
            // The exact comparison holds, as the scale is copied from `kLone` and not computed.
            if (formation.scale == kLone.scale)
                army->setY(army->y() + kArmyOfLoneCard);
        }
        drops.push_back({card, p_upCardPosData[slot] + Point{0, formation.dy}, formation.scale,
                         kUpperDelay + kDropStep * kDropOrder[slot]});
        prepare(drops.back(), formation.dy);
    }
    return drops;
}

void FightField::prepare(const Drop& drop, double y) {
    const Ref<engine::Container>& view = drop.card->view;
    drop.card->home = drop.landing;
    view->setPosition({drop.landing.x, y});
    // In the plain formation 0.5 + 0.3 = 0.8, from which the fall shrinks it to 0.5.
    view->setScale(drop.scale + kScaleInTheAir);
    view->setVisible(false);
    addChild(view);
}

void FightField::start(const Drop& drop) {
    // Holds its own copy of the drop, as the one passed in is gone by the time the card lands.
    auto land = [drop] {
        FightCard& card = *drop.card;
        card.hpimag->setVisible(true);
        card.view->setScale(1); // From now on, only the picture is scaled; the army's number keeps its size.
        card.cardimg->setScale(drop.scale);
        // A card without an army is transparent, so it lands without sound or shake.
        if (card.isAlive()) {
            SoundManager::instance().play(kLandingSound);
            QelEffectTools::SharkDisplayObject(*LayerManager::instance().movieParent);
        }
        if (drop.onLanded)
            drop.onLanded();
    };
    engine::Container* view = drop.card->view.get();
    p_async.addTween(engine::App::instance().gameClock().tween(
        *view,
        {.seconds = kDropSeconds,
         .delay = drop.delay,
         .ease = engine::ease::easeIn,
         .onStart = [view] { view->setVisible(true); },
         .onComplete = land},
        {{Property::X, drop.landing.x}, {Property::Y, drop.landing.y}, {Property::Scale, kCardScale}}));
}

} // namespace client::fight
