/*
 * Shows the player's pieces and fragments in tabs by type, and leads on to the details of one and
 * to its sale. updateData() reads both stores into m_entries and sorts them, then updateDisplay()
 * fills the grid with the entries of the selected tab. The three pop-ups take turns: the list
 * hides before the details open, the details hide before the sale opens, and closing the details
 * or cancelling the sale brings the list back.
 */
#include "client/subsys/equip/PlayerEquipPanel.h"

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/TabStrip.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/subsys/equip/Atlas.h"
#include "client/subsys/equip/Pieces.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::equip {

using namespace goodsPanels::type3;

namespace {

constexpr engine::Size kSize{540, 720};
constexpr engine::Point kStripPos{66, 78};
constexpr int kTabsInView = 3;
constexpr double kTabWidth = 132;
constexpr engine::Rectangle kGridGround{30, 136, 480, 484};
constexpr engine::Rectangle kGrid{50, 142, 440, 472};
constexpr int kColumns = 4;
constexpr double kCell = 110;
constexpr engine::Point kBackPos{270, 660};

// Pieces before fragments, each from the best colour down.
std::pair<bool, int> rank(const PlayerEquipPanel::Entry& entry) {
    // Pairs compare by the first member and then the second, and the sort uses greater. So a piece
    // of colour 2, {true, 2}, stands before a fragment of colour 5, {false, 5}.
    return {EquipInfoManager::IsEquip(entry.id), rowOf(entry.id)->color};
}

engine::Size arrange(std::span<const Ref<engine::DisplayObject>> heads, engine::Size view) {
    int place = 0;
    for (const Ref<engine::DisplayObject>& head : heads) {
        // Positions are the middles of the cells. Place 5 is column 1 of row 1, at (1.5, 1.5) *
        // 110 = (165, 165).
        head->setPosition(engine::Point{place % kColumns + 0.5, place / kColumns + 0.5} * kCell);
        ++place;
    }
    // The whole division rounds up, so a part-filled row gets its full height: 5 heads give (5 +
    // 3) / 4 = 2 rows, or 220, and none give 0.
    return {view.width, (place + kColumns - 1) / kColumns * kCell};
}

} // namespace

PlayerEquipPanel::PlayerEquipPanel() : Dialog(kSize, "EQUIP_OWNED") {
    addGround(*this, kGridGround, Ground::Hollow);
    m_emptyNote = addLabel(*this, kGrid, LanguageHelper::T("LIST_EMPTY"), centred(24, ink::kQuiet));
    m_grid = add<OptimizeScrollContainer>({kGrid.x, kGrid.y}, kGrid.width, kGrid.height);
    m_grid->setScrolls(engine::Direction::Horizontal, false);
    m_grid->setLayout(make<engine::FunctionLayout>(arrange));
    m_grid->setIsCheckChildTouch(true);
    m_grid->onChildTouch = [this](engine::DisplayObject& head, const engine::Touch&) {
        showDetail(dynamic_cast<CardHeadPortrait&>(head).cardID);
    };
    addTabs();
    addButton(kBackPos, Purpose::Quiet, "EQUIP_BACK")->onClick(whileAlive([this] { hide(); }));
}

void PlayerEquipPanel::updateData() {
    // Emptied first, so that repeated calls don't add the same entries twice.
    m_entries = {};
    for (const Value& store :
         {EquipInfoManager::getSouceIdObjectByIdObject(EquipInfoManager::instance().GetInfo()),
          EquipFragInfoManager::instance().GetInfo()}) {
        for (const auto& [id, count] : store.entries()) {
            // Types count from 1 and the array from 0. Entries whose type has no tab are left out,
            // which also keeps the index in range.
            if (const int type = rowOf(id)->equipType; type >= 1 && type <= kTypes)
                m_entries[type - 1].push_back({id, count.toInt()});
        }
    }
    // The sort is stable, so entries of equal kind and colour keep the order of their store.
    for (std::vector<Entry>& entries : m_entries)
        std::ranges::stable_sort(entries, std::greater(), rank);
    updateDisplay();
    tell(onChanged);
}

void PlayerEquipPanel::addTabs() {
    std::vector<std::string> captions;
    for (int type = 1; type <= kTypes; ++type)
        captions.push_back("EQUIP_TYPE_" + std::to_string(type));
    m_tabs = make<EquipTabBar>(captions, kTabWidth);
    // Selected before the listener is attached, so that this first choice can't run
    // updateDisplay() while the panel is being built.
    m_tabs->setSelectedIndex(0);
    m_tabs->on(engine::event::kChange, whileAlive([this] {
                   updateDisplay();
                   // Another tab may hold fewer rows, so its list starts at the top.
                   m_grid->setScrollPosition({});
               }));
    add<TabStrip>({}, *m_tabs, kStripPos, kTabsInView, kEquip);
}

void PlayerEquipPanel::updateDisplay() {
    // The heads are taken out but not disposed of, because m_heads keeps them for the next
    // filling.
    m_grid->removeItems();
    const std::vector<Entry>& shown = entries(m_tabs->selectedIndex() + 1);
    for (std::size_t i = 0; i < shown.size(); ++i) {
        // Heads are made only when the pool runs short: with 3 in it and 5 entries to show, 2 are
        // added. When fewer are shown later, the rest wait outside the grid.
        if (i == m_heads.size())
            m_heads.push_back(make<CardHeadPortrait>());
        m_heads[i]->DisplayObject::setName("owned:" + shown[i].id);
        m_heads[i]->setHead(shown[i].id);
        m_heads[i]->setCount(shown[i].nums);
        m_grid->addItem(m_heads[i]);
    }
    m_emptyNote->setVisible(shown.empty());
}

void PlayerEquipPanel::showDetail(const std::string& id) {
    hide();
    if (!m_detail) {
        m_detail = make<EquipDetailPanel>();
        m_detail->onClose = whileAlive([this] {
            m_detail->hide();
            show();
        });
        m_detail->onShowSellPanel =
            whileAlive([this](const ConfirmSellData& data) { onShowSellPanel(data); });
    }
    m_detail->updateData(id);
    m_detail->show();
}

void PlayerEquipPanel::onShowSellPanel(const ConfirmSellData& data) {
    m_detail->hide();
    if (!m_sale) {
        m_sale = make<ConfirmSellPanel>();
        // The counts have changed with the sale, so the stores are read again, and onChanged lets
        // the slots follow.
        m_sale->onSellSuccess = whileAlive([this](const std::vector<std::string>&) { updateData(); });
        m_sale->onCancel = whileAlive([this] {
            show();
            m_sale->hide();
        });
    }
    m_sale->updateData(data);
    m_sale->show();
}

void PlayerEquipPanel::onDispose() {
    // Heads that the current tab doesn't use have no place in the grid, so the whole pool is
    // disposed of here.
    for (const Ref<CardHeadPortrait>& head : m_heads)
        head->dispose();
}

} // namespace client::equip
