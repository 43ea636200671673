/*
 * Plays the animations of one armature and shows them through child objects, one for each bone
 * that shows something. `play` resets pose and pictures, then `advance` moves the time on in
 * pieces that end at labels and loop ends, and `showPose` brings pictures and bones to the current
 * time. Handlers run in the middle of a step and may call back into the figure, so every `play`,
 * `pause` and `stop` raises `m_changes`, and a step that finds it altered gives up. Objects set by
 * the code replace the pictures and are moved only while they are children of the skeleton.
 */
#include "engine/animation/Skeleton.h"

#include <algorithm>

#include "engine/display/Image.h"

namespace engine {

namespace {

constexpr double kShortestLoop = 0.01;

Point pivotOf(const Texture* picture, Point shares) {
    return picture ? Point{picture->width() * shares.x, picture->height() * shares.y} : Point{};
}

} // namespace

Ref<Skeleton> Skeleton::create(Ref<SkeletonData> data, std::string_view armature) {
    const Armature* found = data ? data->findArmature(armature) : nullptr;
    if (!found)
        return nullptr;
    // The armature lies inside the shared data, so the reference stays good as long as the
    // skeleton holds `m_source`.
    auto skeleton = Ref<Skeleton>::made(new Skeleton(std::move(data), *found));
    skeleton->buildPictures();
    return skeleton;
}

Skeleton::Skeleton(Ref<SkeletonData> data, const Armature& armature)
    : m_source(std::move(data)), m_armature(armature), m_pose(armature), m_shown(armature.bones.size()) {}

Skeleton::~Skeleton() = default;

void Skeleton::buildPictures() {
    for (const Slot& slot : m_armature.slots) {
        // A slot that is empty at rest still gets an image when some animation gives it a picture
        // later. Children are added in the order of the slots, so later slots lie above earlier
        // ones.
        const bool hasPicture =
            slot.picture || std::ranges::any_of(m_armature.animations, [&](const Animation& a) {
                return std::ranges::count(a.pictures, slot.bone, &PictureTrack::bone) > 0;
            });
        if (!hasPicture)
            continue;
        m_shown[slot.bone].display = make<Image>();
        addChild(m_shown[slot.bone].display);
        setPicture(slot.bone, slot.picture);
        apply(slot.bone);
    }
}

bool Skeleton::play(const Play& play) {
    const Animation* animation = m_armature.findAnimation(play.animation);
    if (!animation)
        return false;
    ++m_changes;
    m_animation = animation;
    // An animation of 2 seconds played in 0.5 runs at speed 4. NaN fails the comparison and leaves
    // the speed at 1. The lower limit keeps the speed finite and the loops in one step few.
    m_speed = play.seconds > 0 ? animation->seconds / std::max(play.seconds, kShortestLoop) : 1;
    // Whole loops only: 2.7 becomes 2, and -1 becomes 0, which is endless.
    m_loopsLeft = std::isnan(play.loops) ? animation->loops : std::max(0.0, std::floor(play.loops));
    m_time = 0;
    m_nextLabel = 0;
    m_isPlaying = true;
    m_isPaused = false;

    // The animation before this one may have moved other bones.
    m_pose.rest();
    for (const Slot& slot : m_armature.slots) {
        setPicture(slot.bone, slot.picture);
        apply(slot.bone);
    }
    showPose();
    return true;
}

void Skeleton::stop() {
    ++m_changes;
    m_isPlaying = false;
    m_isPaused = false;
}

void Skeleton::pause() {
    ++m_changes;
    m_isPaused = m_isPlaying;
}

void Skeleton::resume() {
    m_isPaused = false;
}

void Skeleton::advance(double seconds) {
    if (!m_isPlaying || m_isPaused || !(seconds > 0))
        return;
    Ref<Living> self(this); // A handler may drop the last owner.
    // From here on, all times are in the animation's seconds.
    double left = seconds * m_speed;
    const double length = m_animation->seconds;
    while (true) {
        // One round goes to the end of the step or of the loop, whichever is first. With a length
        // of 2, a time of 1.5 and 3 left, the rounds end at 2, at 2 again and at 0.5.
        const double until = std::min(m_time + left, length);
        left -= until - m_time;
        if (!passLabels(until))
            return;
        if (until < length)
            break;
        if (m_loopsLeft == 1)
            return finish();
        if (m_loopsLeft > 1)
            --m_loopsLeft;
        else if (m_animation->labels.empty())
            left = std::fmod(left, length);
        m_time = 0;
        m_nextLabel = 0;
    }
    showPose();
}

// Raises the labels up to and including `until`, which must be sorted by time. False means that a
// handler has disposed or changed the figure, and the caller must touch nothing more.
bool Skeleton::passLabels(double until) {
    const int changes = m_changes;
    const std::vector<Animation::Label>& labels = m_animation->labels;
    while (m_nextLabel < labels.size() && labels[m_nextLabel].at <= until) {
        // Counted on before the event, so that a figure paused at this label doesn't raise it
        // again when it resumes.
        const Animation::Label& label = labels[m_nextLabel++];
        m_time = label.at;
        showPose();
        raise(kLabel, label.name);
        if (isDisposed() || m_changes != changes)
            return false;
    }
    m_time = until;
    return true;
}

void Skeleton::finish() {
    showPose();
    // Stopped before the event, so that a handler of "complete" can start the next animation
    // without having it stopped here.
    stop();
    raise(event::kComplete);
}

bool Skeleton::isPlaying() const {
    return m_isPlaying;
}

double Skeleton::elapsed() const {
    return m_time / m_speed;
}

double Skeleton::total() const {
    return m_animation ? m_animation->seconds / m_speed : 0;
}

std::vector<std::string> Skeleton::animationNames() const {
    std::vector<std::string> names;
    for (const Animation& animation : m_armature.animations)
        names.push_back(animation.name);
    return names;
}

// Needs an animation that has been played. Until a bone's first picture key, its picture stays as
// it is.
void Skeleton::showPose() {
    for (const PictureTrack& track : m_animation->pictures) {
        auto next = std::ranges::upper_bound(track.keys, m_time, {}, &PictureTrack::Key::at);
        if (next != track.keys.begin())
            setPicture(track.bone, std::prev(next)->picture);
    }
    m_pose.set(*m_animation, m_time);
    for (int bone : m_animation->movingBones)
        apply(bone);
}

void Skeleton::apply(int bone) {
    DisplayObject* display = m_shown[bone].display.get();
    // If the code has put the object elsewhere, it is no longer ours to move.
    if (!display || display->parent() != this)
        return;
    const Pose::Placement& placement = m_pose.placement(bone);
    display->setPosition(placement.position);
    display->setRotation(placement.rotation);
    display->setScale(placement.scaleX, placement.scaleY);
    display->setAlpha(placement.alpha);
}

void Skeleton::setPicture(int bone, const Ref<Texture>& picture) {
    const Shown& shown = m_shown[bone];
    if (shown.isByCode || !shown.display || shown.display->isDisposed())
        return;
    // The cast holds because an object that isn't set by the code can only be the image made in
    // `buildPictures`.
    Image& image = static_cast<Image&>(*shown.display);
    if (image.texture() == picture)
        return;
    image.setTexture(picture);
    auto slot = std::ranges::find(m_armature.slots, bone, &Slot::bone);
    // The pivot is a share of the picture's size, so each new texture needs it anew: shares 0.5
    // and 1 of a picture of 40 by 20 give 20, 20.
    image.setPivot(pivotOf(picture.get(), slot->pivot));
}

bool Skeleton::hasBone(std::string_view bone) const {
    return m_armature.findBone(bone) >= 0;
}

DisplayObject* Skeleton::boneDisplay(std::string_view bone) const {
    const int index = m_armature.findBone(bone);
    DisplayObject* display = index < 0 ? nullptr : m_shown[index].display.get();
    return display && !display->isDisposed() ? display : nullptr;
}

void Skeleton::setBoneDisplay(std::string_view bone, Ref<DisplayObject> display) {
    const int index = m_armature.findBone(bone);
    if (index < 0)
        return;
    Shown& shown = m_shown[index];
    if (shown.display && shown.display->parent() == this)
        removeChild(*shown.display);
    shown.display = display;
    // Stays true for null as well, so that later picture keys don't bring the image back.
    shown.isByCode = true;
    if (!display)
        return;
    addChild(display, childIndexFor(index));
    if (shown.isHidden)
        display->setVisible(false);
    apply(index);
}

// Above the nearest lower slot that shows something.
int Skeleton::childIndexFor(int bone) const {
    // With slots A, B and C, where A is child 0 and C is child 1, a new object for B gets index 1
    // and pushes C up. A bone without a slot goes above all slots.
    int index = 0;
    for (const Slot& slot : m_armature.slots) {
        if (slot.bone == bone)
            break;
        const Ref<DisplayObject>& lower = m_shown[slot.bone].display;
        if (lower && lower->parent() == this)
            index = indexOf(*lower) + 1;
    }
    return index;
}

void Skeleton::setBoneVisible(std::string_view bone, bool isVisible) {
    const int index = m_armature.findBone(bone);
    if (index < 0)
        return;
    m_shown[index].isHidden = !isVisible;
    if (m_shown[index].display)
        m_shown[index].display->setVisible(isVisible);
}

Rectangle Skeleton::boneBounds(std::string_view bone) const {
    const int index = m_armature.findBone(bone);
    if (index < 0)
        return {};
    // A bone that shows nothing here answers with an empty rectangle at its own position.
    if (const DisplayObject* display = boneDisplay(bone); display && display->parent() == this)
        return display->bounds(this);
    const Point position = m_pose.placement(index).position;
    return {position.x, position.y, 0, 0};
}

} // namespace engine
