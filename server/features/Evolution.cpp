/*
 * Turns a card into the form its table row names, in exchange for the goods in the growth rules
 * and one item of the card's own source id. The "ELV_INIT" command only checks that such a form
 * exists and tells the cost, while "ELV_EVOLVET" also checks the activity, star, level, idleness
 * and suits before it takes anything. Growth passes to the new form only if the player had none of
 * it.
 */
#include "server/CardGrowth.h"
#include "server/Goods.h"
#include "server/World.h"
#include "server/activities/Activity.h"

namespace server {
namespace {

// The source id of what the card becomes.
std::string evolvedForm(World& world, const OwnedCard& card) {
    const Value row = card.row(world.tables);
    // Both must hold: the color that the rules name, and a form other than 0.
    if (row["color"] != world.sharedRules("growth")["evolution"]["color"] || row["evloveId"].toInt() == 0)
        throw Refusal(Codes::ERR_SUMMON_PARAMS);
    return row["evloveId"].toText();
}

// Copies the whole growth, worn pieces included, over whatever the heir has.
void inherit(OwnedCard heir, const OwnedCard& card) {
    heir.setBreaks(card.breaks());
    heir.setExp(card.exp()); // Levels cost the same for all cards.
    heir.setStar(card.star());
    heir.setTraining(card.training());
    heir.setStage(card.stage());
    for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot)
        heir.wear(slot, card.worn(slot));
}

Value tellCost(Player& player, Call& call) {
    // Called for its refusal alone; the result is not needed.
    evolvedForm(call.world, cardOf(player, call.params[0].toText()));
    return done({{"expendGoods", call.world.rules("growth")["evolution"]["cost"]}});
}

Value evolve(Player& player, Call& call) {
    World& world = call.world;
    Activity(world, player, "evolution").needOpen();
    const OwnedCard card = cardOf(player, call.params[0].toText());
    const std::string form = evolvedForm(world, card);
    const Value& rule = world.sharedRules("growth")["evolution"];
    if (card.star() < rule["star"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_STAR);
    if (card.level(world.tables) < rule["level"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_LEVEL);
    needIdleCard(player, card.source());
    // Every suit is compared before the first take, so a shortage gets its own code and costs
    // nothing.
    for (const auto& [id, needed] : rule["cost"]["suit"].entries()) {
        if (player.store("suit")[id].toInt() < needed.toInt())
            throw Refusal(Codes::ERR_NOT_ENOUGH_SUIT);
    }
    take(player, rule["cost"]);
    take(player, goodsOf("item", card.source(), 1));

    // Has to be read before giveKnown, after which the form could be present either way.
    const bool isNew = !player.cards().has(form); // Else it comes as a soul, like every second copy.
    giveKnown(world, player, goodsOf("item", form, 1));
    // A form owned earlier keeps its own growth.
    if (isNew)
        inherit(cardOfSource(player, form), card);
    call.did(Deeds::kCardEvolved, 1, Value::object({{"card", form}}));
    return done();
}

} // namespace

void addEvolution(Commands& commands) {
    using namespace param;
    commands.add("ELV_INIT", tellCost, {text});
    commands.add("ELV_EVOLVET", evolve, {text});
}

} // namespace server
