#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/base/Ease.h"
#include "engine/base/Geometry.h"
#include "engine/display/Texture.h"

namespace engine {

// The values of a bone that keys can change.
enum class BoneValue { X, Y, Rotation, ScaleX, ScaleY, Alpha };
constexpr int kBoneValueCount = 6;
using BoneValues = std::array<double, kBoneValueCount>;
constexpr BoneValues kRestingBone{0, 0, 0, 1, 1, 1};

struct Bone {
    std::string name;
    int parent = -1; // Always an earlier one.
    BoneValues rest = kRestingBone;
};

// A place in the drawing order; each bone has one, with or without a picture.
struct Slot {
    int bone = 0;
    Ref<Texture> picture;
    Point pivot{0.5, 0.5}; // Shares of the picture's size.
};

// How one value of one bone moves.
struct Track {
    struct Key {
        double at = 0; // Seconds.
        double value = 0;
        Ease ease = ease::linear; // To the next key.
    };
    int bone = 0;
    BoneValue which = BoneValue::X;
    std::vector<Key> keys; // Never empty, in the order of their times.
};

struct PictureTrack {
    struct Key {
        double at = 0;
        Ref<Texture> picture;
    };
    int bone = 0;
    std::vector<Key> keys;
};

struct Animation {
    struct Label {
        double at = 0;
        std::string name;
    };
    std::string name;
    double seconds = 1;
    int loops = 1; // 0 is endless.
    std::vector<Track> tracks;
    std::vector<PictureTrack> pictures;
    std::vector<Label> labels;    // In the order of their times.
    std::vector<int> movingBones; // Bones that have tracks, and their children.
};

// One kind of figure.
struct Armature {
    std::string name;
    std::vector<Bone> bones;
    std::vector<Slot> slots; // Lowest first.
    std::vector<Animation> animations;

    int findBone(std::string_view bone) const; // -1 when there is none.
    // The first one when no name is given; null when there is none.
    const Animation* findAnimation(std::string_view animation) const;
};

} // namespace engine
