/*
 * Writes a JSON list of the files in a texture pack, each with its MD5 digest and its size in
 * bytes. Paths are gathered below the pack, sorted, and then read one by one.
 */
#include <algorithm>
#include <filesystem>

#include "content/bake/Baker.h"
#include "content/bake/Sources.h"
#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"

namespace content {
namespace {

constexpr const char* kPack = "/textureAndroid/texture/";
constexpr const char* kList = "/texturemd5.txt";
// The pack that every installed program starts from.
constexpr const char* kTag = "textureAndroid_texture_9e1ac30bd495e1ecadb8048c4ec392dc";

} // namespace

void writeTextureList(const std::string& folder) {
    std::vector<std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder + kPack)) {
        if (entry.is_regular_file())
            files.push_back(entry.path().string().substr((folder + kPack).size()));
    }
    // The walk has no set order; sorting makes the entries go in alike on every run.
    std::sort(files.begin(), files.end());
    engine::Value data = engine::Value::object();
    for (const std::string& file : files) {
        const std::string bytes = readFile(folder + kPack + file);
        // Keys are relative to the pack and use backslashes: "a/b.png" is listed as "a\b.png".
        data.set(engine::replaceAll(file, "/", "\\"),
                 engine::md5(bytes) + "," + std::to_string(bytes.size()));
    }
    writeFile(folder + kList, engine::writeJson(engine::Value::object({{"md5", kTag}, {"data", data}})));
}

} // namespace content
