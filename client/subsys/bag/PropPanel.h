#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/VScrollList.h"
#include "client/subsys/bag/IPanel.h"
#include "client/subsys/goodsPanels/type2/ItemDetailPanel.h"

namespace client::bag {

// A kind of prop, and where its count is kept.
struct Prop {
    std::string id;
    std::string name;
    std::function<int()> count;
};

// A cell of the props page; named "prop:ID".
class PropListItem final : public engine::Container {
public:
    explicit PropListItem(Prop prop);

    const Prop& prop() const { return m_prop; }
    void showCount() { m_head->setCount(m_prop.count()); }

private:
    Prop m_prop;
    Ref<CardHeadPortrait> m_head;
};

// The page of props: all that the game has, also those of which the player has none.
class PropPanel final : public VScrollList, public IPanel {
public:
    PropPanel();

    void update(CardItemDatas, Page) override;

private:
    void addSection(int index, const std::vector<Prop>& props);
    void addArrows();
    void explain(const Prop& prop);

    std::vector<Ref<PropListItem>> m_cells;
    Ref<goodsPanels::type2::ItemDetailPanel> m_detail;
};

} // namespace client::bag
