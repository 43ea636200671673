/*
 * Plays the app in a real SDL window on the offscreen driver. The tests push SDL events into the
 * queue, let the main loop run for a few milliseconds and compare what the game heard, what a
 * field holds or which pixels were drawn. The driver is chosen through an environment variable,
 * which has to be set before the window is opened and is taken back afterwards. Timers end the
 * loop or bring in events while it runs.
 */
#include <SDL2/SDL.h>
#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/app/App.h"
#include "engine/app/Window.h"
#include "engine/base/Run.h"
#include "engine/base/Timer.h"
#include "engine/display/Quad.h"
#include "engine/display/Renderer.h"
#include "engine/text/TextField.h"
#include "engine/text/TextInput.h"

namespace {

using namespace engine;
using testing::ElementsAre;

// The window as it is played in, on a screen that only the driver sees.
struct WindowTest : testing::Test {
    // Stands before the app because members are initialised in the order of their declaration: the
    // driver must be chosen before the app opens its window.
    int isSet = setenv("SDL_VIDEODRIVER", "offscreen", 1);
    engine::Run run;
    App& app = run.create<App>(AppOptions{.window = {200, 400}, .isTest = true});
    std::vector<std::string> heard;

    ~WindowTest() override { unsetenv("SDL_VIDEODRIVER"); }

    // The timer has to be set before the loop starts, as its exit is what brings the loop to an
    // end.
    void playFor(double milliseconds) {
        Timers::instance().after(milliseconds, [this] { app.exit(); });
        app.loop();
    }
    static void push(const SDL_Event& event) {
        // SDL wants a pointer to an event that it may change. It puts a copy of its own into the
        // queue, so this one may go when the call returns.
        SDL_Event copy = event;
        SDL_PushEvent(&copy);
    }
    // SDL gives fingers as shares of the window, from 0 to 1: in this window of 200 by 400, the
    // point 0.5, 0.75 is 100, 300. The mouse below comes in whole window coordinates.
    static void finger(unsigned type, SDL_FingerID id, float x, float y) {
        SDL_Event event{};
        event.tfinger = {.type = type, .fingerId = id, .x = x, .y = y};
        push(event);
    }
    static void mouse(unsigned type, int button, int x, int y) {
        SDL_Event event{};
        event.button = {.type = type, .button = static_cast<Uint8>(button), .x = x, .y = y};
        push(event);
    }
    static void key(SDL_Keycode code, int held = KMOD_NONE) {
        SDL_Event event{};
        event.key.keysym.mod = static_cast<Uint16>(held);
        event.key.type = SDL_KEYDOWN;
        event.key.keysym.sym = code;
        push(event);
    }
    static void text(unsigned type, const char* typed) {
        SDL_Event event{};
        event.type = type;
        // Typed and composed text lie in different members of the event, so the type decides which
        // one is filled. A text longer than the buffer would be cut.
        SDL_strlcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, typed,
                    SDL_TEXTINPUTEVENT_TEXT_SIZE);
        push(event);
    }
    // Copies what stands there and pastes it behind, then cuts all and pastes it twice.
    std::string afterShortcuts(TextInput& field) {
        // A mark that shows whether the field has written to the clipboard. An open field turns
        // "旧" into "旧旧", cuts that and pastes it twice, which gives four. A password field leaves
        // the "x" there, and "xx" is what remains.
        SDL_SetClipboardText("x");
        field.setText("旧");
        field.focus();
        app.step(0.016);
        for (SDL_Keycode code : {SDLK_a, SDLK_c, SDLK_END, SDLK_v, SDLK_a, SDLK_x, SDLK_v, SDLK_v})
            key(code, code == SDLK_END ? KMOD_NONE : KMOD_LCTRL);
        playFor(30);
        return field.text();
    }
    void watchTouches() {
        app.gameStage().on(event::kTouch, [this](Event& event) {
            const Touch& touch = *event.data<Touch>();
            // Written as phase and whole coordinates, such as "b 100,200". The fraction is cut
            // off, so the tests choose points that come out even.
            heard.push_back(std::string(1, "bme"[static_cast<int>(touch.phase)]) + " " +
                            std::to_string(static_cast<int>(touch.position.x)) + "," +
                            std::to_string(static_cast<int>(touch.position.y)));
        });
    }
};

TEST_F(WindowTest, FollowsTheFirstFingerOnly) {
    watchTouches();
    finger(SDL_FINGERDOWN, 7, 0.5f, 0.5f);
    // Finger 7 is still down, so nothing of finger 8 is heard, neither its press nor its motion
    // nor its lift. The right mouse button is passed over as well.
    finger(SDL_FINGERDOWN, 8, 0.1f, 0.1f);
    finger(SDL_FINGERMOTION, 8, 0.2f, 0.2f);
    finger(SDL_FINGERUP, 8, 0.2f, 0.2f);
    finger(SDL_FINGERMOTION, 7, 0.5f, 0.75f);
    finger(SDL_FINGERUP, 7, 0.5f, 0.75f);
    mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT, 5, 5);
    mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_RIGHT, 5, 5);
    mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, 20, 30);
    mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT, 20, 30);
    playFor(30);
    EXPECT_THAT(heard, ElementsAre("b 100,200", "m 100,300", "e 100,300", "b 20,30", "e 20,30"));
}

TEST_F(WindowTest, FitsTheGameIntoASizeThatIsForcedOnIt) {
    watchTouches();
    app.gameStage().add<Quad>({0, 0}, 200, 200, 0xFF0000);
    app.gameStage().add<Quad>({0, 200}, 200, 200, 0x00FF00);
    // The game of 200 by 400 now has to fit into 200 by 200. It is drawn at half its size, 100
    // wide, with a margin of 50 on either side. The click at 60, 190 is therefore (60 - 50) * 2 =
    // 20 and 190 * 2 = 380 in the game.
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 200, 200);
    mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, 60, 190);
    mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT, 60, 190);
    playFor(30);
    EXPECT_THAT(heard, ElementsAre("b 20,380", "e 20,380"));
    const Bitmap seen = run.service<Renderer>().readWindow(); // The window is its lower half now.
    // The picture keeps its 200 columns and 400 rows, with four bytes to a pixel. Row y of the
    // shrunken window is row 200 + y in it.
    auto at = [&](int x, int y, int channel) { return seen.pixels[4 * (200 * (200 + y) + x) + channel]; };
    EXPECT_EQ(at(100, 5, 0), 255);
    EXPECT_EQ(at(100, 195, 1), 255);
    // Column 40 lies in the margin left of the game, where no green may show.
    EXPECT_EQ(at(40, 195, 1), 0);
}

// A text in a game made for windows of this size, after the player has changed the size.
Bitmap seenText(Size made, double scale, Size wanted) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    engine::Run run;
    App& app = run.create<App>(AppOptions{.window = made, .isTest = true});
    const Ref<Container> scene = app.gameStage().add<Container>({});
    scene->setScale(scale);
    scene->add<TextField>({3, 250}, 90, 40, "清晰 sharp", TextStyle{.size = 17, .color = kWhite});
    // The size changes only once the loop is running, as it does when a player pulls at the
    // window.
    Timers::instance().after(50, [&] {
        SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), static_cast<int>(wanted.width),
                          static_cast<int>(wanted.height));
    });
    const Ref<Timer> look = make<Timer>(50);
    look->on(event::kTimer, [&] {
        // From 200 to 400 the zoom is exactly 2, so the doubles can be compared directly. A game
        // already made for the wanted size waits for a zoom of 1.
        if (run.service<Renderer>().zoom() == wanted.width / made.width) // Drawn anew in that size.
            app.exit();
    });
    look->start();
    app.loop();
    unsetenv("SDL_VIDEODRIVER");
    return run.service<Renderer>().readWindow();
}

TEST(ResizedWindow, ShowsTextsAsSharpAsIfTheGameHadBeenMadeForIt) {
    const Bitmap resized = seenText({200, 400}, 1, {400, 800});
    // Scale 2 in a window of 400 by 800 puts the text at the same pixels as zoom 2 does in the
    // resized one, so the two pictures can be compared pixel by pixel.
    const Bitmap made = seenText({400, 800}, 2, {400, 800});
    int letters = 0;
    for (int y = 0; y < resized.height; ++y) { // It reads the lower left part of the window.
        for (int x = 0; x < resized.width; ++x) {
            const int own = resized.pixels[4 * (y * resized.width + x)];
            // The smaller picture holds 400 of the window's 800 rows, the lower ones, so its row y
            // is row y + 400 of the other.
            ASSERT_EQ(own, made.pixels[4 * ((y + 400) * made.width + x)]) << x << "," << y;
            letters += own > 200 ? 1 : 0;
        }
    }
    // Two empty pictures would be equal too. This makes sure that there were bright letters to
    // compare.
    EXPECT_GT(letters, 100);
}

TEST(Screen, StaysOpenBetweenTheLookForRoomAndTheWindow) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    Window::room();
    EXPECT_TRUE(SDL_WasInit(SDL_INIT_VIDEO));
    // The window is a temporary and is gone at the end of this statement, and the video system
    // must close with it.
    Window("", {200, 400}, Window::Kind::Shown).present();
    EXPECT_FALSE(SDL_WasInit(SDL_INIT_VIDEO));
    unsetenv("SDL_VIDEODRIVER");
}

TEST_F(WindowTest, TypesIntoTheFieldAndLeavesItByTheBackKey) {
    Ref<TextInput> field = app.overlayStage().add<TextInput>({0, 0}, 200, 40);
    field->focus();
    app.on(event::kKeyDown, [this](Event& event) { heard.push_back(std::to_string(*event.data<int>())); });
    app.step(0.016);
    text(SDL_TEXTEDITING, "ni");
    text(SDL_TEXTINPUT, "你们");
    // Takes away one whole character of "你们", not one byte of it.
    key(SDLK_BACKSPACE);
    key(SDLK_ESCAPE);
    playFor(30);
    EXPECT_EQ(field->text(), "你");
    EXPECT_FALSE(field->hasFocus());
    // The field keeps both keys to itself. The app must not hear the backspace, nor the escape
    // that only leaves the field.
    EXPECT_THAT(heard, ElementsAre());
}

TEST_F(WindowTest, AnInputMethodBeginsAnewInTheNextField) {
    const Ref<TextInput> fields[] = {app.overlayStage().add<TextInput>({0, 0}, 200, 40),
                                     app.overlayStage().add<TextInput>({0, 50}, 200, 40)};
    fields[0]->focus();
    app.step(0.016);
    app.composeText("ni");
    fields[1]->focus();
    // The input method still sends the word that was begun in the first field. That field has
    // already kept "ni" as its text, so the next one must not take the word up again.
    text(SDL_TEXTEDITING, "ni hao"); // Of the same word.
    app.step(0.016);
    playFor(30);
    EXPECT_EQ(fields[0]->text(), "ni");
    EXPECT_EQ(fields[1]->text(), "");
}

TEST_F(WindowTest, CopiesCutsAndPastes) {
    EXPECT_EQ(afterShortcuts(*app.overlayStage().add<TextInput>({0, 0}, 200, 40)), "旧旧旧旧");
}

TEST_F(WindowTest, CopiesNoSecrets) {
    Ref<TextInput> field = app.overlayStage().add<TextInput>({0, 0}, 200, 40);
    field->setPassword(true);
    EXPECT_EQ(afterShortcuts(*field), "xx");
}

TEST(Screen, IsMissedWhereNoneAnswers) {
    // SDL may try the drivers of such a list in turn, and no X server is expected at that display.
    // The app must report the missing screen and not go on unseen with the second driver.
    setenv("SDL_VIDEODRIVER", "x11,offscreen", 1);
    setenv("DISPLAY", ":987", 1);
    engine::Run run;
    EXPECT_THROW(run.create<App>(AppOptions{.window = {200, 400}, .isTest = true}), std::runtime_error);
    unsetenv("SDL_VIDEODRIVER");
}

TEST_F(WindowTest, RestsWhileItIsMinimised) {
    app.on(event::kDeactivate, [this] { heard.push_back("deactivate"); });
    app.on(event::kActivate, [this] { heard.push_back("activate"); });
    // Being exposed or moved must not count as a change. Only minimising and restoring are told,
    // once each.
    for (SDL_WindowEventID change : {SDL_WINDOWEVENT_EXPOSED, SDL_WINDOWEVENT_MINIMIZED,
                                     SDL_WINDOWEVENT_MOVED, SDL_WINDOWEVENT_RESTORED}) {
        SDL_Event event{};
        event.window = {.type = SDL_WINDOWEVENT, .event = static_cast<Uint8>(change)};
        push(event);
    }
    playFor(30);
    EXPECT_THAT(heard, ElementsAre("deactivate", "activate"));
}

TEST_F(WindowTest, LetsGoWhenAnotherWindowHasTheFocus) {
    watchTouches();
    const auto loseFocus = [] {
        SDL_Event lost{};
        lost.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST};
        push(lost);
    };
    const auto release = [] {
        SDL_Event motion{};
        motion.motion = {.type = SDL_MOUSEMOTION, .x = 60, .y = 70};
        push(motion);
        mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT, 60, 71);
    };
    mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, 20, 30);
    Timers::instance().after(40, [&] {
        loseFocus();
        // Comes in the same moment as the loss of focus, which has already ended the press at 20,
        // 30. Neither the motion nor the lift may be heard again.
        release(); // Of the same press.
    });
    Timers::instance().after(80, [] { mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, 40, 50); });
    Timers::instance().after(120, loseFocus);
    // The focus went 40 milliseconds earlier and no press is open, so this lone lift must count as
    // a whole click at 60, 71.
    Timers::instance().after(160, release); // Of a new click, whose press SDL has kept to itself.
    playFor(200);
    EXPECT_THAT(heard, ElementsAre("b 20,30", "e 20,30", "b 40,50", "e 40,50", "b 60,71", "e 60,71"));
}

TEST_F(WindowTest, TellsOfTheBackKeyAndLeavesByItsCloseButton) {
    app.on(event::kKeyDown, [this](Event& event) {
        heard.push_back(std::to_string(*event.data<int>()));
        // Keeps the back key from having any further effect, so that the quit event is what ends
        // the loop.
        event.preventDefault();
    });
    app.gameStage().add<Quad>({}, 200, 400, 0xFF0000);
    key(SDLK_ESCAPE);
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    push(quit);
    EXPECT_EQ(app.loop(), 0);
    EXPECT_THAT(heard, ElementsAre(std::to_string(App::kBackKey)));
    // The last picture can still be read after the loop has ended, and its first byte is the red
    // of the quad.
    EXPECT_EQ(app.picture().pixels[0], 255);
}

} // namespace
