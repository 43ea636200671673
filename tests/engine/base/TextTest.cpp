/*
 * Checks percent coding, character counts, splitting and markup escapes on UTF-8 text, and MD5
 * against known digests.
 */
#include "engine/base/Text.h"

#include <gtest/gtest.h>

#include "engine/base/Digest.h"

namespace {

using namespace engine;

TEST(Text, EncodesAllButAFewCharacters) {
    std::string text = "aZ9@*_+-./ [{\"m\":\"龙\"}]%";
    std::string encoded = "aZ9@*_+-./%20%5B%7B%22m%22%3A%22%E9%BE%99%22%7D%5D%25";
    EXPECT_EQ(percentEncode(text), encoded);
    EXPECT_EQ(percentDecode(encoded), text);
    // A percent sign without two hex digits after it stays as it is; the digits may be of either
    // case.
    EXPECT_EQ(percentDecode("100%, %4, %zz, %e9%BE%99"), "100%, %4, %zz, 龙");
}

TEST(Text, CountsCharactersAndNeverCutsOne) {
    std::string name = "a龙é😀b";
    // The characters take 1, 3, 2, 4 and 1 bytes, and count as five.
    EXPECT_EQ(characterCount(name), 5u);
    EXPECT_EQ(characters(name, 1, 3), "龙é😀");
    EXPECT_EQ(characters(name, 4), "b");
    EXPECT_EQ(characters(name, 9), "");
    EXPECT_EQ(toUtf8(toUtf32(name)), name);
    // A surrogate, an overlong slash, a lone tail, a cut character.
    for (std::string broken : {"\xED\xA0\x80", "\xC0\xAF", "\x80", "\xE9\xBE"}) {
        // Each broken byte counts as one character and turns into one replacement character, so
        // both functions agree on the length.
        EXPECT_EQ(characterCount(broken), broken.size());
        EXPECT_EQ(toUtf32(broken), std::u32string(broken.size(), U'\xFFFD'));
    }
}

TEST(Text, SplitsAndJoins) {
    EXPECT_EQ(split("a,,b,", ","), (std::vector<std::string>{"a", "", "b", ""}));
    // Even an empty text has one part, so joining the parts gives the text back.
    EXPECT_EQ(split("", ","), std::vector<std::string>{""});
    EXPECT_EQ(join(split("a\r\nb", "\r\n"), "|"), "a|b");
    EXPECT_EQ(join({"", "a"}, ","), ",a");
    // Matches are taken from the left without overlap: the first two letters become b, and one a
    // is left.
    EXPECT_EQ(replaceAll("aaa", "aa", "b"), "ba");
    EXPECT_EQ(trim(" \t a b\r\n"), "a b");
    EXPECT_EQ(escapeMarkup("<a href='x'>\"&"), "&lt;a href=&#39;x&#39;&gt;&quot;&amp;");
}

TEST(Digest, IsLowerCaseHex) {
    EXPECT_EQ(md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(md5("The quick brown fox jumps over the lazy dog"), "9e107d9d372bb6826bd81d3542a419d6");
}

} // namespace
