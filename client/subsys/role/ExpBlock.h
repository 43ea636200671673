#pragma once

#include "client/components/TextureTextField.h"

namespace client::role {

// The badge with the player's level.
class ExpBlock final : public engine::Container {
public:
    ExpBlock();

    void setLevel(int level);

private:
    Ref<TextureTextField> m_text;
};

} // namespace client::role
