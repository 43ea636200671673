/*
 * Draws the rewards of one copy as goods, which are numbers by kind and id. ofCell() chooses the
 * source by the type of the cell: share() mixes a part of the copy's figures with drops, and
 * drop() turns a drawn id into goods. ofBoard() lays out the rewards of a whole board with texts
 * for the client, while ofWholeRun() adds them up for a sweep. The methods are const, but drawing
 * still moves the world's random generator on.
 */
#include "server/dungeon/Loot.h"

#include "server/Chance.h"
#include "server/Goods.h"
#include "server/dungeon/Story.h"

namespace server::dungeon {

namespace {

// A die with six sides moves 3.5 tiles on average, 21 / 6, so about two tiles in seven are stopped
// on.
constexpr double kChanceToStop = 1 / 3.5; // On any one tile, with a fair die.

constexpr std::pair<std::string_view, std::string_view> kNames[] = {
    {"exp", "经验"},      {"gamepoint", "金币"}, {"point", "珍珠"},
    {"dice", "遥控骰子"}, {"healing", "药水"},   {"train", "训练果"}};

// The names above go before those of the tables, and the first table with the id wins. An id that
// is found nowhere is shown as it is.
std::string nameOf(const Tables& tables, std::string_view id) {
    for (const auto& [key, name] : kNames) {
        if (key == id)
            return std::string(name);
    }
    for (const Value& rows : {tables["ci"], tables["frag"], tables["cs"]["STAR_ALL_ITEM"],
                              tables["mc"]["item"], tables["mc"]["buff"]}) {
        if (rows.has(id))
            return rows[id]["name"].toText();
    }
    return std::string(id);
}

} // namespace

Loot::Loot(World& world, std::string_view copy)
    : m_world(world),
      m_copy(copy),
      m_rules(world.sharedRules("dungeon")),
      m_chapter(world.tables["ba"]["M"][copy]) {}

Value Loot::ofCell(const Cell& cell) const {
    engine::Random& random = m_world.random;
    const Value& rounds = m_chapter["round"];
    switch (cell.type) {
        case CellType::Monster:
            // The last round of the chapter is the boss: of three rounds, the one at index 2.
            return share(cell.parameters["roundid"] == rounds[std::ssize(rounds.items()) - 1] ? "boss"
                                                                                              : "monster");
        case CellType::Fight:
            return share("skirmish");
        case CellType::Exp:
            return share("exp");
        case CellType::Coins:
            return share("coins");
        case CellType::Box:
            return drop(draw(random, m_chapter["drops"]));
        case CellType::Vouchers:
            // The goods belong to the shared rules, so a deep copy goes out and can be changed
            // freely.
            return draw(random, m_rules["vouchers"])["goods"].deepCopy();
        case CellType::Props:
            return draw(random, m_rules["props"])["goods"].deepCopy();
        case CellType::Soul:
            return draw(random, m_rules["souls"])["goods"].deepCopy();
        case CellType::Buff:
            // The number of a buff is how many fights it is given for.
            return goodsOf("map.buff", draw(random, m_rules["buffs"])["id"].toText(),
                           m_rules["buffFights"].toInt());
        default:
            // Null tells ofBoard() to leave the cell without a reward.
            return {};
    }
}

Value Loot::ofLuckDraw() const {
    std::vector<Value> prizes(m_rules["luckPrizes"].items().begin(), m_rules["luckPrizes"].items().end());
    // Only this list is shuffled; the rules keep their order.
    m_world.random.shuffle(prizes);
    Value draws = Value::list();
    for (const Value& price : m_rules["luckPrices"].items())
        draws.append(Value::object({{"price", price}, {"reward", prizes.at(draws.size()).deepCopy()}}));
    return draws;
}

Value Loot::ofBoard(const Board& board) const {
    Value rewards = Value::object();
    for (const auto& [tile, cell] : board.cells()) {
        if (const Value goods = ofCell(cell); !goods.isNull())
            rewards.set(tile.key(), described(goods));
        // A cell can have gifts in its dialogs beside its own reward. They are fixed by the rules,
        // not drawn, and stand under a key of their own line.
        for (const Line& line : linesOf(m_world.tables["mc"]["dialog"], cell)) {
            if (const Value& gift = m_rules["gifts"][line.gift()]; gift.isObject())
                rewards.set(line.rewardKey(), described(gift));
        }
    }
    return rewards;
}

Value Loot::ofWholeRun() const {
    const Board board(m_world.tables, m_copy);
    Value sum = Value::object();
    for (const auto& [tile, cell] : board.cells()) {
        // Monsters count without a throw and buffs not at all. Of 14 other cells, 4 count on
        // average.
        if (cell.type == CellType::Monster ||
            (cell.type != CellType::Buff && happens(m_world.random, kChanceToStop)))
            addGoods(sum, ofCell(cell));
    }
    return sum;
}

Value Loot::share(std::string_view name) const {
    const Value& shares = m_rules["shares"][name];
    Value goods = Value::object();
    for (std::string_view figure : {"exp", "gamepoint"}) {
        // The fraction is cut off: 150 at a share of 0.25 gives 37. Less than 1 adds no entry at
        // all.
        const double amount = m_rules["copies"][m_copy][figure].toInt() * shares[figure].toReal();
        if (amount >= 1)
            addGoods(goods, goodsOf("user", figure, static_cast<std::int64_t>(amount)));
    }
    int drops = shares["sureDrops"].toInt();
    // The chance adds at most one drop: with one sure drop and a chance of 0.5 there are one or
    // two. Each is drawn by itself, so the same id can come twice.
    drops += happens(m_world.random, shares["dropChance"].toReal());
    for (; drops > 0; --drops)
        addGoods(goods, drop(draw(m_world.random, m_chapter["drops"])));
    return goods;
}

Value Loot::drop(const Value& id) const {
    const std::string key = id.toText();
    // Fragments are looked up first and come several at a time. An id that is in neither table is
    // taken for a suit.
    if (m_world.tables["frag"].has(key))
        return goodsOf("frag", key, m_rules["fragmentsADrop"].toInt());
    return goodsOf(m_world.tables["ci"].has(key) ? "item" : "suit", key, 1);
}

Value Loot::described(const Value& goods) const {
    Value texts = Value::object();
    for (const auto& [kind, entries] : goods.entries()) {
        Value lines = Value::object();
        for (const auto& [id, number] : entries.entries()) {
            // The client's lists add the number of map goods themselves.
            const std::string amount =
                kind.starts_with("map.") ? "" : (id == "exp" ? "+" : "*") + number.toText();
            lines.set(id, nameOf(m_world.tables, id) + amount);
        }
        texts.set(kind, lines);
    }
    // The goods may be a gift straight from the shared rules, so "desc" is added to a copy.
    Value entry = goods.deepCopy();
    entry.set("desc", texts);
    return entry;
}

} // namespace server::dungeon
