#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/base/Value.h"
#include "engine/controls/ScrollContainer.h"

namespace engine {

// Rows made from data, of which one at most is selected. Only the rows in view exist. Raises "change"
// when the selection changes; new data clears it (-1).
class SelectList : public ScrollContainer {
public:
    // Fills a row with data. `row` is the one to fill anew: its own, or one that is no longer in view; null
    // when there is none.
    using MakeRow =
        std::function<Ref<DisplayObject>(Ref<DisplayObject> row, const Value& data, bool isSelected)>;

    SelectList(double width, double height, double rowHeight, MakeRow makeRow);
    ~SelectList() override;

    // In pages: as many below each other as the view has room for; the others are beside them.
    enum class Flow { Down, InPages };
    void setFlow(Flow flow);

    void setData(std::vector<Value> data);
    const std::vector<Value>& data() const { return m_data; }
    int selectedIndex() const { return m_selected; }
    void setSelectedIndex(int index); // -1 for none.
    void refresh();                   // Fills the rows in view anew.

    void resetPress() override;

protected:
    Size arrangeItems(Size view) override;
    void onScrolled() override;

private:
    int rowsAPage() const;
    void dropRows();
    void fillRow(int index);
    void onTouch(const Touch& touch);
    int rowUnder(const Touch& touch) const;

    std::vector<Value> m_data;
    double m_rowHeight;
    Flow m_flow = Flow::Down;
    MakeRow m_makeRow;
    std::map<int, Ref<DisplayObject>> m_rows; // Those in view, by index.
    std::vector<Ref<DisplayObject>> m_spareRows;
    int m_selected = -1;
    int m_pressed = -1;
};

} // namespace engine
