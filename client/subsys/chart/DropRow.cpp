/*
 * Shows what a battle may give as a sideways row of heads with names, and supplies the description
 * for its pop-up. `show` empties the row and makes one `GoodsItem` for each id in `dropCards`.
 */
#include "client/subsys/chart/DropRow.h"

#include "client/components/Labels.h"
#include "client/managers/GoodsHelper.h"

namespace client::chart {

namespace {

constexpr engine::Size kRow{507, 120};
constexpr engine::Size kItem{122, 116};
constexpr double kOverlap = 20;
constexpr engine::Padding kPadding{.left = 6}; // Room for the letter on the first head, which stands out.
constexpr engine::Point kHeadPos{46, 46};
constexpr double kHeadScale = 0.81;
constexpr engine::Rectangle kName{-4, 94, 100, 22};

// The first character of an id decides where its name is looked up: "71" falls under "equip_frag",
// while "12" or an empty id falls under "item".
std::string_view sectionOf(std::string_view id) {
    constexpr std::pair<char, std::string_view> kSections[] = {
        {'3', "suit"}, {'9', "frag"}, {'6', "equip"}, {'7', "equip_frag"}};
    for (const auto& [first, section] : kSections) {
        if (id.starts_with(first))
            return section;
    }
    return "item";
}

} // namespace

GoodsItem::GoodsItem(Ref<engine::Texture> frame) {
    add<engine::Image>({}, std::move(frame));
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setScale(kHeadScale);
    m_name = addLabel(*this, kName, "", centred(15));
    // The name strip ends at 94 + 22 = 116, exactly the height reported here.
    setReportedSize(kItem.width, kItem.height);
}

DropRow::DropRow(Ref<engine::Texture> frame)
    : OptimizeScrollContainer(kRow.width, kRow.height), m_frame(std::move(frame)) {
    // The negative gap puts items 122 - 20 = 102 apart, the first at 6 and the second at 108.
    setLayout(make<engine::HorizontalLayout>(-kOverlap, kPadding));
    setScrolls(engine::Direction::Vertical, false);
}

void DropRow::show(const CampaignBattle& battle) {
    disposeItems();
    for (const std::string& id : battle.dropCards) {
        const std::string_view section = sectionOf(id);
        auto item = make<GoodsItem>(m_frame);
        item->setHead(id, {.plate = !m_frame});
        item->setName(GoodsHelper::getGoodsName(section, id));
        addItem(item);
    }
    // The row may have been scrolled for the battle shown before.
    setScrollPosition({});
}

Ref<engine::TextField> addDescription(engine::Container& popUp, const engine::Rectangle& place) {
    engine::TextStyle style = outlined(20);
    style.vertical = engine::VAlign::Top;
    return addLabel(popUp, place, "", style);
}

std::string descriptionOf(const CampaignBattle& battle) {
    return "\t " + battle.battleDesc;
}

} // namespace client::chart
