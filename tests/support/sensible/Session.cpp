#include "tests/support/sensible/Session.h"

#include <stdexcept>

#include "engine/base/Json.h"
#include "server/Tally.h"
#include "server/battle/Lineups.h"
#include "tests/support/Paths.h"

namespace server::sensible {

namespace {

const std::string kServer = "s2";
constexpr std::string_view kAccount = "sensible";
constexpr std::string_view kPassword = "mewenfish7";
constexpr int kFirstDay = dayOf(1'700'000'000);

} // namespace

Session::Session(std::uint64_t seed, std::string_view starter)
    : m_now(startOfDay(kFirstDay)),
      m_server({.content = sourcePath("content"),
                .state = m_folder / "state",
                .files = m_folder / "files",
                .clock = [this] { return double(m_now); },
                .seed = seed}) {
    askOpenly("U_REG", Value::list({kAccount, kPassword, ""}));
    askOpenly("NEW_CREATE", Value::list({kAccount, kPassword, starter, "明白人", "rollOperate", "-1"}));
    m_account = world().accounts.find(kAccount);
    m_player.emplace(m_account->player(kServer));
}

void Session::logIn(int day, int hour) {
    m_now = startOfDay(kFirstDay + day - 1) + hour * kHour;
    askOpenly("U_FLOGIN", Value::list({kAccount, kPassword, "", Value::object()}));
}

void Session::wait(std::int64_t seconds) {
    m_now += seconds;
    const Value nothing = Value::list();
    Call call{world(), kServer, nothing, m_account};
    for (const Commands::Hook& hook : m_server.commands().batchHooks())
        hook(player(), call);
    m_server.commands().tellDeeds(player(), call);
}

Value Session::ask(client::Command command, const Value& params) {
    const std::string name(command.row().name);
    const Commands::Handler* handler = m_server.commands().find(name, params);
    if (!handler)
        throw std::runtime_error("nobody answers " + name);
    Call call{world(), kServer, params, m_account};
    try {
        const Tally before(world(), player());
        const Value reply = (*handler)(player(), call);
        before.tellChanges(player(), call);
        m_server.commands().tellDeeds(player(), call);
        return reply.deepCopy();
    } catch (const Refusal& refusal) {
        throw std::runtime_error(name + " " + engine::writeJson(params) + " is refused: " + refusal.what());
    }
}

int Session::power() {
    return battle::sideOf(world(), player()).power();
}

Value Session::askOpenly(std::string_view command, const Value& params) {
    Call call{world(), kServer, params};
    world().undo.forget();
    return (*m_server.commands().findOpen(command))(call);
}

} // namespace server::sensible
