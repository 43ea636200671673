/*
 * Checks the finished pictures and atlas descriptions of the shipped pack against what the client
 * expects of them. Pictures are decoded into four bytes a pixel and descriptions become maps from
 * part names to rectangles; the tests then compare rectangles with pixels, with each other and
 * with lists of names and sizes. The helpers report a file that cannot be read as a test failure
 * and go on with an empty result, so a test that indexes pixels has to make sure first that its
 * region lies inside the picture.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

#include "engine/base/Xml.h"
#include "engine/display/Bitmap.h"
#include "tests/support/Paths.h"

namespace {

const std::string kTextures = buildPath("shipped/textureAndroid/");

std::string readFile(const std::string& path) {
    std::ostringstream bytes;
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    return bytes.str();
}

// Uses EXPECT because ASSERT works only in functions that return nothing. After a failure the
// caller gets an empty bitmap.
engine::Bitmap readPicture(const std::string& path) {
    auto picture = engine::decodeBitmap(readFile(path), path);
    EXPECT_TRUE(picture) << picture.reason();
    return picture ? std::move(*picture) : engine::Bitmap{};
}

struct Region {
    int x, y, width, height;
};
using Regions = std::map<std::string, Region>;

// Each child of the description becomes one region. The map would silently keep the first of two
// equal names, so the result of emplace is checked to make a duplicate fail the test.
Regions readRegions(const std::string& atlas) {
    const auto description = engine::parseXml(readFile(kTextures + atlas + ".xml"), atlas);
    EXPECT_TRUE(description) << description.reason();
    Regions regions;
    if (!description)
        return regions;
    for (const engine::Xml& part : description->children) {
        const auto number = [&](const char* name) { return static_cast<int>(part.number(name)); };
        const Region region{number("x"), number("y"), number("width"), number("height")};
        EXPECT_TRUE(regions.emplace(part.attribute("name"), region).second)
            << "twice: " << part.attribute("name");
    }
    return regions;
}

// Looks only at the alpha byte, the fourth of each pixel, in rows from the top. In a picture 64
// wide, the pixel at x 2, y 1 has its alpha at (1 * 64 + 2) * 4 + 3 = 267. There is no check of
// the bounds, so the region must lie inside the picture. A region without width or height counts
// as blank.
bool isBlank(const engine::Bitmap& picture, const Region& region) {
    for (int y = region.y; y < region.y + region.height; ++y) {
        for (int x = region.x; x < region.x + region.width; ++x) {
            if (picture.pixels[(y * picture.width + x) * 4 + 3] != 0)
                return false;
        }
    }
    return true;
}

// Parts that only share an edge do not overlap: one at x 0 with width 10 and one at x 10 pass,
// because 10 < 10 is false.
bool overlaps(const Region& a, const Region& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

constexpr const char* kAtlases[] = {
    "texture/common/common",       "texture/login/login",
    "texture/mainui/mainui",       "texture/role_panel/role_panel",
    "texture/main_menu/main_menu", "texture/setting/setting",
    "texture/help/help",
};

} // namespace

TEST(BakedPictures, EveryPartOfAnAtlasHasItsOwnPaintedPlace) {
    for (const char* atlas : kAtlases) {
        const engine::Bitmap picture = readPicture(kTextures + atlas + ".atf");
        const Regions regions = readRegions(atlas);
        EXPECT_FALSE(regions.empty()) << atlas;
        for (auto part = regions.begin(); part != regions.end(); ++part) {
            const auto& [name, region] = *part;
            const bool isInside = region.x >= 0 && region.y >= 0 &&
                                  region.x + region.width <= picture.width &&
                                  region.y + region.height <= picture.height;
            // Has to be an ASSERT, since isBlank would read outside the pixels for a region that
            // sticks out. It also stops the test when the picture could not be read and is empty.
            ASSERT_TRUE(isInside) << atlas << ": " << name;
            EXPECT_FALSE(isBlank(picture, region)) << atlas << ": " << name;
            // Starting behind the current part compares each pair once and no part with itself.
            for (auto other = std::next(part); other != regions.end(); ++other)
                EXPECT_FALSE(overlaps(region, other->second))
                    << atlas << ": " << name << " and " << other->first;
        }
    }
}

// The client makes these names from numbers and states, so a missing one shows only when a player gets there.
TEST(BakedPictures, NumberedNamesHaveNoGaps) {
    struct Row {
        const char* atlas;
        const char* prefix;
        int first;
        int last;
    };
    constexpr Row kRows[] = {
        {"texture/common/common", "card_head_portrait/font/", 0, 9},
        {"texture/common/common", "card_head_portrait/font1/", 0, 9},
        {"texture/common/common", "quality/s/s", 1, 10},
        {"texture/common/common", "quality/ss/ss", 1, 10},
        {"texture/common/common", "quality/x/x", 1, 10},
        {"texture/common/common", "card_color/", 1, 10},
        {"texture/common/common", "equip_color/", 1, 6},
        {"texture/common/common", "font/", 0, 9},
        {"texture/common/common", "bubble/", 1, 9},
        {"texture/common/common", "vip/", 0, 12},
        {"texture/mainui/mainui", "fight/", 0, 9},
        {"texture/mainui/mainui", "", 0, 6},
        {"texture/role_panel/role_panel", "level/", 0, 9},
        {"texture/role_panel/role_panel", "engry/", 0, 9},
        {"texture/role_panel/role_panel", "coin/", 0, 9},
    };
    // Each description is read once here, not once a row. A row whose atlas is not in kAtlases
    // would find an empty map and fail for all its names.
    std::map<std::string, Regions> atlases;
    for (const char* atlas : kAtlases)
        atlases[atlas] = readRegions(atlas);
    for (const Row& row : kRows) {
        for (int i = row.first; i <= row.last; ++i)
            EXPECT_TRUE(atlases[row.atlas].contains(row.prefix + std::to_string(i)))
                << row.atlas << ": " << row.prefix << i;
    }
}

TEST(BakedPictures, HaveTheSizesThatLayoutsRestOn) {
    struct Picture {
        const char* path;
        int width;
        int height;
    };
    for (const Picture& wanted : {Picture{"texture/common/bg1.atf", 640, 960},
                                  {"texture/cards/default.atf", 320, 420},
                                  {"texture/cards/normal/13000001.atf", 320, 420},
                                  {"texture/cards/normal/13000002.atf", 320, 420},
                                  {"texture/cards/normal/13000043.atf", 320, 420},
                                  {"../Default.png", 640, 960}}) {
        // The paths start in textureAndroid, so "../Default.png" is the file beside that folder.
        const engine::Bitmap picture = readPicture(kTextures + wanted.path);
        EXPECT_EQ(std::pair(picture.width, picture.height), std::pair(wanted.width, wanted.height))
            << wanted.path;
    }
}

TEST(BakedPictures, HoldTheHealthNoticeToItsLastWord) {
    const engine::Bitmap picture = readPicture(kTextures + "../Default.png");
    constexpr int kLine = 924;    // The middle of the notice's second line.
    constexpr int kLineEnd = 428; // 13 characters of 17 pixels around the middle of the picture.
    // The darkest of the three colours must be above 240, so a bright but tinted pixel does not
    // count as white.
    const auto isWhite = [&](int x, int y) {
        const std::uint8_t* pixel = &picture.pixels[(y * picture.width + x) * 4];
        return std::min({pixel[0], pixel[1], pixel[2]}) > 240;
    };
    // Finds the rightmost white pixel in the rows 916 to 931, eight on either side of the line's
    // middle. It stays 0 if there is no white at all, and then the check fails as it does for a
    // line cut short.
    int last = 0;
    for (int y = kLine - 8; y < kLine + 8; ++y) {
        for (int x = 0; x < picture.width; ++x)
            last = isWhite(x, y) ? std::max(last, x) : last;
    }
    EXPECT_NEAR(last, kLineEnd, 5);
}

// The client turns the hand about a point below its fingertip, so the tip must lie at the top, in the middle.
TEST(BakedPictures, TheTutorialsHandPointsAtTheTopOfItsPicture) {
    const Region hand = readRegions("texture/guide/guide").at("pointer");
    // A box 8 wide and 10 high at the middle of the upper edge. For a hand at x 100 with width 40
    // it covers x 116 to 123. One pixel in it that is not fully transparent is enough.
    const Region tip{hand.x + hand.width / 2 - 4, hand.y, 8, 10};
    EXPECT_FALSE(isBlank(readPicture(kTextures + "texture/guide/guide.atf"), tip));
}
