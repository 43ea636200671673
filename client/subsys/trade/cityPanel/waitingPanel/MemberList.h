#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/components/OptimizeScrollContainer.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/trade/cityPanel/waitingPanel/MemberItem.h"
#include "engine/display/Container.h"

namespace client::trade::cityPanel {

// Those of one guild who wait for the battle, in a strip with the side's emblem at its end; 612 by 256.
class MemberList final : public engine::Container {
public:
    enum class Side { Top, Bottom };

    explicit MemberList(Side side);
    void updateData(const Value& side); // {"list", "union"}

    std::function<void(const std::string& name)> itemTouch;

private:
    void addColumn();

    Ref<OptimizeScrollContainer> m_strip;
    Ref<TextureTextField> m_count;
    std::vector<Ref<MemberItem>> m_tiles;
};

} // namespace client::trade::cityPanel
