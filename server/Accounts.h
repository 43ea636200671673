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
    // The one who knows the secret. Refuses the others.
    Account& checked(std::string_view name, std::string_view secret);
    Account* findChannelPlayer(std::string_view channelName); // "anna" is the account "anna@10001".
    Account* findBySession(std::string_view session, std::string_view server);
    Account& create(std::string_view name, std::string_view secret);
    int nextNumber() const; // Of the account that is created next.

    // Ends the one before. The key is told once, and only its fingerprint kept.
    std::string startSession(Account& account, std::string_view server);

    // Writes what has changed together with `files`, all or none, crashes included. When the disk takes no
    // more, everything is as it was before, and it throws.
    void save(std::map<std::string, std::string> files = {});
    void revert(); // Everybody is as last saved.

    const std::map<std::string, std::unique_ptr<Account>, std::less<>>& all() const { return m_accounts; }

private:
    void load(const std::string& file);
    std::string fileOf(const Account& account) const;

    std::string m_folder;
    std::map<std::string, std::unique_ptr<Account>, std::less<>> m_accounts;
};

} // namespace server
