/*
 * Shows up to eight skills as tiles in rows of four and reports the chosen one. updateData() makes
 * tiles on demand and reuses them on later calls. A tap marks one tile, and the button runs
 * confirm(), which hands that tile's skill to onSelected.
 */
#include "client/subsys/trade/technology/SelectPointPanel.h"

#include "client/utils/Hooks.h"

namespace client::trade {

namespace {

constexpr engine::Size kSize{604, 570};
constexpr engine::Point kFirstTilePos{32, 82};
constexpr engine::Point kTileStep{136, 190};
constexpr std::size_t kColumns = 4;
constexpr std::size_t kMostTiles = 8;
constexpr engine::Point kConfirmMiddle{302, 510};

} // namespace

SelectPointPanel::SelectPointPanel() : Dialog(kSize, "TECH_SELECT") {
    auto button = addButton(kConfirmMiddle, Purpose::Accept, "LABEL_YES");
    button->setName("confirm");
    button->onClick(whileAlive([this] { confirm(); }));
}

void SelectPointPanel::updateData(const std::vector<TechnologyData::Skill>& skills) {
    for (std::size_t index = 0; index < std::min(skills.size(), kMostTiles); ++index) {
        if (index == m_tiles.size())
            addTile();
        m_tiles[index]->updateData(skills[index]);
    }
}

void SelectPointPanel::addTile() {
    // Tiles fill a row from the left before the next begins: the sixth finds m_tiles.size() at 5,
    // so it gets row 1 and column 1, at {168, 272}. The size must be read before the push_back
    // below.
    const std::size_t row = m_tiles.size() / kColumns;
    const std::size_t column = m_tiles.size() % kColumns;
    auto tile = add<SelectPointItem>(kFirstTilePos + engine::Point{column * kTileStep.x, row * kTileStep.y});
    tile->onClick(whileAlive([this, tapped = tile.get()] {
        for (const Ref<SelectPointItem>& each : m_tiles)
            each->setSelected(each.get() == tapped);
    }));
    m_tiles.push_back(tile);
}

void SelectPointPanel::confirm() {
    close();
    for (const Ref<SelectPointItem>& tile : m_tiles) {
        if (tile->isSelected())
            tell(onSelected, tile->skill());
    }
}

} // namespace client::trade
