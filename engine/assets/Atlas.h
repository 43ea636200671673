#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Result.h"
#include "engine/base/Xml.h"
#include "engine/display/Texture.h"

namespace engine {

// One picture with many named parts. Names may hold "/", blanks and Chinese.
class Atlas final : public RefCounted {
public:
    // <TextureAtlas><SubTexture name x y width height [frameX frameY frameWidth frameHeight] [pivotX
    // pivotY]/> Parts that lie outside the picture are traced and left out.
    static Result<Ref<Atlas>> read(Xml description, Ref<Texture> picture, std::string_view source);
    static bool isDescription(const Xml& xml);

    Ref<Texture> texture(std::string_view name) const;                 // Null when there is none.
    std::vector<Ref<Texture>> textures(std::string_view prefix) const; // In the order of their names.
    std::vector<std::string> names() const;
    const Xml& description() const { return m_description; }
    const Ref<Texture>& picture() const { return m_picture; }

private:
    Xml m_description;
    Ref<Texture> m_picture;
    std::map<std::string, Ref<Texture>, std::less<>> m_textures;
};

} // namespace engine
