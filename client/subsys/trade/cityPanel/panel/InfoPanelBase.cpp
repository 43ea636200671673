/*
 * Builds the frame of a list dialog once and refills its list with each initData. That call clears
 * the list and has the subclass ask for data through getPageData; the reply goes to updateItems,
 * which fills rows made by createItem. The rows stay in m_rows between loads, so a longer reply
 * creates just the missing ones. A row's ConfirmFun leads back to the subclass through
 * onItemBtnTouch.
 */
#include "client/subsys/trade/cityPanel/panel/InfoPanelBase.h"

#include "client/components/EmptyNote.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/subsys/trade/controls/WarParts.h"
#include "client/utils/LanguageHelper.h"
#include "engine/controls/Layout.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Size kSize{580, 554};
constexpr engine::Rectangle kHeadsGround{30, 76, 520, 42};
constexpr engine::Rectangle kHeads[] = {{34, 78, 72, 38}, {110, 78, 316, 38}, {434, 78, 104, 38}};
constexpr engine::Rectangle kList{30, 126, 520, 394};
constexpr double kGap = 8;

} // namespace

InfoPanelBase::InfoPanelBase(std::string_view title, const std::array<std::string_view, 3>& columns)
    : CityDialog(kSize, title) {
    addGround(*this, kHeadsGround, Ground::Hollow);
    for (std::size_t column = 0; column < columns.size(); ++column)
        addLabel(*this, kHeads[column], LanguageHelper::T(columns[column]), centred(21, ink::kQuiet));
    m_emptyNote = addEmptyNote(*this, kList, "LIST_EMPTY");
    m_list = add<OptimizeScrollContainer>({kList.x, kList.y}, kList.width, kList.height);
    m_list->setLayout(make<engine::VerticalLayout>(kGap));
    addScrollArrows(*this, *m_list, engine::Direction::Vertical);
}

void InfoPanelBase::initData(const Value& subject) {
    m_list->removeItems();
    m_emptyNote->setVisible(false);
    // The number is fixed when the lambda is built: after two quick loads the first holds 1 while
    // m_loading is 2, so its reply is dropped even if it arrives last.
    getPageData(subject, whileAlive([this, loading = ++m_loading](const Value& reply) {
                    if (loading == m_loading && succeeded(reply))
                        updateItems(reply["data"]);
                }));
}

void InfoPanelBase::onDispose() {
    for (const Ref<IItem>& row : m_rows)
        row->dispose();
}

// An empty entry gets no row, but the rows after it keep their numbers.
void InfoPanelBase::updateItems(const Value& entries) {
    for (int index = 0; index < std::ssize(entries.items()); ++index) {
        // This must come before the check for an empty entry. If entry 0 were skipped first, entry
        // 1 would meet an m_rows of size 0, create nothing and index past its end.
        if (index == std::ssize(m_rows)) {
            m_rows.push_back(createItem());
            m_rows.back()->ConfirmFun = whileAlive([this](const Value& entry) { onItemBtnTouch(entry); });
        }
        if (entries[index].isEmpty())
            continue;
        m_rows[index]->updateData(index, entries[index]);
        m_list->addItem(m_rows[index]);
    }
    m_emptyNote->setVisible(m_list->itemCount() == 0);
}

} // namespace client::trade::cityPanel
