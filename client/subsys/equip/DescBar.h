#pragma once

#include "client/components/RewriteTextField.h"
#include "engine/display/Container.h"

namespace client::equip {

// A piece in words, and how many of it the player has. A fragment has the words of its piece.
class DescBar final : public engine::Container {
public:
    DescBar();

    void updateData(std::string_view sourceID);

private:
    Ref<engine::TextField> m_name;
    Ref<RewriteTextField> m_held;
    Ref<engine::TextField> m_properties;
    Ref<engine::TextField> m_description;
};

} // namespace client::equip
