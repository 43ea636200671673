/*
 * Joins a card's figures with its view: picture, army bar and number. `installView` has to come
 * before the view's members are used; until then `SetFightArmy` changes just the figures.
 * Afterwards an army change reaches `showArmy` through `onArmyChange`.
 */
#include "client/subsys/fight/FightCard.h"

#include <cmath>

#include "client/managers/CardViewManager.h"
#include "client/managers/TextureManager.h"
#include "engine/app/App.h"

namespace client::fight {

namespace {

constexpr double kBarWidth = 100;
constexpr double kBarHeight = 16;
constexpr double kNumberLift = 8; // Lifts the number, as the back row stands at the very edge of the screen.
constexpr double kNumberWidth = 200;
constexpr engine::Point kArmyPos{0, 20};
constexpr double kNumberScale = 0.5; // The glyphs are drawn for larger counts.
constexpr double kNumberGap = -6;
constexpr double kBarSteps = 1000;
constexpr double kStarsLift = 14; // The bar would cover their lower half.

} // namespace

FightCard::FightCard(Ref<CardInfo> card, const Value& drops) : Card(std::move(card), drops) {}

void FightCard::installView() {
    CardViewManager::BattleView made = CardViewManager::instance().InstallCardView({&cardInfo, 1}).front();
    view = made.view;
    cardimg = made.cardimg;
    cardimg->liftStars(kStarsLift);
    hp = view->add<QelProgress>(kArmyPos, kBarWidth);
    hp->setPivot({hp->w() / 2, kBarHeight / 2});
    hpimag = view->add<TextureTextField>(kArmyPos, TextureManager::GetGlobalTextureAtlas("common"), "font/",
                                         "", kNumberGap);
    hpimag->setWidth(kNumberWidth);
    hpimag->setPivot({kNumberWidth / 2, kNumberLift});
    hpimag->setScale(kNumberScale);
    hpimag->setVisible(false); // Until the card has landed.
    onArmyChange = [this](const Card&) { showArmy(); };
    // Set once more with its own figures, now that there is a view, so that a card without an army
    // starts out transparent.
    SetFightArmy(fight_army, fight_max_army);
}

void FightCard::SetFightArmy(double army, double largest) {
    Card::SetFightArmy(army, largest);
    if (!view)
        return;
    // A fade still running or waiting would otherwise change the alpha set below.
    engine::App::instance().gameClock().stopTweens(*view);
    view->setAlpha(isAlive() ? 1 : 0);
}

void FightCard::showArmy() {
    // The figures may still change after the field has disposed the view.
    if (view->isDisposed())
        return;
    hpimag->setText(std::to_string(Value(fight_army).toInt()));
    // A largest army of 0 gives an empty bar instead of a division by 0. The bar moves in
    // thousandths: 2 of 3 gives 0.667.
    const double share = fight_max_army > 0 ? fight_army / fight_max_army : 0;
    hp->setValue(std::round(share * kBarSteps) / kBarSteps);
}

} // namespace client::fight
