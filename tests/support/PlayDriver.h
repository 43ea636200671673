#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/net/Http.h"
#include "engine/text/TextInput.h"
#include "tests/support/Speech.h"
#include "tests/support/TestFolder.h"

namespace server {
class Player;
class PracticeServer;
struct Batch;
} // namespace server

namespace client {

// A player at the whole program: it runs against the practice server in this process, time passes only here,
// and everything happens by touching what is on the screen.
//
//     PlayDriver player;
//     ASSERT_TRUE(player.start());                    // The entry screen.
//     ASSERT_TRUE(player.arriveHome());               // Or step by step:
//     ASSERT_TRUE(player.tap("enter"));               // As soon as it can be touched.
//     ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
//     player.savePicture("/tmp/home.png");
//     EXPECT_TRUE(player.errors.empty());
//
// What is meant by a word: the object of this name, or else the one that shows this text; only what is
// visible, and the topmost first.
class PlayDriver {
public:
    using Result = testing::AssertionResult; // Tells what was in the way.
    static constexpr double kPatience = 20;  // Seconds of the game's time.

    explicit PlayDriver(engine::Size window = {640, 960});
    ~PlayDriver();

    enum class Notices { Close, Keep }; // Notices cover the screen until they are closed.
    // Until the entry screen is there. A second call starts client and server again, with their files.
    Result start(Notices notices = Notices::Close);
    Result closeNotices();
    // From the entry screen to the home screen, with a character made on the way when there is none.
    Result arriveHome(std::string_view name = "tester");
    // `start` and `arriveHome` at once, without splashes, typing and the opening, as a player in this state
    // (server/Become.h; ' may stand for "): `startAtHome("{'level': 30, 'user': {'goldpoint': 900}}")`.
    Result startAtHome(std::string_view state = "{}", std::string_view name = "tester");
    // The same for one who is playing already: the program starts again, and is at home.
    Result become(std::string_view state) { return startAtHome(state, m_name); }
    Result followRestart();          // After the program has ended to start anew: waits until he is back.
    server::Player onServer() const; // The one who has logged in, live.
    // Opens a screen directly, for tests that are not about the way there.
    Result open(std::string_view key);

    void pass(double seconds);
    void jump(double seconds); // Hours or days at once, for client and server, as if the device had slept.
    Result waitFor(const std::function<bool()>& isReached, double mostSeconds = kPatience);
    Result waitForScreen(std::string_view key, double mostSeconds = kPatience);
    Result sees(std::string_view word, double mostSeconds = kPatience);

    Ref<engine::DisplayObject> find(std::string_view word) const;
    template <class T>
    Ref<T> find() const {
        return dynamic_cast<T*>(
            findIf([](engine::DisplayObject& object) { return dynamic_cast<T*>(&object) != nullptr; }).get());
    }
    using Test = std::function<bool(engine::DisplayObject& object)>;
    Ref<engine::DisplayObject> findIf(const Test& isMeant) const;
    // A point at which a finger touches the object; nothing when something lies over it.
    std::optional<engine::Point> reach(engine::DisplayObject& object) const;

    Result tap(std::string_view word, double mostSeconds = kPatience);
    void tapAt(engine::Point design); // On the 640 by 960 surface.
    void drag(engine::Point from, engine::Point to);
    // Types into the topmost field, in place of what stands there.
    Result fill(std::string_view text);

    void savePicture(const std::string& file);
    bool savesPictures = true;

    bool hasTutorial = false;    // From the next start on, a new character is led through it.
    std::string platform = "ZN"; // The edition that starts; "" has accounts of the game's own.
    // What the server says to a command, or pushes as a message of this kind, in place of its own, until the
    // test changes it again.
    std::map<std::string, Value, std::less<>> replies;
    std::set<std::string, std::less<>> unpushed; // Kinds of messages that the server does not send.
    bool answersBackwards = false; // The results come in the opposite order, and before what is pushed.
    bool isServerSilent = false;
    bool losesReplies = false;    // The server does what it is asked, and the client never hears of it.
    bool cutsReplies = false;     // The same, but the line breaks halfway through the reply.
    std::optional<int> httpError; // Nothing reaches the server: 0 without a line, 500 when it has failed.
    static constexpr double kServerSeconds = 0.02;
    double serverSeconds = kServerSeconds; // Until a reply arrives.
    void slowLoads(int frames);            // Files that are asked for from now on take so much longer.
    // Puts a file into the practice server's folder of updates; "versions.json" there names the newest ones.
    void offer(std::string_view path, std::string_view bytes);
    struct Command {
        std::string server; // The id of the game server.
        std::string name;
        Value params;
        int call = 0; // Counts up through a run of the program; the same when it is sent again.
    };
    std::vector<Command> commands; // What the program has asked, repeated batches included.
    std::function<void(const Command& command)>
        onCommand; // Before the server has it: the line may still break.
    int timesSent(std::string_view command) const;
    // The server carries out the next such command, but its reply is lost, and the repetition fails. Takes
    // `onCommand`. With a first parameter, only a command that has it counts.
    void failAfterwards(std::string command, Value firstParam = {});

    // Whenever the program ends, the client's stores must hold what the server keeps (Books.h). A test that
    // has changed one side alone says so here, for this run of the program; it is clear after a reply that
    // was lost or made up.
    std::string whyBooksDiffer;
    // Most rewards are coins, which the server pushes as well, so a screen that forgets to credit them looks
    // right. So every reward brings a trifle along that only the reply tells of, but for pictures and
    // lessons.
    static constexpr std::string_view kTrifle = "30000020"; // A stone that cards need for a star.
    bool givesTips = true;

    std::vector<std::string> errors; // The errors that the program has traced.
    int liveObjects() const { return engine::DisplayObject::liveCount(); } // Shown or not.
    engine::App& app() const;
    server::PracticeServer& server() const;
    const std::string& folder() const { return m_folder.path(); } // With "stored", "user" and "server" in it.

private:
    struct Program;

    void launch();
    void prepareCharacter(std::string_view state);
    std::optional<engine::Http::Answer> answer(const engine::HttpRequest& request);
    std::optional<std::string> askServer(const std::optional<server::Batch>& batch,
                                         const std::string& target);
    std::string changed(const server::Batch& batch, const std::string& reply);
    Value recordOf(const server::Batch& batch) const; // What "U_SetUser" tells.
    void closeBooks();
    std::optional<engine::Point> placeToTap(engine::DisplayObject& object) const;
    void press(engine::Point devicePixels);

    Speech m_speech;
    testing::ScopedTrace m_speechInFailures{__FILE__, __LINE__, "QEL_SPEECH=" + m_speech.ways()};
    engine::Size m_window;
    Ref<engine::LifeCell> m_lastTapped; // Null after a press at a mere place.
    engine::Point m_lastPress;
    Ref<engine::DelayedCall> m_look; // Takes a moment after each press.
    std::string m_name = "tester";
    std::string m_lastBatch;  // The last that the server has got,
    std::string m_lastReply;  // and what it said.
    bool m_hasMadeUp = false; // A reply has not come as the server said it.
    engine::TestFolder m_folder;
    std::unique_ptr<Program> m_program;
};

} // namespace client
