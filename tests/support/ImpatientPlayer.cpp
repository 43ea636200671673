/*
 * Plays the client at random, with quick taps, drags, restarts and a bad connection, and reports
 * what breaks. `play` repeats a deed and a pause until its time is used up or a fault is found,
 * then restores good conditions, goes home and compares the client's books with the server's.
 * Frames are counted in `pass`, which also watches for commands that a double tap has sent twice.
 * All parts report into `m_faults`, and `verdict` turns that into the result together with the
 * seed and the last deeds.
 */
#include "tests/support/ImpatientPlayer.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/net/Connecter.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "tests/support/Books.h"
#include "tests/support/PatientPlayer.h"

namespace client {

namespace {

// All counts of frames in this file rest on this: 30 of them make a second.
constexpr int kFramesPerSecond = 30;
constexpr int kPauses[] = {0, 1, 2, 4, 7, 12, 25}; // Frames between two deeds.
constexpr int kFramesAway = 30;                    // Until he comes back to his screen.
constexpr int kCollectFrames = 4;                  // Until commands that had piled up have left.
constexpr int kGaps[] = {1, 1, 1, 3, 5, 8};        // Frames between the taps of a double tap.
// The longest gap is 8 frames, or 0.27 s, so a server this slow cannot answer between the two
// taps.
constexpr double kSlowerThanAGap = 0.35;           // Seconds.
// The range of the lot in `beInterrupted`, where one number means a restart and another means
// sleep.
constexpr int kDeedsPerInterruption = 120;
constexpr double kSleeps[] = {100, 3600, 9 * 3600, 24 * 3600}; // Seconds.
constexpr std::size_t kLongestDeed = 100;                      // Bytes; a whole chat is one text.
constexpr std::size_t kDeedsTold = 14;
// Meant to strain text fields: a number beyond 32 bits, markup with characters of several bytes,
// and a mere blank.
constexpr std::string_view kTyped[] = {"1", "999999999999", "<b>岛民</b>", " ", "mira"};

// The defaults are good conditions, so an entry names only what is bad about it.
struct Weather {
    std::string_view name;
    int loadFrames = 0;
    double serverSeconds = PlayDriver::kServerSeconds;
    bool isSilent = false;
    bool losesReplies = false;
    bool cutsReplies = false;
    std::optional<int> httpError = {};
};
constexpr Weather kFine{"all is quick"};
// Good weather stands here twice, which makes it 2 draws of 11.
constexpr Weather kWeathers[] = {
    kFine,
    {.name = "loads lag", .loadFrames = 3},
    {.name = "loads are slow", .loadFrames = 12},
    {.name = "loads and server are slow", .loadFrames = 6, .serverSeconds = 0.6},
    {.name = "the server is silent", .isSilent = true},
    {.name = "replies get lost", .loadFrames = 2, .losesReplies = true},
    {.name = "replies are cut off", .cutsReplies = true},
    {.name = "there is no line", .httpError = 0},
    {.name = "the server fails", .loadFrames = 1, .httpError = 500},
    kFine,
    {.name = "the server is slow", .serverSeconds = 1.5},
};

// Sets every condition and not just the bad ones, so that nothing of the previous weather remains.
void set(PlayDriver& player, const Weather& weather) {
    player.slowLoads(weather.loadFrames);
    player.serverSeconds = weather.serverSeconds;
    player.isServerSilent = weather.isSilent;
    player.losesReplies = weather.losesReplies;
    player.cutsReplies = weather.cutsReplies;
    player.httpError = weather.httpError;
}

// A call number above those of all commands so far, and below those of all later ones.
int drawCall() {
    // The request is made only for its number and is not passed on to be sent.
    return Connecter::instance().CreateRequestInfo("KEEP")->callid;
}

template <class T, std::size_t count>
const T& anyOf(const T (&things)[count], engine::Random& random) {
    return things[random.integer(0, count)];
}

} // namespace

// The finger draws from the same generator, so a single seed governs his choices of target as well
// as his deeds.
ImpatientPlayer::ImpatientPlayer(PlayDriver& player, std::uint64_t seed)
    : m_player(player), m_seed(seed), m_random(seed), m_finger(player, m_random) {}

PlayDriver::Result ImpatientPlayer::play(double seconds) {
    // Errors from before this call are not his; only those after this position are added to the
    // faults.
    const std::size_t oldErrors = m_player.errors.size();
    const auto knownDifferences = differencesFromServer(m_player); // Some stops set the scene by hand.
    // The screen he is on now is the one he keeps coming back to.
    m_screen = Game::instance().getCurrentPanelType();
    m_player.app().gameClock().start(); // A stop of the tour may have frozen the game for its picture.
    changeWeather();
    // Waiting for a silent server counts only an eighth of the time, but it must end as well.
    for (int left = static_cast<int>(seconds * kFramesPerSecond); left > 0 && m_faults.empty();) {
        const int before = m_frames;
        // Read before the deed, because the deed itself may mask the stage or free it.
        const bool isMasked = !m_player.app().gameStage().isTouchable();
        act();
        pass(anyOf(kPauses, m_random));
        // 24 frames behind a mask cost 3, while 24 free ones cost 24. The least cost of 1 makes
        // the loop end even when no frame has passed.
        left -= std::max(1, (m_frames - before) / (isMasked ? 8 : 1));
    }
    set(m_player, kFine);
    // Good weather has to be back by now, or a lost reply could keep him from getting home.
    // Without reaching home, the books are not compared at all.
    if (const PlayDriver::Result home = PatientPlayer(m_player, m_random).goHome(); !home)
        m_faults.emplace_back(home.message());
    else
        lookAtBooks(knownDifferences);
    m_faults.insert(m_faults.end(), m_player.errors.begin() + oldErrors, m_player.errors.end());
    return verdict();
}

PlayDriver::Result ImpatientPlayer::wander(double seconds) {
    // Makes `act` interrupt him now and then instead of leading him back to the first screen.
    m_wanders = true;
    return play(seconds);
}

PlayDriver::Result ImpatientPlayer::verdict() const {
    if (m_faults.empty())
        return testing::AssertionSuccess();

    // The seed stands first, as it is what repeats the same draws.
    PlayDriver::Result result = testing::AssertionFailure() << "seed " << m_seed << " on " << m_screen << ':';
    for (const std::string& fault : m_faults)
        result << "\n  " << fault;
    result << "\nHis last deeds:";
    // Taking the smaller number first keeps the unsigned difference from wrapping: 5 deeds start
    // at 0, and 20 deeds start at 6.
    for (std::size_t i = m_deeds.size() - std::min(m_deeds.size(), kDeedsTold); i < m_deeds.size(); ++i)
        result << "\n  " << m_deeds[i];
    return result;
}

void ImpatientPlayer::act() {
    struct Deed {
        int weight;
        void (ImpatientPlayer::*run)();
    };
    // The weights add up to 100, the range of the lot below. With a smaller sum, some lots would
    // lead to no deed.
    static constexpr Deed kDeeds[] = {
        {42, &ImpatientPlayer::tap},        {24, &ImpatientPlayer::tapTwice},
        {7, &ImpatientPlayer::tapAnywhere}, {11, &ImpatientPlayer::drag},
        {3, &ImpatientPlayer::type},        {3, &ImpatientPlayer::pressBack},
        {3, &ImpatientPlayer::minimise},    {7, &ImpatientPlayer::changeWeather},
    };
    if (m_player.hasTutorial && m_player.app().isExiting()) // A lesson has offered a new start.
        startAnew();
    // Happens before the deed, so the deed already meets the changed screen.
    m_wanders ? beInterrupted() : comeBack();
    int lot = m_random.integer(0, 100);
    for (const Deed& deed : kDeeds) {
        // A lot of 50 becomes 8 after the 42 of `tap`, then -16 after the 24 of `tapTwice`, which
        // is thus chosen.
        if ((lot -= deed.weight) < 0)
            return (this->*deed.run)();
    }
}

void ImpatientPlayer::tap() {
    if (const std::optional<Finger::Target> target = m_finger.choose(m_finger.targets())) {
        note("taps " + target->word);
        m_finger.tap(target->place);
    }
    // Passes even when there is nothing to tap, so that a screen without targets gets on.
    pass(1);
}

// Both taps come before the first one's reply.
void ImpatientPlayer::tapTwice() {
    const std::optional<Finger::Target> target = m_finger.choose(m_finger.targets());
    if (!target)
        return pass(1);
    note("taps " + target->word + " twice");
    // Needs more than four frames in a row without a request or an offer to retry.
    const bool isLineFree = m_freeFrames > kCollectFrames; // Else older replies may cause commands, too.
    const int gap = anyOf(kGaps, m_random);
    const double usualSeconds = m_player.serverSeconds;
    // With a gap of one frame the server keeps its usual speed; a longer gap could otherwise let
    // the reply in before the second tap.
    if (gap > 1)
        m_player.serverSeconds = std::max(usualSeconds, kSlowerThanAGap);
    const std::size_t firstCommand = m_player.commands.size();
    // Together with the number drawn after the taps, this encloses the calls that the taps have
    // caused.
    const int firstCall = drawCall();
    for (int frames : {gap, 1}) {
        m_finger.tap(target->place);
        pass(frames);
    }
    // Put back before the watch begins, as only the time between the taps needed the slower
    // server.
    m_player.serverSeconds = usualSeconds;
    // When the line was busy, the commands could not be told apart, so the previous watch simply
    // goes on.
    if (isLineFree)
        std::tie(m_firstCommand, m_firstCall, m_endCall) = std::tuple(firstCommand, firstCall, drawCall());
    pass(4);
}

void ImpatientPlayer::tapAnywhere() {
    const engine::Point place = m_finger.anywhere();
    note("taps at " + Finger::toText(place));
    m_finger.tap(place);
    pass(1);
}

void ImpatientPlayer::drag() {
    const std::optional<Finger::Target> target = m_finger.choose(m_finger.targets());
    // With nothing to grab he still drags, from any place at all.
    const engine::Point from = target ? target->place : m_finger.anywhere();
    const engine::Point to = m_finger.anywhere();
    note("drags from " + Finger::toText(from) + " to " + Finger::toText(to));
    const int moves = m_random.integer(1, 8);
    m_player.app().touch(engine::TouchPhase::Began, from);
    for (int move = 1; move <= moves; ++move) {
        pass(1);
        // Four moves reach 1/4, 1/2, 3/4 and all of the way, so the last one lies where the finger
        // is lifted. `double` keeps the fraction from being cut to 0.
        m_player.app().touch(engine::TouchPhase::Moved, from + (to - from) * (move / double(moves)));
    }
    m_player.app().touch(engine::TouchPhase::Ended, to);
    pass(1);
}

void ImpatientPlayer::type() {
    const std::string_view text = anyOf(kTyped, m_random);
    note("types " + std::string(text));
    m_player.app().typeText(text);
    pass(1);
}

// He does not want to leave the game, so his next press closes the question.
void ImpatientPlayer::pressBack() {
    note("presses back");
    m_player.app().keyDown(engine::App::kBackKey);
    // Looked up before the pause, so it tells whether this press has raised the question.
    const bool isAsked = m_player.find(LanguageHelper::T("BASE_PLA_IS_OUT")) != nullptr;
    pass(anyOf(kPauses, m_random));
    for (int presses = 0; isAsked && presses < 2; ++presses) { // The first press may only leave a text field.
        // Read before the press, which may take the focus away. If a field had it, the press may
        // have gone to that field, and a second one is needed.
        const bool isTyping = engine::Keyboard::instance().focused() != nullptr;
        m_player.app().keyDown(engine::App::kBackKey);
        if (!isTyping)
            break;
    }
}

void ImpatientPlayer::minimise() {
    note("minimises");
    // This touch gets no end from here: the program loses the screen while the finger is still
    // down.
    m_player.app().touch(engine::TouchPhase::Began, m_finger.anywhere());
    pass(1);
    m_player.app().setActive(false);
    pass(anyOf(kPauses, m_random));
    m_player.app().setActive(true);
}

void ImpatientPlayer::changeWeather() {
    const Weather& weather = anyOf(kWeathers, m_random);
    note(std::string(weather.name));
    set(m_player, weather);
}

// He comes back only when a tap could also have changed the screen.
void ImpatientPlayer::comeBack() {
    Game& game = Game::instance();
    // Refreshed whenever he is seen on his screen, so only time spent elsewhere adds up.
    if (game.getCurrentPanelType() == m_screen)
        m_lastSeenThere = m_frames;
    // Entry, creation of a user and fights are not screens to which he can be led back by a change
    // of menu.
    const bool isOneWay = m_screen == MenuBtnEnum::ENTRY || m_screen == MenuBtnEnum::CREATE_USER ||
                          m_screen == MenuBtnEnum::FIGHT;
    const LayerManager& layers = LayerManager::instance();
    // A mask, an open message or a running fight would hold off a tap as well, so he waits until
    // they are gone.
    const bool isFree = m_player.app().gameStage().isTouchable() && layers.gameParent->isTouchable() &&
                        layers.messageParent->childCount() == 0 &&
                        game.getCurrentPanelType() != MenuBtnEnum::FIGHT;
    if (isOneWay || !isFree || m_frames - m_lastSeenThere < kFramesAway)
        return;
    note("comes back");
    // Counts as being there, so if the change fails he tries again only after another 30 frames.
    m_lastSeenThere = m_frames;
    game.ChangeMenu(m_screen);
}

void ImpatientPlayer::beInterrupted() {
    // Each of the two interruptions comes once in 120 deeds on average; any other lot does
    // nothing.
    const int lot = m_random.integer(0, kDeedsPerInterruption);
    if (lot == 0) {
        startAnew();
    } else if (lot == 1) {
        const double seconds = anyOf(kSleeps, m_random);
        note("lets the device sleep for " + std::to_string(static_cast<int>(seconds)) + " s");
        m_player.app().setActive(false);
        // The clock jumps at once while the program is inactive, and the frame after it runs
        // before the program wakes.
        engine::Time::instance().advance(seconds);
        pass(1);
        m_player.app().setActive(true);
    }
}

void ImpatientPlayer::startAnew() {
    note("starts the program anew");
    // Ends the watch over the last double tap, which belongs to the run that is now left.
    m_endCall = 0;
    set(m_player, kFine);
    // The empty object asks for no change to the player. A failure is a fault, and so ends the
    // loop in `play`.
    if (const PlayDriver::Result back = m_player.become("{}"); !back)
        m_faults.push_back(std::string("no way back into the game: ") + back.message());
}

void ImpatientPlayer::pass(int frames) {
    const std::string retry = LanguageHelper::T("RETRY");
    // All time in this class goes through here, so no frame escapes the count or the look for
    // doubles.
    for (; frames > 0; --frames, ++m_frames) {
        m_player.pass(1.0 / kFramesPerSecond);
        const bool isFree = engine::Http::instance().runningCount() == 0 && !m_player.find(retry);
        // A single busy frame starts the count again from 0.
        m_freeFrames = isFree ? m_freeFrames + 1 : 0;
        lookForDoubles();
    }
}

// The second command may have waited for the first one's reply, and then come in a later batch.
void ImpatientPlayer::lookForDoubles() {
    // The first call number seen for each command with its parameters.
    std::map<std::string, int> calls;
    for (std::size_t i = m_firstCommand; m_endCall > 0 && i < m_player.commands.size(); ++i) {
        const PlayDriver::Command& command = m_player.commands[i];
        // Numbers outside the two that were drawn belong to commands from before or after the
        // taps.
        if (command.call < m_firstCall || command.call > m_endCall)
            continue;
        if (command.name == "U_USERINFO") // The client also asks this by itself.
            continue;
        const std::string text = command.name + ' ' + engine::writeJson(command.params);
        // The same number again is one call sent anew, as after a lost reply. Calls 41 and 43 with
        // equal text are two commands, and thus a fault.
        if (calls.try_emplace(text, command.call).first->second != command.call) {
            m_faults.push_back("a double tap has sent this twice: " + text);
            // Ends both this loop and the watch, or the same double would be reported again in
            // each later frame.
            m_endCall = 0;
        }
    }
}

// Only at home: a battle in a lesson may hold changes back. And made-up replies change only the client.
void ImpatientPlayer::lookAtBooks(const std::map<std::string, std::string>& knownDifferences) {
    if (Game::instance().getCurrentPanelType() != MenuBtnEnum::MAIN || !m_player.replies.empty())
        return;
    // What already differed when he began is left out, so only his own doings count.
    for (const auto& [what, how] : lastingDifferences(m_player, knownDifferences))
        m_faults.push_back("the books differ in " + what + ": " + how);
}

void ImpatientPlayer::note(const std::string& deed) {
    // The frame and the screen are those at the start of the deed, since notes are taken before it
    // is done.
    m_deeds.push_back("frame " + std::to_string(m_frames) + ", " + Game::instance().getCurrentPanelType() +
                      ": " + deed.substr(0, kLongestDeed));
}

} // namespace client
