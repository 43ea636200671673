#pragma once

#include "client/components/OptimizeScrollContainer.h"

namespace client::trade {

// The list that drops from a choice box. It is as high as its items, up to a limit, and hides at a touch
// anywhere else.
class RelationList final : public engine::Container {
public:
    explicit RelationList(double width);

    void updateData(const Value& items); // [{"id", "text"}]

    std::function<void(const Value& item)> onPicked;

private:
    double m_width;
};

} // namespace client::trade
