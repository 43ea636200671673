#pragma once

#include <string>
#include <string_view>

#include "client/components/TextureTextField.h"

namespace client::role {

// A number in a frame, with an icon to the left of the origin.
class IconLabel final : public engine::Container {
public:
    explicit IconLabel(Ref<engine::Texture> icon, Ref<engine::Atlas> textAtlas = {}, std::string prefix = {},
                       std::string text = {});

    void setTextOffset(double dx, double dy);
    void setText(std::string_view text);
    double textRoom = 142; // Longer numbers are written smaller.

private:
    Ref<TextureTextField> m_text;
};

} // namespace client::role
