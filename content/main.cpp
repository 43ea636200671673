/*
 * Reads the command line and runs one job: baking everything, painting a sheet, writing or
 * checking the board tables, or describing cards. The first word is the content folder and is set
 * as source before any job starts; the second is either a command or the output folder. The exit
 * code is 0 for success, 1 for failure or stale boards and 2 for wrong usage.
 */
#include <cstdio>
#include <exception>
#include <string>
#include <vector>

#include "content/bake/Baker.h"
#include "content/bake/Sources.h"
#include "content/boards/MapTable.h"
#include "content/figures/Look.h"

namespace {

// Shown for wrong usage only. The commands here must be kept in step with the comparisons in main.
constexpr const char* kUsage =
    "bake CONTENT SHIPPED                  makes the files that the client ships with\n"
    "bake CONTENT --sheet FILE.png WORD... paints what has WORD in its name side by side, to look at it;\n"
    "                                      \"login:btn\" means the parts of \"login\" with \"btn\" in their "
    "name\n"
    "bake CONTENT --boards                 writes the maps and dialogs of the table \"mc\" from boards/\n"
    "bake CONTENT --check-boards           only says which of them differ, as ./test does\n"
    "bake CONTENT --cast ID...             tells who is on the cards with these ids\n";

void tellCast(const std::vector<std::string>& ids) {
    for (const std::string& id : ids)
        std::printf("%s\t%s\n", id.c_str(), content::describe(content::lookOf(id, 1, 1)).c_str());
}

// Names every stale file on stderr before answering, so one run shows them all. An empty list
// means fresh.
bool areBoardsFresh() {
    const std::vector<std::string> stale = content::boards::staleTableFiles();
    for (const std::string& path : stale)
        std::fprintf(stderr, "%s does not follow boards/: see boards/README.md\n", path.c_str());
    return stale.empty();
}

} // namespace

// The try covers the whole body, so an exception derived from std::exception ends as a message and
// exit code 1.
int main(int count, char** arguments) try {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    if (words.size() < 2) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    content::setSourceFolder(words[0]);
    // Needs at least four words: folder, command, file and one name to look for. With fewer it
    // falls through to the usage text below.
    if (words[1] == "--sheet" && words.size() > 3) {
        content::writeSheet(words[2], {words.begin() + 3, words.end()}, content::planAll());
        return 0;
    }
    if (words[1] == "--boards") {
        content::boards::writeMapTable(words[0]);
        return 0;
    }
    if (words[1] == "--check-boards")
        return areBoardsFresh() ? 0 : 1;
    if (words[1] == "--cast") {
        tellCast({words.begin() + 2, words.end()});
        return 0;
    }
    // This test must stay ahead of baking, which would otherwise take a mistyped command for the
    // name of the output folder.
    if (words[1].starts_with("--")) { // An unknown command, or one that lacks something.
        std::fputs(kUsage, stderr);
        return 2;
    }
    // The texture list is written only after a successful bake.
    if (!content::bakeAll(words[1], content::planAll()))
        return 1;
    content::writeTextureList(words[1]);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "bake: %s\n", error.what());
    return 1;
}
