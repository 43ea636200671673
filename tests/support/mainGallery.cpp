/*
 * Draws the gallery's exhibits offscreen and saves each as a PNG named after it. The app is made
 * first, then the atlases and the client's tables and textures are loaded by stepping it, and only
 * then are pages built, since they draw on all of these. Error lines from the trace are counted on
 * the way: they do not stop the pictures, but make the program end with 1. A file that cannot be
 * written ends it at once, and a wrong number of arguments gives 2.
 */
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "client/Edition.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/TextureManager.h"
#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/display/Bitmap.h"
#include "engine/files/DiskFile.h"
#include "engine/files/Files.h"
#include "tests/support/Paths.h"
#include "tests/support/TestFolder.h"
#include "tests/support/gallery/Page.h"

// Saves a picture of everything that the engine can show: qel-gallery SHIPPED-FOLDER PICTURE-FOLDER

using namespace engine;

namespace {

constexpr std::string_view kMissingHead = "31234567"; // One exhibit shows what stands in for a lost picture.

// What the client's own controls find when the game runs.
void loadGame(App& app) {
    client::Edition::instance().textureFolder = "textureAndroid";
    // A table that cannot be read becomes a null Value instead of ending the run.
    auto table = [](const std::string& name) {
        auto text = disk::read(sourcePath("content/tables/") + name + ".json");
        return text ? parseJson(*text).operator*() : Value();
    };
    client::CardConfigManager::instance().initConfig(table("ci"));
    client::FragConfigManager::instance().initConfig(table("frag"));
    client::EquipConfigManager::instance().initConfig(table("equip"));
    bool isReady = false;
    // The callback writes to a local variable, which stays valid because the function does not
    // return before it is called. Loading goes on only while the app is stepped, here by a
    // sixtieth of a second at a time.
    client::TextureManager::install([&] { isReady = true; });
    while (!isReady)
        app.step(1.0 / 60);
}

// Every baked atlas, so that a page can take what suits it.
void loadArt(App& app, AssetStore& art) {
    std::vector<AssetStore::File> files;
    for (const std::string& path : Files::instance().list("textureAndroid/texture", Files::Place::Shipped)) {
        if (path.ends_with(".xml")) {
            files.push_back({path});
            // Cuts off "xml" but keeps the dot, so "a/b.xml" is joined by "a/b.atf".
            files.push_back({path.substr(0, path.size() - 3) + "atf"});
        }
    }
    // The callback has nothing to do, since the loop below asks the store itself.
    art.load(std::move(files), [] {});
    while (art.isLoading())
        app.step(1.0 / 60);
}

bool save(const Bitmap& picture, const std::string& file) {
    // A file that cannot be opened leaves the stream in a failed state, and the write does not
    // clear it, so the check at the end reports this too.
    std::ofstream stream(file, std::ios::binary);
    stream << encodePng(picture);
    return bool(stream);
}

} // namespace

int main(int count, char** arguments) {
    if (count != 3 && count != 4) {
        std::fprintf(stderr, "usage: %s SHIPPED-FOLDER PICTURE-FOLDER [BEGINNING-OF-NAMES]\n", arguments[0]);
        return 2;
    }
    std::string folder = arguments[2];
    std::filesystem::create_directories(folder);

    int errors = 0;
    // Declared before the run, so it is destroyed after it and the app has its folder to the end.
    const TestFolder saves; // The game's own pieces keep settings.
    Run run;
    // Set before the app is created, so that errors during its start count as well.
    setTraceSink([&errors](std::string_view line, bool isError) {
        if (!isError || line.find(kMissingHead) != line.npos)
            return;
        ++errors;
        std::fprintf(stderr, "%s\n", std::string(line).c_str());
    });
    App& app = run.create<App>(AppOptions{.display = AppOptions::Display::Offscreen,
                                          .window = {640, 3000},
                                          .storageFolder = saves.path(),
                                          .shippedFolder = arguments[1],
                                          .isTest = true});
    Ref<AssetStore> art = make<AssetStore>("gallery");
    loadArt(app, *art);
    loadGame(app);
    for (const auto& exhibits :
         {gallery::controlExhibits(), gallery::pictureExhibits(), gallery::textExhibits(),
          gallery::motionExhibits(), gallery::toolkitExhibits(), gallery::sharedExhibits(),
          gallery::oldListExhibits()}) {
        for (const gallery::Exhibit& exhibit : exhibits) {
            // The optional argument is a beginning: "toolkit_b" picks toolkit_buttons and
            // toolkit_bars.
            if (count == 4 && !exhibit.name.starts_with(arguments[3]))
                continue;
            // A new page for each exhibit keeps one picture's controls out of the next, while the
            // app and the loaded art are shared.
            gallery::Page page(app, *art);
            exhibit.build(page);
            std::string file = folder + '/' + exhibit.name + ".png";
            if (!save(page.print(), file)) {
                std::fprintf(stderr, "%s cannot be written.\n", file.c_str());
                return 1;
            }
        }
    }
    return errors > 0 ? 1 : 0;
}
