#pragma once

#include "client/components/VScrollList.h"

namespace client::copy {

// Rows one below the other in a pop-up, with arrows where the list goes on.
class ScrollRows final : public VScrollList {
public:
    ScrollRows(engine::Size size, double gap);

    Ref<engine::Container> addRow();
    void clear();
    bool isEmpty() const { return p_scrollContainer->itemCount() == 0; }
};

} // namespace client::copy
