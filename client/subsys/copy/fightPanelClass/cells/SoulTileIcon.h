#pragma once

#include "client/subsys/copy/Forward.h"
#include "engine/display/Container.h"

namespace client::copy {

// The head of what a soul cell holds, spinning about its upright axis.
class SoulTileIcon final : public engine::Container {
public:
    explicit SoulTileIcon(const Value& reward);

    void setVisible(bool isVisible) override;

private:
    Ref<engine::Tween> m_spin;
};

} // namespace client::copy
