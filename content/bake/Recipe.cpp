/*
 * Turns what recipes ask for into jobs that can run later and on any thread. The Plan methods only
 * store closures with their own copies of the data; painting, packing and encoding wait until make
 * or paint is called. Recipe objects enter themselves in a common list, together with the folder
 * of the source that defines them.
 */
#include "content/bake/Recipe.h"

#include <cmath>

#include "content/bake/Packer.h"
#include "content/bake/Sources.h"

namespace content {
namespace {

std::vector<Picture> paintOne(const std::string& name, Size size, const Draw& draw) {
    std::vector<Picture> pictures;
    pictures.push_back({name, Canvas(size)});
    draw(pictures.back().canvas);
    return pictures;
}

std::vector<Picture> paintParts(const std::vector<AtlasPlan::Part>& parts) {
    std::vector<Picture> pictures;
    for (const AtlasPlan::Part& part : parts) {
        pictures.push_back({part.name, Canvas(part.size)});
        part.draw(pictures.back().canvas);
    }
    return pictures;
}

std::vector<File> makeAtlas(const std::string& path, const std::vector<AtlasPlan::Part>& parts) {
    const std::vector<Picture> pictures = paintParts(parts);
    std::vector<Size> sizes;
    // Measured on the painted canvases, so the packing agrees with what is drawn on the sheet.
    for (const Picture& picture : pictures)
        sizes.push_back({picture.canvas.width(), picture.canvas.height()});
    const Packing packing = pack(sizes);
    Canvas sheet(packing.size);
    for (std::size_t i = 0; i < pictures.size(); ++i)
        sheet.draw(pictures[i].canvas, packing.places[i]);
    // assetFile turns the extension into ".atf", whereas the XML goes on naming the ".png".
    const std::string pictureFile = Plan::assetFile(path + ".png");
    return {{pictureFile, sheet.png()},
            {Plan::assetFile(path + ".xml"), describeAtlas(path, parts, packing)}};
}

} // namespace

void AtlasPlan::addGlyphs(const std::string& prefix, std::string_view characters, double height,
                          const Lettering& lettering, double padding) {
    // Goes byte by byte, so the characters must be ASCII; a longer UTF-8 letter would be cut into
    // pieces.
    for (char character : characters)
        addGlyph(prefix + character, std::string(1, character), height, lettering, padding);
}

void AtlasPlan::addGlyph(std::string name, const std::string& text, double height, const Lettering& lettering,
                         double padding) {
    // Outline and padding count on both sides: bounds of 10.3, an outline of 2 and a padding of 1
    // give 16.3, rounded up to 17.
    const double width =
        std::ceil(letters(text, lettering).bounds().width + (lettering.outlineWidth + padding) * 2);
    add(std::move(name), {width, height},
        [=](Canvas& canvas) { canvas.write(text, canvas.area(), lettering); });
}

void Plan::atlas(const std::string& path, const std::function<void(AtlasPlan&)>& fill, std::string inputs) {
    AtlasPlan atlas;
    // Runs at once, not in the job. The closures below copy the parts because `atlas` is gone when
    // they are called.
    fill(atlas);
    add({.name = path,
         .inputs = std::move(inputs),
         .make = [path, parts = atlas.parts()] { return makeAtlas(path, parts); },
         .paint = [parts = atlas.parts()] { return paintParts(parts); }});
}

void Plan::picture(const std::string& path, Size size, Draw draw, std::string inputs) {
    plainPicture(assetFile(path), size, std::move(draw), std::move(inputs));
    // plainPicture has just appended its job under the name of the file. Renaming the last one
    // relies on that and lets the job go by the client's path.
    m_jobs.back().name = path;
}

void Plan::plainPicture(const std::string& file, Size size, Draw draw, std::string inputs) {
    add({.name = file,
         .inputs = std::move(inputs),
         .make =
             [=] {
                 return std::vector<File>{{file, paintOne(file, size, draw).front().canvas.png()}};
             },
         .paint = [=] { return paintOne(file, size, draw); }});
}

void Plan::file(const std::string& file, std::function<std::string()> bytes, std::string inputs) {
    add({.name = file, .inputs = std::move(inputs), .make = [=] {
             return std::vector<File>{{file, bytes()}};
         }});
}

void Plan::copy(const std::string& file, const std::string& source) {
    std::string bytes = Plan::source(source);
    // The bytes are read while planning and serve as inputs too, so a changed source alters the
    // stamp wherever it lies below content/.
    this->file(
        file, [bytes] { return bytes; }, bytes);
}

std::string Plan::assetFile(const std::string& path) {
    const bool isPicture = path.ends_with(".png") || path.ends_with(".jpg");
    // Cuts three letters and keeps the dot: "a/b.png" becomes "textureAndroid/a/b.atf", while
    // "a/b.xml" keeps its extension.
    return "textureAndroid/" + (isPicture ? path.substr(0, path.size() - 3) + "atf" : path);
}

std::string Plan::source(const std::string& path) {
    return readSource(path);
}

std::string Plan::sourcesOf(const std::string& folder) {
    return std::to_string(folderFingerprint(folder));
}

// Each recipe adds itself here when the program starts, so nobody has to keep a list of them.
std::vector<Recipe::Entry>& Recipe::all() {
    // Created at the first call, so a Recipe constant can register however early its source file
    // is initialised.
    static std::vector<Entry> entries;
    return entries;
}

Recipe::Recipe(Fill fill, std::source_location place) {
    // The compiler may have been given a relative or an absolute path.
    const std::string file = place.file_name();
    // The last "content/" counts, in case a folder further up has the same name:
    // "/content/x/content/login/a.cpp" gives "login".
    const std::size_t start = file.rfind("content/") + std::string("content/").size();
    all().push_back({file.substr(start, file.rfind('/') - start), fill});
}

} // namespace content
