/*
 * Works out where each bone of an armature stands by sampling an animation's tracks and joining
 * every moved bone to its parent. `set` stores all sampled values first and then places the moving
 * bones in their listed order. `place` builds on the parent's finished placement, so a parent has
 * to be placed before its children.
 */
#include "engine/animation/Pose.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

double valueAt(const Track& track, double seconds) {
    const std::vector<Track::Key>& keys = track.keys;
    // When several keys have the same time, the last one counts. This is how a value jumps.
    auto next = std::ranges::upper_bound(keys, seconds, {}, &Track::Key::at);
    // Before the first key, that key's value holds. A track needs at least one key.
    if (next == keys.begin())
        return next->value;
    const Track::Key& key = *std::prev(next);
    if (next == keys.end() || next->value == key.value)
        return key.value;
    // The divisor is above zero, as `next` is later than `seconds`. Keys 10 at 1 s and 20 at 3 s
    // give, at 1.5 s, a share of 0.25, or 12.5 with a linear ease.
    return std::lerp(key.value, next->value, key.ease((seconds - key.at) / (next->at - key.at)));
}

} // namespace

Pose::Pose(const Armature& armature)
    : m_armature(armature), m_values(armature.bones.size()), m_placements(armature.bones.size()) {
    rest();
}

void Pose::rest() {
    for (std::size_t i = 0; i < m_values.size(); ++i) {
        m_values[i] = m_armature.bones[i].rest;
        place(static_cast<int>(i));
    }
}

void Pose::set(const Animation& animation, double seconds) {
    for (const Track& track : animation.tracks)
        m_values[track.bone][static_cast<int>(track.which)] = valueAt(track, seconds);
    for (int bone : animation.movingBones)
        place(bone);
}

void Pose::place(int bone) {
    const auto [x, y, rotation, scaleX, scaleY, alpha] = m_values[bone];
    Placement& own = m_placements[bone];
    own = {{x, y}, rotation, scaleX, scaleY, alpha};
    const int parent = m_armature.bones[bone].parent;
    if (parent < 0)
        return;
    const Placement& base = m_placements[parent];
    const double cosine = std::cos(base.rotation);
    const double sine = std::sin(base.rotation);
    const Point scaled{x * base.scaleX, y * base.scaleY};
    own.position =
        base.position + Point{scaled.x * cosine - scaled.y * sine, scaled.x * sine + scaled.y * cosine};
    own.rotation += base.rotation;
    own.scaleX *= base.scaleX;
    own.scaleY *= base.scaleY;
    own.alpha *= base.alpha;
}

} // namespace engine
