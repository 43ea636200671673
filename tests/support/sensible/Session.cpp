/*
 * Runs a client and a server in one process: the HTTP handler answer() passes the client's
 * requests straight to the practice server, and watch() matches the commands of a batch with their
 * replies. A refusal or a traced error is kept in m_fault, and await(), which the request wrappers
 * here go through, throws it once the client has stopped waiting. Both sides read the engine's
 * clock, which logIn() and wait() move on. Construction needs its order: tutorial, device, client,
 * server, handler, login.
 */
#include "tests/support/sensible/Session.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "client/components/Say.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/module/UserModule.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "server/Goods.h"
#include "server/PracticeServer.h"
#include "server/battle/Lineups.h"
#include "tests/support/Books.h"
#include "tests/support/Paths.h"
#include "tests/support/sensible/Lessons.h"
#include "tests/support/sensible/Team.h"

namespace client::sensible {

namespace {

const std::string kServer = "s2";
constexpr double kFrameSeconds = 0.1; // As long as the queue collects.

// Codes that are no mistake of his: they tell an outcome that no screen could know before.
constexpr std::pair<std::string_view, std::string_view> kOutcomes[] = {
    {"CS_STAR", Codes::ERR_PLAYER_STAR_FAIL},
    {"CS_TRAIN", Codes::ERR_LEVEL_IS_MAX}, // The limit is in no table. The try costs nothing.
    {"ACT_REWARD", Codes::ERR_TASK_NOT_FINISH},
    {"ACT_REWARD", Codes::ERR_FIGTH_LOSE},
};

void need(bool isTrue, const std::string& otherwise) {
    if (!isTrue)
        throw std::runtime_error(otherwise);
}

void needSame(const std::string& what, const Value& atClient, const Value& atServer) {
    const std::string ours = engine::writeJson(atClient);
    const std::string theirs = engine::writeJson(atServer);
    need(ours == theirs, what + " is " + ours + " at the client and " + theirs + " at the server");
}

} // namespace

Session::Session(const Habits& habits) : habits(habits) {
    // The tutorial leaves its state in the folder that the server opens below, and the client's
    // clock goes on from the time when it ended.
    const double now = learnLessons(habits.seed, m_folder / "server");
    m_firstDay = server::dayOf(static_cast<std::int64_t>(now));
    std::filesystem::create_directories(m_folder / "device/shipped");
    std::filesystem::copy_file(sourcePath("content/texts/server.json"),
                               m_folder / "device/shipped/server.json");
    m_client = std::make_unique<HeadlessClient>(m_folder / "device", now);
    engine::setTraceSink([this](std::string_view line, bool isError) {
        if (isError)
            m_fault = line;
    });
    m_client->frame = [this] { m_client->pass(kFrameSeconds); };
    m_server = std::make_unique<server::PracticeServer>(
        server::Settings{.content = sourcePath("content"),
                         .state = m_folder / "server",
                         .clock = [] { return engine::Time::instance().wallSeconds(); },
                         .seed = habits.seed,
                         .hasTutorial = true});
    // Saving is left to logIn(), once a visit, instead of after every batch.
    m_server->savesEveryBatch = false;
    // The handler must be set before the login below, which needs the server's answers.
    engine::Http::instance().setHandler(
        [this](const engine::HttpRequest& request) { return answer(request); });
    need(m_client->loadServerList() && m_client->enterServer(kServer) && isDone(m_client->logIn(kName)) &&
             m_client->loadStores(),
         "no way into the game");
    m_fault.clear(); // On a new device, the server replaces all stores. From now on they must agree.
}

Session::~Session() {
    // The sink holds a pointer to this session, so it must go before the session does.
    engine::setTraceSink({});
}

void Session::logIn(int day, double hour) {
    engine::Time& time = engine::Time::instance();
    // The clock moves by a difference: from 20:15 on day 1 to noon on day 2 it advances 15.75
    // hours. Visits must therefore come in the order of time.
    time.advance(server::startOfDay(m_firstDay + day - 1) + hour * server::kHour - time.wallSeconds());
    m_server->world().save();
    m_client->messages.boxes.clear();
    m_client->messages.tips.clear();
    Connecter::instance().SetSessionKey("0");
    need(isDone(m_client->logIn(kName)), "no login");
}

void Session::wait(double seconds) {
    ask(&UserModule::UpdateUserInfo); // From now on, the energy that he has spent comes back.
    engine::Time::instance().advance(seconds);
    ask(&UserModule::UpdateUserInfo);
}

void Session::pay(std::string_view goodsId, int money) {
    const std::string number =
        m_server->world().accounts.findChannelPlayer(kName, kServer)->data["number"].toText();
    const std::string order = kServer + "-" + std::string(goodsId) + "-" + std::to_string(money) + "-" +
                              std::to_string(m_server->world().now());
    need(m_server->reply("/paid?uid=" + number + "&order=" + order + "&money=" + std::to_string(money) +
                         "&receipt=" + order + "&token=token%20of%20" + std::string(kName)) == "booked",
         "the payment is not booked");
    // The payment went past the client, which asks for its user's new figures in this wait. The
    // second also gives the next order another number, as the time is part of it.
    wait(1);
}

Value Session::await(const std::function<void(OnReply)>& send) {
    // Shared with the callback, because a late reply may still come after this method has thrown.
    const auto reply = std::make_shared<std::optional<Value>>();
    send([reply](const Value& given) { *reply = given; });
    const bool hasEnded = m_client->waitFor([&] { return reply->has_value(); });
    // The fault is tested first: a refusal says more than a missing answer, and it must count even
    // if a reply came.
    need(m_fault.empty(), m_fault);
    need(hasEnded, "no answer");
    return **reply;
}

void Session::awaitEnd(const std::function<void(std::function<void()>)>& begin) {
    // An end without a value becomes an empty reply, so that await() makes the same tests.
    await([&](OnReply done) { begin([done] { done({}); }); });
}

void Session::compareWithServer() const {
    server::World& world = m_server->world();
    server::Player player(world.accounts.findChannelPlayer(kName, kServer)->player(kServer));
    for (const auto& [what, how] : differencesFrom(player))
        throw std::runtime_error(what + ": " + how);
    for (const auto& [section, store] : storesBySection())
        needSame("the digest of " + section, store->digest(), server::digestOf(player.store(section)));
    needSame("the team's power", teamPower(), server::battle::sideOf(world, player).power());
}

const server::Tables& Session::tables() const {
    return m_server->world().tables;
}

engine::Http::Answer Session::answer(const engine::HttpRequest& request) {
    // The search for the slash starts after the double slash of the scheme, so that the host falls
    // away and the path and query stay.
    const std::string target =
        request.address.substr(request.address.find('/', request.address.find("//") + 2));
    const std::optional<std::string> reply = m_server->reply(target);
    if (!reply)
        return {{404}};
    // Watched before the answer goes back, so that a refusal is already known when the waiting
    // callback runs.
    watch(server::Batch::read(target)->commands, *engine::parseJson(*reply));
    return {{200, *reply}};
}

// Reads the batches themselves, to see the commands that the client sends by itself, too.
void Session::watch(const Value& commands, const Value& entries) {
    for (const Value& command : commands.items()) {
        const std::string name = command["m"].toText();
        for (const Value& entry : entries.items()) {
            if (entry["m"] != "r" || entry["c"] != command["c"])
                continue;
            const std::string code = entry["p"]["r"].toText();
            // A listed outcome is neither counted nor a fault, but just for its own command:
            // CS_STAR may end with ERR_PLAYER_STAR_FAIL, while the same code for CS_TRAIN becomes
            // a fault.
            if (code == Codes::DONE)
                ++timesDone[name];
            else if (std::ranges::count(kOutcomes,
                                        std::pair<std::string_view, std::string_view>(name, code)) == 0)
                m_fault = name + " " + engine::writeJson(command["p"]) + " is refused: " + code;
        }
    }
}

int held(std::string_view key) {
    return GoodsExpandInfoManager::instance().getItem(key);
}

} // namespace client::sensible
