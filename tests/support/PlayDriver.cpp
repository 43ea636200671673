/*
 * Runs the program offscreen, with a practice server in the same process, and plays it by touches.
 * launch() builds both as one Program and sends the web requests to answer(); it has to come
 * before whatever uses app() or server(). Time goes on in frames of 1/30 s, mostly through pass()
 * and waitFor(). A tap waits until find() knows the object and placeToTap() allows a touch, then
 * presses there. Before a program is replaced or the driver goes, closeBooks() compares its
 * figures with the server's.
 */
#include "tests/support/PlayDriver.h"

#include <algorithm>
#include <cmath>
#include <fstream>

#include "client/Edition.h"
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/Qel.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/web/WebView.h"
#include "server/Goods.h"
#include "server/PracticeServer.h"
#include "tests/support/Books.h"
#include "tests/support/Paths.h"
#include "tests/support/Sight.h"

namespace client {

namespace {

constexpr double kFrame = 1.0 / 30;
constexpr double kWallSeconds = 1'400'000'000;
constexpr std::string_view kServerAddress = "127.0.0.1:8710";
constexpr double kNoticeSeconds = 0.2;                   // Until a notice is open.
constexpr double kLookSeconds = 0.45;                    // Longer than a double tap,
constexpr double kFingerReach = 0.06;                    // and wider; of the window's shorter side.
constexpr double kPageSeconds = 0.5;                     // Until a page that is seen is painted.
constexpr std::string_view kCloseNotice = "closeNotice"; // The button that closes it.

} // namespace

struct PlayDriver::Program {
    Program(const engine::TestFolder& folder, engine::Size window, bool hasTutorial, const Value& tip)
        : server(server::Settings{.content = sourcePath("content"),
                                  .state = folder / "server",
                                  .files = folder / "files",
                                  .address = std::string(kServerAddress),
                                  .clock = [] { return engine::Time::instance().wallSeconds(); },
                                  .hasTutorial = hasTutorial,
                                  .tip = tip}),
          app(run.create<engine::App>(engine::AppOptions{.display = engine::AppOptions::Display::Offscreen,
                                                         .window = window,
                                                         .storageFolder = folder / "stored",
                                                         .shippedFolder = buildPath("shipped"),
                                                         .userFolder = folder / "user",
                                                         .isTest = true})) {}

    // Must stay first: `app` is created in it, and it is destroyed last, after the server.
    engine::Run run;
    server::PracticeServer server;
    engine::App& app;
};

PlayDriver::PlayDriver(engine::Size window) : m_window(window) {}

PlayDriver::~PlayDriver() {
    onCommand = nullptr; // What it speaks of may have gone before.
    closeBooks();
}

engine::App& PlayDriver::app() const {
    return m_program->app;
}

server::PracticeServer& PlayDriver::server() const {
    return m_program->server;
}

// The program's life.

void PlayDriver::launch() {
    // Needs the old program, which is gone a few lines below. It also clears whyBooksDiffer, so a
    // reason must be given after the launch it is meant for.
    closeBooks();
    // Read while the old program still lives and set again in the new one, so that a second launch
    // goes on from the same time instead of falling back to the first.
    const double wall = m_program ? engine::Time::instance().wallSeconds() : kWallSeconds;
    m_program = nullptr; // Two can't run at once.
    // Its timer ran on the old program's clock. Kept, it might never be done, and placeToTap()
    // would go on refusing places near the last press.
    m_look = nullptr;
    m_program =
        std::make_unique<Program>(m_folder, m_window, hasTutorial,
                                  givesTips && !hasTutorial ? server::goodsOf("suit", kTrifle, 1) : Value());
    engine::setTraceSink([this](std::string_view line, bool isError) {
        if (isError)
            errors.emplace_back(line);
    });
    engine::Time::instance().setWall(wall);
    engine::Http::instance().setHandler(
        [this](const engine::HttpRequest& request) { return answer(request); });
    Edition& edition = Edition::instance();
    edition.platform = platform;
    edition.textureFolder = "textureAndroid";
    edition.contentServer = "http://" + std::string(kServerAddress) + "/";
    app().setDrawing(false); // Nobody looks between two pictures.
    Qel::instance().start();
}

PlayDriver::Result PlayDriver::start(Notices notices) {
    launch();
    Result result = waitForScreen(MenuBtnEnum::ENTRY);
    return result && notices == Notices::Close ? closeNotices() : result;
}

PlayDriver::Result PlayDriver::closeNotices() {
    pass(kNoticeSeconds);
    // Closes one notice after another, as long as a close button is found. With none, it succeeds
    // after the short wait.
    while (find(kCloseNotice)) {
        if (Result result = tap(kCloseNotice); !result)
            return result;
    }
    return testing::AssertionSuccess();
}

PlayDriver::Result PlayDriver::arriveHome(std::string_view name) {
    m_name = name;
    if (Result result = tap("enter"); !result)
        return result;
    if (Result result = fill(name); !result)
        return result;
    if (Result result = tap("登录"); !result)
        return result;
    auto isAt = [](std::string_view key) { return Game::instance().getCurrentPanelType() == key; };
    // The login leads either to the creation of a user or straight home, so he waits only until
    // the entry screen is left and then sees which it was.
    if (Result result = waitFor([&] { return !isAt(MenuBtnEnum::ENTRY); }); !result)
        return result;
    if (isAt(MenuBtnEnum::CREATE_USER)) {
        for (const std::string& step : {LanguageHelper::T("CLICK_TO_JUMP"), std::string("ok")}) {
            if (Result result = tap(step); !result)
                return result;
        }
    }
    Result result = waitForScreen(MenuBtnEnum::MAIN);
    return result ? closeNotices() : result;
}

PlayDriver::Result PlayDriver::open(std::string_view key) {
    Game::instance().ChangeMenu(key);
    return waitForScreen(key);
}

void PlayDriver::closeBooks() {
    // Null outside a running test, where a failure would belong to no test.
    const bool isInTest = testing::UnitTest::GetInstance()->current_test_info();
    const bool hasReason = !std::exchange(whyBooksDiffer, {}).empty();
    // Both excuses are taken out before any return, so they hold for one program and don't pass to
    // the next.
    const bool isExcused = std::exchange(m_hasMadeUp, false) || hasReason;
    if (!m_program || !isInTest || isExcused || testing::Test::HasFailure() || app().isExiting())
        return;
    // A difference may only mean that a reply is still on its way. So the wait is spent only when
    // something differs, and what lastingDifferences() still finds afterwards fails the test, one
    // failure for each entry.
    if (!differencesFromServer(*this).empty()) {
        pass(1); // Until what is under way has come.
        UserInfoManager::instance().FlushCache(); // Nobody will see the end of a battle that holds it back.
    }
    for (const auto& [what, how] : lastingDifferences(*this))
        ADD_FAILURE() << "the books differ in " << what << ": " << how;
}

// Time.

void PlayDriver::pass(double seconds) {
    // The last step is cut to what is left: 0.05 s makes one frame of 0.033 s and one of 0.017 s.
    // The small limit keeps a rounding error from adding a step of almost nothing.
    for (double left = seconds; left > 1e-6; left -= kFrame)
        app().step(std::min(left, kFrame));
}

void PlayDriver::slowLoads(int frames) {
    engine::WorkQueue::instance().setDelay(frames);
}

PlayDriver::Result PlayDriver::waitFor(const std::function<bool()>& isReached, double mostSeconds) {
    // Asks before the first step, so what is already true costs no time. It is asked once more
    // after the loop, so `isReached` must bear two calls in the same frame; what it stores comes
    // from the last one.
    for (double left = mostSeconds; left > 0 && !isReached(); left -= kFrame)
        app().step(kFrame);
    if (isReached())
        return testing::AssertionSuccess();
    Result result = testing::AssertionFailure() << "waited " << mostSeconds << " s on the screen "
                                                << Game::instance().getCurrentPanelType();
    for (const std::string& error : errors)
        result << "\n  " << error;
    return result;
}

PlayDriver::Result PlayDriver::waitForScreen(std::string_view key, double mostSeconds) {
    return waitFor(
        [&] {
            // Early in its life the program has no Game yet, and the wait has to go on.
            if (!m_program->run.has<Game>())
                return false;
            const Game& game = Game::instance();
            Ref<PanelBase_SL> panel = game.findMenu(key);
            // The key alone isn't enough: the panel must also exist and be shown.
            return game.getCurrentPanelType() == key && panel && panel->isShow();
        },
        mostSeconds);
}

PlayDriver::Result PlayDriver::sees(std::string_view word, double mostSeconds) {
    return waitFor([&] { return find(word) != nullptr; }, mostSeconds) << " for \"" << word << '"';
}

// What is on the screen.

Ref<engine::DisplayObject> PlayDriver::findIf(const Test& isMeant) const {
    // The overlay comes before the game, as in reach(), and a hidden stage is passed over.
    for (engine::Stage* stage : {&app().overlayStage(), &app().gameStage()}) {
        if (Ref<engine::DisplayObject> found = stage->isVisible() ? sight::find(*stage, isMeant) : nullptr)
            return found;
    }
    return nullptr;
}

Ref<engine::DisplayObject> PlayDriver::find(std::string_view word) const {
    // Names go first on the whole screen: an object named "ok" is found before another that merely
    // shows "ok".
    Ref<engine::DisplayObject> named =
        findIf([&](const engine::DisplayObject& object) { return object.name() == word; });
    return named ? named
                 : findIf([&](const engine::DisplayObject& object) { return sight::shows(object, word); });
}

void PlayDriver::savePicture(const std::string& file) {
    if (!savesPictures)
        return;
    // Drawing has been off since launch(), so a frame must be drawn before there is a picture to
    // save.
    app().setDrawing(true);
    app().step(kFrame);
    if (find<engine::WebView>())
        pass(kPageSeconds);
    std::ofstream(file, std::ios::binary) << engine::encodePng(app().picture());
    app().setDrawing(false);
}

// The finger.

std::optional<engine::Point> PlayDriver::reach(engine::DisplayObject& object) const {
    // Tries only the middle of the object: what is covered there counts as out of reach, even if
    // an edge is free. Something hit on the overlay hides the game below it.
    const engine::Rectangle seen = object.bounds(object.stage());
    const engine::Point middle{seen.x + seen.width / 2, seen.y + seen.height / 2};
    engine::DisplayObject* hit = app().overlayStage().hit(middle);
    if (!hit)
        hit = app().gameStage().hit(middle);
    // A touch on a caption counts for its button.
    const bool isReached =
        hit && (hit->isBelow(object) || (object.isBelow(*hit) && hit->hasListener(engine::event::kTouch)));
    return isReached ? std::optional(middle) : std::nullopt;
}

// Whoever taps something else at the same place has looked first. A quicker tap would pass for the second
// half of a double tap.
std::optional<engine::Point> PlayDriver::placeToTap(engine::DisplayObject& object) const {
    const std::optional<engine::Point> place = reach(object);
    // The object tapped last may be tapped again at once, which is how a test makes a double tap.
    // Without a press before, or once the look is over, any reachable place will do.
    if (!place || !m_look || m_look->isDone() || object.lifeCell() == m_lastTapped)
        return place;
    const engine::Point way = *place - m_lastPress;
    // In a window of 960 by 640, the next object must be more than 0.06 * 640 = 38.4 pixels from
    // the last press to be tapped without waiting. Otherwise the empty result makes tap() and
    // fill() try again in the next frame.
    const bool isFar = std::hypot(way.x, way.y) > kFingerReach * std::min(m_window.width, m_window.height);
    return isFar ? place : std::nullopt;
}

void PlayDriver::press(engine::Point devicePixels) {
    app().touch(engine::TouchPhase::Began, devicePixels);
    pass(2 * kFrame);
    app().touch(engine::TouchPhase::Ended, devicePixels);
    // A press knows only a place. tap() sets the object afterwards; after tapAt() and fill() none
    // is remembered, so the next tap nearby has to wait.
    m_lastTapped = nullptr;
    m_lastPress = devicePixels;
    // The callback is empty because placeToTap() only asks whether the timer is done.
    m_look = app().overlayClock().delay(kLookSeconds, [] {});
    pass(2 * kFrame);
}

PlayDriver::Result PlayDriver::tap(std::string_view word, double mostSeconds) {
    std::optional<engine::Point> place;
    Ref<engine::LifeCell> tapped;
    // Searches anew in each frame, since the object may move, be covered or be replaced meanwhile.
    // `place` and `tapped` thus belong to the frame in which the touch is allowed.
    Result result = waitFor(
        [&] {
            const Ref<engine::DisplayObject> object = find(word);
            place = object ? placeToTap(*object) : std::nullopt;
            tapped = object ? object->lifeCell() : nullptr;
            return place.has_value();
        },
        mostSeconds);
    if (!result)
        return result << (find(word) ? " for a way to touch \"" : " for \"") << word << '"';
    press(*place);
    // Has to follow press(), which clears it.
    m_lastTapped = tapped;
    return result;
}

void PlayDriver::tapAt(engine::Point design) {
    // A point is converted as a rectangle without a size.
    const engine::Rectangle place = DesignSurface::current().toDevice({design.x, design.y, 0, 0});
    press({place.x, place.y});
}

void PlayDriver::drag(engine::Point from, engine::Point to) {
    constexpr int kMoves = 10;
    const DesignSurface surface = DesignSurface::current();
    auto toDevice = [&](engine::Point point) { return point * surface.scale + surface.gap; };
    app().touch(engine::TouchPhase::Began, toDevice(from));
    for (int i = 1; i <= kMoves; ++i) {
        pass(kFrame);
        // The division must not be one of integers, or all moves but the last would stay at
        // `from`. From x = 100 to 300, the fifth move is at 200, and the tenth reaches `to`, so
        // the finger is let go without a jump.
        app().touch(engine::TouchPhase::Moved, toDevice(from + (to - from) * (i / double(kMoves))));
    }
    pass(kFrame);
    app().touch(engine::TouchPhase::Ended, toDevice(to));
    pass(kFrame);
}

PlayDriver::Result PlayDriver::fill(std::string_view text) {
    Ref<engine::TextInput> field;
    Result result = waitFor([&] {
        field = find<engine::TextInput>();
        return field && placeToTap(*field);
    });
    if (!result)
        return result << " for a field to type into";
    // reach() has a value here: placeToTap() gave one through it, and no frame has passed since.
    press(*reach(*field));
    engine::Keyboard& keyboard = engine::Keyboard::instance();
    // Backspace deletes what stands before the cursor, so the cursor must be at the end to clear
    // the whole field.
    keyboard.press(engine::Keyboard::Key::End);
    // Not until it is empty, since some fields never are.
    for (std::size_t left = field->text().size(); left > 0; --left)
        keyboard.press(engine::Keyboard::Key::Backspace);
    app().typeText(text);
    pass(kFrame);
    return result;
}

} // namespace client
