#pragma once

#include "engine/app/App.h"
#include "engine/app/DoubleTap.h"
#include "engine/app/TouchQueue.h"
#include "engine/app/Window.h"
#include "engine/display/Renderer.h"

namespace engine {

struct App::Data {
    AppOptions options;
    // Declared first, the window and its graphics context go last.
    std::unique_ptr<Window> window;
    Renderer* renderer = nullptr;

    Ref<Stage> game;
    Ref<Stage> overlay;
    Ref<FrameClock> gameClock = make<FrameClock>();
    Ref<FrameClock> overlayClock = make<FrameClock>();
    std::vector<std::function<void()>> beforeDrawing;

    TouchQueue touches;
    std::unique_ptr<DoubleTap> doubleTap;
    bool isOverlayTouched = false;
    Point pointer;
    bool hasPointerMoved = false;

    bool isActive = true;
    bool isDrawing = true;
    bool isWindowBlank = true;
    Size shownSize;              // Of the picture in the window...
    std::int64_t shownSince = 0; // ...by the clock of `Time`.
    Size drawnSize;
    int frameRate = App::kFrameRate;
    bool isExiting = false;
    int exitCode = 0;
};

} // namespace engine
