#pragma once

#include <vector>

#include "engine/animation/Armature.h"

namespace engine {

// Where the bones of one figure are at one moment. Turn, scale and alpha of a bone work on its children;
// a scale never slants them.
class Pose {
public:
    struct Placement {
        Point position;
        double rotation = 0;
        double scaleX = 1;
        double scaleY = 1;
        double alpha = 1;
    };

    explicit Pose(const Armature& armature);

    void rest();
    // Moves the animation's bones only.
    void set(const Animation& animation, double seconds);
    const Placement& placement(int bone) const { return m_placements[bone]; }

private:
    void place(int bone);

    const Armature& m_armature;
    std::vector<BoneValues> m_values;    // In the parent bone.
    std::vector<Placement> m_placements; // In the figure.
};

} // namespace engine
