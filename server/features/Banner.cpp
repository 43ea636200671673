/*
 * Puts notable events on the server's banner and passes the banner's lines on to players. Deeds of
 * real players are turned into lines as they happen. News of the crowd is made up when a player's
 * batch finds it due, with the next time kept in the banner's shared state, so one player's batch
 * serves everyone. Texts come from the shared "news" rules, with "{0}" for the name and "{1}" for
 * the matter.
 */
#include <algorithm>

#include "engine/base/Text.h"
#include "server/Channel.h"
#include "server/News.h"
#include "server/People.h"

namespace server {

namespace {

constexpr std::string_view kCalledOut = "calledOut"; // At a dungeon's loudspeaker.
constexpr std::int64_t kMostSecondsLate = 120; // News of the crowd that nobody was there for is dropped.

void report(Call& call, std::string_view rule, const std::string& who, const std::string& what) {
    // The name is filled in last, as it may itself contain "{1}".
    const std::string form = engine::replaceAll(call.world.sharedRules("news")[rule].toText(), "{1}", what);
    announce(call, {.text = engine::replaceAll(form, "{0}", who)});
}

// False when the card is a common one.
bool reportIfRare(Call& call, const std::string& who, std::string_view card) {
    const Value cards = call.world.tables["ci"];
    if (cards[card]["color"].toInt() < call.world.sharedRules("news")["rareColour"].toInt())
        return false;
    // A card counts as evolved when some other row of the table names it as its "evloveId"; this
    // decides only the wording, not whether it is rare.
    const bool isEvolved = std::ranges::any_of(
        cards.entries().keys(), [&](const auto& from) { return cards[from]["evloveId"].toText() == card; });
    report(call, isEvolved ? "evolved" : "summoned", who, cards[card]["name"].toText());
    return true;
}

void reportTitle(Call& call, const std::string& who, int title) {
    report(call, "titled", who, call.world.tables["ti"][title]["name"].toText());
}

// Tells of a round level only if this gain crossed it. With a step of 10, level 47 rounds to 40: a
// gain of 8 came from 39 and is told, a gain of 5 came from 42 and is not. When several are
// crossed, only the highest is told.
void reportLevels(Call& call, const std::string& who, int level, std::int64_t gained) {
    const Value& rules = call.world.sharedRules("news");
    const int round = level - level % rules["levelsEvery"].toInt();
    if (round >= rules["levelsFrom"].toInt() && round > level - gained)
        report(call, "levelled", who, std::to_string(round));
}

// For a gain of levels, the deed's count is the number gained, which reportLevels needs to find
// the level before it.
void hearDeed(Player& player, Call& call, const Deed& deed) {
    const Value& details = deed.details;
    if (deed.name == kCalledOut) {
        announce(call, {.text = details["text"].toText(), .sender = player.name()});
    } else if (deed.name == Deeds::kSummoned) {
        for (const Value& card : details["cards"].items())
            reportIfRare(call, player.name(), card.toText());
    } else if (deed.name == Deeds::kCardEvolved) {
        report(call, "evolved", player.name(),
               call.world.tables["ci"][details["card"].toText()]["name"].toText());
    } else if (deed.name == Deeds::kTitleGained) {
        reportTitle(call, player.name(), details["title"].toInt());
    } else if (deed.name == Deeds::kLevelGained) {
        reportLevels(call, player.name(), details["level"].toInt(), deed.count);
    }
}

// Tells what a player of the crowd has, as if it had just happened, if it is worth telling.
void reportCrowd(Call& call) {
    const std::vector<Person>& crowd = crowdOf(call.world, call.server);
    const Person& one = crowd[call.world.random.integer(0, std::ssize(crowd))];
    hearOf(call.world, call.server, one.name);
    if (reportIfRare(call, one.name, one.captain))
        return;
    if (one.title > 0)
        reportTitle(call, one.name, one.title);
    else
        reportLevels(call, one.name, one.level, one.level);
}

void tellNews(Player& player, Call& call) {
    Channel banner = Channel::ofBanner(call.world, call.server);
    const std::int64_t now = call.world.steadyNow();
    if (const std::int64_t due = banner.state()["crowdAt"].toInt64(); due <= now) {
        // With no time stored yet, due is far in the past, so the first call only sets the
        // schedule.
        if (now - due <= kMostSecondsLate)
            reportCrowd(call);
        const Value& pause = call.world.sharedRules("news")["secondsBetweenCrowdNews"];
        // The pause counts from now and not from the missed time, so a quiet spell is not followed
        // by a burst of overdue news.
        banner.state().set("crowdAt", now + engine::Random(now).integer(pause[0].toInt(), pause[1].toInt()));
    }
    for (const Value& news : banner.takeUnheard(player, 0))
        call.push("NO_SUPER_BEETLE", news);
}

} // namespace

void addBanner(Commands& commands) {
    commands.onDeed(hearDeed);
    commands.beforeBatch(tellNews);
}

} // namespace server
