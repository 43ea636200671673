/*
 * Builds a fixed page of six sections, each with two texts and a row of cells, and opens the
 * details of a cell that is tapped. The constructor lays everything out once, and each Prop
 * carries a function that fetches its count. Counts are not asked for until update() runs, and
 * later runs refresh only them. Both arguments of update() are ignored.
 */
#include "client/subsys/bag/PropPanel.h"

#include "client/components/Labels.h"
#include "client/components/ScrollHint.h"
#include "client/configs/StarConfigManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/LanguageHelper.h"

namespace client::bag {

namespace {

constexpr int kSections = 6;
constexpr int kSuitsASection = 5;
constexpr int kFirstSuit = 30000001;

constexpr double kSectionStep = 222;
// Three sections tall, 3 * 222 = 666, so half of the six are in view at once.
constexpr engine::Rectangle kView{8, 202, 624, 3 * kSectionStep};
constexpr double kArrowGap = 13;
constexpr engine::Rectangle kSectionGround{8, 0, 608, 216};
constexpr engine::Rectangle kCaption{30, 6, 564, 36};
constexpr engine::Rectangle kStrip{22, 176, 580, 30};
constexpr engine::Point kFirstCellPos{80, 92};
constexpr double kCellStep = 116;
constexpr double kHeadScale = 0.8;
constexpr engine::Rectangle kCellName{-56, 48, 112, 30};

// The lambda keeps the view of `key`, not a copy, so the text must outlive the prop. The callers
// pass literals.
Prop other(std::string_view key, std::string_view name) {
    return {GoodsHelper::getGoodsIcon("other", key), LanguageHelper::T(name),
            [key] { return GoodsExpandInfoManager::instance().getItem(key); }};
}

Prop beetle() {
    return {GoodsHelper::getGoodsIcon("user", "beetle"), LanguageHelper::T("beetle"),
            [] { return UserInfoManager::s_user()->beetle; }};
}

std::vector<Prop> suits(int row) {
    std::vector<Prop> props;
    for (int i = 0; i < kSuitsASection; ++i) {
        // Ids run on from row to row: row 2, cell 3 gives 30000001 + 2 * 5 + 3 = 30000014. The
        // four rows use 30000001 to 30000020.
        const std::string id = std::to_string(kFirstSuit + row * kSuitsASection + i);
        // The lambda gets its own copy of `id`, which ends with this turn of the loop.
        props.push_back({id, StarConfigManager::instance().GetSuitItemConfig(id)->name,
                         [id] { return SuitInfoManager::instance().getItem(id); }});
    }
    return props;
}

// Texts 0 to 5 are the strips and 6 to 11 the captions, so section 2 uses BAG_ITEM_INFO_2 and
// BAG_ITEM_INFO_8.
std::string info(int number) {
    const std::string key = "BAG_ITEM_INFO_" + std::to_string(number);
    return LanguageHelper::T(key);
}

} // namespace

PropListItem::PropListItem(Prop prop) : m_prop(std::move(prop)), m_head(add<CardHeadPortrait>({})) {
    setName("prop:" + m_prop.id);
    m_head->setScale(kHeadScale);
    m_head->setBgVisible(true);
    m_head->setHead(m_prop.id);
    addLabel(*this, kCellName, m_prop.name, centred(19));
}

PropPanel::PropPanel() : VScrollList(kView.width, kView.height) {
    p_scrollContainer->setPosition({kView.x, kView.y});
    p_scrollContainer->setScrolls(engine::Direction::Horizontal, false);
    p_scrollContainer->setPageSnap(engine::Direction::Vertical, true);
    p_scrollContainer->setPixelSnap(true);
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = [this](engine::DisplayObject& item, const engine::Touch&) {
        // The sections are items of the same container; the cast lets a touch on one of them pass
        // without effect.
        if (const auto* cell = dynamic_cast<PropListItem*>(&item))
            explain(cell->prop());
    };
    addSection(0, {other("train", "TRAIN"), beetle(), other("dice", "DICE"), other("healing", "HEAL"),
                   other("redisCard", "DARK_WIPE_TICKET")});
    addSection(1, {other("gold", "GOLDSOUL"), other("silver", "PURPLESOUL")});
    // Sections 2 to 5 show the suit rows 0 to 3.
    for (int section = 2; section < kSections; ++section)
        addSection(section, suits(section - 2));
    addArrows();
}

void PropPanel::update(CardItemDatas, Page) {
    for (const Ref<PropListItem>& cell : m_cells)
        cell->showCount();
}

void PropPanel::addSection(int index, const std::vector<Prop>& props) {
    const engine::Point top{0, index * kSectionStep};
    auto section = make<engine::Container>();
    section->setPosition(top);
    // States the full step of 222, gap included; the ground fills only 216 of it.
    section->setReportedSize(kView.width, kSectionStep);
    addGround(*section, kSectionGround, Ground::Row);
    addLabel(*section, kCaption, info(kSections + index), outlined(24, ink::kName));
    addGround(*section, kStrip, Ground::Hollow);
    addLabel(*section, kStrip, info(index), centred(18, ink::kQuiet));
    p_scrollContainer->addItem(section);
    // The cells are items of the container, not children of the section, so that a touch reports
    // the cell itself. Their places therefore include the section's top: the first cell of section
    // 1 lies at (80, 222 + 92 = 314).
    engine::Point place = top + kFirstCellPos;
    for (const Prop& prop : props) {
        m_cells.push_back(make<PropListItem>(prop));
        m_cells.back()->setPosition(place);
        p_scrollContainer->addItem(m_cells.back());
        place.x += kCellStep;
    }
}

void PropPanel::addArrows() {
    // The arrows are centred at x 320 and stand 13 outside the view, at y 189 and 881.
    const double middle = kView.x + kView.width / 2;
    createVScrollControl(upperScrollHint(), lowerScrollHint(), middle, kView.y - kArrowGap, middle,
                         kView.y + kView.height + kArrowGap);
}

void PropPanel::explain(const Prop& prop) {
    if (!m_detail)
        m_detail = make<goodsPanels::type2::ItemDetailPanel>();
    m_detail->updateData(prop.id);
    m_detail->show();
}

} // namespace client::bag
