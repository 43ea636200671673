/*
 * Shows a throw of the die with an animation that is fetched at the first throw and reused
 * afterwards. Each throw picks the face by showing one bone, then plays.
 */
#include "client/subsys/copy/anim/DieView.h"

#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/copy/RunScope.h"

namespace client::copy {

namespace {

constexpr std::string_view kFolder = "texture/animations/dice";
constexpr int kFaces = 6;

} // namespace

DieView::DieView() {
    setTouchable(false);
}

// Defined here because the header only forward-declares AnimationSprite.
DieView::~DieView() = default;

void DieView::show(int face, std::function<void()> onThrown) {
    auto roll = [this, face, onThrown](const Ref<AnimationSprite>& animation) {
        m_animation = animation;
        throwIt(face);
        onThrown();
    };
    // A failed fetch still calls onThrown, so whoever waits for the throw goes on without a
    // picture.
    if (m_animation)
        roll(m_animation);
    else
        AnimationManager::instance().getAnimation(kFolder, "dice", whileRunning(roll),
                                                  {.onFailed = whileRunning(onThrown)});
}

void DieView::throwIt(int face) {
    // The bones are named "1" to "6": for face 4 only bone "4" stays visible.
    for (int bone = 1; bone <= kFaces; ++bone)
        m_animation->armature().setBoneVisible(std::to_string(bone), bone == face);
    addChild(m_animation);
    m_animation->play();
    setVisible(true);
}

} // namespace client::copy
