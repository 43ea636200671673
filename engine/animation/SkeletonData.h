#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Armature.h"
#include "engine/assets/Atlas.h"
#include "engine/base/Result.h"
#include "engine/base/Value.h"

namespace engine {

// A described set of figures: armatures with bones, pictures and movements. Many figures share one.
// `content/FORMATS.md` tells what "skeleton.json" and "texture.json" hold.
class SkeletonData final : public RefCounted {
public:
    static Result<Ref<SkeletonData>> read(const Value& skeleton, const Ref<Atlas>& atlas,
                                          std::string_view source);
    // Cuts the picture as "texture.json" says.
    static Result<Ref<Atlas>> readAtlas(const Value& description, Ref<Texture> picture,
                                        std::string_view source);

    std::vector<std::string> armatureNames() const; // The first is the default.
    // The first one when no name is given; null when there is none.
    const Armature* findArmature(std::string_view name = {}) const;

private:
    std::vector<Armature> m_armatures; // Never changed: figures keep pointers into it.
};

} // namespace engine
