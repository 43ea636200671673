#pragma once

#include "engine/display/FrameClip.h"
#include "engine/display/Texture.h"

namespace client {

// A film that runs only while it can be seen.
class optimizedMc final : public engine::FrameClip {
public:
    explicit optimizedMc(std::vector<engine::Ref<engine::Texture>> textures, double fps = 12);

    void setVisible(bool isVisible) override;

protected:
    void onDispose() override;

private:
    void run(bool runs);
};

} // namespace client
