#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "server/Account.h"
#include "server/Basics.h"

namespace server {

// All accounts, one file each, written whole.
class Accounts {
public:
    // Finishes a save that was cut off and reads what is there; throws when a file cannot be read.
    explicit Accounts(std::string folder);

    Account* find(std::string_view name);
    // The account of this name. Refuses when there is none, or when the secret is wrong.
    Account& checked(std::string_view name, std::string_view secret);
    // "anna" is the account "anna@10001". Saves of two machines that were put together may hold several: then
    // the one whose adventurer on that game server has come furthest.
    Account* findChannelPlayer(std::string_view channelName, std::string_view server);
    Account* findBySession(std::string_view session, std::string_view server);
    Account& create(std::string_view name, const Value& seal); // Of its secret.
    int nextNumber() const; // For the account that is created next.

    // Ends the account's earlier session and returns the key of the new one. Only its fingerprint is kept.
    std::string startSession(Account& account, std::string_view server);

    // Writes the changed accounts and `files`: all of them or none, even if the program crashes. When the
    // disk takes no more, restores what was last saved, and throws.
    void save(std::map<std::string, std::string> files = {});
    void revert(); // Puts all accounts back to the last save.

    const std::map<std::string, std::unique_ptr<Account>, std::less<>>& all() const { return m_accounts; }

private:
    void load(const std::string& file);
    std::string fileOf(const Account& account) const;

    std::string m_folder;
    std::map<std::string, std::unique_ptr<Account>, std::less<>> m_accounts;
};

} // namespace server
