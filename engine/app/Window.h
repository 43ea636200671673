#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Geometry.h"

union SDL_Event;

namespace engine {

class App;

// The window with its graphics context, and what the player does to it.
class Window {
public:
    enum class Kind { Shown, Offscreen };

    // The largest size that the screen has room for; nothing when that is not known. The display stays open
    // for the window.
    static Size room();

    Window(const std::string& title, Size size, Kind kind);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // Hands everything that has happened since the last call to the program.
    void takeEvents(App& app);
    // Where the whole picture fits, in the window's own pixels: all of it, unless it has other proportions.
    Rectangle picturePlace() const;
    void present(); // Puts what was drawn on the screen.
    void renewContext();

    void setHandCursor(bool isHand);
    void setKeepAwake(bool keepsAwake);
    // Where the player types, in pixels of the picture: lists of input methods open beside it.
    void setTyping(const std::optional<Rectangle>& place);

private:
    struct Data;

    Size sizeInUnits() const;
    Rectangle placeIn(Size room) const;
    Point inPicture(double x, double y) const;
    void makeContext();
    void takeMouse(App& app, const SDL_Event& event);
    void takeFinger(App& app, const SDL_Event& event);
    void takeKey(App& app, const SDL_Event& event);
    void takeShortcut(App& app, int key);
    void takeText(App& app, const SDL_Event& event);
    void takeLife(App& app, const SDL_Event& event);

    std::unique_ptr<Data> m_data;
};

} // namespace engine
