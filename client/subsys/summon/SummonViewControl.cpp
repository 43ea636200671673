/*
 * Lays out what a draw has brought, lands the things one after another and passes on taps on them.
 * play1 shows a single thing large, and play10 fills a grid that shrinks when it has too many
 * rows. Both begin with addWords, which makes the hint and the container that setHint and
 * setThingsAlpha use, so one of them has to run before those two.
 */
#include "client/subsys/summon/SummonViewControl.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/managers/CardInfoManager.h"
#include "client/subsys/summon/Atlas.h"
#include "client/subsys/summon/CardItem.h"
#include "client/subsys/summon/DrawnThings.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/display/Touch.h"

namespace client::summon {

using engine::Point;
using engine::Property;

namespace {

constexpr Point kTrayPos{-40, -54};
constexpr Point kHeadingMiddle{260, -55};
constexpr engine::Rectangle kHint{0, 464, 520, 32};
constexpr double kHintSize = 20;

constexpr Point kSinglePos{260, 230};
constexpr double kSingleScale = 2;
constexpr int kColumns = 4;
constexpr int kFittingRows = 3;
constexpr Point kFirstPos{50, 84};
constexpr double kStep = 140;

constexpr double kSecondsBetween = 0.1;
constexpr double kFirstScale = 1.2;
constexpr double kLandingScale = 0.9;
constexpr double kLandingSeconds = 0.2;
constexpr double kSettlingSeconds = 0.1;

} // namespace

void SummonViewControl::play1(const GoodsItemData& thing) {
    addWords();
    const Ref<CardItem> item = m_things->add<CardItem>(kSinglePos, thing);
    item->createShine2();
    if (CardInfoManager::IsRavikById(thing.imageId))
        item->showWholeCard();
    bringIn(*item, 0, kSingleScale);
}

void SummonViewControl::play10(const std::vector<GoodsItemData>& things) {
    addWords();
    const Ref<engine::Container> grid = m_things->add<engine::Container>({});
    for (int index = 0; const GoodsItemData& thing : things) {
        // Index 5 falls in column 1 of row 1, at {50 + 140, 84 + 140} = {190, 224}.
        const Point place = kFirstPos + Point{kStep * (index % kColumns), kStep * (index / kColumns)};
        const Ref<CardItem> item = grid->add<CardItem>(place, thing);
        if (isEquipment(thing.imageId))
            item->createCircleShine();
        else
            item->createShine1();
        bringIn(*item, index++, 1);
    }
    // Rounds up: 10 things make (10 + 3) / 4 = 3 rows and keep scale 1, while 13 make 4 rows and
    // scale 3 / 4.
    const int rows = (static_cast<int>(things.size()) + kColumns - 1) / kColumns;
    grid->setScale(static_cast<double>(kFittingRows) / std::max(rows, kFittingRows));
    // Scaling pulls the grid towards its left edge. This keeps the middle column line at x 260: at
    // scale 0.75 the shift is 260 * 0.25 = 65.
    grid->setX(kSinglePos.x * (1 - grid->scaleX()));
}

void SummonViewControl::setHint(std::string_view key) {
    m_hint->setText(LanguageHelper::T(key));
}

void SummonViewControl::addWords() {
    add<engine::Image>(kTrayPos, kSummon["tray"])->setTouchable(false);
    addCentred(*this, kHeadingMiddle, kSummon["gained"])->setTouchable(false);
    m_hint = addLabel(*this, kHint, LanguageHelper::T("SUMMON_GO_ON"), centred(kHintSize, ink::kQuiet));
    m_things = add<engine::Container>({});
}

void SummonViewControl::bringIn(CardItem& item, int index, double scale) {
    item.setAlpha(0);
    // Starts too large, lands too small, then settles: at scale 2 that is 2.4, 1.8 and 2. The
    // delay grows with the index, so item 9 sets off 0.9 seconds after item 0.
    item.setScale(scale * kFirstScale);
    // Bound to the item's life and not the view's, as it holds a reference to the item.
    const auto settle = item.whileAlive([&item, scale] {
        engine::App::instance().gameClock().tween(item, {.seconds = kSettlingSeconds},
                                                  {{Property::Scale, scale}});
    });
    engine::App::instance().gameClock().tween(
        item, {.seconds = kLandingSeconds, .delay = kSecondsBetween * index, .onComplete = settle},
        {{Property::Alpha, 1}, {Property::Scale, scale * kLandingScale}});
    item.on(engine::event::kTouch, whileAlive([this, &item](const engine::Event& event) {
                const engine::Touch& touch = *event.data<engine::Touch>();
                if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled)
                    onTap(item);
            }));
}

void SummonViewControl::onTap(CardItem& item) {
    const bool isCard = CardInfoManager::IsRavikById(item.cardID);
    // Other things keep their shine and are not reported.
    if (!isCard && !isEquipment(item.cardID))
        return;
    item.endShine();
    tell(onItemTouch, item.cardID, isCard);
}

} // namespace client::summon
