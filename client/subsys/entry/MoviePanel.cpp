/*
 * Plays the opening as seven pictures that slide, fade or grow into place by a fixed table.
 * Nothing moves until every picture has answered, so that all tweens share one starting moment. A
 * pause after the last entrance, onPlayComplete is called.
 */
#include "client/subsys/entry/MoviePanel.h"

#include <numbers>

#include "client/utils/DesignSurface.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/base/Timer.h"

namespace client::entry {

namespace {

constexpr std::string_view kFolder = "texture/a_systemAssets/login/";
constexpr double kWaitMilliseconds = 1000;
// Minus 30 degrees. The tweens leave the rotation alone, so the picture stays tilted.
constexpr double kTilt = -std::numbers::pi / 6;

// How a picture comes in. All of them end opaque and at full size.
struct Entrance {
    std::string_view file;
    engine::Point from;
    engine::Point to;
    double start; // Seconds after the first one.
    double seconds;
    // Alpha and scale are starting values; play brings both to 1.
    double alpha = 0;
    engine::Point scale = {1, 1};
    engine::Point pivot = {};
    double rotation = 0;
    engine::Ease ease = engine::ease::easeOut;
};

// From the lowest to the topmost.
const Entrance kEntrances[] = {
    {.file = "1.jpg", .from = {640, 0}, .to = {0, 0}, .start = 0, .seconds = 1, .alpha = 1},
    {.file = "2.jpg", .from = {0, 465}, .to = {0, 465}, .start = 1.8, .seconds = 1},
    {.file = "3.jpg", .from = {0, 465}, .to = {345, 465}, .start = 3.3, .seconds = 0.5},
    {.file = "t0.png", .from = {478, -103}, .to = {478, 86}, .start = 1, .seconds = 0.5},
    {.file = "t1.png",
     .from = {504, 267},
     .to = {504, 267},
     .start = 1.3,
     .seconds = 0.5,
     .alpha = 1,
     .scale = {1, 0},
     .ease = engine::ease::easeOutBack},
    {.file = "t2.png", .from = {60, 710}, .to = {90, 670}, .start = 2.8, .seconds = 0.5, .rotation = kTilt},
    {.file = "t3.png",
     .from = {490, 850},
     .to = {490, 850},
     .start = 3.8,
     .seconds = 0.3,
     .scale = {0, 0},
     .pivot = {125, 48}},
};
// t3.png ends at 3.8 + 0.3 = 4.1 seconds, after 3.jpg at 3.8. play hangs the end of the show on
// this entry, so a changed table has to keep it last.
constexpr std::size_t kLast = std::size(kEntrances) - 1; // The topmost is also the last to come.

} // namespace

MoviePanel::MoviePanel() {
    // Cuts off what lies outside the surface, such as the part of t0.png above the top edge while
    // it starts at y -103.
    setClip(engine::Rectangle{0, 0, DesignSurface::kSize.width, DesignSurface::kSize.height});
    for (const Entrance& entrance : kEntrances) {
        auto picture = add<ImageLoader_2>(entrance.from);
        picture->setAlpha(entrance.alpha);
        picture->setPivot(entrance.pivot);
        picture->setScale(entrance.scale.x, entrance.scale.y);
        picture->setRotation(entrance.rotation);
        m_pictures.push_back(picture);
    }
    // Serves success and failure alike, so a picture that cannot be loaded does not hold up the
    // opening.
    const std::function<void()> onAnswer = whileAlive([this] { onPicture(); });
    // A loop of its own, because onPicture compares with the size of m_pictures: if a loader
    // answered at once while the list was still growing, play would start with one picture.
    for (std::size_t i = 0; i < m_pictures.size(); ++i)
        m_pictures[i]->updateData(std::string(kFolder) + std::string(kEntrances[i].file), onAnswer, onAnswer);
}

void MoviePanel::onPicture() {
    if (++m_loaded == static_cast<int>(m_pictures.size()))
        play();
}

void MoviePanel::play() {
    for (std::size_t i = 0; i < m_pictures.size(); ++i) {
        const Entrance& entrance = kEntrances[i];
        engine::TweenOptions options{
            .seconds = entrance.seconds, .delay = entrance.start, .ease = entrance.ease};
        if (i == kLast)
            options.onComplete = whileAlive([this] { wait(); });
        // Kept in m_async so that onDispose can give up tweens that are still running.
        m_async.addTween(engine::App::instance().overlayClock().tween(
            *m_pictures[i], std::move(options),
            {{.property = engine::Property::X, .to = entrance.to.x},
             {.property = engine::Property::Y, .to = entrance.to.y},
             {.property = engine::Property::ScaleX, .to = 1},
             {.property = engine::Property::ScaleY, .to = 1},
             {.property = engine::Property::Alpha, .to = 1}}));
    }
}

void MoviePanel::wait() {
    engine::Timers::instance().after(kWaitMilliseconds, whileAlive([this] { tell(onPlayComplete); }));
}

void MoviePanel::onDispose() {
    // Cleared so that a panel taken down early does not report an end.
    onPlayComplete = nullptr;
    m_async.dispose();
}

} // namespace client::entry
