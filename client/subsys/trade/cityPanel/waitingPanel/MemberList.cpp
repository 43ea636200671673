/*
 * Shows a side's members as tiles in a strip that scrolls sideways, two to a column, beside an
 * emblem and a count. updateData works out how many tiles are needed, adds columns or drops them
 * from the end, then refills the tiles in order. m_tiles and the strip's items must stay in step,
 * since the strip's length is checked against the number of tiles.
 */
#include "client/subsys/trade/cityPanel/waitingPanel/MemberList.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/controls/WarParts.h"
#include "engine/display/Image.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Size kStrip{540, 256};
constexpr double kEmblemWidth = 72;
constexpr double kEmblemY = 106;
constexpr double kCountY = 144;
constexpr double kCountScale = 0.8;
constexpr std::size_t kTilesAPage = 8;
constexpr double kColumnStep = 135;
constexpr engine::Point kTilesInColumn[] = {{12, 6}, {2, 126}};
constexpr int kItemsAColumn = 3; // Its ground and two tiles.

} // namespace

MemberList::MemberList(Side side) {
    const bool isTop = side == Side::Top;
    // The top side has its strip at 0 and the emblem at 540; the bottom side has the emblem at 0
    // and the strip at 72.
    const double emblemX = isTop ? kStrip.width : 0;
    m_strip = add<OptimizeScrollContainer>({isTop ? 0 : kEmblemWidth, 0}, kStrip.width, kStrip.height);
    m_strip->setIsCheckChildTouch(true);
    m_strip->onChildTouch = whileAlive([this](engine::DisplayObject& child, const engine::Touch&) {
        // The strip also holds the columns' ground pictures, which the cast filters out; a tile
        // without a name is an empty place.
        if (auto* tile = dynamic_cast<MemberItem*>(&child); tile && !tile->memberName().empty())
            itemTouch(tile->memberName());
    });
    addScrollArrows(*this, *m_strip, engine::Direction::Horizontal);
    addCentred(*this, {emblemX + kEmblemWidth / 2, kEmblemY}, kWar[isTop ? "city/d_icon" : "city/a_icon"]);
    m_count = addDigits(*this, {emblemX, kCountY});
    // The width is scaled too: 72 / 0.8 = 90, which shows as 72 again.
    m_count->setWidth(kEmblemWidth / kCountScale);
    m_count->setScale(kCountScale);
}

void MemberList::updateData(const Value& side) {
    const std::size_t members = side["list"].items().size();
    // Rounds up to whole pages of eight, with at least one: 0 or 8 members give 8 tiles, 9 give
    // 16.
    const std::size_t tiles =
        std::max<std::size_t>(1, (members + kTilesAPage - 1) / kTilesAPage) * kTilesAPage;
    m_count->setText(std::to_string(members) + "l" + std::to_string(side["union"]["membernum"].toInt()));
    while (m_tiles.size() < tiles)
        addColumn();
    m_tiles.resize(tiles);
    // Going from 16 tiles to 8 leaves 4 columns, so the strip shrinks from 24 items to 12. The
    // loop relies on dispose taking the item out of the strip.
    while (m_strip->itemCount() > std::ssize(m_tiles) / std::ssize(kTilesInColumn) * kItemsAColumn)
        m_strip->itemAt(m_strip->itemCount() - 1)->dispose();
    for (std::size_t index = 0; index < tiles; ++index)
        m_tiles[index]->updateData(side["list"][index]);
}

void MemberList::addColumn() {
    // Read before the new tiles are added: with 4 tiles present the column starts at 2 * 135 =
    // 270.
    const engine::Point corner{kColumnStep * static_cast<double>(m_tiles.size() / std::size(kTilesInColumn)),
                               0};
    auto ground = make<engine::Image>(kWar["city/b1"]);
    ground->setPosition(corner);
    m_strip->addItem(ground);
    for (const engine::Point& place : kTilesInColumn) {
        m_tiles.push_back(make<MemberItem>());
        m_tiles.back()->setPosition(corner + place);
        m_strip->addItem(m_tiles.back());
    }
}

} // namespace client::trade::cityPanel
