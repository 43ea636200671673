#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/EventDispatcher.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Stage.h"

namespace engine {

struct AppOptions {
    enum class Display { Window, Offscreen, None };
    Display display = Display::Window;
    Size window{540, 960}; // Device pixels of the scenes, fixed for the run; a window may stretch them.
    std::string title = "Qel";
    std::string storageFolder = {};
    std::string shippedFolder = {};
    std::string userFolder = {};
    double dotsPerInch = 96;
    bool isTest = false; // Work is waited for, sound goes to a buffer, only `step` moves time.
};

// The running program: the window, the two scenes, the clocks. Raises "activate", "deactivate", "closing",
// "exiting" and "keyDown". Make it first: `run.create<App>(options)`.
class App final : public EventDispatcher {
public:
    static constexpr int kFrameRate = 60;
    static constexpr int kBackKey = 16777238; // Escape on desktops.

    static App& instance();
    explicit App(AppOptions options);
    ~App() override;

    const AppOptions& options() const;
    Stage& gameStage() const;
    Stage& overlayStage() const;
    FrameClock& gameClock() const;
    FrameClock& overlayClock() const;

    // One frame: input and finished work, timers, overlay and game clock, frame event, layouts, drawing.
    void step(double seconds);
    // Steps in real time, at most 60 frames a second, until `exit`. Answers with the exit code.
    int loop();
    void exit(int code = 0);
    bool isExiting() const;
    void restart(); // Starts the new process before this one leaves.

    void setDrawing(bool draws);            // Off: the picture stands still.
    void setFrameRate(int framesPerSecond); // 0 while nobody looks.
    void setKeepAwake(bool keepsAwake);

    // Called once, after the clocks of this frame and before it is drawn: for layouts that wait.
    void beforeDrawing(std::function<void()> callback);

    // Input, as from the device; `loop` and tests use the same ways.
    void touch(TouchPhase phase, Point devicePixels); // Heard in the next step; one move a step.
    void pointAt(Point devicePixels);                 // A mouse that moves, pressed or not.
    void keyDown(int code);                           // The back key's default is to leave.
    void close();                                     // The window's close button: its default is to leave.
    void typeText(std::string_view text);
    void composeText(std::string_view unfinished); // By an input method: shown, but not yet typed.
    void cancelTouch();                            // Where nobody will tell it that the finger lifts.
    void setActive(bool isActive);
    void loseGraphicsContext(); // For tests: as a phone does while the program rests.

    Bitmap picture(); // The last frame.
    void redraw();    // For a window that has lost its picture.

private:
    struct Data;

    void frame(double realSeconds, double sceneSeconds);
    void takeTouches();
    void hear(TouchPhase phase, Point devicePixels);
    void finishWork(double realSeconds);
    void moveScenes(double seconds);
    void finishLayouts();
    void draw();
    void followWindow(Size shown);
    void showPointer();
    void showTyping();

    std::unique_ptr<Data> m_data;
};

} // namespace engine
