#include "tests/support/sensible/Growing.h"

#include <algorithm>

#include "server/Goods.h"
#include "server/battle/Figures.h"

namespace server::sensible {

namespace {

constexpr int kSlotsFromTheFront[] = {0, 2, 3, 4, 5};
constexpr int kCoinsForMedicine = 3000; // Never spent on growth.
constexpr int kCoinsToSpare = 30'000;   // Training comes last.
constexpr int kBestColourToFeed = 2;
constexpr int kPlacesKeptFree = 30; // For what a visit brings.
constexpr int kLastStage = 9;
constexpr double kWorthOfPromise = 1.0; // Of a card's power at level 80, beside the power that it has.

std::int64_t budget(Session& session) {
    return session.coins() - kCoinsForMedicine;
}

std::string soulOf(const OwnedCard& card) {
    return "2" + card.source().substr(1);
}

struct Candidate {
    OwnedCard card;
    battle::Figures figures;
    int leadership;
    double worth;
};

std::vector<Candidate> bestFirst(Session& session) {
    const Tables& tables = session.world().tables;
    std::vector<Candidate> all;
    const Value cards = session.player().cards();
    for (const auto& [source, array] : cards.entries()) {
        const OwnedCard card(array);
        const Value row = card.row(tables);
        const battle::Figures figures = battle::figuresOf(tables, card);
        const battle::Figures promise{row["str"].toInt(), row["int"].toInt(), row["com"].toInt(),
                                      figures.skill};
        all.push_back({card, figures, row["starleader"][card.star()].toInt(),
                       figures.power() + kWorthOfPromise * promise.power()});
    }
    std::ranges::stable_sort(all, std::greater(), &Candidate::worth);
    return all;
}

// The best first, as long as the cheapest could still fill the other places.
std::vector<Candidate> teamOf(const std::vector<Candidate>& all, int size, int leadership) {
    const int cheapest = std::ranges::min(all, {}, &Candidate::leadership).leadership;
    std::vector<Candidate> team;
    for (const Candidate& candidate : all) {
        const int others = size - static_cast<int>(team.size()) - 1;
        if (others >= 0 && candidate.leadership + others * cheapest <= leadership) {
            leadership -= candidate.leadership;
            team.push_back(candidate);
        }
    }
    return team;
}

double worthOf(const std::vector<Candidate>& team) {
    double sum = 0;
    for (const Candidate& member : team)
        sum += member.worth;
    return sum;
}

void chooseTeam(Session& session) {
    const std::vector<Candidate> all = bestFirst(session);
    const int leadership = session.world().leadershipOf(session.player());
    std::vector<Candidate> team;
    for (int size = 1; size <= std::ssize(kSlotsFromTheFront); ++size) {
        if (const auto other = teamOf(all, size, leadership); worthOf(other) > worthOf(team))
            team = other;
    }
    const std::string captain = team.front().card.id();
    std::ranges::stable_sort(team, std::greater(),
                             [](const Candidate& member) { return member.figures.com; });
    Value places = Value::list({"", "", "", "", "", ""});
    for (std::size_t i = 0; i < team.size(); ++i)
        places.set(kSlotsFromTheFront[i], team[i].card.id());
    session.ask("T_SAVE", Value::list({places, captain, 0}));
}

// What it takes to have some pieces: what is used up, what is missing, and the steps of composing.
struct Recipe {
    explicit Recipe(Session& playing) : session(playing) {}

    void add(const std::string& piece) {
        if (use("equip", session.player().id() + "|" + piece, 1))
            return;
        const Value table = session.table("equip");
        const Value parts = table["EQUIP"][piece]["comEquip"];
        const std::string fragment = "7" + piece.substr(1);
        for (const auto& [part, count] : parts.entries()) {
            for (int i = 0; i < count.toInt(); ++i)
                add(part);
        }
        if (parts.isEmpty() && !use("equip_frag", fragment, table["FRAG"][fragment]["num"].toInt()))
            missing.push_back(fragment);
        coins += table["EQUIP"][piece]["price"].toInt();
        steps.push_back(Value::list({piece, parts.isEmpty() ? 1 : 0}));
    }

    bool use(std::string_view store, const std::string& id, int count) {
        if (session.held(store, id) < used[id].toInt() + count)
            return false;
        used.set(id, used[id].toInt() + count);
        return true;
    }

    Session& session;
    Value used = Value::object();
    std::vector<std::string> missing;
    std::vector<Value> steps;
    int coins = 0;
};

Value stageOf(Session& session, const OwnedCard& card) {
    return session.table(
        "equip")["NIAN"][card.row(session.world().tables)["series"].toText()][card.stage() + 1];
}

// Answers whether the set is full.
bool wearWhatFits(Session& session, const OwnedCard& card) {
    const Value pieces = stageOf(session, card)["index"];
    bool isFull = true;
    for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot) {
        if (!card.worn(slot).empty())
            continue;
        Recipe recipe(session);
        recipe.add(pieces[slot].toText());
        if (!recipe.missing.empty() || (recipe.coins > 0 && recipe.coins > budget(session))) {
            isFull = false;
            continue;
        }
        for (const Value& step : recipe.steps)
            session.ask("EQUIP_COMPOSE", step);
        session.ask("EQUIP_MAKEUP", Value::list({card.id(), slot, pieces[slot]}));
    }
    return isFull;
}

void equip(Session& session, const OwnedCard& card) {
    while (wearWhatFits(session, card) && card.stage() < kLastStage &&
           stageOf(session, card)["gamepoint"].toInt() <= budget(session))
        session.ask("EQUIP_UPDATE", Value::list({card.id()}));
}

void addStar(Session& session, const OwnedCard& card) {
    constexpr int kCoins = 4, kSuit = 6, kSuitCount = 7, kSouls = 8, kFirstSuitItem = 2;
    const Value table = session.table("cs");
    const Value step =
        table["STAR_RATE_TABLE"][card.row(session.world().tables)["color"].toText()][card.star() + 1];
    if (step.isNull() || step[kCoins].toInt() > budget(session) ||
        step[kSouls].toInt() > session.held("item", soulOf(card)))
        return;
    const Value suit = table["STAR_ITEM_NEED"][step[kSuit].toText()];
    for (int place = kFirstSuitItem; place < std::ssize(suit.items()); ++place) {
        if (session.held("suit", suit[place].toText()) < step[kSuitCount].toInt())
            return;
    }
    session.ask("CS_STAR", Value::list({card.id(), 0}));
}

// Experience cards and the souls of plain cards, as far as the coins and the card's limit go.
Value mealFor(Session& session, const OwnedCard& card) {
    const Value rows = session.table("ci");
    const Value bag = session.player().store("item");
    std::int64_t affordable = budget(session) / session.rules("growth")["coinsPerExp"].toInt();
    std::int64_t room = card.expOfLevel(session.world().tables, card.levelLimit()) - card.exp();
    Value meal = Value::object();
    for (const auto& [id, count] : bag.entries()) {
        const Value row = rows[rows.has(id) ? id : "1" + id.substr(1)];
        if (id.starts_with('1') || (!rows.has(id) && row["color"].toInt() > kBestColourToFeed))
            continue;
        const int exp = row["compound"].toInt();
        const std::int64_t copies = std::min({count.toInt64(), affordable / exp, (room + exp - 1) / exp});
        if (copies <= 0)
            continue;
        meal.set(id, copies);
        affordable -= copies * exp;
        room -= copies * exp;
    }
    return meal;
}

void feed(Session& session, const OwnedCard& card) {
    const Tables& tables = session.world().tables;
    if (card.level(tables) == card.levelLimit()) {
        const Value price = tables["cb"][card.row(tables)["color"].toText()][card.breaks().size()];
        if (std::ssize(card.breaks()) == OwnedCard::kMostBreaks ||
            price["gamepoint"].toInt() > budget(session))
            return;
        session.ask("CS_BREAK", Value::list({card.id()}));
    }
    if (const Value meal = mealFor(session, card); !meal.isEmpty())
        session.ask("CS_LEVEL", Value::list({card.id(), meal}));
}

void train(Session& session, const OwnedCard& card) {
    const Tables& tables = session.world().tables;
    const Value row = card.row(tables);
    const Value price = tables["ct"]["1"][row["color"].toText()];
    const Value limit = session.rules("growth")["training"]["limit"];
    const double most =
        row["str"].toInt() * (limit["share"].toReal() + limit["perLevel"].toReal() * card.level(tables));
    if (card.training().str + 1 < most && session.coins() > kCoinsToSpare &&
        session.held("other", "train") >= price["train"].toInt())
        session.ask("CS_TRAIN", Value::list({card.id(), "general", "gamepoint"}));
}

// Sells what he has most of; never a card itself.
void makeRoom(Session& session) {
    const Value bag = session.player().store("item");
    Value spares = Value::object();
    int surplus = kPlacesKeptFree - session.world().vipRow(session.player())["bag"].toInt();
    for (const auto& [id, count] : bag.entries()) {
        surplus += count.toInt();
        if (!id.starts_with('1'))
            spares.set(id, count);
    }
    Value sold = Value::object();
    for (; surplus > 0; --surplus) {
        std::string most;
        for (const auto& [id, count] : spares.entries()) {
            if (count.toInt() > spares[most].toInt())
                most = id;
        }
        spares.set(most, spares[most].toInt() - 1);
        sold.set(most, sold[most].toInt() + 1);
    }
    if (!sold.isEmpty())
        session.ask("B_MULTISELL", Value::list({digestOf(bag), sold}));
}

} // namespace

std::vector<OwnedCard> membersOf(Session& session) {
    std::vector<OwnedCard> members;
    const Value team = session.player().team();
    for (const Value& source : team["members"].items()) {
        if (source.isTrue())
            members.push_back(cardOf(session.player(), source.text()));
    }
    return members;
}

void growTeam(Session& session) {
    chooseTeam(session);
    std::vector<OwnedCard> members = membersOf(session);
    std::ranges::stable_sort(members, {}, &OwnedCard::exp);
    for (auto improve : {equip, addStar, feed, train}) {
        for (const OwnedCard& card : members)
            improve(session, card);
    }
    makeRoom(session);
}

std::vector<std::string> wantedFragments(Session& session) {
    std::vector<OwnedCard> members = membersOf(session);
    std::ranges::stable_sort(members, {}, &OwnedCard::stage);
    Recipe recipe(session);
    for (const OwnedCard& card : members) {
        for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot) {
            if (card.worn(slot).empty())
                recipe.add(stageOf(session, card)["index"][slot].toText());
        }
    }
    return recipe.missing;
}

} // namespace server::sensible
