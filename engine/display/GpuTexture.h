#pragma once

#include "engine/base/Ref.h"

namespace engine {

struct Bitmap;

// One life of the graphics context. What was made in it goes with it.
class GpuContext final : public RefCounted {
public:
    bool isAlive = true;
};

// Pixels on the graphics card.
class GpuTexture final : public RefCounted {
public:
    GpuTexture(Ref<GpuContext> context, const Bitmap& bitmap);
    GpuTexture(Ref<GpuContext> context, int width, int height); // Transparent, to be drawn into.
    ~GpuTexture() override;

    bool isAlive() const { return m_context->isAlive; }
    void bind() const;
    void bindAsTarget(); // What is drawn next goes into it.

private:
    explicit GpuTexture(Ref<GpuContext> context);

    Ref<GpuContext> m_context;
    unsigned m_texture = 0;
    unsigned m_framebuffer = 0;
};

} // namespace engine
