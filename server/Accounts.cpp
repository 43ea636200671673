/*
 * Keeps all accounts in memory, sorted by name, and writes the changed ones to disk together. The
 * constructor loads every file; after that, callers change `data` directly and `save` finds the
 * changes by comparing its JSON with `saved`. `saved`, `savedBatch` and `savedReply` hold the
 * state of the last save, to which `revert` returns when a save fails. An empty `saved` marks an
 * account that has never been written.
 */
#include "server/Accounts.h"

#include <algorithm>
#include <filesystem>
#include <ranges>

#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "server/Commands.h"
#include "server/Disk.h"
#include "server/Secrets.h"

namespace server {

namespace {

constexpr int kFirstNumber = 10001;
constexpr std::string_view kEnding = ".json";
// Has no ".json" ending, so the constructor doesn't take it for an account.
constexpr const char* kJournal = "/saving";

// The last reply is saved with the data, so that a batch which comes again after a crash is not done twice.
std::string fileText(const Account& account) {
    return engine::writeJson(Value::object(
        {{"account", account.data}, {"lastBatch", account.lastBatch}, {"lastReply", account.lastReply}}));
}

// -1 without an adventurer on that game server.
std::int64_t experienceOf(const Account& account, std::string_view server) {
    const Value player = account.player(server);
    return player.isObject() ? player["user"]["exp"].toInt64() : -1;
}

} // namespace

Accounts::Accounts(std::string folder) : m_folder(std::move(folder)) {
    // Has to come before the listing, so that the files read below are those of the finished save.
    disk::finishWriting(m_folder + kJournal);
    const std::vector<std::string> names = disk::list(m_folder);
    for (const std::string& name : std::views::reverse(names)) { // Of several copies, the last is the newest.
        if (name.ends_with(kEnding))
            load(m_folder + '/' + name);
    }
}

void Accounts::load(const std::string& file) {
    const std::optional<std::string> text = disk::read(file);
    if (!text)
        throw std::runtime_error("cannot read " + file);
    auto kept = engine::parseJson(*text, file);
    if (!kept || !(*kept)["account"]["name"].isText()) {
        // A damaged file is moved away and the rest still loads, while an unreadable one stops the
        // start.
        disk::putAside(file);
        return;
    }
    const Value data = (*kept)["account"];
    const std::string name = data["name"].toText();
    const std::string batch = (*kept)["lastBatch"].toText();
    const std::string reply = (*kept)["lastReply"].toText();
    // `saved` is written from the parsed data, not taken from the file, so that `save` compares
    // like with like and leaves an untouched account alone.
    auto account =
        std::make_unique<Account>(Account{name, data, batch, reply, engine::writeJson(data), batch, reply});
    // Cloud folders and careful players leave copies beside a file. They count only if it is lost or damaged.
    if (file == fileOf(*account) || !m_accounts.contains(name))
        m_accounts[name] = std::move(account);
}

Account* Accounts::find(std::string_view name) {
    auto found = m_accounts.find(name);
    return found == m_accounts.end() ? nullptr : found->second.get();
}

Account& Accounts::checked(std::string_view name, std::string_view secret) {
    Account* account = find(name);
    if (!account)
        throw Refusal(Codes::ERR_ACCOUNT_NOT_REGISTER);
    // The code depends on the kind of name: one with an "@", like "anna@10001", is told that its
    // token has run out, others that the password is wrong.
    if (!isSecretOf(account->data["secret"], secret))
        throw Refusal(name.find('@') != name.npos ? Codes::ERR_USER_TOKEN_TIMEOUT : Codes::ERR_USER_PASSWORD);
    return *account;
}

Account* Accounts::findChannelPlayer(std::string_view channelName, std::string_view server) {
    const std::string start = std::string(channelName) + "@";
    Account* furthest = nullptr;
    // The map is sorted, so all names that begin with "anna@" stand together. On equal experience
    // the first one stays.
    for (auto next = m_accounts.lower_bound(start);
         next != m_accounts.end() && next->first.starts_with(start); ++next) {
        Account* account = next->second.get();
        if (!furthest || experienceOf(*account, server) > experienceOf(*furthest, server))
            furthest = account;
    }
    return furthest;
}

Account* Accounts::findBySession(std::string_view session, std::string_view server) {
    // Only the fingerprint is stored, so the key is compared in that form. The game server has to
    // match too.
    const std::string print = fingerprint(session);
    for (const auto& [name, account] : m_accounts) {
        const Value open = account->data["session"];
        if (open["key"] == print && open["server"] == server)
            return account.get();
    }
    return nullptr;
}

// Replaces an account that already has this name, so callers look for it first. `saved` stays
// empty until the first `save`.
Account& Accounts::create(std::string_view name, const Value& seal) {
    Value data = Value::object(
        {{"name", name}, {"number", nextNumber()}, {"secret", seal}, {"players", Value::object()}});
    auto account = std::make_unique<Account>(Account{std::string(name), data});
    return *(m_accounts[std::string(name)] = std::move(account));
}

int Accounts::nextNumber() const {
    // One more than the highest number, with gaps left open: 10001 and 10005 lead to 10006.
    int next = kFirstNumber;
    for (const auto& [name, account] : m_accounts)
        next = std::max(next, account->data["number"].toInt() + 1);
    return next;
}

std::string Accounts::startSession(Account& account, std::string_view server) {
    std::string key = randomKey();
    account.data.set("session", Value::object({{"key", fingerprint(key)}, {"server", server}}));
    // Otherwise a batch of the new session with the same id would pass for a repeated one.
    account.lastBatch.clear();
    return key;
}

void Accounts::save(std::map<std::string, std::string> files) {
    std::map<Account*, std::string> changed;
    try {
        for (const auto& [name, account] : m_accounts) {
            std::string text = engine::writeJson(account->data);
            if (text == account->saved)
                continue;
            const std::string file = fileOf(*account);
            // A new account must not overwrite a file that was never loaded; the whole save is
            // given up instead.
            if (account->saved.empty() && std::filesystem::exists(file))
                throw std::runtime_error("an account that was not loaded lies in " + file);
            files[file] = fileText(*account);
            changed[account.get()] = std::move(text);
        }
        // Also save the last batch of those who changed only others: after a crash it could be done twice.
        for (const auto& [name, account] : m_accounts) {
            // `try_emplace` leaves the files added above as they are. With nothing else to write,
            // a new batch id alone causes no save.
            if (!files.empty() && account->savedBatch != account->lastBatch)
                files.try_emplace(fileOf(*account), fileText(*account));
        }
        disk::writeAll(files, m_folder + kJournal);
    } catch (...) {
        revert();
        throw;
    }
    // Only now are the files written; moving `saved` on earlier would make `revert` restore data
    // that never reached the disk.
    for (auto& [account, text] : changed)
        account->saved = std::move(text);
    for (const auto& [name, account] : m_accounts) {
        if (account->savedBatch == account->lastBatch)
            continue;
        account->savedBatch = account->lastBatch;
        account->savedReply = account->lastReply;
    }
}

void Accounts::revert() {
    // Accounts never saved go first, since their empty `saved` can't be parsed below. References
    // to them from `create` end here.
    std::erase_if(m_accounts, [](const auto& entry) { return entry.second->saved.empty(); });
    for (const auto& [name, account] : m_accounts) {
        account->data = *engine::parseJson(account->saved);
        account->lastBatch = account->savedBatch;
        account->lastReply = account->savedReply;
    }
}

// Names may contain characters that a file name can't, so the file is named after their digest.
std::string Accounts::fileOf(const Account& account) const {
    // Built just like the paths in the constructor, because `load` compares the two to tell an
    // account's own file from a copy.
    return m_folder + '/' + engine::md5(account.name) + std::string(kEnding);
}

} // namespace server
