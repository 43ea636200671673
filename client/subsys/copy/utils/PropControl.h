#pragma once

#include "client/subsys/copy/Forward.h"

namespace client::copy {

// How many chosen dice and medicines the player holds.
struct PropData {
    int dice = 0;
    int heal = 0;
};

// Adds what is won on the way to the props on the tool bar.
class PropControl final {
public:
    explicit PropControl(PropData& props) : m_props(props) {}

    void setProp(std::string_view name, int count); // Only "dice" and "healing" count.
    void addFrom(const Value& goods);

private:
    PropData& m_props;
};

// Takes a prop that the server has used out of the local store, if the store holds one.
void removeUsedProp(std::string_view name);

} // namespace client::copy
