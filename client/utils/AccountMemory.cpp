// The part of `DBStore` that remembers who has logged in.
#include "client/net/ProtocolHelper.h"
#include "client/utils/DBStore.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Trace.h"
#include "engine/files/ProtectedStore.h"

namespace client {

namespace {

constexpr std::size_t kMostAccounts = 5;
// Fields that an entry may still hold in clear text when an earlier version has written it.
constexpr std::string_view kSecretFields[] = {"password", "parmas"};

Value readMemory(const std::string& text) {
    Value memory = text.empty() ? Value() : ProtocolHelper::Decode(text);
    if (!memory.isObject())
        memory = Value::object();
    Value accounts = Value::list();
    for (const Value& entry : memory["accounts"].items()) {
        if (entry.isObject())
            accounts.append(entry);
    }
    memory.set("accounts", accounts);
    return memory;
}

std::string keyOf(const Value& account) {
    return "account/" + account.toText();
}

// {"password", "parmas"} of an account; null when nothing is kept for it.
Value secretsOf(const Value& account) {
    std::optional<std::string> text = engine::ProtectedStore::instance().get(keyOf(account));
    return text ? ProtocolHelper::Decode(*text) : Value();
}

bool protect(const Value& account, const Value& secrets) {
    bool isKept = engine::ProtectedStore::instance().set(keyOf(account), ProtocolHelper::Encode(secrets));
    if (!isKept)
        engine::traceError("an account's password can't be remembered");
    return isKept;
}

void forget(const Value& account) {
    if (!engine::ProtectedStore::instance().remove(keyOf(account)))
        engine::traceError("an account's password can't be forgotten");
}

// Moves secrets that an earlier version left in clear text to the protected store.
void hideSecrets(Value entry) {
    if (!entry.has("password") && !entry.has("parmas"))
        return;
    const Value& account = entry["account"];
    Value clear = Value::object({{"password", entry["password"]}, {"parmas", entry["parmas"]}});
    if (secretsOf(account).isNull() && !protect(account, clear))
        return; // Rather left here than lost; the next login tries again.
    for (std::string_view field : kSecretFields)
        entry.remove(field);
}

} // namespace

void DBStore::GetAccountData(std::function<void(const Value& memory)> callback) {
    GetDB(FilePathEnum::LOGIN_INFO_TXT, [callback = std::move(callback)](const std::string& text) {
        Value memory = readMemory(text);
        for (Value entry : memory["accounts"].items()) {
            Value secrets = secretsOf(entry["account"]);
            if (secrets.isNull())
                secrets = entry;
            entry.set("password", secrets["password"].toText());
            entry.set("parmas", secrets["parmas"]);
        }
        callback(memory);
    });
}

void DBStore::SaveLastLoginAccount(std::string account, std::string password, Value params) {
    GetDB(FilePathEnum::LOGIN_INFO_TXT, [=](const std::string& text) {
        Value memory = readMemory(text);
        memory.set("lastaccount", account);
        Value accounts = memory["accounts"];
        bool isKnown = false;
        for (const Value& entry : accounts.items()) {
            hideSecrets(entry);
            isKnown = isKnown || entry["account"] == account;
        }
        // An account that was here before keeps the parameters of its first login.
        protect(account, Value::object({{"password", password},
                                        {"parmas", isKnown ? secretsOf(account)["parmas"] : params}}));
        if (!isKnown)
            accounts.append(Value::object({{"account", account}}));
        while (accounts.size() > kMostAccounts) {
            forget(accounts[0]["account"]);
            accounts.remove(0);
        }
        SaveDB(FilePathEnum::LOGIN_INFO_TXT, ProtocolHelper::Encode(memory));
    });
}

} // namespace client
