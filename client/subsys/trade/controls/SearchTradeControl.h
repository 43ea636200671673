#pragma once

#include "client/components/InputField.h"

namespace client::trade {

inline constexpr int kLongestGuildName = 6;

// A place to type a guild's name, and the button that looks for it; 386 by 56.
class SearchTradeControl final : public engine::Container {
public:
    SearchTradeControl();

    std::function<void(const std::string& name)> onSearch;

private:
    void search();

    Ref<InputField> m_input;
};

} // namespace client::trade
