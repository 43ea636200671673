#include "client/components/Pictures.h"

#include <set>

#include "client/managers/TextureManager.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/display/Bitmap.h"

namespace client {

namespace {

constexpr int kStandInSide = 48;
constexpr std::uint8_t kStandInGrey = 96; // Its alpha, too.

struct Missing {
    void tell(std::string what) {
        // `insert` reports true only for a text that is new, so a picture asked for in every frame
        // is traced once.
        if (told.insert(what).second)
            engine::traceError(what);
    }

    std::set<std::string> told;
    Ref<engine::Texture> standIn = engine::Texture::fromBitmap(
        {.width = kStandInSide,
         .height = kStandInSide,
         .pixels = std::vector<std::uint8_t>(kStandInSide * kStandInSide * 4, kStandInGrey)});
};

} // namespace

Ref<engine::Texture> Pictures::operator[](std::string_view picture) const {
    if (Ref<engine::Texture> texture = atlas()->texture(picture))
        return texture;
    Missing& missing = engine::service<Missing>();
    // Without the atlas, `atlas()` has already traced the loss; naming each of its pictures too
    // would only repeat it.
    if (find())
        missing.tell("no picture \"" + std::string(picture) + "\" in the atlas " + std::string(m_name));
    return missing.standIn;
}

bool Pictures::has(std::string_view picture) const {
    const Ref<engine::Atlas> found = find();
    return found && found->texture(picture);
}

Ref<engine::Atlas> Pictures::atlas() const {
    if (Ref<engine::Atlas> found = find())
        return found;
    engine::service<Missing>().tell("no atlas " + std::string(m_name));
    return make<engine::Atlas>();
}

Ref<engine::Atlas> Pictures::find() const {
    // A local atlas hides a global one of the same name.
    Ref<engine::Atlas> local = TextureManager::sLocalAsset().atlas(m_name);
    return local ? local : TextureManager::sGlobalAsset().atlas(m_name);
}

Assets atlasFiles(std::initializer_list<std::string_view> atlases,
                  std::initializer_list<std::string_view> singleFiles) {
    Assets assets;
    // Each atlas name gives two files: "texture/inn/inn" becomes "texture/inn/inn.png" and
    // "texture/inn/inn.xml".
    for (std::string_view atlas : atlases) {
        assets.push_back({std::string(atlas) + ".png"});
        assets.push_back({std::string(atlas) + ".xml"});
    }
    for (std::string_view file : singleFiles)
        assets.push_back(byPath(std::string(file)));
    return assets;
}

} // namespace client
