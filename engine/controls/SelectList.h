#pragma once

#include <functional>
#include <vector>

#include "engine/base/Value.h"
#include "engine/controls/ScrollContainer.h"

namespace engine {

// Rows made from data, of which the player chooses one. Raises "change" when another is chosen; new data
// clears the choice (-1).
class SelectList : public ScrollContainer {
public:
    using MakeRow = std::function<Ref<DisplayObject>(const Value& data)>;

    SelectList(double width, double height, MakeRow makeRow, double gap = 0);
    ~SelectList() override;

    void setData(std::vector<Value> data);
    const std::vector<Value>& data() const { return m_data; }
    int selectedIndex() const { return m_selected; }
    void setSelectedIndex(int index); // -1 for none.

    void resetPress() override;

private:
    void onTouch(const Touch& touch);
    DisplayObject* rowUnder(const Touch& touch) const;

    std::vector<Value> m_data;
    MakeRow m_makeRow;
    int m_selected = -1;
    Ref<DisplayObject> m_pressed;
};

} // namespace engine
