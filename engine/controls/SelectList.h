#pragma once

#include <functional>
#include <vector>

#include "engine/base/Value.h"
#include "engine/controls/ScrollContainer.h"

namespace engine {

// Rows made from data, of which one at most is selected. Only the rows in view exist. Raises "change"
// when the selection changes; new data clears it (-1).
class SelectList : public ScrollContainer {
public:
    // Fills a row with data; `row` is null the first time, later a row that is no longer in view.
    using MakeRow = std::function<Ref<DisplayObject>(Ref<DisplayObject> row, const Value& data, bool isSelected)>;

    SelectList(double width, double height, double rowHeight, MakeRow makeRow);
    ~SelectList() override;

    void setData(std::vector<Value> data);
    const std::vector<Value>& data() const;
    int selectedIndex() const;
    void setSelectedIndex(int index);
    void refresh();  // Fills the rows in view anew.

private:
    struct ListData;
    std::unique_ptr<ListData> m_list;
};

}  // namespace engine
