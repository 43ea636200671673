#include "engine/app/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/text/Keyboard.h"

namespace engine {

namespace {
constexpr std::pair<SDL_Keycode, Keyboard::Key> kEditingKeys[] = {
    {SDLK_BACKSPACE, Keyboard::Key::Backspace},
    {SDLK_DELETE, Keyboard::Key::Delete},
    {SDLK_LEFT, Keyboard::Key::Left},
    {SDLK_RIGHT, Keyboard::Key::Right},
    {SDLK_UP, Keyboard::Key::Up},
    {SDLK_DOWN, Keyboard::Key::Down},
    {SDLK_HOME, Keyboard::Key::Home},
    {SDLK_END, Keyboard::Key::End},
    {SDLK_RETURN, Keyboard::Key::Enter},
    {SDLK_KP_ENTER, Keyboard::Key::Enter},
};

constexpr double kTitleBar = 40; // The system's own, above the window.

[[noreturn]] void fail(const std::string& what) {
    throw std::runtime_error(what + ": " + SDL_GetError());
}

// Opened once: a bare display server resets when its last client leaves, and then refuses the next one.
bool openDisplay() {
    if (SDL_WasInit(SDL_INIT_VIDEO))
        return true;
    SDL_SetMainReady();
    // A touch screen reports its fingers itself. Mouse events made from them would count each touch twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // The click that brings the window back counts, too.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

bool isMouseDown() {
    return SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
}

// Without a screen, SDL takes a driver that shows nothing. That is right only for those who asked for it.
bool hasScreen() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    const char* asked = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    return (driver != "offscreen" && driver != "dummy") || (asked && driver == asked);
}
} // namespace

struct Window::Data {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    SDL_Cursor* arrow = nullptr;
    SDL_Cursor* hand = nullptr;
    Size size;
    SDL_FingerID finger = 0;
    bool hasFinger = false;
    // Another window may hear of the mouse's release. SDL then believes that the button is still down, and
    // keeps the next press to itself.
    enum class Button { Up, Down, Doubtful, Missed } button = Button::Up;
    bool hasHandCursor = false;
    std::optional<Rectangle> typing; // In the window.
};

Size Window::room() {
    SDL_Rect usable{};
    if (!openDisplay())
        return {};
    const bool isKnown = SDL_GetDisplayUsableBounds(0, &usable) == 0;
    return isKnown ? Size{static_cast<double>(usable.w), static_cast<double>(usable.h) - kTitleBar} : Size{};
}

Window::Window(const std::string& title, Size size, Kind kind) : m_data(std::make_unique<Data>()) {
    if (kind == Kind::Offscreen) // Also where the desktop's environment names another driver.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (!openDisplay())
        fail("No screen to show the game on");
    if (!hasScreen()) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("No screen to show the game on");
    }
    m_data->size = size;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
    m_data->window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                      static_cast<int>(size.width), static_cast<int>(size.height),
                                      SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!m_data->window)
        fail("The window cannot be opened");
    makeContext();
    m_data->arrow = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_ARROW);
    m_data->hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
    SDL_StopTextInput();
}

Window::~Window() {
    SDL_FreeCursor(m_data->arrow);
    SDL_FreeCursor(m_data->hand);
    SDL_GL_DeleteContext(m_data->context);
    SDL_DestroyWindow(m_data->window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    SDL_ResetHint(SDL_HINT_VIDEODRIVER); // The next window may be one to be seen.
}

void Window::makeContext() {
    m_data->context = SDL_GL_CreateContext(m_data->window);
    if (!m_data->context)
        fail("The graphics driver offers no OpenGL ES 3");
    SDL_GL_SetSwapInterval(1);
}

void Window::renewContext() {
    SDL_GL_DeleteContext(m_data->context);
    makeContext();
}

// The system tells places in these units. On some, one is several pixels.
Size Window::sizeInUnits() const {
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(m_data->window, &width, &height);
    return {static_cast<double>(std::max(width, 1)), static_cast<double>(std::max(height, 1))};
}

Rectangle Window::placeIn(Size room) const {
    const double scale = std::min(room.width / m_data->size.width, room.height / m_data->size.height);
    const Size size{std::max(std::round(m_data->size.width * scale), 1.0),
                    std::max(std::round(m_data->size.height * scale), 1.0)};
    return {std::floor((room.width - size.width) / 2), std::floor((room.height - size.height) / 2),
            size.width, size.height};
}

Rectangle Window::picturePlace() const {
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(m_data->window, &width, &height);
    return placeIn({static_cast<double>(width), static_cast<double>(height)});
}

Point Window::inPicture(double x, double y) const {
    const Rectangle place = placeIn(sizeInUnits());
    return Point{x - place.x, y - place.y} * (m_data->size.width / place.width);
}

void Window::present() {
    SDL_GL_SwapWindow(m_data->window);
}

void Window::setHandCursor(bool isHand) {
    if (m_data->hasHandCursor == isHand)
        return;
    m_data->hasHandCursor = isHand;
    SDL_SetCursor(isHand ? m_data->hand : m_data->arrow);
}

void Window::setKeepAwake(bool keepsAwake) {
    keepsAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Window::setTyping(const std::optional<Rectangle>& place) {
    std::optional<Rectangle> inWindow;
    if (place) {
        const Rectangle picture = placeIn(sizeInUnits());
        const double scale = picture.width / m_data->size.width;
        inWindow = Rectangle{picture.x + place->x * scale, picture.y + place->y * scale, place->width * scale,
                             place->height * scale};
    }
    if (m_data->typing == inWindow)
        return;
    const bool wasTyping = m_data->typing.has_value();
    m_data->typing = inWindow;
    if (!inWindow) {
        SDL_StopTextInput();
        return;
    }
    const SDL_Rect rect{static_cast<int>(inWindow->x), static_cast<int>(inWindow->y),
                        static_cast<int>(inWindow->width) + 1, static_cast<int>(inWindow->height) + 1};
    SDL_SetTextInputRect(&rect);
    if (!wasTyping)
        SDL_StartTextInput();
}

void Window::takeEvents(App& app) {
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
            case SDL_MOUSEMOTION:
                takeMouse(app, event);
                break;
            case SDL_FINGERDOWN:
            case SDL_FINGERMOTION:
            case SDL_FINGERUP:
                takeFinger(app, event);
                break;
            case SDL_KEYDOWN:
                takeKey(app, event);
                break;
            case SDL_TEXTINPUT:
            case SDL_TEXTEDITING:
            case SDL_TEXTEDITING_EXT:
                takeText(app, event);
                break;
            default:
                takeLife(app, event);
        }
    }
    // Had this window heard of the release, it would have been among the events.
    if (m_data->button == Data::Button::Doubtful && !isMouseDown())
        m_data->button = Data::Button::Missed;
}

void Window::takeMouse(App& app, const SDL_Event& event) {
    using Button = Data::Button;
    Button& button = m_data->button;
    const bool isMotion = event.type == SDL_MOUSEMOTION;
    if (!isMotion && event.button.button != SDL_BUTTON_LEFT)
        return;
    const Point place =
        isMotion ? inPicture(event.motion.x, event.motion.y) : inPicture(event.button.x, event.button.y);
    if (button == Button::Missed && (!isMotion || isMouseDown())) {
        button = Button::Down;
        app.touch(TouchPhase::Began, place);
    }
    if (isMotion)
        return app.pointAt(place);
    const bool isPress = event.type == SDL_MOUSEBUTTONDOWN;
    button = isPress ? Button::Down : Button::Up;
    app.touch(isPress ? TouchPhase::Began : TouchPhase::Ended, place);
}

void Window::takeFinger(App& app, const SDL_Event& event) {
    const SDL_TouchFingerEvent& finger = event.tfinger;
    const Point position = inPicture(finger.x * sizeInUnits().width, finger.y * sizeInUnits().height);
    if (finger.type == SDL_FINGERDOWN && !m_data->hasFinger) {
        m_data->hasFinger = true;
        m_data->finger = finger.fingerId;
        app.touch(TouchPhase::Began, position);
    }
    if (!m_data->hasFinger || m_data->finger != finger.fingerId)
        return;
    if (finger.type == SDL_FINGERMOTION)
        app.touch(TouchPhase::Moved, position);
    if (finger.type == SDL_FINGERUP) {
        m_data->hasFinger = false;
        app.touch(TouchPhase::Ended, position);
    }
}

void Window::takeKey(App& app, const SDL_Event& event) {
    const SDL_Keysym& pressed = event.key.keysym;
    const SDL_Keycode key = pressed.sym;
    if (m_data->typing) {
        if (pressed.mod & KMOD_CTRL)
            takeShortcut(app, key);
        const auto shift = pressed.mod & KMOD_SHIFT ? Keyboard::Shift::Down : Keyboard::Shift::Up;
        for (const auto& [code, meaning] : kEditingKeys) {
            if (code == key)
                Keyboard::instance().press(meaning, shift);
        }
        if (key != SDLK_ESCAPE && key != SDLK_AC_BACK)
            return;
    }
    app.keyDown(key == SDLK_ESCAPE || key == SDLK_AC_BACK ? App::kBackKey : key);
}

void Window::takeShortcut(App& app, int key) {
    Keyboard& keyboard = Keyboard::instance();
    if (key == SDLK_a)
        keyboard.selectAll();
    if (const std::string selected = keyboard.selected();
        !selected.empty() && (key == SDLK_c || key == SDLK_x)) {
        SDL_SetClipboardText(selected.c_str());
        if (key == SDLK_x)
            keyboard.press(Keyboard::Key::Delete);
    }
    if (key == SDLK_v) {
        const std::unique_ptr<char, void (*)(void*)> copied(SDL_GetClipboardText(), SDL_free);
        app.typeText(copied.get());
    }
}

void Window::takeText(App& app, const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT) {
        app.typeText(event.text.text);
    } else if (event.type == SDL_TEXTEDITING) {
        app.composeText(event.edit.text);
    } else {
        app.composeText(event.editExt.text);
        SDL_free(event.editExt.text);
    }
}

void Window::takeLife(App& app, const SDL_Event& event) {
    if (event.type == SDL_QUIT)
        app.close();
    const Uint8 change = event.type == SDL_WINDOWEVENT ? event.window.event : Uint8{SDL_WINDOWEVENT_NONE};
    if (change == SDL_WINDOWEVENT_EXPOSED || change == SDL_WINDOWEVENT_SIZE_CHANGED)
        app.redraw();
    if (change == SDL_WINDOWEVENT_FOCUS_LOST) {
        if (m_data->button == Data::Button::Down)
            m_data->button = Data::Button::Doubtful;
        app.cancelTouch();
    }
    if (event.type == SDL_APP_WILLENTERBACKGROUND || change == SDL_WINDOWEVENT_MINIMIZED)
        app.setActive(false);
    if (event.type == SDL_APP_DIDENTERFOREGROUND || change == SDL_WINDOWEVENT_RESTORED)
        app.setActive(true);
}

} // namespace engine
