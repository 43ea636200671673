#pragma once

#include "client/components/TextureTextField.h"

namespace client::playerPanel {

// The ribbon of a player's title with its stars, 160 by 50. Of a title that the table lacks it shows nothing.
class TitleBadge final : public engine::Container {
public:
    TitleBadge();
    void setTitle(int id);

private:
    Ref<engine::Image> m_ribbon;
    Ref<TextureTextField> m_stars;
};

Ref<engine::Texture> vipBadge(int level); // 54 by 26.

} // namespace client::playerPanel
