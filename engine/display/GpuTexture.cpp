/*
 * Owns one OpenGL texture name and, once the texture is drawn into, a framebuffer around it. The
 * private constructor makes the texture and leaves it bound; the other constructors and
 * `forLetters` start from it and give the bound texture its storage. Uploads go to whichever
 * texture is bound at that moment, so `bind` has to come before `putLetters`.
 */
#include "engine/display/GpuTexture.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <vector>

#include "engine/base/Trace.h"
#include "engine/display/Bitmap.h"

namespace engine {

namespace {
// Shown in place of what the graphics card cannot show.
constexpr std::uint8_t kStandIn[] = {128, 64, 128, 128};

bool isKnownFormat(unsigned format) {
    // Asked in two steps, as the list's length is up to the driver. An empty list still gives a
    // vector with a single 0, which matches nothing here: the constructor has dealt with format 0
    // before it asks.
    GLint count = 0;
    glGetIntegerv(GL_NUM_COMPRESSED_TEXTURE_FORMATS, &count);
    std::vector<GLint> formats(std::max(count, 1));
    glGetIntegerv(GL_COMPRESSED_TEXTURE_FORMATS, formats.data());
    return std::find(formats.begin(), formats.end(), static_cast<GLint>(format)) != formats.end();
}

void upload(int width, int height, const void* pixels) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}
} // namespace

GpuTexture::GpuTexture(Ref<GpuContext> context) : m_context(std::move(context)) {
    glGenTextures(1, &m_texture);
    glBindTexture(GL_TEXTURE_2D, m_texture);
    // Only level 0 is ever uploaded. OpenGL's default filter for shrinking expects smaller levels
    // too, and without `GL_LINEAR` the texture would count as incomplete.
    for (auto [name, value] : {std::pair{GL_TEXTURE_MIN_FILTER, GL_LINEAR},
                               {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
                               {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                               {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE}})
        glTexParameteri(GL_TEXTURE_2D, name, value);
}

GpuTexture::GpuTexture(Ref<GpuContext> context, const Bitmap& bitmap) : GpuTexture(std::move(context)) {
    if (bitmap.pixels.empty()) {
        upload(1, 1, kStandIn);
    } else if (bitmap.compressedFormat == 0) {
        upload(bitmap.width, bitmap.height, bitmap.pixels.data());
    } else if (isKnownFormat(bitmap.compressedFormat)) {
        glCompressedTexImage2D(GL_TEXTURE_2D, 0, bitmap.compressedFormat, bitmap.width, bitmap.height, 0,
                               static_cast<GLsizei>(bitmap.pixels.size()), bitmap.pixels.data());
    } else {
        traceError("This graphics card cannot show texture format " +
                   std::to_string(bitmap.compressedFormat));
        upload(1, 1, kStandIn);
    }
}

GpuTexture::GpuTexture(Ref<GpuContext> context, int width, int height) : GpuTexture(std::move(context)) {
    upload(width, height, nullptr);
    // Storage made from a null pointer has undefined contents, so it is cleared through the
    // framebuffer. That framebuffer stays bound afterwards.
    bindAsTarget();
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

Ref<GpuTexture> GpuTexture::forLetters(Ref<GpuContext> context) {
    auto texture = Ref<GpuTexture>::made(new GpuTexture(std::move(context)));
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RG8, LetterPage::kSide, LetterPage::kSide, 0, GL_RG, GL_UNSIGNED_BYTE,
                 nullptr);
    return texture;
}

GpuTexture::~GpuTexture() {
    // The names died with their context, and a later context may give the same numbers to other
    // textures. A framebuffer of 0 is ignored by OpenGL.
    if (!m_context->isAlive)
        return;
    glDeleteFramebuffers(1, &m_framebuffer);
    glDeleteTextures(1, &m_texture);
}

void GpuTexture::bind() const {
    glBindTexture(GL_TEXTURE_2D, m_texture);
}

void GpuTexture::putLetters(const LetterPage::Area& area, const std::uint8_t* page) {
    // `page` is the whole page, so each row of the area begins `kSide` pixels after the last one.
    // For an area at x 10, y 4 the first byte is (4 * 2048 + 10) * 2 = 16404. The row length goes
    // back to 0 because the other uploads pass tightly packed rows.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, LetterPage::kSide);
    glTexSubImage2D(GL_TEXTURE_2D, 0, area.x, area.y, area.width, area.height, GL_RG, GL_UNSIGNED_BYTE,
                    page + (area.y * LetterPage::kSide + area.x) * LetterPage::kPixelBytes);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
}

void GpuTexture::bindAsTarget() {
    if (m_framebuffer) {
        glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
        return;
    }
    glGenFramebuffers(1, &m_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_texture, 0);
}

} // namespace engine
