#pragma once

#include "client/components/TextureTextField.h"

namespace client::role {

// The badge that tells how much energy the player has.
class EnergyBlock final : public engine::Container {
public:
    EnergyBlock();

    void setLevel(int value); // Shown as "value/150".

private:
    Ref<TextureTextField> m_text;
};

} // namespace client::role
