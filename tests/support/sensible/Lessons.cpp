/*
 * Plays the tutorial through the whole program: logs in, turns the ring of first cards, lets Pupil
 * finish the lessons and copies the server's state out. A step that fails ends it with an
 * exception from need().
 */
#include "tests/support/sensible/Lessons.h"

#include <filesystem>
#include <stdexcept>

#include "client/MenuBtnEnum.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Time.h"
#include "server/PracticeServer.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/Pupil.h"

namespace client::sensible {

namespace {

constexpr int kStarters = 3;
constexpr double kTurnSeconds = 1; // Of the ring of first cards.

void need(const PlayDriver::Result& result) {
    if (!result)
        throw std::runtime_error(std::string("in the tutorial: ") + result.message());
}

} // namespace

double learnLessons(std::uint64_t seed, const std::string& state) {
    PlayDriver player;
    player.hasTutorial = true;
    need(player.start());
    server::World& world = player.server().world();
    world.random = engine::Random(seed);
    need(player.tap("enter"));
    need(player.fill(kName));
    need(player.tap("登录"));
    need(player.tap(LanguageHelper::T("CLICK_TO_JUMP")));
    // The remainder by three picks the card: seed 5 turns the ring twice, seed 3 not at all.
    for (std::uint64_t turns = seed % kStarters; turns > 0; --turns) {
        need(player.tap("right"));
        player.pass(kTurnSeconds);
    }
    need(player.tap("ok"));
    need(player.waitForScreen(MenuBtnEnum::MAIN));
    need(player.closeNotices());
    need(Pupil(player).finishLessons());
    player.pass(1); // The last step is reported.
    std::filesystem::copy(world.settings.state, state, std::filesystem::copy_options::recursive);
    // The session's client starts its clock here, so that no time is lost or repeated after the
    // tutorial.
    return engine::Time::instance().wallSeconds();
}

} // namespace client::sensible
