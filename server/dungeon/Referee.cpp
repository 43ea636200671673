/*
 * Replays a log of actions against the run and works out for itself what each one leads to. m_due
 * is the state machine: a roll leads to a walk, which ends at a junction, before a monster or at a
 * stand, and the stand makes the next roll due. Each handler first checks that its action fits
 * m_due and the walker's tile, then changes the run and gathers the reply in m_result. The walker
 * and m_due live in members while actions are played, and keep() writes them to the run's state
 * afterwards.
 */
#include "server/dungeon/Referee.h"

#include <algorithm>

#include "server/Goods.h"
#include "server/People.h"

namespace server::dungeon {

namespace {

enum class Action { Roll = 1, Direction, Stand, MonsterDone, EventDone, ChosenDie };

constexpr int kFaces = 6;
constexpr std::string_view kMagic = "Magic";
// Being a number, it counts as a buff for fights and each fight uses one up, while kMagic is a
// name and is spent only by stands.
constexpr std::string_view kMagicBuff = "13";
constexpr int kMagicStands = 3;
constexpr int kRivalsToChooseFrom = 8;

// In the order in which they act on one roll.
struct Modifier {
    CellType cell;
    std::string_view key;
    int times;
    int divisor;
};
// Steps are multiplied by `times` and divided by `divisor`, rounding up: Desert makes 5 into 3,
// Marsh makes 5 into 2, Wind makes 5 into 10.
constexpr Modifier kModifiers[] = {
    {CellType::Desert, "Desert", 1, 2}, {CellType::Marsh, "Marsh", 1, 3}, {CellType::Wind, "Wind", 2, 1}};

void need(bool isPossible) {
    if (!isPossible)
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
}

bool isStep(const Value& value) {
    const Point way = Point::of(value);
    // Just one tile along one axis: (0, -1) passes, while (0, 0), (1, 1) and (2, 0) do not.
    return value.size() == 2 && std::abs(way.x) + std::abs(way.y) == 1;
}

// Whether an action has the fields that its kind needs.
bool isWellFormed(const Value& action) {
    const Value& argument = action["a"];
    switch (static_cast<Action>(action["t"].toInt())) {
        case Action::Roll:
        case Action::ChosenDie:
            return param::count(argument);
        case Action::Direction:
            return isStep(argument);
        case Action::MonsterDone:
            return param::tile(argument["p"]) && param::object(argument["d"]);
        case Action::EventDone:
            return param::tile(argument["p"]) && param::object(argument["d"]) && param::text(argument["i"]);
        case Action::Stand:
            // A stand carries its tile beside the argument, not inside it, because the argument is
            // the flag itself.
            return param::tile(action["p"]) && param::truth(argument);
    }
    return false;
}

} // namespace

Referee::Referee(Run& run)
    : m_run(run), m_walker(run.walker()), m_due(static_cast<Due>(run.state["due"].toInt())) {}

void Referee::welcome() {
    // Must come before the stand that follows: it marks the monsters already beaten as used, so
    // the walker is not stopped by them again.
    m_run.settleFights();
    // If the player left a luck draw before its first card, it opens again.
    if (Value& state = m_run.state; state["drawn"] == 0) {
        // The stand on entry runs only cells that are not used, so the mark has to go for the draw
        // to open once more.
        Value(state["used"]).remove(m_walker.tile.key());
        state.remove("drawn");
    }
    m_run.state.remove("told");
    m_run.state.set("lastSteps", 0);
    m_walker.steps = 0;
    m_due = Due::EntryStand;
    keep();
}

Value Referee::play(const Value& actions) {
    for (const Value& action : actions.items()) {
        // The shape is checked before any field is read, so the handlers can convert the fields
        // without checks of their own. Once finish() has run, every further action is refused.
        need(!m_isOver && isWellFormed(action));
        const Value& argument = action["a"];
        switch (static_cast<Action>(action["t"].toInt())) {
            case Action::Roll:
                roll(argument.toInt());
                break;
            case Action::ChosenDie:
                playChosenDie(argument.toInt());
                break;
            case Action::Direction:
                choose(Point::of(argument));
                break;
            case Action::MonsterDone:
                endEncounter(Point::of(argument["p"]), argument["d"]);
                break;
            case Action::EventDone:
                endEvent(argument);
                break;
            case Action::Stand:
                stand(Point::of(action["p"]), argument.isTrue());
                break;
        }
    }
    keep();
    // Only items that were taken: clients count gained ones themselves.
    if (!m_itemCounts.isEmpty())
        m_result.set("item", m_itemCounts);
    if (m_result.has("win"))
        m_result.set("progress", m_run.campaign.progress());
    return m_result;
}

void Referee::roll(int face) {
    const std::string faces = m_run.state["faces"].toText();
    const int rolls = m_run.state["rolls"].toInt();
    // The dealt faces are a string of digits used in a circle: with 60 of them, roll 61 (counted
    // from 0) must show the digit at index 1. Only this kind of roll moves the counter; a chosen
    // die leaves the next dealt face where it was.
    need(face == faces[rolls % faces.size()] - '0');
    m_run.state.set("rolls", rolls + 1);
    int steps = face;
    for (const Modifier& modifier : kModifiers) {
        // One of each held modifier is spent, in table order. With all three, a 5 becomes 3 in the
        // Desert, 1 in the Marsh and 2 with the Wind. Rounding up keeps at least one step.
        if (m_run.party.spendBuff(modifier.key))
            steps = (steps * modifier.times + modifier.divisor - 1) / modifier.divisor;
    }
    setOff(steps);
}

void Referee::playChosenDie(int face) {
    need(face >= 1 && face <= kFaces);
    const bool isBought = m_run.player.store("other")["dice"].toInt() < 1;
    if (isBought)
        pay(m_run.player, "paygold", m_run.call.world.sharedRules("dungeon")["diePrice"].toInt());
    else
        take(m_run.player, goodsOf("other", "dice", 1));
    m_result.set("isBuyDice", isBought ? 1 : 0);
    // The modifiers are used up just as by a normal roll, but the chosen face is walked unchanged.
    for (const Modifier& modifier : kModifiers)
        m_run.party.spendBuff(modifier.key);
    setOff(face);
}

void Referee::setOff(int steps) {
    need(m_due == Due::Roll);
    pay(m_run.player, "energy", m_run.rule("energyARoll").toInt());
    Value& state = m_run.state;
    // A draw that was opened has used its prizes, so new ones are dealt for the next. The offers
    // of the last stand, a draw or a rival, end with this roll.
    if (state.has("drawn"))
        state.set("prizes", m_run.loot.ofLuckDraw());
    for (std::string_view offer : {"drawn", "rival"})
        state.remove(offer);
    // These are the steps after the modifiers; workMagic() later looks at whether they are odd.
    state.set("lastSteps", steps);
    m_walker.setOff(m_run.board, steps);
    walk();
}

void Referee::walk() {
    const Walker::Halt halt =
        m_walker.walk(m_run.board, [this](Point tile) { return m_run.hasMonster(tile); });
    // Any halt other than a junction or a monster makes a stand due.
    m_due = halt == Walker::Halt::AtJunction      ? Due::Direction
            : halt == Walker::Halt::BeforeMonster ? Due::Monster
                                                  : Due::Stand;
}

void Referee::choose(Point way) {
    need(m_due == Due::Direction);
    m_walker.choose(m_run.board, way);
    walk();
}

void Referee::endEncounter(Point tile, const Value& answers) {
    need(m_due == Due::Monster && m_walker.ahead(m_run.board) == tile);
    const Cell& cell = *m_run.board.findCell(tile);
    Value fights = m_run.state["fights"];
    // Fights wait in the order in which they were fought, so only the first can belong to this
    // encounter. If it was on another tile, the encounter counts as one without a fight.
    const Value fight = fights.isEmpty() || Point::of(fights[0]["tile"]) != tile ? Value() : fights[0];
    // The variant is taken from the fight, or read before the tile is marked as used: variantAt()
    // gives an empty text for a used tile, and the dialog after the win would be lost.
    const std::string variant = fight.isNull() ? m_run.variantAt(tile) : fight["variant"].toText();
    const auto hear = [&](std::string_view moment) -> std::optional<Arrival> {
        const std::string dialog = monsterDialog(cell, moment, variant);
        if (fight.isNull() && answers[dialog].isNull()) // The client gave up before the dialog.
            return std::nullopt;
        return m_run.hear(m_run.follow(dialog, answers[dialog]), m_itemCounts);
    };
    if (const std::optional<Arrival> arrival = hear(kBeforeFight))
        return sendTo(*arrival);

    // No fight means that the client gave the encounter up, after a request that failed.
    const bool isWon = fight["isWon"].isTrue();
    if (!fight.isNull())
        fights.remove(0);
    if (isWon) {
        // Must precede walk(), which asks hasMonster() and would halt before the same monster
        // again.
        m_run.markUsed(tile);
        m_result.set("win", 1);
    }
    if (const std::optional<Arrival> arrival =
            fight.isNull() ? std::nullopt : hear(isWon ? kAfterWin : kAfterLoss))
        return sendTo(*arrival);
    // Whatever the roll had left is dropped: a winner has one step to go, a loser none.
    m_walker.steps = isWon ? 1 : 0;
    walk();
}

void Referee::endEvent(const Value& event) {
    const Point tile = Point::of(event["p"]);
    const Cell* cell = m_run.board.findCell(tile, CellType::Event);
    // An event is told before its stand, on the tile where the walker is, and only while the cell
    // is unused.
    need((m_due == Due::Stand || m_due == Due::EntryStand) && tile == m_walker.tile && cell &&
         !m_run.isUsed(tile));
    const std::string variant = m_run.variantAt(tile);
    // The client names the variant that it played; it must be the one that the player's items lead
    // to here.
    need(variant == event["i"].text());
    const std::string dialog = eventDialog(*cell, variant);
    const std::optional<Arrival> arrival = m_run.hear(m_run.follow(dialog, event["d"][dialog]), m_itemCounts);
    // Not left to the stand, whose batch may get lost: the story must not be told again.
    if (!variant.empty())
        m_run.markUsed(tile);
    if (arrival)
        sendTo(*arrival);
    else
        m_run.state.set("told", true);
}

void Referee::stand(Point tile, bool hadEffect) {
    // A client whose request for the fight failed stops in front of the monster.
    const bool hasGivenUp = m_due == Due::Monster && m_run.state["fights"].isEmpty();
    need((m_due == Due::Stand || m_due == Due::EntryStand || hasGivenUp) && tile == m_walker.tile);
    const Cell* cell = m_run.board.findCell(tile);
    const bool isEvent =
        cell && cell->type == CellType::Event && (!m_run.isUsed(tile) || m_run.state.has("told"));
    const bool isFresh = cell && !m_run.isUsed(tile);
    // A client may claim an effect only on a cell that still has one, or whose story was just
    // told. A stand without effect is accepted anywhere.
    need(isEvent || isFresh || !hadEffect);
    m_run.state.remove("told");

    // On entry, the client learns its roll modifiers only after the stand, unless a story delays the stand.
    const bool mayWorkMagic = (m_due != Due::EntryStand || isEvent) &&
                              !(cell && (cell->type == CellType::Magic || cell->type == CellType::Send));
    // Set before the cell acts, because a Send cell calls sendTo(), which makes another stand due
    // instead. Setting it afterwards would lose that stand.
    m_due = Due::Roll;
    m_walker.steps = 0;
    // A cell that the client could not play stays on the board, except a trap: nobody may avoid it that way.
    if (isFresh && (hadEffect || cell->type == CellType::Trap)) {
        m_run.markUsed(tile);
        runCell(*cell);
    }
    if (mayWorkMagic)
        workMagic();
    // Comes last, since finish() takes the run out of the campaign, and compares the tile stood
    // on, even if the cell has sent the walker elsewhere.
    if (tile == m_run.board.end())
        finish();
}

void Referee::runCell(const Cell& cell) {
    const auto modifier = std::ranges::find(kModifiers, cell.type, &Modifier::cell);
    if (modifier != std::end(kModifiers))
        return m_run.party.addBuff(modifier->key, 1);
    switch (cell.type) {
        case CellType::Monster:
            // A beaten monster is marked as used before the walker steps on its tile, so a fresh
            // one can't be stood on.
            return need(false);
        case CellType::Fight:
            return skirmish();
        case CellType::Duel:
            return offerDuel();
        case CellType::Trap:
            return m_run.party.springTrap();
        case CellType::Healer:
            return m_run.party.heal();
        case CellType::Magic:
            return m_run.party.addBuff(kMagic, kMagicStands);
        case CellType::Send:
            return sendTo(cell.arrival());
        case CellType::Lucky:
            // Zero means opened, with no card drawn yet; welcome() looks for just this value.
            return m_run.state.set("drawn", 0);
        case CellType::Beetle:
            m_run.state.set("loudspeaker", m_walker.tile.toValue());
            return m_result.set("bettle", 1);
        default:
            // Covers the cells that only hold goods. collect() has already put the buffs into the
            // party, so the reply merely reports them.
            const Value goods = m_run.collect(m_walker.tile.key());
            giveKnown(m_run.call.world, m_run.player, goods);
            if (goods.has("map.buff"))
                m_result.set("map.buff", goods["map.buff"]);
    }
}

void Referee::skirmish() {
    World& world = m_run.call.world;
    const battle::Monsters monsters{.level = world.tables["ba"]["B"][m_run.copy]["needlv"].toInt(),
                                    .strength = m_run.rule("skirmishStrength").toReal(),
                                    .seed = m_run.state["rolls"].toInt() + 1u};
    const bool isWon = m_run.party.skirmish(battle::sideOf(world, monsters)).isWon;
    Value reward = isWon ? give(world, m_run.player, m_run.collect(m_walker.tile.key())) : Value::object();
    reward.set("iswin", isWon ? 1 : 0);
    m_result.set("fight", 1);
    m_result.set("reward", reward);
    m_result.set("members", m_run.party.members());
}

void Referee::offerDuel() {
    World& world = m_run.call.world;
    const int power = m_run.party.side().power();
    std::vector<Person> people = crowdOf(world, m_run.call.server);
    // Sorted by distance from the player's power, in either direction: for a power of 1000, a
    // rival of 1100 comes before one of 850. One of the nearest is then drawn, from fewer than
    // eight if the crowd is smaller.
    std::ranges::stable_sort(people, {},
                             [power](const Person& person) { return std::abs(person.power - power); });
    const Person& rival =
        people.at(world.random.integer(0, std::min<int>(kRivalsToChooseFrom, people.size())));
    m_run.state.set("rival", rival.id);
    m_result.set("pvp", Value::object({{"othermaster", rival.captain},
                                       {"title", rival.title},
                                       {"name", rival.name},
                                       {"lv", rival.level},
                                       {"uid", rival.id}}));
}

void Referee::workMagic() {
    if (!m_run.party.spendBuff(kMagic))
        return;
    // Odd steps earn a buff for the next fight, even ones wound the team as a trap does: a 3
    // helps, a 4 hurts. Zero, as set on entry, counts as even.
    if (m_run.state["lastSteps"].toInt() % 2 == 1)
        m_run.party.addBuff(kMagicBuff, 1);
    else
        m_run.party.springTrap();
    // A skirmish on the same stand has already reported the team's health, which the magic may
    // just have lowered.
    if (m_result.has("members"))
        m_result.set("members", m_run.party.members());
}

void Referee::sendTo(const Arrival& arrival) {
    need(m_run.board.isRoad(arrival.tile));
    m_walker.arrive(arrival);
    // The arrival needs a stand of its own, so the cell there acts too before the next roll.
    m_due = Due::Stand;
}

void Referee::finish() {
    Campaign& campaign = m_run.campaign;
    campaign.clear(m_run.copy);
    campaign.runs().remove(m_run.copy);
    m_run.call.did(campaign.isElite(m_run.copy) ? Deeds::kEliteCleared : Deeds::kJourneyCleared, 1,
                   Value::object({{"id", m_run.copy}}));
    m_result.set("end", 1);
    m_result.set("win", 1);
    m_isOver = true;
}

void Referee::keep() {
    m_run.moveTo(m_walker);
    m_run.state.set("due", static_cast<int>(m_due));
}

} // namespace server::dungeon
