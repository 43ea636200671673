/*
 * Checks that pictures are recognised by their bytes, decoded to the right pixels, and refused
 * when they are damaged or cost too much. The helpers build JPEG, PNG and KTX files in memory,
 * partly with the libraries and partly byte by byte, so that a test can choose odd formats or
 * spoil a file at a known place. The tests hand these to decodeBitmap or claimedPixels and compare
 * the result with what went in. Random content uses fixed seeds, so each run sees the same files.
 */
#include "engine/display/Bitmap.h"

#include <gtest/gtest.h>
#include <png.h>
#include <turbojpeg.h>

#include "engine/base/Random.h"

namespace {

using namespace engine;

// Red left, blue right.
std::string jpeg() {
    std::vector<unsigned char> pixels;
    for (int i = 0; i < 16 * 16; ++i)
        pixels.insert(pixels.end(), {static_cast<unsigned char>(i % 16 < 8 ? 255 : 0), 0,
                                     static_cast<unsigned char>(i % 16 < 8 ? 0 : 255)});
    const tjhandle encoder = tjInitCompress();
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    // Full colour resolution keeps the edge between red and blue from being mixed, and a pitch of
    // 0 means rows without padding.
    tjCompress2(encoder, pixels.data(), 16, 0, 16, TJPF_RGB, &bytes, &size, TJSAMP_444, 95, 0);
    // The encoder allocated the buffer, so the bytes are copied before it is given back.
    std::string file(reinterpret_cast<const char*>(bytes), size);
    tjFree(bytes);
    tjDestroy(encoder);
    return file;
}

std::string bytes(std::initializer_list<int> numbers) {
    return {numbers.begin(), numbers.end()};
}

// Eight by eight grey pixels, drawn anew by every scan.
std::string jpegOf(int scans) {
    std::string file = bytes({0xFF, 0xD8, 0xFF, 0xDB, 0, 67, 0}) + std::string(64, 1);
    file += bytes({0xFF, 0xC2, 0, 11, 8, 0, 8, 0, 8, 1, 1, 0x11, 0});
    file += bytes({0xFF, 0xC4, 0, 20, 0, 1}) + std::string(16, 0); // One code, for "no change".
    // Each scan adds 11 bytes and makes the decoder go over the picture again. 10,000 of them are
    // a file of about 110 KB that still holds only 64 pixels.
    for (int i = 0; i < scans; ++i)
        file += bytes({0xFF, 0xDA, 0, 8, 1, 1, 0, 0, 0, 0, 0x7F});
    return file + bytes({0xFF, 0xD9});
}

// Noise, nine by seven. `type` is one of the library's colour types.
std::string png(int type, int depth, int interlacing) {
    constexpr int kWidth = 9, kHeight = 7;
    std::string file;
    png_structp writer = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(writer);
    // The library hands over its output in pieces, and each is appended to the string behind the
    // I/O pointer.
    png_set_write_fn(
        writer, &file,
        [](png_structp to, png_bytep bytes, std::size_t size) {
            static_cast<std::string*>(png_get_io_ptr(to))->append(reinterpret_cast<char*>(bytes), size);
        },
        nullptr);
    png_set_IHDR(writer, info, kWidth, kHeight, depth, type, interlacing, 0, 0);
    // One entry for each value that a pixel can have, 16 at a depth of 4, so no index from the
    // noise falls outside. At a depth of 16 the shift is capped at 256 entries, which then go
    // unused.
    std::vector<png_color> palette(std::size_t{1} << std::min(depth, 8), {200, 100, 50});
    palette[0] = {};
    if (type == PNG_COLOR_TYPE_PALETTE)
        png_set_PLTE(writer, info, palette.data(), static_cast<int>(palette.size()));
    png_write_info(writer, info);
    // The row size depends on depth and colour type, so it is asked of the library once the header
    // is set.
    std::vector<std::vector<png_byte>> rows(kHeight, std::vector<png_byte>(png_get_rowbytes(writer, info)));
    std::vector<png_bytep> starts;
    // The same seed each time gives the plain and the interlaced file equal pixels, which the
    // comparison between them relies on.
    Random random(3);
    for (std::vector<png_byte>& row : rows) {
        for (png_byte& byte : row)
            byte = static_cast<png_byte>(random.integer(0, 256));
        starts.push_back(row.data());
    }
    // Takes whole rows and splits them into passes itself if the picture is interlaced. The
    // pointers lead into `rows`, which therefore stays untouched until here.
    png_write_image(writer, starts.data());
    png_write_end(writer, nullptr);
    png_destroy_write_struct(&writer, &info);
    return file;
}

// A header as every tool writes it, with the size of the pixels and then these.
std::string ktx(unsigned format, unsigned width, unsigned height, std::size_t bytes) {
    std::string file("\xABKTX 11\xBB\r\n\x1A\n", 12);
    // Writes the four bytes as they lie in memory, in the byte order of the machine that runs the
    // test.
    const auto number = [&](std::uint32_t value) { file.append(reinterpret_cast<const char*>(&value), 4); };
    for (std::uint32_t value : {0x04030201u, 0u, 1u, 0u, format, 0x1907u, width, height, 0u, 0u, 1u, 1u, 4u})
        number(value);
    number(0); // A description of four bytes.
    number(static_cast<std::uint32_t>(bytes));
    return file + std::string(bytes, 'x');
}

TEST(Bitmap, ReadsPicturesByTheirBytes) {
    const Bitmap drawn{2, 1, 0, {255, 0, 0, 255, 0, 0, 64, 128}};
    // The names contradict the content on purpose: a PNG called .jpg here, a JPEG and a KTX called
    // .png below. The bytes have to decide.
    const Result<Bitmap> png = decodeBitmap(encodePng(drawn), "a.jpg");
    ASSERT_TRUE(png) << png.reason();
    EXPECT_EQ(png->pixels, drawn.pixels);

    const Result<Bitmap> photo = decodeBitmap(jpeg(), "a.png");
    ASSERT_TRUE(photo) << photo.reason();
    EXPECT_EQ(photo->width, 16);
    // JPEG loses a little, so the first pixel is only required to be clearly red. It has no alpha
    // and must come out opaque.
    EXPECT_GT(photo->pixels[0], 200);
    EXPECT_LT(photo->pixels[2], 60);
    EXPECT_EQ(photo->pixels[3], 255);

    constexpr unsigned kOldFormat = 0x8D64, kNewFormat = 0x9274;
    // Blocks cover four by four pixels in 8 bytes. A width of 9 needs three of them and a height
    // of 4 one row, so 24 bytes are enough and 16 are refused. The old format is reported as the
    // new one.
    const Result<Bitmap> packed = decodeBitmap(ktx(kOldFormat, 9, 4, 3 * 8), "a.png");
    ASSERT_TRUE(packed) << packed.reason();
    EXPECT_EQ(packed->compressedFormat, kNewFormat);
    EXPECT_EQ(packed->pixels.size(), 24u);
    EXPECT_FALSE(decodeBitmap(ktx(kOldFormat, 9, 4, 2 * 8), "a.png"));
}

TEST(Bitmap, ReadsInterlacedPicturesAsTheOthersOrNotAtAll) {
    constexpr std::pair<int, int> kKinds[] = {{PNG_COLOR_TYPE_GRAY, 1},        {PNG_COLOR_TYPE_GRAY, 8},
                                              {PNG_COLOR_TYPE_GRAY, 16},       {PNG_COLOR_TYPE_GRAY_ALPHA, 8},
                                              {PNG_COLOR_TYPE_GRAY_ALPHA, 16}, {PNG_COLOR_TYPE_RGB, 8},
                                              {PNG_COLOR_TYPE_RGB, 16},        {PNG_COLOR_TYPE_RGBA, 8},
                                              {PNG_COLOR_TYPE_RGBA, 16},       {PNG_COLOR_TYPE_PALETTE, 4}};
    for (const auto& [type, depth] : kKinds) {
        const Result<Bitmap> plain = decodeBitmap(png(type, depth, PNG_INTERLACE_NONE), "a.png");
        const Result<Bitmap> interlaced = decodeBitmap(png(type, depth, PNG_INTERLACE_ADAM7), "a.png");
        ASSERT_TRUE(plain) << type << " " << depth << plain.reason();
        // Plain pictures are read at every depth listed. Interlaced ones with 16 bits must be
        // refused, and the rest must give the same pixels as their plain twins.
        EXPECT_EQ(bool(interlaced), depth < 16) << type << " " << depth;
        if (interlaced)
            EXPECT_EQ(interlaced->pixels, plain->pixels) << type << " " << depth;
    }
}

TEST(Bitmap, LeavesOutWhatHoldsItUp) {
    // The PNG signature takes 8 bytes and the header block 25: length, type, 13 bytes of data and
    // checksum. The extra block goes right behind them.
    constexpr std::size_t kHeadEnd = 33;
    const Bitmap drawn{2, 1, 0, {255, 0, 0, 255, 0, 0, 64, 128}};
    std::string png = encodePng(drawn);
    // The library would refuse this block, so it shows that none but the picture's own get there.
    png.insert(kHeadEnd, bytes({0, 0, 0, 3, 'T', 'E', 'X', 'T', 1, 2, 3, 0, 0, 0, 0}));
    const Result<Bitmap> picture = decodeBitmap(png, "a.png");
    ASSERT_TRUE(picture) << picture.reason();
    EXPECT_EQ(picture->pixels, drawn.pixels);

    // The limit on scans lies somewhere between: a hundred are still read, ten thousand are not.
    EXPECT_TRUE(decodeBitmap(jpegOf(100), "a.jpg"));
    EXPECT_FALSE(decodeBitmap(jpegOf(10'000), "a.jpg"));
}

TEST(Bitmap, TellsItsPixelsByItsHead) {
    const std::string png = encodePng({3, 2, 0, std::vector<std::uint8_t>(24, 255)});
    std::string hidden = png; // Behind a block that looks like the head of a single pixel.
    hidden.insert(8, bytes({0, 0, 0, 8, 't', 'E', 'X', 't', 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0}));
    // Width and height end at byte 24 of a PNG: 8 for the signature, 8 for length and type, 4 for
    // each number. One byte less gives 0, as does a first block that isn't the header, even if its
    // data would read as 1 by 1. The whole JPEG gives 16 * 16 = 256.
    const std::pair<std::string, std::int64_t> cases[] = {
        {png.substr(0, 24), 6}, {png.substr(0, 23), 0},    {hidden, 0},
        {jpeg(), 256},          {jpeg().substr(0, 20), 0}, {"", 0}};
    for (const auto& [bytes, pixels] : cases)
        EXPECT_EQ(claimedPixels(bytes), pixels) << bytes.size();
}

TEST(Bitmap, SurvivesDamagedPictures) {
    Bitmap noise{40, 30};
    Random random(7);
    // Every fourth byte is alpha and stays opaque, the others are noise.
    for (int i = 0; i < 4 * 40 * 30; ++i)
        noise.pixels.push_back(i % 4 == 3 ? 255 : static_cast<std::uint8_t>(random.integer(0, 256)));
    for (const std::string& sound : {encodePng(noise), jpeg(), ktx(0x9278, 16, 16, 256)}) {
        ASSERT_TRUE(decodeBitmap(sound, "sound"));
        // Even the loss of the last three bytes must be noticed, and the reason must name the
        // file.
        for (std::size_t size : {sound.size() / 4, sound.size() / 2, sound.size() - 3}) {
            const Result<Bitmap> cut = decodeBitmap(sound.substr(0, size), "folder/cut.png");
            ASSERT_FALSE(cut) << size;
            EXPECT_NE(cut.reason().find("folder/cut.png"), std::string::npos);
        }
        // Three random bytes are overwritten, which may or may not spoil the file, so both
        // outcomes are allowed. What does decode must have four bytes for each pixel of its size.
        // Compressed pictures follow another rule and are left out.
        for (int round = 0; round < 300; ++round) {
            std::string damaged = sound;
            for (int i = 0; i < 3; ++i)
                damaged[random.integer(0, static_cast<int>(damaged.size()))] =
                    static_cast<char>(random.integer(0, 256));
            const Result<Bitmap> bitmap = decodeBitmap(damaged, "damaged");
            if (bitmap && bitmap->compressedFormat == 0) {
                EXPECT_EQ(bitmap->pixels.size(), 4u * bitmap->width * bitmap->height);
            }
        }
    }
}

} // namespace
