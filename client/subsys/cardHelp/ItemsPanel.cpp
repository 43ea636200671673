/*
 * Fills the album's pages from the server through the hooks of `ServerList` and animates the turn
 * from one page to the next. A reply passes through `readPage`, which also refreshes the counter,
 * and its entries reach the cells in `fillRow`. Cells are placed by hand in a grid of four
 * columns, which leaves `showFlipPage` free to move them.
 */
#include "client/subsys/cardHelp/ItemsPanel.h"

#include "client/module/CardHelpModule.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/cardHelp/Atlas.h"
#include "client/subsys/cardHelp/Item.h"
#include "engine/app/App.h"

namespace client::cardHelp {

namespace {

using engine::Point;

constexpr int kColumns = 4;
constexpr int kPageSize = 16;
constexpr Point kFirstCellPos{50, 84};
constexpr double kCellStep = 140;
constexpr Point kPageLabelPos{55, 803};
constexpr Point kCounterPos{348, 797};
constexpr double kCounterIconX = 14;
constexpr double kCounterTextX = 140;
constexpr double kGlyphGap = -5;
constexpr double kOutSeconds = 0.2;
constexpr double kRowDelay = 0.05;
constexpr double kInSeconds = 0.3;

// Cells run row by row: cell 6 is in column 2 of row 1, so it lies at (50 + 280, 84 + 140) = (330,
// 224).
Point placeOf(int cell) {
    return kFirstCellPos + Point{kCellStep * (cell % kColumns), kCellStep * (cell / kColumns)};
}

} // namespace

ItemsPanel::ItemsPanel() : ServerList({.area = kArea, .pageSize = kPageSize}) {
    p_scrollContainer->setLayout(nullptr);
    p_scrollContainer->setManageVisibility(false); // Don't hide cells out of view: pages fly in from there.
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = [](engine::DisplayObject& cell, const engine::Touch&) {
        // A cell for a card not yet met has an empty id, and a tap on it does nothing.
        if (const std::string& id = static_cast<Item&>(cell).getData(); !id.empty())
            card::showCard(card::freshCard(id), card::Values::Base);
    };
    p_pageLabel->setPosition(kPageLabelPos);
    m_counter = add<TextureLabel>(kCounterPos, kAlbum.atlas(), "font/", "", kGlyphGap);
    m_counter->setName("met");
    m_counter->setBgTexture(kAlbum["frame"]);
    m_counter->setIconTexture(kAlbum["met"]);
    m_counter->setIconOffsetX(kCounterIconX);
    m_counter->setTextOffsetX(kCounterTextX);
}

void ItemsPanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    // The list counts pages from 0, the request from 1.
    CardHelpModule::instance().GetPageData(page + 1, pageSize, std::move(onReply));
}

ServerList::Entries ItemsPanel::readPage(const Value& reply, int) {
    const int total = reply["maxitemcount"].toInt();
    // An `itemcount` of 37 and a `maxitemcount` of 120 give "37l120"; the "l" is drawn from the
    // "font/" textures like the digits.
    m_counter->setText(std::to_string(reply["itemcount"].toInt()) + "l" + std::to_string(total));
    return {reply["list"], total};
}

Ref<engine::DisplayObject> ItemsPanel::createItem(int index) {
    Ref<Item> cell = make<Item>();
    cell->setPosition(placeOf(index));
    return cell;
}

void ItemsPanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    static_cast<Item&>(item).updateData(entry.toText());
}

void ItemsPanel::setPageIndex(int value) {
    // Worked out before the base call, which may change both the page index and the entries.
    const bool isAskedFor = value != p_pageIndex && entriesOf(value).isNull();
    ServerList::setPageIndex(value);
    // With five pages, turning to an unloaded page 1 also fetches page 2, and page 3 also fetches
    // page 4. An even page fetches no neighbour.
    if (isAskedFor && value % 2 == 1 && value + 1 < p_pageCount) // So the player waits once for two pages.
        fetchPage(value + 1);
}

// The same cells serve both halves of the turn: each slides out by one panel width, jumps to the
// opposite side and slides home.
void ItemsPanel::showFlipPage(bool isRight) {
    const double way = isRight ? -kArea.width : kArea.width;
    m_flying = static_cast<int>(p_items.size());
    // With no cells, no tween would ever end to clear the flag, so it stays false.
    p_isTweening = m_flying > 0;
    for (int index = 0; index < m_flying; ++index) {
        const auto slide = [cell = p_items[index].get(), home = placeOf(index).x](
                               double offset, engine::TweenOptions options) {
            engine::App::instance().gameClock().tween(*cell, std::move(options),
                                                      {{engine::Property::X, home + offset}});
        };
        const auto comeIn = [this, slide, index, way] {
            // On a turn to the right `way` is -630, so the cell left to the left and now starts
            // 630 to the right of its home.
            p_items[index]->setX(placeOf(index).x - way);
            slide(0, {.seconds = kInSeconds,
                      .ease = engine::ease::easeOutBack,
                      .onComplete = whileAlive([this] { p_isTweening = --m_flying > 0; })});
        };
        // Cells of one row leave together, each row 0.05 s after the one above. With four rows the
        // last cell lands after 0.15 + 0.2 + 0.3 = 0.65 s, and only then does `p_isTweening` fall.
        slide(way, {.seconds = kOutSeconds,
                    .delay = kRowDelay * (index / kColumns),
                    .onComplete = whileAlive(comeIn)});
    }
}

} // namespace client::cardHelp
