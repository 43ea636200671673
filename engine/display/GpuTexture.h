#pragma once

#include "engine/base/Ref.h"
#include "engine/display/LetterPage.h"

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
    static Ref<GpuTexture> forLetters(Ref<GpuContext> context); // A `LetterPage`, with nothing on it yet.
    ~GpuTexture() override;

    bool isAlive() const { return m_context->isAlive; }
    void bind() const;
    void putLetters(const LetterPage::Area& area, const std::uint8_t* page); // The texture must be bound.
    void bindAsTarget(); // What is drawn next goes into it.

private:
    explicit GpuTexture(Ref<GpuContext> context);

    Ref<GpuContext> m_context;
    unsigned m_texture = 0;
    unsigned m_framebuffer = 0;
};

} // namespace engine
