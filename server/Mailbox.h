#pragma once

#include <string>

#include "server/World.h"

namespace server {

struct Letter {
    std::string text;
    Value goods = {};        // To be taken by the reader.
    std::string sender = {}; // A player's name; none for the game itself.
};

// Puts it on top of the mailbox, and counts it in the figure "mails".
void sendMail(World& world, Player& reader, const Letter& letter);

// The live list, newest first: [{"id", "sender", "text", "time", "isRead", "goods"}]. "goods" is there until
// they are taken.
Value mailbox(Player& player);
void countUnreadMails(Player& player); // After a change to the list.

} // namespace server
