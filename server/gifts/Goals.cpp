/*
 * Works out how far a player is in one list of goals, and pays out its steps. The season's state
 * holds the deed counters, the claimed marks and the purchase, while a step's status is computed
 * from them on each call and never stored. Counting deeds thus makes steps ready, and claiming
 * only adds a mark. Construction comes first in another sense too: it settles an ended season
 * before the current state is loaded.
 */
#include "server/gifts/Goals.h"

#include <algorithm>

#include "server/Commands.h"
#include "server/Goods.h"
#include "server/gifts/Contents.h"

namespace server::gifts {

namespace {

constexpr std::string_view kLevel = "level";
constexpr std::string_view kNeedMark = "{0}";
// In the order of Goals::Status, whose value is the index here.
constexpr std::string_view kStatusWords[] = {"ready", "wait", "got"};

std::string claimedKey(int step) {
    return "claimed" + std::to_string(step);
}

Value rulesOf(World& world, std::string_view key) {
    const Value& rules = world.sharedRules("goals")[key];
    if (rules.isNull())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return rules;
}

} // namespace

ClaimId ClaimId::of(const Value& id) {
    const std::string text = id.toText();
    // "day:3" becomes the key "day" and index 3. Without a colon the whole text is the key and the
    // index is -1.
    const std::size_t colon = text.find(':');
    return {text.substr(0, colon), colon == text.npos ? -1 : Value(text.substr(colon + 1)).toInt()};
}

Value leftGifts(Player& player) {
    return player.data("leftGifts");
}

Goals::Goals(World& world, Player& player, std::string_view key)
    : m_world(world),
      m_player(player),
      m_key(key),
      m_rules(rulesOf(world, key)),
      m_season(world, player, key),
      m_level(world.levelOf(player)) {
    // Done in the body, since judging the old steps needs the rules and the level set above. It
    // borrows m_state for the ended season, so the current state has to be loaded afterwards.
    if (!isTaskList(key)) // Tasks are for their day.
        keepLeftGifts();
    m_state = m_season.state();
}

void Goals::keepLeftGifts() {
    m_state = m_season.endedState();
    if (m_state.isNull())
        return;
    Value left = leftGifts(m_player);
    for (int step = 0; step < std::ssize(m_rules["steps"].items()); ++step) {
        // Judged by the ended season's counters and purchase, because m_state points there for
        // now. A priced list that was not bought leaves nothing.
        if (status(step) != Status::Ready)
            continue;
        // The mark stays in the ended state, so the next Goals built for this player does not add
        // the same goods again.
        m_state.set(claimedKey(step), true);
        addGoods(left, m_rules["steps"][step]["goods"]);
    }
}

void Goals::count(const Deed& deed) {
    const auto needsIt = [&](const Value& step) {
        return std::ranges::count(field(step, "deeds").items(), Value(deed.name)) > 0;
    };
    // Deeds that no step asks for are not stored. A counter belongs to the list, so several steps
    // can read the same one.
    if (m_season.isRunning() && std::ranges::any_of(m_rules["steps"].items(), needsIt))
        m_state.set(deed.name, m_state[deed.name].toInt64() + deed.count);
}

int Goals::waiting() const {
    int ready = 0;
    for (int step = 0; step < std::ssize(m_rules["steps"].items()); ++step)
        ready += status(step) == Status::Ready;
    // Ready steps count for nothing outside the season, where claim would not hand them out.
    return m_season.isRunning() ? ready : 0;
}

Value Goals::entries() const {
    Value list = Value::list();
    // One pass for each status gives the order; within a status the steps keep the order of the
    // rules.
    for (Status wanted : {Status::Ready, Status::Waiting, Status::Claimed}) {
        for (int step = 0; step < std::ssize(m_rules["steps"].items()); ++step) {
            // With level 20 asked and the player at 15, a waiting step is left out, while a ready
            // or claimed one is still listed.
            const bool isOpen = m_level >= m_rules["steps"][step]["level"].toInt();
            if (status(step) == wanted && (isOpen || wanted != Status::Waiting))
                list.append(entry(step));
        }
    }
    return list;
}

Value Goals::claim(int step) {
    m_season.needRunning();
    const Value& goods = m_rules["steps"][step]["goods"];
    // Catches ids that point to no step of this list.
    if (goods.isNull())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    if (status(step) != Status::Ready)
        throw Refusal(status(step) == Status::Claimed ? Codes::ERR_IS_ALREADY_GET
                                                      : Codes::ERR_TASK_NOT_FINISH);
    // From here on status answers Claimed, so a second claim is refused as already fetched.
    m_state.set(claimedKey(step), true);
    return give(m_world, m_player, goods);
}

// An empty step has no fields of its own and so gets the list's, which is how total() works.
const Value& Goals::field(const Value& step, std::string_view name) const {
    return step.has(name) ? step[name] : m_rules[name];
}

std::int64_t Goals::progress(const Value& step) const {
    std::int64_t sum = 0;
    // Adds up all named deeds: counters of 2 and 3 meet a need of 5. The level comes from the
    // player and is not counted in the state.
    for (const Value& deed : field(step, "deeds").items())
        sum += deed.text() == kLevel ? m_level : m_state[deed.text()].toInt64();
    return sum;
}

Goals::Status Goals::status(int step) const {
    // Looked at first, so a claimed step stays claimed whatever its progress or the rules say
    // later.
    if (m_state.has(claimedKey(step)))
        return Status::Claimed;
    const Value& rule = m_rules["steps"][step];
    const bool isOwned = isBought() || !m_rules.has("price");
    return isOwned && progress(rule) >= rule["need"].toInt64() ? Status::Ready : Status::Waiting;
}

Value Goals::entry(int index) const {
    const Value& step = m_rules["steps"][index];
    const Value contents = contentsOf(m_world, step["goods"]);
    const std::string id = ClaimId{m_key, index}.text();
    const std::int64_t need = step["need"].toInt64();
    std::string text = field(step, "text").toText();
    if (const std::size_t mark = text.find(kNeedMark); mark != text.npos)
        text.replace(mark, kNeedMark.size(), std::to_string(need));
    return Value::object(
        {{"id", id},
         {"title", wordsOf(contents)},
         {"desc", text},
         {"items", Value::object({{"icon", contents[0]["icon"]}, {"id", id}})},
         {"progress", std::to_string(std::min(progress(step), need)) + "/" + std::to_string(need)},
         {"status", kStatusWords[static_cast<int>(status(index))]},
         {"gettips", ""},
         {"isClick", contents.size() > 1 ? 1 : 0},
         {"isRecommend", step["isRecommended"].isTrue() ? 1 : 0}});
}

} // namespace server::gifts
