#pragma once

#include <cmath>
#include <memory>
#include <string>
#include <string_view>

#include "engine/animation/Pose.h"
#include "engine/animation/SkeletonData.h"
#include "engine/display/Container.h"

namespace engine {

// One figure on the screen. Raises "label" with the label's name (std::string) as the play passes it, also
// when a frame jumps over it, and "complete" after the last loop, never when endless; the last pose stays.
class Skeleton final : public Container {
public:
    static constexpr std::string_view kLabel = "label";
    static constexpr double kAsDescribed = NAN;

    // Null when the data has no such armature; the first one when no name is given.
    static Ref<Skeleton> create(Ref<SkeletonData> data, std::string_view armature = {});
    ~Skeleton() override;

    struct Play {
        std::string_view animation = {}; // The first one when empty.
        double seconds = kAsDescribed;   // Length of one loop; 0 or less: as described.
        double loops = kAsDescribed;     // 0 is endless.
    };
    bool play(const Play& play); // From the start; false when there is no such animation.
    bool play() { return play(Play{}); }
    void stop(); // The pose stays.
    // When a label's handler calls it, the figure stays exactly at the label, and no later event is raised.
    void pause();
    void resume();
    void advance(double seconds);
    bool isPlaying() const; // Also while paused.
    double elapsed() const; // Of the running loop.
    double total() const;   // Of one loop.
    std::vector<std::string> animationNames() const;

    bool hasBone(std::string_view bone) const;
    // What the bone shows, or null. What the code sets wins over later keys.
    DisplayObject* boneDisplay(std::string_view bone) const;
    // The bone sets its position, turn, scale and alpha. Wrap an object that needs values of its own.
    void setBoneDisplay(std::string_view bone, Ref<DisplayObject> display); // Null shows nothing.
    void setBoneVisible(std::string_view bone, bool isVisible);
    Rectangle boneBounds(std::string_view bone) const; // In the skeleton's coordinates.

private:
    // What a bone shows now.
    struct Shown {
        Ref<DisplayObject> display;
        bool isByCode = false;
        bool isHidden = false;
    };

    Skeleton(Ref<SkeletonData> data, const Armature& armature);
    void buildPictures();
    int childIndexFor(int bone) const;
    void showPose();
    void apply(int bone);
    void setPicture(int bone, const Ref<Texture>& picture);
    bool passLabels(double until);
    void finish();

    Ref<SkeletonData> m_source; // Keeps the armature alive.
    const Armature& m_armature;
    Pose m_pose;
    std::vector<Shown> m_shown; // For each bone.

    const Animation* m_animation = nullptr; // The last one played.
    double m_speed = 1;                     // Seconds of the animation in one second of the clock.
    double m_time = 0;                      // In the animation's seconds.
    double m_loopsLeft = 1;                 // 0 is endless.
    std::size_t m_nextLabel = 0;
    bool m_isPlaying = false;
    bool m_isPaused = false;
    int m_changes = 0; // Counts the calls of play, pause and stop: a step ends when a handler has made one.
};

} // namespace engine
