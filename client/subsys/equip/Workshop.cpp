/*
 * Sends the equipment commands and brings the local records in line with each reply. A successful
 * `wear` or `compose` books the goods through `exchange`; if the stores turn out to disagree with
 * the server, both are loaded anew before the caller's `onEnd` runs. The reply handlers hold
 * copies of what they need, so they don't depend on the caller still being there.
 */
#include "client/subsys/equip/Workshop.h"

#include <algorithm>
#include <memory>

#include "client/components/Say.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/module/EquipModule.h"
#include "client/net/Codes.h"
#include "client/subsys/equip/Pieces.h"

namespace client::equip {

namespace {

constexpr int kFromPieces = 0;
constexpr int kFromFragments = 1;
constexpr OwnRefusal kLacking{Codes::ERR_NOT_ENOUGH_EQUIP, Tell::Tip, "EQUIP_NOT_ENOUGH"};

void reloadStores(const std::function<void()>& onDone) {
    // Both copies of the callback share one counter, so `onDone` runs once, at the second call.
    const auto onLoaded = [onDone, left = std::make_shared<int>(2)] { // The replies come in either order.
        if (--*left == 0)
            onDone();
    };
    EquipFragInfoManager::instance().FreshLocalData(onLoaded);
    EquipInfoManager::instance().FreshLocalData(onLoaded);
}

// If the server took goods that our stores lack, the stores are out of date, and are loaded anew.
void exchange(const Value& spent, const Value& gained, const OnWork& onEnd) {
    try {
        GoodsHelper::reduceGoods(spent);
    } catch (const MissingGoods&) {
        // The server has done its part, so this still ends as a success. The gained goods aren't
        // added by hand, since the reload fetches the stores as they now stand.
        reloadStores([onEnd] { onEnd(true); });
        return;
    }
    GoodsHelper::getGoods(gained);
    onEnd(true);
}

// The stores are also out of date if the server misses goods that they hold.
void endRefused(const Value& reply, const OnWork& onEnd) {
    if (reply["r"] == kLacking.code)
        reloadStores([onEnd] { onEnd(false); });
    else
        onEnd(false);
}

} // namespace

void wear(const Ref<CardInfo>& card, int slot, const std::string& id, OnWork onEnd) {
    EquipModule::instance().UserEquip(card->id, slot, id, [=](const Value& reply) {
        if (!succeeded(reply, {kLacking, {Codes::ERR_ALREADY_EQUIP, Tell::Tip, "EQUIP_ALREADY_USE"}})) {
            // If only the reply was lost, the card wears it all the same.
            endRefused(reply, [=](bool) { onEnd(isWorn(*card, id)); });
            return;
        }
        card->addEquip(slot, id);
        exchange(reply["reduce"], {}, onEnd);
    });
}

void compose(const std::string& id, OnWork onEnd) {
    // The first ingredient decides the kind for the whole recipe, so a recipe needs at least one.
    const Ingredient first = recipeOf(id).at(0);
    const int kind = EquipInfoManager::IsEquip(first.id) ? kFromPieces : kFromFragments;
    EquipModule::instance().Compound(id, kind, [=](const Value& reply) {
        if (!succeeded(reply, {kLacking})) {
            endRefused(reply, onEnd);
            return;
        }
        // For fragments the spent goods are worked out from the recipe, not read from the reply:
        // the first ingredient's id with its count.
        const Value fragments = Value::object({{"equip_frag", Value::object({{first.id, first.count}})}});
        exchange(kind == kFromPieces ? reply["reduce"] : fragments, reply["add"], onEnd);
    });
}

void raiseStage(const Ref<CardInfo>& card, OnWork onEnd) {
    EquipModule::instance().Upgrade(card->id, [=](const Value& reply) {
        const bool isRaised =
            succeeded(reply, {{Codes::ERR_UPDATE_CONDITION_EQUIP, Tell::Tip, "EQUIP_UPGRATE_NOT_ENOUGH"}});
        if (!isRaised)
            return endRefused(reply, onEnd);
        // The slots and the colour change together, before `onEnd` lets the caller read the card.
        card->setEquips(Value::list({"", "", "", "", "", ""}));
        ++card->equipColor;
        onEnd(true);
    });
}

bool isWorn(const CardInfo& card, std::string_view id) {
    return std::ranges::any_of(card.equips.items(), [id](const Value& worn) { return worn == id; });
}

} // namespace client::equip
