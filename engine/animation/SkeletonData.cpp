/*
 * Turns parsed descriptions into armatures and a texture atlas, and finds armatures by name.
 * `read` fills the list before it hands the data out and gives up at the first armature that
 * fails, so a caller gets a complete set or a reason.
 */
#include "engine/animation/SkeletonData.h"

#include <algorithm>

#include "engine/animation/ArmatureReader.h"

namespace engine {

Result<Ref<SkeletonData>> SkeletonData::read(const Value& skeleton, const Ref<Atlas>& atlas,
                                             std::string_view source) {
    const std::string file(source);
    Ref<SkeletonData> data = make<SkeletonData>();
    for (const Value& description : skeleton["armatures"].items()) {
        auto armature = ArmatureReader(atlas, source).read(description);
        if (!armature)
            return Failure{file + ": " + armature.reason()};
        data->m_armatures.push_back(std::move(*armature));
    }
    // Success thus means at least one armature, and `findArmature` relies on that when it takes
    // the front one for an empty name.
    if (data->m_armatures.empty())
        return Failure{file + ": holds no armatures"};
    return data;
}

Result<Ref<Atlas>> SkeletonData::readAtlas(const Value& description, Ref<Texture> picture,
                                           std::string_view source) {
    // The description is rebuilt as the XML form of an atlas, so that `Atlas::read` serves both
    // formats. Only the picture's path and five values of each region are carried over.
    Xml atlas{.name = "TextureAtlas"};
    atlas.set("imagePath", description["imagePath"].toText());
    for (const Value& part : description["SubTexture"].items()) {
        Xml& region = atlas.children.emplace_back();
        region.name = "SubTexture";
        for (std::string_view key : {"name", "x", "y", "width", "height"})
            region.set(key, part[key].toText());
    }
    return Atlas::read(std::move(atlas), std::move(picture), source);
}

std::vector<std::string> SkeletonData::armatureNames() const {
    std::vector<std::string> names;
    for (const Armature& armature : m_armatures)
        names.push_back(armature.name);
    return names;
}

const Armature* SkeletonData::findArmature(std::string_view name) const {
    if (name.empty())
        return &m_armatures.front();
    auto found = std::ranges::find(m_armatures, name, &Armature::name);
    return found == m_armatures.end() ? nullptr : &*found;
}

} // namespace engine
