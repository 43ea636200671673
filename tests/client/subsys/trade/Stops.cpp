/*
 * Registers the guild stops of the tour: named functions that bring a player to one screen and
 * report whether that worked. Small helpers return such functions, and nesting then() makes longer
 * ways out of them, where a failure skips what follows. The guild is prepared straight on the
 * server's objects, and the screens are reached by taps, so what is changed on the server has to
 * be changed before the tap that shows it. The stops about war come from warStops::add() at the
 * end.
 */
#include "tests/tour/Stops.h"

#include "engine/display/Stage.h"
#include "tests/client/subsys/trade/Guilds.h"
#include "tests/client/subsys/trade/WarStops.h"

namespace client::trade {

namespace {

using namespace server::guild;
using Result = PlayDriver::Result;
using Taps = std::vector<std::string>;

// Stands for the name of the third member, by office, in the words to tap.
constexpr std::string_view kAnOfficer = "@2";

// With some donations behind him, and skill points for the guild to spend.
Result arrive(PlayDriver& player, std::string_view office) {
    const Result result = enterGuild(player, office);
    if (!result)
        return result;
    Guild guild = ownGuild(player);
    const std::string id = player.onServer().id();
    // The difference brings his total to 3000: with 1000 already given, 2000 are added.
    guild.donate(id, 3000 - guild.donationsOf(id));
    // Takes com from the guild's skills, so the trade-raising stop starts from a guild without it
    // when it taps raise:com.
    guild.skills().remove("com");
    return result;
}

// Captures by value, because the returned function runs long after the arguments of this call are
// gone.
Stops::Reach as(std::string_view office, Taps taps = {}) {
    return [=](PlayDriver& player) {
        const Result result = arrive(player, office);
        if (!result)
            return result;
        // Works on a copy: the captured words are const here, and a later run needs the mark again
        // for its own guild.
        Taps named = taps;
        for (std::string& word : named) {
            // "tick:@2" becomes "tick:" and the third member's name. This waits until arrive() has
            // run, since a change of office can change who stands third.
            if (word.ends_with(kAnOfficer))
                word.replace(word.find(kAnOfficer), kAnOfficer.size(), ownGuild(player).members().at(2).name);
        }
        return tapAll(player, named);
    };
}

// The second part runs after a success of the first; otherwise the first one's failure is the
// result. Longer ways nest, as in then(a, then(b, c)).
Stops::Reach then(Stops::Reach first, Stops::Reach second) {
    return [=](PlayDriver& player) {
        const Result result = first(player);
        return result ? second(player) : result;
    };
}

Stops::Reach taps(Taps words) {
    return [=](PlayDriver& player) { return tapAll(player, words); };
}

Stops::Reach types(std::string text) {
    return [=](PlayDriver& player) { return player.fill(text); };
}

// The picture of a moment after a tap.
Stops::Reach stopsAfter(std::string word, double seconds) {
    // Stopping the game clock holds an animation halfway for the picture. The clock stops even if
    // the tap failed, and the tap's result is still what is returned.
    return [=](PlayDriver& player) {
        const Result result = player.tap(word);
        player.pass(seconds);
        player.app().gameClock().stop();
        return result;
    };
}

Result withGold(PlayDriver& player) {
    return player.become("{'goods': {'unions': {'unionsGold': 120}}}");
}

} // namespace

void addStops(Stops& stops) {
    stops.add("trade", leaveGuild);
    stops.add("trade-create", then(leaveGuild, then(taps({"TRADE_CREATE"}), types("海风小队"))));
    stops.add("trade-found", then(leaveGuild, then(types("鲸歌"), taps({"TRADE_SEARCH", "申请"}))));
    stops.add("trade-hall", as(kLeader));
    stops.add("trade-hallAsMember", as(kMember));
    stops.add("trade-note", then(as(kLeader, {"note"}),
                                 types("周六晚上八点城池战，请大家提前十分钟到等候室集合，不见不散！")));
    stops.add("trade-ranking", as(kMember, {"ranking"}));
    stops.add("trade-members", as(kLeader, {"members", "tick:@2"}));
    stops.add("trade-membersAsMember", as(kMember, {"members"}));
    stops.add("trade-player", as(kMember, {"members", "head:@2"}));
    stops.add("trade-week", as(kLeader, {"members", "TRADE_WEEK_RANKING"}));
    stops.add("trade-weekAsMember", as(kMember, {"members", "TRADE_WEEK_RANKING"}));
    stops.add("trade-office", then(as(kLeader, {"members", "TRADE_WEEK_RANKING"}), [](PlayDriver& player) {
                  server::guild::Guild guild = ownGuild(player);
                  // The leader is left out because he is the player himself, who must keep his
                  // office to promote somebody.
                  for (const std::string& id : guild.memberIds()) { // Frees all offices for the promotion.
                      if (id != guild.leaderId())
                          guild.setOffice(id, kMember);
                  }
                  player.tapAt({440, 484}); // The third row.
                  return tapAll(player, {"TRADE_PROMOTE", "choice"});
              }));
    stops.add("trade-applications", as(kLeader, {"applications", "TRADE_ALL"}));
    stops.add("trade-noApplications", then(as(kLeader), [](PlayDriver& player) {
                  // Emptied after the hall is open but before the tap that opens the list, so the
                  // list is shown without applicants.
                  ownGuild(player).applications().clear();
                  return tapAll(player, {"applications"});
              }));
    stops.add("trade-technology", as(kLeader, {"technology"}));
    stops.add("trade-technologyAsMember", as(kMember, {"technology"}));
    stops.add("trade-raising", then(as(kLeader, {"technology", "raise:com"}), stopsAfter("确定", 0.4)));
    stops.add("trade-donate", as(kMember, {"technology", "TECH_DONATE", "all"}));
    stops.add("trade-sliding", then(as(kMember, {"technology"}), stopsAfter("TECH_MATCH", 0.03)));
    stops.add("trade-picker", as(kMember, {"technology", "TECH_MATCH", "slot0", "skill:int"}));
    stops.add("trade-slots", as(kMember, {"technology", "TECH_MATCH", "slot0", "skill:str", "confirm",
                                          "slot1", "skill:skill", "confirm"}));
    // The gold comes first, so the player already has it when the bank opens.
    stops.add("trade-bank", then(withGold, as(kMember, {"technology", "bank"})));
    warStops::add(stops);
}

} // namespace client::trade
