/*
 * Builds an armature from a parsed description in a fixed order: bones, given slots, the slots
 * still missing, then animations, since the later steps look up bones by name among those already
 * read. The helpers throw std::runtime_error on bad input, and read() turns that into a Failure
 * that names the armature. A picture that can't be found is only traced, and reading goes on
 * without it.
 */
#include "engine/animation/ArmatureReader.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

#include "engine/base/Trace.h"

namespace engine {

namespace {

constexpr double kShortestAnimation = 0.01;
constexpr double kLongestAnimation = 3600;
constexpr double kDegree = std::numbers::pi / 180;

// One name sets all values from `first` to `last`, so ScaleX and ScaleY must stay neighbours in
// the enum. `unit` turns the file's number into the one that is kept, such as degrees into
// radians.
struct ValueName {
    std::string_view name;
    BoneValue first;
    BoneValue last;
    double unit = 1;
};
// "scale" comes first, so that "scaleX" and "scaleY" win over it.
constexpr ValueName kValueNames[] = {
    {"x", BoneValue::X, BoneValue::X},
    {"y", BoneValue::Y, BoneValue::Y},
    {"rotation", BoneValue::Rotation, BoneValue::Rotation, kDegree},
    {"scale", BoneValue::ScaleX, BoneValue::ScaleY},
    {"scaleX", BoneValue::ScaleX, BoneValue::ScaleX},
    {"scaleY", BoneValue::ScaleY, BoneValue::ScaleY},
    {"alpha", BoneValue::Alpha, BoneValue::Alpha},
};

// Keeps its value until the next key.
double hold(double t) {
    // Reaches 1 only at the very end, so the earlier value stands for the whole way.
    return t < 1 ? 0 : 1;
}

Ease easeNamed(const Value& name) {
    if (name.isNull())
        return ease::linear;
    return name.text() == "hold" ? hold : ease::byName(name.text());
}

double number(const Value& description, std::string_view key, double fallback) {
    if (!description.has(key))
        return fallback;
    // NaN must stop here: the range checks of the callers use < and >, which are false for it, and
    // would let it pass.
    const double number = description[key].toReal();
    if (!std::isfinite(number))
        throw std::runtime_error("\"" + std::string(key) + "\" is no number");
    return number;
}

// Calls `set(index, value)` for each bone value that is given.
template <class F>
void forEachValue(const Value& description, F set) {
    // With "scale" 2 and "scaleX" 3, `set` gets ScaleX 2, ScaleY 2 and then ScaleX 3, so it has to
    // let the last call win.
    for (const ValueName& entry : kValueNames) {
        if (!description.has(entry.name))
            continue;
        const double value = number(description, entry.name, 0) * entry.unit;
        for (int i = static_cast<int>(entry.first); i <= static_cast<int>(entry.last); ++i)
            set(i, value);
    }
}

double timeOf(const Value& description, const Animation& animation, double earliest) {
    const double at = number(description, "at", 0);
    // Callers pass the time of the key before as `earliest`, which keeps keys in order; two keys
    // at the same time are allowed.
    if (at < earliest || at > animation.seconds)
        throw std::runtime_error("animation \"" + animation.name + "\" has a key at a wrong time");
    return at;
}

} // namespace

Result<Armature> ArmatureReader::read(const Value& description) {
    // Starts afresh, so that nothing of an earlier read stays, and sets the name first because
    // failures quote it.
    m_armature = {.name = description["name"].toText()};
    try {
        for (const Value& bone : description["bones"].items())
            readBone(bone);
        for (const Value& slot : description["slots"].items())
            readSlot(slot);
        addMissingSlots();
        for (const Value& animation : description["animations"].items())
            readAnimation(animation);
    } catch (const std::runtime_error& error) {
        return Failure{"armature \"" + m_armature.name + "\": " + error.what()};
    }
    return std::move(m_armature);
}

// While bones are still being read this finds only earlier ones, which is why a parent's index is
// always below its child's.
int ArmatureReader::boneNamed(const std::string& name) const {
    const int bone = m_armature.findBone(name);
    if (bone < 0)
        throw std::runtime_error("bone \"" + name + "\" is not there, or comes too late");
    return bone;
}

Ref<Texture> ArmatureReader::picture(const Value& name) const {
    // No name means no picture and is no error; a name that isn't found, or comes without an
    // atlas, is traced.
    if (name.isNull())
        return nullptr;
    Ref<Texture> texture = m_atlas ? m_atlas->texture(name.text()) : nullptr;
    if (!texture)
        traceError(std::string(m_source) + ": no picture \"" + name.toText() + "\"");
    return texture;
}

void ArmatureReader::readBone(const Value& description) {
    Bone bone{.name = description["name"].toText()};
    if (m_armature.findBone(bone.name) >= 0)
        throw std::runtime_error("there are two bones \"" + bone.name + "\"");
    // The bone itself is not in the list yet, so it can't be its own parent.
    if (!description["parent"].isNull())
        bone.parent = boneNamed(description["parent"].toText());
    forEachValue(description, [&](int which, double value) { bone.rest[which] = value; });
    m_armature.bones.push_back(std::move(bone));
}

void ArmatureReader::readSlot(const Value& description) {
    const std::string bone = description["bone"].toText();
    Slot slot{.bone = boneNamed(bone), .picture = picture(description["picture"])};
    if (std::ranges::count(m_armature.slots, slot.bone, &Slot::bone) > 0)
        throw std::runtime_error("bone \"" + bone + "\" has two slots");
    slot.pivot = {number(description, "pivotX", 0.5), number(description, "pivotY", 0.5)};
    m_armature.slots.push_back(std::move(slot));
}

// Slots are drawn lowest first, so the ones added here lie above all given ones: with three bones
// and a given slot for bone 1, the order is 1, 0, 2.
void ArmatureReader::addMissingSlots() {
    for (int bone = 0; bone < static_cast<int>(m_armature.bones.size()); ++bone) {
        if (std::ranges::count(m_armature.slots, bone, &Slot::bone) == 0)
            m_armature.slots.push_back({.bone = bone});
    }
}

void ArmatureReader::readAnimation(const Value& description) {
    Animation animation{.name = description["name"].toText()};
    animation.seconds = number(description, "seconds", 1);
    // Clamped before the cast, because a double outside int's range has no defined conversion. A
    // negative count becomes 0, which is endless.
    animation.loops = static_cast<int>(std::clamp(number(description, "loops", 1), 0.0, 1e9));
    if (animation.seconds < kShortestAnimation || animation.seconds > kLongestAnimation)
        throw std::runtime_error("animation \"" + animation.name + "\" has a wrong length");
    for (const Value::Entry& entry : description["keys"].entries())
        readKeys(animation, boneNamed(entry.key), entry.value.items());
    readLabels(animation, description["labels"].items());
    findMovingBones(animation);
    m_armature.animations.push_back(std::move(animation));
}

// Sorts the keys of one bone into a track for each value: a key at 0.5 with "x" and "scale" adds
// one to X, ScaleX and ScaleY. Tracks without keys are dropped at the end, so that none is ever
// empty.
void ArmatureReader::readKeys(Animation& animation, int bone, std::span<const Value> keys) {
    std::array<Track, kBoneValueCount> tracks;
    PictureTrack pictures{.bone = bone};
    double last = 0;
    for (const Value& key : keys) {
        last = timeOf(key, animation, last);
        // Not initialised; only entries marked in `isGiven` may be read.
        BoneValues values;
        std::array<bool, kBoneValueCount> isGiven{};
        forEachValue(key, [&](int which, double value) {
            values[which] = value;
            isGiven[which] = true;
        });
        for (int i = 0; i < kBoneValueCount; ++i) {
            if (isGiven[i])
                tracks[i].keys.push_back({last, values[i], easeNamed(key["ease"])});
        }
        if (key.has("picture"))
            pictures.keys.push_back({last, picture(key["picture"])});
    }
    for (int i = 0; i < kBoneValueCount; ++i) {
        tracks[i].bone = bone;
        tracks[i].which = static_cast<BoneValue>(i);
        if (!tracks[i].keys.empty())
            animation.tracks.push_back(std::move(tracks[i]));
    }
    if (!pictures.keys.empty())
        animation.pictures.push_back(std::move(pictures));
}

void ArmatureReader::readLabels(Animation& animation, std::span<const Value> labels) {
    double last = 0;
    for (const Value& label : labels) {
        last = timeOf(label, animation, last);
        animation.labels.push_back({last, label["name"].toText()});
    }
}

void ArmatureReader::findMovingBones(Animation& animation) {
    std::vector<bool> isMoving(m_armature.bones.size());
    for (const Track& track : animation.tracks)
        isMoving[track.bone] = true;
    // One pass is enough, since parents come before their children: if 0 is the parent of 1, and 1
    // of 2, a track on 0 marks all three. Picture tracks don't count as movement.
    for (std::size_t i = 0; i < isMoving.size(); ++i) {
        const int parent = m_armature.bones[i].parent;
        if (parent >= 0 && isMoving[parent])
            isMoving[i] = true;
        if (isMoving[i])
            animation.movingBones.push_back(static_cast<int>(i));
    }
}

} // namespace engine
