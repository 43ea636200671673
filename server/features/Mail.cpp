/*
 * Answers the mailbox commands and does two chores before a batch of commands. The commands find a
 * mail by its id, and goods stay in their mail until they are taken. A text to a real player goes
 * straight to that player's mailbox, while one to a member of the crowd only leaves a due time in
 * the sender's own data, from which a later batch makes the thank-you mail. The reminder about
 * goods compares two numbers, the last one told and the last one received.
 */
#include <algorithm>

#include "server/Chance.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "server/Pages.h"
#include "server/People.h"
#include "server/Words.h"

namespace server {

namespace {

constexpr std::string_view kNoSuchMail = "-2";
constexpr std::size_t kLongestText = 60;
constexpr std::size_t kMostSuggestions = 8;

// The place counts from 0 and holds only until the mailbox changes, so it is looked up anew for
// each use. An unknown id ends the command here, which spares the callers a check.
int placeOfMail(Player& player, const Value& id) {
    const Value mails = mailbox(player);
    const auto found = std::ranges::find(mails.items(), id, [](const Value& mail) { return mail["id"]; });
    if (found == mails.items().end())
        throw Refusal(kNoSuchMail);
    return static_cast<int>(found - mails.items().begin());
}

// `readMail` and `takeGoods` change the result and store nothing back, so they count on it sharing
// its contents with the mailbox.
Value namedMail(Player& player, Call& call) {
    return mailbox(player)[placeOfMail(player, call.params[0])];
}

Value listMails(Player& player, Call& call) {
    const Value page = pageOf(mailbox(player), call.params[0].toInt(), call.params[1].toInt());
    Value rows = Value::list();
    for (const Value& mail : page.items()) {
        // A mail without a sender comes from the game itself and is shown under the name that the
        // shared rules give.
        const bool isAdmin = mail["sender"].text().empty();
        rows.append(
            Value::object({{"mailId", mail["id"]},
                           {"nick", isAdmin ? call.world.sharedRules("mail")["system"] : mail["sender"]},
                           {"msg", mail["text"]},
                           {"time", dateAndTime(mail["time"].toInt64())},
                           {"icon", ""},
                           {"isAdmin", int(isAdmin)},
                           {"isReaded", int(mail["isRead"].isTrue())}}));
    }
    // `mailNum` counts the whole mailbox, not just this page, so that the client can work out the
    // number of pages.
    return granted({{"mailNum", mailbox(player).size()}, {"list", rows}});
}

Value readMail(Player& player, Call& call) {
    Value mail = namedMail(player, call);
    mail.set("isRead", true);
    // The count has to follow the change above, or this mail would still be counted as unread.
    countUnreadMails(player);
    if (mail["isTaken"].isTrue())
        player.told().remove("mail"); // As in `takeGoods`, whose reply may have been lost.
    // "1" means that goods are waiting, "-1" that they have been taken, and "0" that there were
    // none.
    return granted({{"msg", mail["text"]},
                    {"isHasAttach", mail.has("goods")          ? "1"
                                    : mail["isTaken"].isTrue() ? "-1"
                                                               : "0"}});
}

// A mail that still holds goods can't be deleted, so the player doesn't lose them by mistake.
Value deleteMail(Player& player, Call& call) {
    if (namedMail(player, call).has("goods"))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    mailbox(player).remove(placeOfMail(player, call.params[0]));
    countUnreadMails(player);
    return granted();
}

// Asking again after the goods are gone gets an empty `attach` instead of a refusal, so a repeated
// request does no harm.
Value takeGoods(Player& player, Call& call) {
    Value mail = namedMail(player, call);
    const Value goods = mail["goods"];
    if (goods.isNull())
        return granted({{"attach", Value::object()}});
    // This check comes before the mail is changed, so a full bag leaves the goods where they are.
    if (goods.has("item"))
        needRoomInBag(call.world, player);
    mail.remove("goods");
    mail.set("isTaken", true);
    player.told().remove("mail"); // The client stops reminding of all the others, too.
    return granted({{"attach", give(call.world, player, goods)}});
}

// An empty start suggests nobody, and the player's own name is left out. Upper and lower case
// count as different.
Value suggest(Player& player, Call& call) {
    const std::string_view start = call.params[0].text();
    Value names = Value::list();
    for (const Person& person : everybody(call.world, call.server)) {
        if (!start.empty() && person.name.starts_with(start) && person.id != player.id() &&
            names.size() < kMostSuggestions)
            names.append(person.name);
    }
    return granted({{"names", names}});
}

Value post(Player& player, Call& call) {
    std::optional<Person> reader = findPersonNamed(call.world, call.server, call.params[0].toText());
    if (!reader)
        throw Refusal(Codes::ERR_USER_NOT_EXIST);
    const std::string text = plainLine(call.params[1], kLongestText);
    if (text.empty())
        throw Refusal(Codes::FAILED);
    // Thanks are kept by name, so a second text before the first is answered only moves the due
    // time. With 60 seconds to wait, texts at 1000 and 1030 bring one answer, due at 1090.
    if (reader->isCrowd) {
        Value owed = player.data("mail")["thanks"]; // {name: when}
        owed.set(reader->name,
                 call.world.steadyNow() + call.world.sharedRules("mail")["secondsToThank"].toInt());
        player.data("mail").set("thanks", owed);
    } else {
        sendMail(call.world, reader->player, {.text = text, .sender = player.name()});
    }
    return granted();
}

void letCrowdThank(Player& player, Call& call) {
    Value owed = player.data("mail")["thanks"];
    // The loop removes entries from `owed`, so it walks over a copy.
    const Value all = owed.copy();
    for (const auto& [name, when] : all.entries()) {
        if (when.toInt64() > call.world.steadyNow())
            continue;
        owed.remove(name);
        const Value words = draw(call.world.random, call.world.sharedRules("mail")["thanks"]);
        sendMail(call.world, player, {.text = words.toText(), .sender = name});
        hearOf(call.world, call.server, name);
    }
}

// Once for each mail with goods, and again at every login.
void remind(Player& player, Call& call) {
    const Value received = player.data("mail")["received"];
    const std::int64_t told = player.told()["mail"].toInt64();
    if (told == received.toInt64())
        return;
    // Noted even if no goods turn up below, so the mails aren't searched again until the numbers
    // differ.
    player.told().set("mail", received);
    const Value mails = mailbox(player);
    // With `told` at 5, mail 7 with goods causes the push, but mail 4 doesn't.
    if (std::ranges::any_of(mails.items(), [&](const Value& mail) {
            return mail.has("goods") && mail["id"].toInt64() > told;
        }))
        call.push("NO_MAIL", Value::object({{"mailFile", 1}}));
}

} // namespace

void addMail(Commands& commands) {
    using namespace param;
    commands.add("MAIL_RECV", listMails, {count, count});
    commands.add("MAIL_READMAIL", readMail, {text});
    commands.add("MAIL_DELETE", deleteMail, {text});
    commands.add("MAIL_ATTENT", takeGoods, {text, oneOf("all")});
    commands.add("MAIL_INPUT", suggest, {text});
    commands.add("MAIL_SEND", post, {text, text});
    commands.beforeBatch(letCrowdThank);
    commands.beforeBatch(remind);
}

} // namespace server
