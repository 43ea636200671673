/*
 * Keeps a player's mails in his "mail" data: a list with the newest first, and beside it a running
 * number that gives each mail its id. A new mail first makes room, then goes in at the front, and
 * the figure of unread mails is counted afresh from the whole list.
 */
#include "server/Mailbox.h"

#include <algorithm>

namespace server {

namespace {

constexpr int kMostMails = 100;

// Removes the oldest mails when the box is full, but none whose goods have not been taken yet.
void makeRoom(Value mails) {
    // From the back, where the oldest are, so that a removal shifts no place still to be visited.
    // At 100 mails one goes and leaves 99; if all 100 still hold goods, none goes and the box
    // grows past the limit.
    for (int i = static_cast<int>(mails.size()) - 1; i >= 0 && std::ssize(mails.items()) >= kMostMails; --i) {
        if (!mails[i].has("goods"))
            mails.remove(i);
    }
}

} // namespace

void sendMail(World& world, Player& reader, const Letter& letter) {
    Value state = reader.data("mail");
    // The number only goes up, so an id isn't given again after its mail was removed.
    state.set("received", state["received"].toInt64() + 1);
    Value mail = Value::object({{"id", state["received"].toText()},
                                {"sender", letter.sender},
                                {"text", letter.text},
                                {"time", world.now()},
                                {"isRead", false}});
    if (!letter.goods.isEmpty())
        mail.set("goods", letter.goods.deepCopy());
    makeRoom(mailbox(reader));
    mailbox(reader).insert(0, mail);
    countUnreadMails(reader);
}

Value mailbox(Player& player) {
    Value state = player.data("mail");
    if (!state["list"].isList())
        state.set("list", Value::list());
    return state["list"];
}

void countUnreadMails(Player& player) {
    const Value mails = mailbox(player);
    player.set("mails", std::ranges::count_if(mails.items(),
                                              [](const Value& mail) { return !mail["isRead"].isTrue(); }));
}

} // namespace server
