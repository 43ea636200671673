/*
 * Cuts one picture into named textures as an XML description tells. `read` checks the root element
 * and the picture, makes a region for each part that fits, and then hands description and picture
 * over to the atlas. The lookups rest on the sorted map that it fills.
 */
#include "engine/assets/Atlas.h"

#include "engine/base/Trace.h"

namespace engine {

namespace {

constexpr std::string_view kRoot = "TextureAtlas";
constexpr std::string_view kPart = "SubTexture";

Rectangle rectangle(const Xml& part, std::string_view x, std::string_view y, std::string_view width,
                    std::string_view height) {
    return {part.number(x), part.number(y), part.number(width), part.number(height)};
}

// The far edges may touch the picture's: in one 100 wide, x 90 with width 10 fits, width 11 does
// not.
bool liesIn(const Rectangle& region, const Texture& picture) {
    // Written so that not-a-number fails, too.
    return region.x >= 0 && region.y >= 0 && region.width > 0 && region.height > 0 &&
           region.right() <= picture.width() && region.bottom() <= picture.height();
}

// A part without a positive frame size has no frame; the negated test also turns away
// not-a-number.
std::optional<Rectangle> frameOf(const Xml& part) {
    Rectangle frame = rectangle(part, "frameX", "frameY", "frameWidth", "frameHeight");
    if (!(frame.width > 0 && frame.height > 0))
        return {};
    return frame;
}

std::optional<Point> pivotOf(const Xml& part) {
    if (!part.has("pivotX") && !part.has("pivotY"))
        return {};
    return Point{part.number("pivotX"), part.number("pivotY")};
}

} // namespace

Result<Ref<Atlas>> Atlas::read(Xml description, Ref<Texture> picture, std::string_view source) {
    if (!isDescription(description))
        return Failure{std::string(source) + ": no atlas, it begins with <" + description.name + ">"};
    if (!picture)
        return Failure{std::string(source) + ": the atlas has no picture"};

    Ref<Atlas> atlas = make<Atlas>();
    for (const Xml& part : description.children) {
        if (part.name != kPart)
            continue;
        std::string name = part.attribute("name");
        Rectangle region = rectangle(part, "x", "y", "width", "height");
        // A later part of the same name replaces the earlier one.
        if (liesIn(region, *picture))
            atlas->m_textures.insert_or_assign(name, picture->region(region, frameOf(part), pivotOf(part)));
        else
            traceError(std::string(source) + ": \"" + name + "\" lies outside the picture and is left out");
    }
    // Moved only after the loop, which still walks the children and cuts from the picture.
    atlas->m_description = std::move(description);
    atlas->m_picture = std::move(picture);
    return atlas;
}

bool Atlas::isDescription(const Xml& xml) {
    return xml.name == kRoot;
}

Ref<Texture> Atlas::texture(std::string_view name) const {
    auto found = m_textures.find(name);
    return found == m_textures.end() ? nullptr : found->second;
}

std::vector<Ref<Texture>> Atlas::textures(std::string_view prefix) const {
    std::vector<Ref<Texture>> found;
    // Names with one prefix lie side by side in the sorted map. For "run" among "jump", "run1",
    // "run10" and "run2" the walk starts at "run1" and yields "run1", "run10", "run2"; an empty
    // prefix yields all.
    for (auto at = m_textures.lower_bound(prefix); at != m_textures.end() && at->first.starts_with(prefix);
         ++at)
        found.push_back(at->second);
    return found;
}

std::vector<std::string> Atlas::names() const {
    std::vector<std::string> found;
    for (const auto& [name, texture] : m_textures)
        found.push_back(name);
    return found;
}

} // namespace engine
