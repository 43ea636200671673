#pragma once

#include <functional>

#include "engine/base/Ref.h"
#include "engine/display/Bitmap.h"

namespace engine {

class GpuTexture;

// A whole picture for the graphics card; textures are parts of it. It goes there when it is first drawn, and
// again after a lost context.
class TexturePage final : public RefCounted {
public:
    enum class Use { Shown, DrawnInto };

    TexturePage(Bitmap bitmap, std::function<Bitmap()> again);
    TexturePage(int width, int height); // Empty, to be drawn into.
    ~TexturePage() override;

    int width() const { return m_width; }
    int height() const { return m_height; }
    static int liveCount();

private:
    friend class Renderer;

    int m_width;
    int m_height;
    Use m_use;
    Bitmap m_pixels; // Kept for a lost context, unless `m_again` can make them.
    std::function<Bitmap()> m_again;
    Ref<GpuTexture> m_gpu;
};

} // namespace engine
