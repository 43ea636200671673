/*
 * Looks up bones and animations by name with a linear search, in which the first match wins.
 */
#include "engine/animation/Armature.h"

#include <algorithm>

namespace engine {

int Armature::findBone(std::string_view bone) const {
    auto found = std::ranges::find(bones, bone, &Bone::name);
    return found == bones.end() ? -1 : static_cast<int>(found - bones.begin());
}

const Animation* Armature::findAnimation(std::string_view animation) const {
    if (animation.empty())
        return animations.empty() ? nullptr : &animations.front();
    // The pointer returned leads into `animations`, so a change to that vector can invalidate it.
    auto found = std::ranges::find(animations, animation, &Animation::name);
    return found == animations.end() ? nullptr : &*found;
}

} // namespace engine
