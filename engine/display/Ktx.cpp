/*
 * Turns the bytes of a KTX file into a `Bitmap` that holds its largest level alone. `isKtx`
 * compares the first 12 bytes; `decodeKtx` steps over them without looking, so `isKtx` is to be
 * asked first. The header is copied out and checked before its numbers are used to find the
 * pixels, and each refusal comes back as a `Failure` that names the source.
 */
#include "engine/display/Ktx.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cstring>
#include <iterator>

namespace engine {

namespace {
constexpr std::string_view kStart("\xABKTX 11\xBB\r\n\x1A\n", 12);
// The file's number reads as this only on a machine with the same byte order; otherwise it comes
// out as 0x01020304.
constexpr std::uint32_t kSameByteOrder = 0x04030201;
constexpr unsigned kLargestSide = 8192;

// What follows the first 12 bytes.
struct Header {
    // Filled by a plain copy from the file, so the order and width of the fields must stay as they
    // are: 13 numbers of 4 bytes, 52 bytes without gaps.
    std::uint32_t byteOrder;
    std::uint32_t type;
    std::uint32_t typeSize;
    std::uint32_t format;
    std::uint32_t internalFormat;
    std::uint32_t baseFormat;
    std::uint32_t width;
    std::uint32_t height;
    std::uint32_t depth;
    std::uint32_t layers;
    std::uint32_t faces;
    std::uint32_t levels;
    std::uint32_t descriptionSize;
};

// Pixels are packed in blocks of a fixed number of bytes. Plain RGBA fits the same scheme as a
// block of one pixel.
struct Format {
    unsigned name;
    unsigned blockWidth;
    unsigned blockHeight;
    unsigned blockBytes;
};
constexpr Format kFormats[] = {
    {GL_COMPRESSED_RGB8_ETC2, 4, 4, 8},
    {GL_COMPRESSED_SRGB8_ETC2, 4, 4, 8},
    {GL_COMPRESSED_RGB8_PUNCHTHROUGH_ALPHA1_ETC2, 4, 4, 8},
    {GL_COMPRESSED_RGBA8_ETC2_EAC, 4, 4, 16},
    {GL_COMPRESSED_RGB_S3TC_DXT1_EXT, 4, 4, 8},
    {GL_COMPRESSED_RGBA_S3TC_DXT1_EXT, 4, 4, 8},
    {GL_COMPRESSED_RGBA_S3TC_DXT3_EXT, 4, 4, 16},
    {GL_COMPRESSED_RGBA_S3TC_DXT5_EXT, 4, 4, 16},
    {GL_COMPRESSED_RGBA_BPTC_UNORM, 4, 4, 16},
    {GL_COMPRESSED_RGBA_ASTC_4x4_KHR, 4, 4, 16},
    {GL_COMPRESSED_RGBA_ASTC_5x5_KHR, 5, 5, 16},
    {GL_COMPRESSED_RGBA_ASTC_6x6_KHR, 6, 6, 16},
    {GL_COMPRESSED_RGBA_ASTC_8x8_KHR, 8, 8, 16},
    {GL_COMPRESSED_RGBA_ASTC_10x10_KHR, 10, 10, 16},
    {GL_COMPRESSED_RGBA_ASTC_12x12_KHR, 12, 12, 16},
    {GL_RGBA8, 1, 1, 4},
};

// Blocks at the right and bottom edges are stored whole, so both counts round up. A picture of 10
// by 10 in blocks of 4 by 4 with 8 bytes takes 3 * 3 * 8 = 72 bytes.
std::size_t sizeIn(const Format& format, const Header& header) {
    const std::size_t across = (header.width + format.blockWidth - 1) / format.blockWidth;
    const std::size_t down = (header.height + format.blockHeight - 1) / format.blockHeight;
    return across * down * format.blockBytes;
}
} // namespace

bool isKtx(std::string_view bytes) {
    return bytes.starts_with(kStart);
}

Result<Bitmap> decodeKtx(std::string_view bytes, std::string_view source) {
    const auto fail = [&](std::string_view reason) {
        return Failure{std::string(source) + " is no sound texture: " + std::string(reason)};
    };
    Header header;
    if (bytes.size() < kStart.size() + sizeof header)
        return fail("it ends too early");
    std::memcpy(&header, bytes.data() + kStart.size(), sizeof header);
    if (header.byteOrder != kSameByteOrder)
        return fail("its numbers are written the other way round");
    // Must come before `sizeIn`: with sides of at most 8192 neither the rounding up nor the
    // product can overflow.
    if (header.width == 0 || header.height == 0 || header.width > kLargestSide ||
        header.height > kLargestSide)
        return fail("its size is out of range");
    // Both 0 and 1 pass, as a file may write either for a dimension it doesn't use.
    if (header.depth > 1 || header.layers > 1 || header.faces > 1)
        return fail("it is not a plain picture");

    // Every card that reads the newer format reads this older one by the same rules.
    unsigned name =
        header.internalFormat == GL_ETC1_RGB8_OES ? GL_COMPRESSED_RGB8_ETC2 : header.internalFormat;
    // With one byte per channel the unsized name describes the same pixels as `GL_RGBA8`, which is
    // the one in the table.
    if (name == GL_RGBA && header.type == GL_UNSIGNED_BYTE)
        name = GL_RGBA8;
    const auto* format = std::find_if(std::begin(kFormats), std::end(kFormats),
                                      [name](const Format& known) { return known.name == name; });
    if (format == std::end(kFormats))
        return fail("format " + std::to_string(header.internalFormat) + " is not known");

    // The description, then the size of the largest level, then its pixels.
    const std::size_t size = sizeIn(*format, header);
    // Without a description the pixels start at 12 + 52 + 0 + 4 = 68. The stored level size is
    // skipped, and `size` is worked out from the format instead.
    const std::size_t start = kStart.size() + sizeof header + header.descriptionSize + sizeof(std::uint32_t);
    // The first comparison keeps the subtraction from wrapping round. Bytes left over, such as
    // smaller levels, are no error.
    if (start > bytes.size() || bytes.size() - start < size)
        return fail("it ends too early");
    const auto* pixels = reinterpret_cast<const std::uint8_t*>(bytes.data()) + start;
    // Format 0 stands for plain pixels, which `GpuTexture` uploads without asking for a compressed
    // format.
    return Bitmap{static_cast<int>(header.width),
                  static_cast<int>(header.height),
                  name == GL_RGBA8 ? 0 : name,
                  {pixels, pixels + size}};
}

} // namespace engine
