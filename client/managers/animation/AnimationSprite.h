#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/animation/Skeleton.h"
#include "engine/base/Animatable.h"

namespace client {

// A playing skeletal animation. Takes no touches until it is made touchable.
class AnimationSprite final : public engine::Container {
public:
    explicit AnimationSprite(Ref<engine::Skeleton> armature, std::string folderUrl = {});
    ~AnimationSprite() override;

    // Its bones, labels (event "label") and animation names.
    engine::Skeleton& armature() const { return *m_armature; }
    const std::string& folderUrl() const { return m_folderUrl; }

    // From the start: the first animation when no name is given. `loops` 0 plays without end.
    void gotoAndPlay(const engine::Skeleton::Play& play);
    void play() { gotoAndPlay({}); }
    void stop();
    void pause(); // The pose stays.
    void resume();
    bool isPlaying() const;
    const Ref<engine::Animatable>& player(); // What the frame clock moves; an `AsyncUtil` can hold it.
    double currentActionTime() const { return m_armature->elapsed(); }
    double totalActionTime() const { return m_armature->total(); }

    std::function<void()> onComplete; // After the last loop, each time; never when it is endless.
    bool autoControledLoop = false;   // How it plays by itself: without end, or once.
    bool autoDispose = false;         // Goes by itself when it has ended.
    // Starts anew whenever it comes on the stage, and rests when it leaves.
    bool autoControlPlay() const { return m_autoControlPlay; }
    void setAutoControlPlay(bool plays) { m_autoControlPlay = plays; }

protected:
    void onDispose() override;

private:
    void onArmatureComplete();

    Ref<engine::Skeleton> m_armature;
    std::string m_folderUrl;
    Ref<engine::Animatable> m_player;
    bool m_autoControlPlay = false;
};

} // namespace client
