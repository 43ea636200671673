#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Atlas.h"
#include "engine/base/Result.h"
#include "engine/base/Value.h"

namespace engine {

// A described set of figures: armatures with bones, pictures and movements. Many figures share one.
// `content/FORMATS.md` tells what "skeleton.json" and "texture.json" hold.
class SkeletonData final : public RefCounted {
public:
    static Result<Ref<SkeletonData>> read(const Value& skeleton, Ref<Atlas> atlas, std::string_view source);
    // Cuts the picture as "texture.json" says.
    static Result<Ref<Atlas>> readAtlas(const Value& description, Ref<Texture> picture, std::string_view source);
    ~SkeletonData() override;

    std::vector<std::string> armatureNames() const;  // The first is the default.

private:
    friend class Skeleton;
    struct Data;
    SkeletonData();
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
