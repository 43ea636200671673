#pragma once

#include "client/components/TextureLabel.h"
#include "client/configs/datas/TitleConfigInfo.h"

namespace client::title {

// A title's badge with its stars, around its own place.
class TitleLogo final : public engine::Container {
public:
    TitleLogo();
    void updateData(const TitleConfigInfo& title); // One without a picture changes nothing.

private:
    Ref<TextureLabel> m_label;
};

} // namespace client::title
