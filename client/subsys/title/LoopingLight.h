#pragma once

#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::title {

// An endless animation on a button that is ready; loaded when it is first lit.
class LoopingLight final : public engine::Container {
public:
    LoopingLight(std::string_view folder, std::string_view symbol);
    void setLit(bool isLit);

private:
    std::string_view m_folder;
    std::string_view m_symbol;
    bool m_isAskedFor = false;
};

} // namespace client::title
