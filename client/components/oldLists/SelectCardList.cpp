/*
 * Lists the player's cards for picking one, in an area and with rows that the caller may choose.
 * `ShowWithRect` stores both and rebuilds the list; the overrides then supply the place, rows and
 * records, and a click ends in `onSelectCard`.
 */
#include "client/components/oldLists/SelectCardList.h"

#include "client/components/oldLists/FormationHeroListItemRenderer.h"
#include "client/managers/CardInfoManager.h"
#include "client/utils/Hooks.h"

namespace client::oldLists {

namespace {

constexpr engine::Rectangle kUsualPlace{70, 30, 640, 350};

} // namespace

SelectCardList::SelectCardList(int width, int height) : CardBagBase(width, height), m_rect(kUsualPlace) {}

void SelectCardList::ShowWithRect(const engine::Rectangle& rect, MakeRow makeRow) {
    m_rect = rect;
    m_makeRow = std::move(makeRow);
    // Without a list the stored values simply wait for `createList`. An existing one is built
    // anew, because its place and rows are settled on creation.
    if (!p_list)
        return;
    clearList();
    createList();
    CardBagBase::Show();
}

void SelectCardList::Show() {
    // Leaving out `makeRow` also empties the former one, so the usual rows return with the usual
    // place.
    ShowWithRect(kUsualPlace);
}

void SelectCardList::setHeight(double height) {
    m_rect.height = height;
    if (!p_list)
        return;
    p_list->setHeight(height);
    CardBagBase::Show(); // The new height changes the number of pages.
}

void SelectCardList::createList() {
    CardBagBase::createList();
    p_list->setPosition({m_rect.x, m_rect.y});
    p_list->setWidth(m_rect.width);
    p_list->setHeight(m_rect.height);
}

Ref<BasePropsItemRenderder> SelectCardList::createItemRenderder() {
    const Ref<BasePropsItemRenderder> row =
        m_makeRow ? m_makeRow() : Ref<BasePropsItemRenderder>(make<FormationHeroListItemRenderer>());
    initRenderEvent(*row);
    return row;
}

void SelectCardList::onClickProps(std::string_view, const Record& record) {
    tell(onSelectCard, record);
}

std::vector<SelectCardList::Record> SelectCardList::getBagData() const {
    std::vector<Record> cards = CardBagBase::getBagData();
    std::erase_if(cards, [](const Record& record) { return !CardInfoManager::IsRavikById(record->id); });
    return cards;
}

} // namespace client::oldLists
