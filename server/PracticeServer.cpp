#include "server/PracticeServer.h"

#include "engine/base/Json.h"
#include "engine/base/Trace.h"
#include "server/Become.h"
#include "server/Orders.h"
#include "server/Secrets.h"
#include "server/Tally.h"

namespace server {

namespace {

constexpr std::string_view kNoSession = "0";

// In one batch; further ones are refused. After a long wait for a reply, a client may send some dozens.
constexpr int kMostCommands = 1000;
// The same for commands that work without a login. Some of them are slow, as they hash a password, or make an
// account. The game itself sends the most when it asks for its tables.
constexpr int kMostOpenCommands = 32;

// Replies kept for clients without a login. Longer ones are not kept: they are tables, made again if asked.
constexpr std::size_t kMostRemembered = 64;
constexpr std::size_t kLongestRemembered = 64 * 1024;

// Clients read the code from "r" or from "ret", depending on the command.
Value refusal(std::string_view code) {
    return Value::object({{"r", code}, {"ret", code}});
}

Value answerTo(const Value& command, const Value& reply) {
    return Value::object({{"m", "r"}, {"c", command["c"]}, {"p", reply}});
}

// As things are now: the next commands of the batch may change them.
void say(const std::vector<Value>& messages, Value& entries) {
    for (const Value& message : messages)
        entries.append(message.deepCopy());
}

bool isSame(const Value& a, const Value& b) {
    return a == b || (a.isList() && engine::writeJson(a) == engine::writeJson(b));
}

Value changes(const Value& before, const Value& after) {
    Value changed = Value::object();
    for (const auto& [key, value] : after.entries()) {
        if (!isSame(before[key], value))
            changed.set(key, value);
    }
    return changed;
}

// Those that this client does not know yet, whoever has changed them.
void tellFigures(Player player, Value& entries) {
    const Value changed = changes(player.told()["user"], player.user());
    if (changed.isEmpty())
        return;
    entries.append(Value::object({{"m", "U_CH"}, {"p", changed}}));
    player.told().set("user", player.user().deepCopy());
}

} // namespace

PracticeServer::PracticeServer(Settings settings) : m_world(std::move(settings)) {
    addFeatures(m_commands);
    if (m_world.settings.become.isObject()) { // A mistake in it is told now, and not by refusing every login.
        Player anybody(Value::object());
        become(m_world, anybody, m_world.settings.become);
    }
}

std::optional<std::string> PracticeServer::reply(std::string_view target) {
    if (target.starts_with(kPaidTarget))
        return bookOrder(m_world, target.substr(kPaidTarget.size())) ? "booked" : "refused";
    const std::optional<Batch> batch = Batch::read(target);
    if (!batch)
        return std::nullopt;
    if (batch->session == kNoSession)
        return answerOpen(*batch, target);
    if (Account* account = m_world.accounts.findBySession(batch->session, batch->server))
        return answerPlayer(*batch, *account);
    return engine::writeJson(Value::list({Value::object({{"m", "CONN_CLOSE"}})}));
}

std::string PracticeServer::answerOpen(const Batch& batch, std::string_view target) {
    // Two clients may use the same batch id, so the whole request is compared.
    const std::string id = fingerprint(target);
    for (const Answered& answered : m_answered) {
        if (answered.batch == id)
            return answered.reply;
    }
    Value entries = Value::list();
    run(batch, nullptr, entries);
    if (savesEveryBatch)
        m_world.save();
    std::string reply = engine::writeJson(entries);
    if (reply.size() <= kLongestRemembered)
        m_answered.push_back({id, reply});
    if (m_answered.size() > kMostRemembered)
        m_answered.pop_front();
    return reply;
}

std::string PracticeServer::answerPlayer(const Batch& batch, Account& account) {
    if (account.lastBatch == batch.id)
        return account.lastReply;
    Value entries = Value::list();
    run(batch, &account, entries);
    std::string reply = engine::writeJson(entries);
    account.lastBatch = batch.id;
    account.lastReply = reply;
    if (savesEveryBatch)
        m_world.save();
    return reply;
}

void PracticeServer::run(const Batch& batch, Account* account, Value& entries) {
    m_world.turnDay();
    if (account) {
        Player player(account->player(batch.server));
        Call call{m_world, batch.server, batch.commands, account};
        for (const Commands::Hook& hook : m_commands.batchHooks())
            hook(player, call);
        m_commands.tellDeeds(player, call);
        say(call.pushes, entries);
        tellFigures(player, entries);
    }
    int commands = 0;
    int openCommands = 0;
    for (const Value& command : batch.commands.items()) {
        openCommands += m_commands.findOpen(command["m"].text()) != nullptr;
        if (++commands > kMostCommands || openCommands > kMostOpenCommands)
            entries.append(answerTo(command, refusal(Codes::FAILED)));
        else
            runCommand(batch, command, account, entries);
    }
}

void PracticeServer::runCommand(const Batch& batch, const Value& command, Account* account, Value& entries) {
    Call call{m_world, batch.server, command["p"], account};
    const Value before = account ? account->data.deepCopy() : Value();
    Value reply;
    m_world.undo.forget();
    try {
        reply = result(call, command["m"].text());
    } catch (const std::exception& error) {
        m_world.undo.restore();
        if (account)
            account->data = before;
        call.pushes.clear();
        const auto* refused = dynamic_cast<const Refusal*>(&error);
        if (!refused)
            engine::traceError(command["m"].toText() + ": " + error.what());
        reply = refusal(refused ? refused->what() : Codes::FAILED);
    }
    call.pushes.push_back(answerTo(command, reply));
    say(call.pushes, entries);
    // After the reply, so that a screen which counts by itself is corrected and does not count twice.
    if (account)
        tellFigures(Player(account->player(batch.server)), entries);
}

Value PracticeServer::result(Call& call, std::string_view name) {
    if (const Commands::OpenHandler* handler = m_commands.findOpen(name))
        return (*handler)(call);
    const Commands::Handler* handler = m_commands.find(name, call.params);
    if (!handler)
        return refusal(Codes::ERR_NOT_CAN_OPERATE);
    if (!call.account)
        return refusal(Codes::ERR_USER_NOT_LOGIN);
    Player player(call.account->player(call.server));
    const Tally before(m_world, player);
    Value reply = (*handler)(player, call);
    before.tellChanges(player, call);
    m_commands.tellDeeds(player, call);
    return reply;
}

} // namespace server
