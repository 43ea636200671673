/*
 * Turns the bytes of picture files into pixels with alpha multiplied in, and such pixels back into
 * a PNG. decodeBitmap chooses the decoder by the first bytes. For PNG and JPEG the size in the
 * head is checked before memory for the pixels is asked for, and a PNG is stripped down to the
 * chunks of its picture. claimedPixels uses the same head readers without decoding. Decoders
 * return a failure with its reason, encodePng an empty string.
 */
#include "engine/display/Bitmap.h"

#include <png.h>
#include <turbojpeg.h>

#include <algorithm>
#include <cstring>
#include <memory>

#include "engine/display/Ktx.h"

namespace engine {

namespace {
// Far longer than any side of the game's pictures; keeps a damaged header from asking for all memory.
constexpr int kLargestSide = 8192;
constexpr std::string_view kPngStart = "\x89PNG\r\n\x1a\n";
constexpr std::string_view kPngEnd = "IEND\xae\x42\x60\x82";
constexpr std::string_view kJpegStart = "\xff\xd8\xff";
// Counted from the start of the file: 8 bytes of signature and 4 of length come before the name at
// 12, then the width at 16 and the height at 20.
constexpr std::size_t kPngHeadAt = 12;
constexpr std::size_t kPngWidthAt = 16;
constexpr std::size_t kPngDepthAt = 24;
constexpr std::size_t kPngInterlacingAt = 28;
constexpr std::string_view kPictureChunks[] = {"IHDR", "PLTE", "tRNS", "IDAT", "IEND"};
constexpr std::size_t kAroundChunk = 12; // Its length and name before it, its checksum after it.

// Keeps a picture within 8192 * 8192 * 4 bytes, 256 MiB. A negative side becomes a huge unsigned
// number and fails too.
bool isSizeSound(unsigned width, unsigned height) {
    return width > 0 && height > 0 && width <= kLargestSide && height <= kLargestSide;
}

Failure damaged(std::string_view source, std::string_view reason) {
    return {std::string(source) + " is no sound picture: " + std::string(reason)};
}

unsigned bigEndian(std::string_view bytes) {
    unsigned number = 0;
    // Needs four bytes, the highest first: 0, 0, 1, 0 gives 256. The cast keeps a byte above 127
    // from spreading its sign over the others.
    for (int i = 0; i < 4; ++i)
        number = number << 8 | static_cast<unsigned char>(bytes[i]);
    return number;
}

// Files keep the colours as they are, and textures already multiplied.
void multiplyByAlpha(std::vector<std::uint8_t>& pixels) {
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        std::uint32_t pixel;
        std::memcpy(&pixel, std::assume_aligned<4>(&pixels[i]), 4);
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 255)
            continue;
        // Two colours at a time; each is divided by 255 and rounded.
        auto multiplied = [&](std::uint32_t colors) {
            // Each product is at most 255 * 255 + 128 and so stays within its 16 bits. Adding the
            // upper byte makes the shift a division by 255: 200 at alpha 128 is 25728, plus 100,
            // and ends as 100.
            colors = colors * alpha + 0x800080;
            return (colors + (colors >> 8 & 0xFF00FF)) >> 8 & 0xFF00FF;
        };
        pixel = multiplied(pixel & 0xFF00FF) | multiplied(pixel >> 8 & 0xFF) << 8 | alpha << 24;
        std::memcpy(std::assume_aligned<4>(&pixels[i]), &pixel, 4);
    }
}

struct Head {
    unsigned width = 0;
    unsigned height = 0;
};

Result<Head> pngHead(std::string_view bytes, std::string_view source) {
    // Covers the bytes up to the end of the height, so the reads below stay inside.
    if (bytes.size() < kPngWidthAt + 8)
        return damaged(source, "it ends too early");
    if (bytes.substr(kPngHeadAt, 4) != kPictureChunks[0])
        return damaged(source, "its head is not where it belongs");
    const Head head{bigEndian(bytes.substr(kPngWidthAt)), bigEndian(bytes.substr(kPngWidthAt + 4))};
    if (!isSizeSound(head.width, head.height))
        return damaged(source, "its size is out of range");
    return head;
}

// Without the texts, profiles and the like that a file may hold: packed, they can grow to gigabytes.
std::string pictureOnly(std::string_view png) {
    std::string picture(kPngStart);
    picture.reserve(png.size());
    for (png.remove_prefix(kPngStart.size()); png.size() >= kAroundChunk;) {
        // The length counts the data alone, so 13 bytes of data make a chunk of 25. A length
        // beyond the end yields just the rest, since substr stops there.
        const std::string_view chunk = png.substr(0, kAroundChunk + bigEndian(png));
        if (std::ranges::find(kPictureChunks, chunk.substr(4, 4)) != std::end(kPictureChunks))
            picture += chunk;
        png.remove_prefix(chunk.size());
    }
    return picture;
}

Result<Bitmap> decodePng(std::string_view bytes, std::string_view source) {
    if (const Result<Head> head = pngHead(bytes, source); !head)
        return Failure{head.reason()};
    const std::string picture = pictureOnly(bytes);
    if (!picture.ends_with(kPngEnd))
        return damaged(source, "it ends too early");
    // The library would mix up the rows; older releases of it write beyond the picture.
    if (picture.size() > kPngInterlacingAt && picture[kPngDepthAt] == 16 && picture[kPngInterlacingAt] != 0)
        return damaged(source, "16 bits a colour can't be interlaced");
    png_image image{.version = PNG_IMAGE_VERSION};
    if (png_image_begin_read_from_memory(&image, picture.data(), picture.size()) == 0)
        return damaged(source, image.message);
    // Set after the start of reading, which fills in these fields itself. pictureOnly has dropped
    // the chunks that tell the gamma, and libpng would then take 16-bit colours for linear.
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    image.format = PNG_FORMAT_RGBA;
    Bitmap bitmap{static_cast<int>(image.width), static_cast<int>(image.height)};
    bitmap.pixels.resize(PNG_IMAGE_SIZE(image));
    if (png_image_finish_read(&image, nullptr, bitmap.pixels.data(), 0, nullptr) == 0)
        return damaged(source, image.message);
    multiplyByAlpha(bitmap.pixels);
    return bitmap;
}

using JpegDecoder = std::unique_ptr<void, int (*)(tjhandle)>;

const unsigned char* dataOf(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

Result<Head> jpegHead(const JpegDecoder& decoder, std::string_view bytes, std::string_view source) {
    int width = 0, height = 0, subsampling = 0, colors = 0;
    if (tjDecompressHeader3(decoder.get(), dataOf(bytes), bytes.size(), &width, &height, &subsampling,
                            &colors) != 0)
        return damaged(source, tjGetErrorStr2(decoder.get()));
    if (!isSizeSound(width, height))
        return damaged(source, "its size is out of range");
    return Head{static_cast<unsigned>(width), static_cast<unsigned>(height)};
}

Result<Bitmap> decodeJpeg(std::string_view bytes, std::string_view source) {
    const JpegDecoder decoder(tjInitDecompress(), tjDestroy);
    const Result<Head> head = jpegHead(decoder, bytes, source);
    if (!head)
        return Failure{head.reason()};
    Bitmap bitmap{static_cast<int>(head->width), static_cast<int>(head->height)};
    bitmap.pixels.resize(4 * static_cast<std::size_t>(bitmap.width) * bitmap.height);
    // A JPEG has no alpha, so it comes out as 255 and nothing needs multiplying. The flag refuses
    // files with very many scans, which could take very long to decode.
    if (tjDecompress2(decoder.get(), dataOf(bytes), bytes.size(), bitmap.pixels.data(), bitmap.width, 0,
                      bitmap.height, TJPF_RGBA, TJFLAG_LIMITSCANS) != 0)
        return damaged(source, tjGetErrorStr2(decoder.get()));
    return bitmap;
}
} // namespace

Result<Bitmap> decodeBitmap(std::string_view bytes, std::string_view source) {
    if (bytes.starts_with(kPngStart))
        return decodePng(bytes, source);
    if (bytes.starts_with(kJpegStart))
        return decodeJpeg(bytes, source);
    if (isKtx(bytes))
        return decodeKtx(bytes, source);
    return damaged(source, "neither PNG, JPEG nor KTX");
}

std::int64_t claimedPixels(std::string_view bytes) {
    Result<Head> head = Head{};
    if (bytes.starts_with(kPngStart))
        head = pngHead(bytes, {});
    else if (bytes.starts_with(kJpegStart))
        head = jpegHead(JpegDecoder(tjInitDecompress(), tjDestroy), bytes, {});
    // A damaged head counts as 0, like a foreign format.
    return head ? std::int64_t{head->width} * head->height : 0;
}

std::string encodePng(const Bitmap& bitmap) {
    if (bitmap.compressedFormat != 0)
        return {};
    std::vector<std::uint8_t> colors = bitmap.pixels;
    for (std::size_t i = 0; i < colors.size(); ++i) {
        // i | 3 is the alpha of the same pixel, 7 for 5. Dividing can't bring back what rounding
        // lost: 200 at alpha 128 was stored as 100 and comes out as 199. At alpha 0 the colours
        // stay as they are.
        if (const int alpha = colors[i | 3]; i % 4 != 3 && alpha > 0)
            colors[i] = static_cast<std::uint8_t>((colors[i] * 255 + alpha / 2) / alpha);
    }
    png_image image{.version = PNG_IMAGE_VERSION,
                    .width = static_cast<png_uint_32>(bitmap.width),
                    .height = static_cast<png_uint_32>(bitmap.height),
                    .format = PNG_FORMAT_RGBA};
    // The most that the file can need; writing puts the real size in its place.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string png(size, '\0');
    if (png_image_write_to_memory(&image, png.data(), &size, 0, colors.data(), 0, nullptr) == 0)
        return {};
    png.resize(size);
    return png;
}

} // namespace engine
