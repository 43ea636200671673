#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::card {

// Where a card can be won: the names of copies, which can be tapped, or else a plain text.
class JumpGetWayItem final : public engine::Container {
public:
    JumpGetWayItem();

    void updateData(const std::string& text, const std::string& copyIds); // Ids with commas between.
    std::function<void(const std::string& copyId)> onTouchTxt;

private:
    void addCopy(const std::string& id, const std::string& name, double width);

    Ref<engine::Container> m_names;
};

} // namespace client::card
