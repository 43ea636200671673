#pragma once

#include "client/components/TextureTextField.h"

namespace client::main {

// What the team is worth, and what leadership the player has.
class UserPropertyLabel final : public engine::Container {
public:
    UserPropertyLabel();

    void setFightLevel(int value);
    void setLeaderLevel(int value);

private:
    Ref<TextureTextField> m_fight;
    Ref<TextureTextField> m_leader;
};

} // namespace client::main
