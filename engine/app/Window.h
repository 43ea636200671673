#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Geometry.h"

namespace engine {

class App;

// The window with its graphics context, and what the player does to it.
class Window {
public:
    enum class Kind { Shown, Offscreen };

    // The largest size that the screen has room for; nothing without a screen.
    static Size room();

    Window(const std::string& title, Size size, Kind kind);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // Hands everything that has happened since the last call to the program.
    void takeEvents(App& app);
    void present(); // Puts what was drawn on the screen.
    void renewContext();

    void setHandCursor(bool isHand);
    void setKeepAwake(bool keepsAwake);
    // Where the player types, in window pixels: lists of input methods open beside it.
    void setTyping(const std::optional<Rectangle>& place);

private:
    struct Data;

    void makeContext();
    void takeFinger(App& app, const void* event);
    void takeKey(App& app, const void* event);

    std::unique_ptr<Data> m_data;
};

} // namespace engine
