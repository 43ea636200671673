#pragma once

#include <optional>

#include "client/components/TextureTextField.h"
#include "engine/text/TextField.h"

namespace client::shop {

// A sentence that ends in a VIP level.
class VipLine final : public engine::Container {
public:
    VipLine();

    void show(std::string words, std::optional<int> level);

private:
    Ref<engine::TextField> m_words;
    Ref<TextureTextField> m_level;
};

} // namespace client::shop
