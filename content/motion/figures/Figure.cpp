/*
 * Turns a description of bones, keys and pictures into the three files of a figure: skeleton,
 * texture list and texture sheet. planFigure() lets the caller fill a FigurePlan, then stores
 * copies of its pictures and its finished skeleton text in the plan. Painting and packing wait
 * until the plan's functions are called. ArmaturePlan writes straight into JSON-like values, so
 * the order of calls matters: a bone before its keys, and an animation before the keys and labels
 * that belong to it.
 */
#include "content/motion/figures/Figure.h"

#include <algorithm>

#include "content/bake/Packer.h"
#include "engine/base/Json.h"

namespace content {
namespace {

using engine::Value;

constexpr const char* kRoot = "figure";
// The scale of the root bone, which halves whatever hangs from it. unitOf() takes its inverse from
// here, so the two stay in step.
constexpr double kHalf = 0.5;

std::vector<Picture> paintParts(const AtlasPlan& atlas) {
    std::vector<Picture> pictures;
    for (const AtlasPlan::Part& part : atlas.parts()) {
        pictures.push_back({part.name, Canvas(part.size)});
        // Painted only once the canvas is in the list, so nothing has to be moved in after
        // painting.
        part.draw(pictures.back().canvas);
    }
    return pictures;
}

std::vector<File> makeFigure(const std::string& folder, const AtlasPlan& atlas, const std::string& skeleton) {
    const std::vector<Picture> pictures = paintParts(atlas);
    std::vector<Size> sizes;
    for (const Picture& picture : pictures)
        sizes.push_back({picture.canvas.width(), picture.canvas.height()});
    // Places come back in the order of the sizes, so one index serves a picture, its size and its
    // place. The same place is used for drawing and for the list, which keeps the two in
    // agreement.
    const Packing packing = pack(sizes);
    Canvas sheet(packing.size);
    Value parts = Value::list();
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Rectangle place = packing.places[i];
        sheet.draw(pictures[i].canvas, place);
        parts.append(Value::object({{"name", pictures[i].name},
                                    {"x", place.x},
                                    {"y", place.y},
                                    {"width", place.width},
                                    {"height", place.height}}));
    }
    // The part after the last slash: "texture/animations/loading" gives "loading". Without a
    // slash, rfind gives npos, and adding 1 wraps to 0, so the whole name is kept.
    const std::string name = folder.substr(folder.rfind('/') + 1);
    const Value texture =
        Value::object({{"name", name}, {"imagePath", "texture.png"}, {"SubTexture", parts}});
    return {{Plan::assetFile(folder + "/skeleton.json"), skeleton},
            {Plan::assetFile(folder + "/texture.json"), engine::writeJson(texture)},
            {Plan::assetFile(folder + "/texture.png"), sheet.png()}};
}

} // namespace

ArmaturePlan::ArmaturePlan(std::string name)
    : m_armature(Value::object({{"name", name}, {"bones", Value::list()}, {"slots", Value::list()}})),
      m_animations(Value::list()) {
    // This local value shares its list with m_armature, so what is appended here shows up there.
    // The methods below rely on the same sharing.
    Value bones = m_armature["bones"];
    bones.append(Value::object({{"name", kRoot}, {"scaleX", kHalf}, {"scaleY", kHalf}}));
}

void ArmaturePlan::bone(const Bone& bone) {
    // Has to be noted before unitOf() is asked below, or the bone would miss its own correction.
    // With a scale of 1 such a bone is written as 2, and the root's 0.5 brings it back to 1.
    if (bone.isForCode)
        m_forCode.push_back(bone.name);
    const double scale = bone.scale * unitOf(bone.name);
    Value bones = m_armature["bones"];
    bones.append(Value::object({{"name", bone.name},
                                {"parent", bone.parent.empty() ? kRoot : bone.parent},
                                {"x", bone.at.x},
                                {"y", bone.at.y},
                                {"rotation", bone.turn},
                                {"scaleX", scale},
                                {"scaleY", scale},
                                {"alpha", bone.alpha}}));
    // Each bone gets one slot, so the slots follow the order in which bones are added. A bone
    // without a picture still gets its slot, with just the pivot.
    Value slot = Value::object({{"bone", bone.name}});
    if (!bone.picture.empty())
        slot.set("picture", bone.picture);
    slot.set("pivotX", bone.pivot.x);
    slot.set("pivotY", bone.pivot.y);
    Value slots = m_armature["slots"];
    slots.append(slot);
}

// What the client puts in comes at half size already, so its bone makes up for the root's half.
double ArmaturePlan::unitOf(const std::string& bone) const {
    return std::find(m_forCode.begin(), m_forCode.end(), bone) == m_forCode.end() ? 1 : 1 / kHalf;
}

void ArmaturePlan::animation(const std::string& name, double seconds, int loops) {
    m_animations.append(Value::object({{"name", name},
                                       {"seconds", seconds},
                                       {"loops", loops},
                                       {"keys", Value::object()},
                                       {"labels", Value::list()}}));
}

// Keys go to the animation added last, so there must be one. The bone should be known by now too,
// since unitOf() finds only those already added with isForCode.
void ArmaturePlan::keys(const std::string& bone, const std::vector<Key>& keys) {
    const double unit = unitOf(bone);
    Value list = Value::list();
    for (const Key& key : keys) {
        Value entry = Value::object({{"at", key.at}});
        const std::pair<const char*, std::optional<double>> values[] = {
            {"x", key.x},           {"y", key.y},           {"rotation", key.turn}, {"scale", key.scale},
            {"scaleX", key.scaleX}, {"scaleY", key.scaleY}, {"alpha", key.alpha},
        };
        for (const auto& [name, value] : values) {
            // Unset values are left out rather than written as 0, so they do not break the way to
            // the next key. The prefix catches scale, scaleX and scaleY; positions, turns and
            // alpha pass unchanged.
            if (value)
                entry.set(name, std::string_view(name).starts_with("scale") ? *value * unit : *value);
        }
        if (key.ease)
            entry.set("ease", key.ease);
        list.append(entry);
    }
    Value all = m_animations[m_animations.size() - 1]["keys"];
    all.set(bone, list);
}

void ArmaturePlan::label(const std::string& name, double at) {
    Value labels = m_animations[m_animations.size() - 1]["labels"];
    labels.append(Value::object({{"at", at}, {"name", name}}));
}

Value ArmaturePlan::description() const {
    // A copy, because setting the animations on m_armature itself would change the plan from a
    // const method.
    Value description = m_armature.copy();
    description.set("animations", m_animations);
    return description;
}

std::string FigurePlan::description() const {
    Value armatures = Value::list();
    for (const ArmaturePlan& armature : m_armatures)
        armatures.append(armature.description());
    return engine::writeJson(Value::object({{"armatures", armatures}}));
}

void planFigure(Plan& plan, const std::string& folder, const std::function<void(FigurePlan&)>& fill) {
    FigurePlan figure;
    // Runs at once, and the plan it fills is gone when this function returns. References from
    // armature() must not outlive the call, and the functions below hold copies.
    fill(figure);
    plan.add({.name = folder,
              .make = [folder, pictures = figure.pictures(),
                       skeleton = figure.description()] { return makeFigure(folder, pictures, skeleton); },
              .paint = [pictures = figure.pictures()] { return paintParts(pictures); }});
}

} // namespace content
