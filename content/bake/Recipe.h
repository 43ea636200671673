#pragma once

#include <functional>
#include <source_location>
#include <string>
#include <vector>

#include "content/kit/Lettering.h"

namespace content {

struct File {
    std::string path; // In the shipped folder.
    std::string bytes;
};

// A painted picture with its name: what contact sheets show.
struct Picture {
    std::string name;
    Canvas canvas;
};

// The parts of one atlas, in the making.
class AtlasPlan {
public:
    struct Part {
        std::string name;
        Size size;
        Draw draw;
        std::vector<std::pair<std::string, double>> attributes; // Further attributes of its .xml entry.
    };

    void add(std::string name, Size size, Draw draw) {
        m_parts.push_back({std::move(name), size, std::move(draw), {}});
    }
    // Only `place` of the whole picture is painted and kept; the client adds the empty rest around it.
    void add(std::string name, Size whole, Rectangle place, Draw draw) {
        m_parts.push_back({std::move(name),
                           {place.width, place.height},
                           std::move(draw),
                           {{"frameX", -place.x},
                            {"frameY", -place.y},
                            {"frameWidth", whole.width},
                            {"frameHeight", whole.height}}});
    }
    // The point that the client takes as the part's origin.
    void add(std::string name, Size size, Point pivot, Draw draw) {
        m_parts.push_back(
            {std::move(name), size, std::move(draw), {{"pivotX", pivot.x}, {"pivotY", pivot.y}}});
    }
    // One part for each character, as wide as its letter. Its name is the prefix and the character.
    void addGlyphs(const std::string& prefix, std::string_view characters, double height,
                   const Lettering& lettering, double padding = 1);
    // The same for a glyph whose name is not the text that it shows. `padding` makes up for the negative gap
    // with which some texts are set.
    void addGlyph(std::string name, const std::string& text, double height, const Lettering& lettering,
                  double padding = 1);

    const std::vector<Part>& parts() const { return m_parts; }

private:
    std::vector<Part> m_parts;
};

// Files that are made together, on any thread. So the job holds copies of whatever it needs.
struct Job {
    std::string name;
    std::string inputs = {}; // Whatever the result depends on beside the sources.
    std::function<std::vector<File>()> make;
    std::function<std::vector<Picture>()> paint = {}; // Empty for jobs without pictures.
};

// What a recipe wants made. Asset paths are the client's ("texture/login/login.png"); the plan knows where
// they lie in the shipped folder. File paths are those of the shipped folder itself.
class Plan {
public:
    // `path` without extension: "texture/login/login" gives a picture and its description.
    void atlas(const std::string& path, const std::function<void(AtlasPlan&)>& parts,
               std::string inputs = {});
    void picture(const std::string& path, Size size, Draw draw, std::string inputs = {});
    // An ordinary picture that keeps its path and extension.
    void plainPicture(const std::string& file, Size size, Draw draw, std::string inputs = {});
    void file(const std::string& file, std::function<std::string()> bytes, std::string inputs = {});
    // Takes the file `source` below content/ as it is.
    void copy(const std::string& file, const std::string& source);
    void add(Job job) { m_jobs.push_back(std::move(job)); }

    // Where the client looks for an asset: under "textureAndroid/", pictures with the extension ".atf".
    static std::string assetFile(const std::string& path);
    // Reads a file below content/, for recipes that follow a table. Empty when there is none.
    static std::string source(const std::string& path);
    // The fingerprint of a folder of sources, for the inputs of jobs that paint with "figures", for example.
    static std::string sourcesOf(const std::string& folder);

    std::vector<Job>& jobs() { return m_jobs; }

private:
    std::vector<Job> m_jobs;
};

// One constant of this type in any .cpp below content/ adds what it plans to the baked files:
//     const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/login/login", drawLogin); }};
// It is made again when a source of its own folder, of kit/ or of bake/ has changed.
class Recipe {
public:
    using Fill = void (*)(Plan&);
    explicit Recipe(Fill fill, std::source_location place = std::source_location::current());

    struct Entry {
        std::string folder; // Below content/.
        Fill fill;
    };
    static std::vector<Entry>& all();
};

} // namespace content
