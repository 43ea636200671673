/*
 * Sets up the window, the two stages and the renderer, and drives them frame by frame. `step`
 * moves time by a given amount, while `loop` measures it and sleeps between frames; both end in
 * `frame`, which takes input, finishes work and timers, moves the scenes, settles layouts and
 * draws. At a frame rate of 0, scenes and drawing rest, but input, services and layouts go on. The
 * state lies in `Data`, which the input methods share.
 */
#include "engine/app/App.h"

#include <algorithm>

#include "engine/app/AppData.h"
#include "engine/app/Process.h"
#include "engine/app/RealTime.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/Files.h"
#include "engine/net/Http.h"
#include "engine/sound/SoundDevice.h"
#include "engine/web/PageProcess.h"

namespace engine {

namespace {
constexpr int kRestingRate = 10;
// The longest time that a scene moves on in one frame, so that it doesn't jump ahead after a hitch.
constexpr double kLongestFrame = 0.25;
// Layouts that ask for another layout each time would never let the frame be drawn.
constexpr int kLayoutRounds = 100;
constexpr std::int64_t kResizeMilliseconds = 150;
} // namespace

App& App::instance() {
    return service<App>();
}

App::App(AppOptions options) : m_data(std::make_unique<Data>()) {
    PageProcess::prepare();
    keepFreedMemory();
    m_data->options = std::move(options);
    const AppOptions& given = m_data->options;
    if (!given.storageFolder.empty() || !given.shippedFolder.empty())
        Files::instance().setFolders(given.storageFolder, given.shippedFolder, given.userFolder);
    if (given.isTest) {
        WorkQueue::instance().setWaits(true);
        SoundDevice::setOutput(SoundDevice::Output::Buffer);
    } else {
        Time::instance().setWall(realWallSeconds());
    }
    m_data->drawnSize = given.window;
    m_data->game = make<Stage>(given.window, Stage::Ground::Solid);
    m_data->overlay = make<Stage>(given.window, Stage::Ground::Open);
    m_data->doubleTap = std::make_unique<DoubleTap>(*m_data->overlay, *m_data->game, *m_data->overlayClock);
    // Without a display there is neither window nor renderer, which is why the methods below check
    // for them.
    if (given.display == AppOptions::Display::None)
        return;
    const bool isShown = given.display == AppOptions::Display::Window;
    m_data->window = std::make_unique<Window>(given.title, given.window,
                                              isShown ? Window::Kind::Shown : Window::Kind::Offscreen);
    m_data->renderer = &Run::current().create<Renderer>(given.window);
}

App::~App() {
    // The window and its context go with `m_data` after this body, so the renderer is told while
    // they still exist.
    if (m_data->renderer)
        m_data->renderer->contextLost();
}

const AppOptions& App::options() const {
    return m_data->options;
}

Stage& App::gameStage() const {
    return *m_data->game;
}

Stage& App::overlayStage() const {
    return *m_data->overlay;
}

FrameClock& App::gameClock() const {
    return *m_data->gameClock;
}

FrameClock& App::overlayClock() const {
    return *m_data->overlayClock;
}

void App::step(double seconds) {
    Time::instance().advance(seconds);
    frame(seconds, seconds);
}

int App::loop() {
    double last = realSeconds();
    double due = last;
    while (!m_data->isExiting) {
        if (m_data->window)
            m_data->window->takeEvents(*this);
        const double now = realSeconds();
        const double elapsed = now - last;
        last = now;
        Time::instance().advance(elapsed);
        Time::instance().setWall(realWallSeconds());
        // Services get the full time, scenes at most the limit: after a hitch of 3 seconds, timers
        // move by 3 and scenes by 0.25.
        frame(elapsed, std::min(elapsed, kLongestFrame));
        // Counting from the last due time keeps the pace even, as sleeping too long once shortens
        // the next wait. A frame that overruns sets the due time to now, so lost frames aren't
        // made up in a burst.
        due = std::max(due + 1.0 / (m_data->frameRate > 0 ? m_data->frameRate : kRestingRate), realSeconds());
        sleepUntil(due);
    }
    return m_data->exitCode;
}

void App::frame(double realSeconds, double sceneSeconds) {
    takeTouches();
    finishWork(realSeconds);
    if (m_data->frameRate > 0)
        moveScenes(sceneSeconds);
    finishLayouts();
    if (m_data->frameRate > 0 && m_data->isDrawing)
        guarded("drawing", [this] { draw(); });
    if (m_data->hasPointerMoved)
        showPointer();
    showTyping();
}

// Services that nobody has used yet have nothing to finish.
void App::finishWork(double realSeconds) {
    Run& run = Run::current();
    if (run.has<Http>())
        Http::instance().update();
    if (run.has<WorkQueue>())
        WorkQueue::instance().deliver();
    if (run.has<SoundDevice>())
        SoundDevice::instance().update();
    // Timers count in milliseconds. They also learn whether the game's scene is moving, which
    // takes both a frame rate above 0 and a running game clock.
    if (run.has<Timers>())
        Timers::instance().advance(realSeconds * 1000, m_data->frameRate > 0 && m_data->gameClock->isRunning()
                                                           ? Timers::Scene::Moves
                                                           : Timers::Scene::Rests);
}

void App::moveScenes(double seconds) {
    struct Scene {
        FrameClock& clock;
        Stage& stage;
    };
    const Scene scenes[] = {{*m_data->overlayClock, *m_data->overlay}, {*m_data->gameClock, *m_data->game}};
    // Both clocks move before either stage, the overlay's first. Whether a clock runs is asked
    // again afterwards, so one that stops meanwhile keeps its stage still in this same frame. At
    // speed 0.5, a frame of 0.02 seconds moves the stage by 0.01.
    for (const Scene& scene : scenes)
        scene.clock.advance(seconds);
    for (const Scene& scene : scenes) {
        if (scene.clock.isRunning())
            scene.stage.frame(seconds * scene.clock.speed());
    }
}

void App::beforeDrawing(std::function<void()> callback) {
    m_data->beforeDrawing.push_back(std::move(callback));
}

void App::finishLayouts() {
    for (int round = 0; round < kLayoutRounds && !m_data->beforeDrawing.empty(); ++round) {
        // The list is emptied before its callbacks run, so one that asks for another layout adds
        // to the next round and doesn't disturb this loop. What is left after the last round waits
        // for the next frame.
        for (const std::function<void()>& callback : std::exchange(m_data->beforeDrawing, {}))
            guarded("layout", callback);
    }
}

void App::draw() {
    if (!m_data->renderer)
        return;
    const bool isShown = m_data->options.display == AppOptions::Display::Window;
    const Rectangle place = isShown ? m_data->window->picturePlace() : Rectangle{};
    if (isShown)
        followWindow({place.width, place.height});
    const bool isNew =
        m_data->renderer->paint({m_data->game.get(), m_data->overlay.get()}, m_data->drawnSize);
    // Without a window, the picture is drawn only when `picture` asks for it.
    if (!isShown || (!isNew && !m_data->isWindowBlank))
        return;
    m_data->isWindowBlank = false;
    m_data->renderer->show(place);
    m_data->window->present();
}

// Every size needs its own letters and web pages. So while the player drags the window's edge, the picture is
// only stretched, and it is drawn anew when he has done.
void App::followWindow(Size shown) {
    const std::int64_t now = Time::instance().milliseconds();
    // Each change of size starts the wait again. If the last change comes at 1100 ms, the picture
    // is drawn in the new size from 1250 ms on.
    if (std::exchange(m_data->shownSize, shown) != shown)
        m_data->shownSince = now;
    if (now - m_data->shownSince >= kResizeMilliseconds)
        m_data->drawnSize = shown;
}

Bitmap App::picture() {
    const int width = static_cast<int>(m_data->options.window.width);
    const int height = static_cast<int>(m_data->options.window.height);
    // Without a renderer the answer is a bitmap of zeros in the full size, four bytes a pixel: 540
    // by 960 takes 2,073,600 bytes.
    if (!m_data->renderer)
        return {width, height, 0, std::vector<std::uint8_t>(4 * static_cast<std::size_t>(width) * height)};
    m_data->renderer->show();
    return m_data->renderer->readWindow();
}

void App::redraw() {
    m_data->isWindowBlank = true;
}

void App::loseGraphicsContext() {
    if (!m_data->renderer)
        return;
    // The renderer has to let go of the old context before the window replaces it, and may build
    // things again only in the new one.
    m_data->renderer->contextLost();
    m_data->window->renewContext();
    m_data->renderer->contextMade();
}

void App::setDrawing(bool draws) {
    m_data->isDrawing = draws;
    if (m_data->renderer)
        m_data->renderer->setPrepares(draws);
}

void App::setFrameRate(int framesPerSecond) {
    m_data->frameRate = std::clamp(framesPerSecond, 0, kFrameRate);
}

void App::setKeepAwake(bool keepsAwake) {
    if (m_data->window)
        m_data->window->setKeepAwake(keepsAwake);
}

void App::exit(int code) {
    if (m_data->isExiting)
        return;
    // Set before the event, so that a handler that calls `exit` again returns at once and the
    // first code stays. `loop` still finishes the frame it is in.
    m_data->isExiting = true;
    m_data->exitCode = code;
    raise(event::kExiting);
}

bool App::isExiting() const {
    return m_data->isExiting;
}

void App::restart() {
    // A test that starts the program again would never end.
    if (m_data->options.isTest || startProgramAgain())
        exit();
    else
        traceError("The program cannot be started again");
}

} // namespace engine
