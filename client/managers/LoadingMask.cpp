/*
 * Blocks the game stage and shows an animation and a text while at least one flag is counted. The
 * first `add` raises the mask and the `remove` that empties the counts takes it down. An open box
 * lifts the blocking but not the picture, and the blocking returns when the box closes while
 * something is still awaited.
 */
#include "client/managers/LoadingMask.h"

#include "client/managers/LayerManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "engine/app/App.h"

namespace client {

namespace {

constexpr std::string_view kFolder = "texture/animations/loading";
constexpr std::string_view kSymbol = "loading";
constexpr engine::Point kMiddle{320, 480};
constexpr engine::Rectangle kTextPlace{0, 780, 640, 100};
constexpr double kTextSize = 32;

} // namespace

LoadingMask::LoadingMask(engine::Container& layer)
    : m_layer(layer),
      m_text(make<engine::TextField>(
          kTextPlace.width, kTextPlace.height, "",
          engine::TextStyle{.size = kTextSize, .color = engine::kWhite, .align = engine::HAlign::Center})) {
    m_text->setPosition({kTextPlace.x, kTextPlace.y});
}

LoadingMask::~LoadingMask() = default;

void LoadingMask::load() {
    auto onSprite = whileAlive([this](const Ref<AnimationSprite>& sprite) {
        m_animation = sprite;
        m_animation->setPosition(kMiddle);
        m_animation->gotoAndPlay({.loops = 0});
        // Stands still until `show` resumes it, so a hidden mask does no work.
        m_animation->pause();
        m_isReady = true;
    });
    // A failure makes the mask ready too: it then blocks touches without a picture.
    AnimationManager::instance().getAnimation(
        kFolder, kSymbol, std::move(onSprite),
        {.global = true, .onFailed = whileAlive([this] { m_isReady = true; })});
}

void LoadingMask::add(const std::string& message, std::string_view flag) {
    // Such a call isn't counted, so its later `remove` finds no flag and changes no count.
    if (!m_isReady)
        return;
    const bool isFirst = m_counts.empty();
    ++m_counts[std::string(flag)];
    if (isFirst)
        show(message);
}

void LoadingMask::remove(std::string_view flag) {
    // A flag that reaches zero is erased, so an empty map means that nobody waits. Two calls of
    // `add` for one flag need two of `remove`; an unknown flag is ignored.
    if (auto found = m_counts.find(flag); found != m_counts.end() && --found->second <= 0)
        m_counts.erase(found);
    if (m_counts.empty())
        hide();
}

void LoadingMask::removeAll() {
    m_counts.clear();
    hide();
}

void LoadingMask::setText(const std::string& message) {
    m_text->setText(message);
}

void LoadingMask::setBoxOpen(bool isOpen) {
    // Kept even while the mask is down, so that a mask raised under an open box leaves the stage
    // touchable.
    m_isBoxOpen = isOpen;
    if (!m_counts.empty())
        engine::App::instance().gameStage().setTouchable(isOpen);
}

void LoadingMask::show(const std::string& message) {
    engine::App::instance().gameStage().setTouchable(m_isBoxOpen);
    if (m_animation) {
        m_layer.addChild(m_animation);
        m_animation->resume();
    }
    // The animation alone is shown then; a later `setText` changes the field but doesn't put it on
    // the stage.
    if (message.empty())
        return;
    setText(message);
    LayerManager::instance().nativeParent->addChild(m_text);
}

void LoadingMask::hide() {
    // Comes before the test for the animation, because the stage must be released without one as
    // well.
    engine::App::instance().gameStage().setTouchable(true);
    m_text->removeFromParent();
    if (!m_animation)
        return;
    m_animation->pause();
    m_animation->removeFromParent();
}

} // namespace client
