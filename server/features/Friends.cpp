/*
 * Serves the lists of followed players and fans, the views of other players, and the daily gifts
 * of energy between them. Follows holds a player's ties and waiting gifts, and the handlers here
 * read or change them through it. Two daily counters, limited by VIP level, bound how many gifts
 * are sent and taken. The number of waiting gifts is pushed to the client when it differs from the
 * one last told, and this is looked at before each batch as well as after changes made here.
 */
#include <algorithm>

#include "server/Chance.h"
#include "server/Daily.h"
#include "server/Follows.h"
#include "server/OwnedCard.h"
#include "server/Pages.h"
#include "server/Team.h"
#include "server/Words.h"

namespace server {

namespace {

constexpr std::string_view kNoSuchPlayer = "-2"; // To "FS_FBI".
// Names of the daily counters. The lists show what is left of the same counters that sending and
// taking add to.
constexpr std::string_view kSends = "friends.sends";
constexpr std::string_view kGets = "friends.gets";
// As the first parameter of the energy commands; partners reads it.
constexpr int kToAll = 1;

std::int64_t lastLogin(Call& call, Person& person) {
    World& world = call.world;
    // For a real player "seen" is set at login; until then the time of creation stands in.
    if (!person.isCrowd)
        return std::max(person.player.created(), person.player.data("friends")["seen"].toInt64());
    // One of the crowd gets a time of day from the seed of the id, so it is the same every day.
    const std::int64_t visit = startOfDay(world.today()) + std::int64_t(seedOf(person.id) % kDay);
    // A visit still ahead today is moved back a day: for 20:00, asked at 15:00, yesterday's 20:00
    // is used. Anything heard from the person later than that wins.
    return std::max(visit <= world.now() ? visit : visit - kDay,
                    lastHeardOf(world, call.server, person.name));
}

// isMarked goes out as "following". The lists set it only when the tie goes both ways, and
// recommendations never do.
Value rowOf(Call& call, Person person, const Follows& mine, bool isMarked) {
    return Value::object({{"id", person.id},
                          {"level", person.level},
                          {"icon", person.captain},
                          {"name", person.name},
                          {"titlelv", person.title},
                          {"time", dateAndTime(lastLogin(call, person))},
                          {"isSend", int(mine.hasSentToday(person.id))},
                          {"hasEnergy", int(mine.fans()[person.id].isTrue())},
                          {"energyBase", call.world.sharedRules("friends")["energy"]},
                          {"following", int(isMarked)}});
}

// Shared by both lists; `ties` chooses whose ids are shown and `left` is the matching daily
// allowance.
Value listOf(Call& call, const Follows& mine, const Value& ties, std::int64_t left) {
    Value ids = Value::list();
    for (const std::string& id : ties.entries().keys())
        ids.append(id);
    // Pages are cut from the bare ids, so persons are looked up only for the page asked for.
    const Value page = pageOf(ids, call.params[0].toInt(), call.params[1].toInt());
    Value rows = Value::list();
    for (const Value& id : page.items()) {
        // An id without a person is left out of the rows, though "pages" still counts it. That
        // figure is the number of ids, not of pages.
        if (std::optional<Person> person = findPerson(call.world, call.server, id.text()))
            rows.append(
                rowOf(call, *person, mine, mine.follows().has(id.text()) && mine.fans().has(id.text())));
    }
    return granted({{"laveNums", left}, {"pages", ids.size()}, {"list", rows}});
}

// `count` names the daily counter and `limit` the VIP column that bounds it; the two must be
// passed as a matching pair.
std::int64_t leftToday(Player& player, Call& call, std::string_view count, std::string_view limit) {
    return Daily(call.world, player, count).left(call.world.vipRow(player)[limit].toInt());
}

Value listFollows(Player& player, Call& call) {
    const Follows mine(player, call);
    return listOf(call, mine, mine.follows(), leftToday(player, call, kSends, "handsels"));
}

Value listFans(Player& player, Call& call) {
    const Follows mine(player, call);
    return listOf(call, mine, mine.fans(), leftToday(player, call, kGets, "gets"));
}

// Some of the strangers who are nearest in level.
Value recommend(Player& player, Call& call) {
    const Follows mine(player, call);
    std::vector<Person> people = everybody(call.world, call.server);
    // Drops the player and everyone already followed.
    std::erase_if(people,
                  [&](const Person& one) { return one.id == player.id() || mine.follows().has(one.id); });
    const int level = call.world.levelOf(player);
    // Stable, so people equally far in level keep the order in which everybody gave them.
    std::ranges::stable_sort(people, {}, [&](const Person& one) { return std::abs(one.level - level); });
    const int nearest = call.world.sharedRules("friends")["recommendedFrom"].toInt();
    // The minimum keeps the iterator inside the vector when fewer people are left than the rule
    // asks for.
    people.erase(people.begin() + std::min<int>(nearest, people.size()), people.end());
    // Shuffled only after the cut, so the choice varies but stays among the nearest. With 50
    // people and a rule of 20, the rows come from the closest 20.
    call.world.random.shuffle(people);
    Value rows = Value::list();
    // Only the second parameter matters here, as the number of rows wanted.
    for (int i = 0; i < call.params[1].toInt() && i < std::ssize(people); ++i)
        rows.append(rowOf(call, people[i], mine, false));
    return granted({{"following", mine.follows().size()}, {"list", rows}});
}

// Takes the result of a search as it comes and refuses when it is empty, so the callers need no
// check of their own.
Value infoOf(Player& player, Call& call, std::optional<Person> person) {
    if (!person)
        throw Refusal(Codes::ERR_USER_NOT_EXIST);
    const Value members = teamWithCards(person->player)["members"];
    Value team = Value::list();
    for (const Value& member : members.items()) {
        const OwnedCard card(member);
        // A member that is not a list becomes an empty text instead of being skipped, which keeps
        // the others at their positions.
        team.append(member.isList() ? Value::object({{"id", card.source()}, {"star", card.star()}})
                                    : Value(""));
    }
    const Follows mine(player, call);
    return Value::object({{"id", person->id},
                          {"name", person->name},
                          {"level", person->level},
                          {"titlelv", person->title},
                          {"vip", person->vip},
                          {"power", person->power},
                          {"isFollowing", int(mine.follows().has(person->id))},
                          {"isFollowed", int(mine.fans().has(person->id))},
                          {"team", team}});
}

Value tellByName(Player& player, Call& call) {
    const std::string name = call.params[0].toText();
    return granted({{"info", infoOf(player, call, findPersonNamed(call.world, call.server, name))}});
}

Value tellById(Player& player, Call& call) {
    const std::string id = call.params[0].toText();
    return granted({{"detailInfo", infoOf(player, call, findPerson(call.world, call.server, id))}});
}

// Remembers the number last pushed, so calling it again without a change sends nothing. Call it
// after anything that may alter the waiting gifts.
void tellGifts(Player& player, Call& call) {
    const int waiting = Follows(player, call).waitingGifts();
    if (player.told()["energy"].toInt() == waiting)
        return;
    player.told().set("energy", waiting);
    call.push("NO_HANDSEL_ENERGY", Value::object({{"nums", waiting}}));
}

Value follow(Player& player, Call& call) {
    const std::optional<Person> other = findPerson(call.world, call.server, call.params[0].toText());
    if (!other)
        throw Refusal(kNoSuchPlayer);
    Follows(player, call).follow(*other);
    return granted();
}

Value unfollow(Player& player, Call& call) {
    Follows(player, call).unfollow(call.params[0].toText());
    return granted();
}

Value removeFan(Player& player, Call& call) {
    Follows(player, call).removeFan(call.params[0].toText());
    // A gift is kept under the fan's id, so losing the fan can change the number waiting.
    tellGifts(player, call);
    return granted();
}

// The one whom the command names, or all: those for whom `isDue`, and no more than `left`.
template <class IsDue>
std::vector<std::string> partners(Call& call, const Value& ties, std::string_view whenNoTie, IsDue isDue,
                                  std::int64_t left, std::string_view whenNoneLeft) {
    const bool isToAll = call.params[0] == kToAll;
    // Exactly one form is valid: the flag for all without an id, or an id without the flag. Both
    // together or neither is refused.
    if (isToAll != call.params[1].isNull())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // The named person must be among the ties; the caller supplies the code that says which tie is
    // lacking.
    if (!isToAll && !ties.has(call.params[1].text()))
        throw Refusal(whenNoTie);
    std::vector<std::string> ids;
    for (const std::string& id : ties.entries().keys()) {
        if ((isToAll || call.params[1].text() == id) && isDue(id))
            ids.push_back(id);
    }
    // Tested before the allowance, so a player with nobody due hears that, even when the day's
    // allowance is spent as well.
    if (ids.empty())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    if (left <= 0)
        throw Refusal(whenNoneLeft);
    // `left` is above zero here, which the conversion to an unsigned size relies on. With 10 due
    // and 4 left, the first 4 in key order remain.
    ids.resize(std::min<std::size_t>(ids.size(), left));
    return ids;
}

Value sendEnergy(Player& player, Call& call) {
    Follows mine(player, call);
    auto isDue = [&](const std::string& id) { return !mine.hasSentToday(id); };
    const std::vector<std::string> ids =
        partners(call, mine.follows(), Codes::ERR_NOT_FOLLOW, isDue,
                 leftToday(player, call, kSends, "handsels"), Codes::ERR_NOT_ENOUGH_HANDSELS);
    for (const std::string& id : ids)
        mine.sendEnergy(id);
    // partners has already cut the ids to what is left, so this cannot go past the day's limit.
    Daily(call.world, player, kSends).add(std::ssize(ids));
    call.did(Deeds::kEnergySent, std::ssize(ids));
    return granted();
}

Value takeEnergy(Player& player, Call& call) {
    // A lambda rather than a stored flag, because the answer has to be taken afresh as gifts are
    // collected.
    auto isFull = [&] { return player.amount("energy") >= call.world.levelRow(player)["engry"].toInt(); };
    if (isFull())
        throw Refusal(Codes::ERR_ENERGY_IS_FULL);
    Follows mine(player, call);
    auto isDue = [&](const std::string& id) { return mine.fans()[id].isTrue(); };
    for (const std::string& id :
         partners(call, mine.fans(), Codes::ERR_NOT_FOLLOWED, isDue, leftToday(player, call, kGets, "gets"),
                  Codes::ERR_NOT_ENOUGH_GETS)) {
        if (isFull()) // The other gifts stay for later.
            break;
        mine.takeEnergy(id);
        // Counted one by one because the loop can end early: if energy is full after 2 of 5 gifts,
        // only 2 count against the day.
        Daily(call.world, player, kGets).add();
    }
    tellGifts(player, call);
    return granted();
}

void catchUp(Player& player, Call& call) {
    // The crowd answers first, so that whatever it changes is in the number told next.
    Follows(player, call).letCrowdAnswer();
    tellGifts(player, call);
}

} // namespace

void addFriends(Commands& commands) {
    using namespace param;
    commands.add("PLAY_PLAYERINFO", tellByName, {text});
    commands.add("FS_PROPERTY", tellById, {text});
    commands.add("MSG_VIEWINFO", tellById, {text});
    commands.add("FS_GETGZ", listFollows, {count, count});
    commands.add("FS_GETFS", listFans, {count, count});
    commands.add("FS_RECOMMEND_NAMES", recommend, {count, count});
    commands.add("FS_FBI", follow, {text});
    commands.add("FS_UNF", unfollow, {text});
    commands.add("FS_UNFD", removeFan, {text});
    // The optional id matches the check in partners: absent for all, present for one.
    commands.add("FS_SEND_ENERGY", sendEnergy, {flag, orNone(text)});
    commands.add("FS_GET_ENERGY", takeEnergy, {flag, orNone(text)});
    // lastLogin reads this stamp when others look at the player.
    commands.atLogin(
        [](Player& player, Call& call) { player.data("friends").set("seen", call.world.now()); });
    commands.beforeBatch(catchUp);
}

} // namespace server
