/*
 * Follows the names in the content tables to the files of the shipped pack, so that a table and
 * its pictures cannot drift apart. Tables are read from the sources and pictures are looked up in
 * the build's output, which therefore has to be baked before. One test goes through the card,
 * equipment and skill rows, one compares the pack's own checksum entry with the client's constant,
 * and one checks board by board that each tile and float can be found in an atlas description.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

#include "client/Edition.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "tests/support/Paths.h"

namespace {

using engine::Value;

// A table that cannot be read fails the test here and comes back as an empty Value, so the caller
// goes on without a check of its own.
Value readTable(const std::string& name) {
    std::ostringstream text;
    text << std::ifstream(sourcePath("content/tables/") + name + ".json").rdbuf();
    auto table = engine::parseJson(text.str(), name);
    EXPECT_TRUE(table) << table.reason();
    return table ? *table : Value();
}

void expectPictures(const char* folder, const Value& rows, std::string_view key) {
    // An empty or missing table would otherwise pass, since the loop below would have nothing to
    // check.
    EXPECT_FALSE(rows.isEmpty()) << key;
    for (const auto& [id, row] : rows.entries()) {
        const std::string file =
            buildPath("shipped/textureAndroid/texture/cards/") + folder + "/" + row[key].toText() + ".atf";
        EXPECT_TRUE(std::filesystem::exists(file)) << "row " << id << " names " << file;
    }
}

} // namespace

// If a picture is missing, a compass is shown instead, and nobody notices until a player owns the thing.
TEST(NamedPictures, ExistForEveryRowOfTheTables) {
    const Value cards = readTable("ci");
    expectPictures("normal", cards, "img");
    expectPictures("heads", cards, "img");
    expectPictures("heads", readTable("frag"), "image");
    const Value equipment = readTable("equip");
    expectPictures("heads", equipment["EQUIP"], "image");
    expectPictures("heads", equipment["FRAG"], "image");
    const Value maps = readTable("mc");
    expectPictures("heads", maps["buff"], "icon");
    expectPictures("heads", maps["item"], "icon");
    const Value skills = readTable("unions")["KILL_CFG"]["KILL"];
    // Each entry here holds a table of its own, whose rows name the pictures.
    for (const auto& [name, levels] : skills.entries())
        expectPictures("heads", levels, "killImage");
}

// Otherwise an update to this very pack would fetch it once more, or never.
TEST(NamedPictures, OfTheShippedPackStandUnderTheNameThatTheClientTells) {
    std::ostringstream list;
    list << std::ifstream(buildPath("shipped/texturemd5.txt")).rdbuf();
    const auto pack = engine::parseJson(list.str(), "texturemd5.txt");
    ASSERT_TRUE(pack);
    EXPECT_EQ((*pack)["md5"], client::kShippedTextures);
}

// The client loads only the atlases that a board's grid names, so the pictures of its floats must lie there.
TEST(NamedPictures, OfEveryBoardLieInAnAtlasThatItLoads) {
    const Value copies = readTable("ba")["B"];
    for (const auto& [id, copy] : copies.entries()) {
        const Value board = readTable("mc/map/" + copy["map"].toText())["children"][0]["children"][0];
        std::set<std::string> references;
        std::map<std::string, std::string> descriptions;
        for (const Value& column : board["map"].items()) {
            for (const Value& tile : column.items()) {
                // A tile has the form "atlas|picture". Empty places are skipped, and insert tells
                // whether the tile is new, so a repeated one does not read its description again.
                if (tile.isTrue() && references.insert(tile.toText()).second) {
                    const std::string atlas = engine::split(tile.text(), "|").at(0);
                    std::ostringstream text;
                    text << std::ifstream(buildPath("shipped/textureAndroid/texture/maps/") + atlas + ".xml")
                                .rdbuf();
                    descriptions[atlas] = text.str();
                }
            }
        }
        // Floats add their references but load no description. One whose atlas no tile names finds
        // an empty text below and fails, which is the point of the test.
        for (const Value& picture : board["float"].items())
            references.insert(picture["tile"].toText());
        EXPECT_GT(references.size(), 5u) << id;
        for (const std::string& reference : references) {
            const std::vector<std::string> fields = engine::split(reference, "|");
            // Searches for the picture's name with four zeros and both quotes: "a|tree" needs
            // "tree0000" in the text of atlas a. The quotes keep a longer name such as
            // "bigtree0000" from matching.
            EXPECT_NE(descriptions[fields.at(0)].find('"' + fields.at(1) + "0000\""), std::string::npos)
                << id << " " << reference;
        }
    }
}
