#pragma once

#include "client/components/TextureTextField.h"

namespace client::mysteryShop {

// The gold and the silver souls that the player has.
class UserSoul final : public engine::Container {
public:
    UserSoul();

    void updateSoul(int gold, int silver);

private:
    Ref<TextureTextField> m_gold;
    Ref<TextureTextField> m_silver;
};

} // namespace client::mysteryShop
