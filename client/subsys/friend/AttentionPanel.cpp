/*
 * Sets up an energy list for followed players, and sends energy to one of them or to all. Both
 * buttons call SendEnergy and sort the reply in the same order: too few handsels leads to the
 * shop, other refusals go through succeeded, and what remains is a success. A single send corrects
 * the list in place, while a send to all reloads it.
 */
#include "client/subsys/friend/AttentionPanel.h"

#include "client/components/Say.h"
#include "client/module/FriendModule.h"
#include "client/net/Codes.h"

namespace client::friend_ {

AttentionPanel::AttentionPanel()
    : EnergyList({.countCaption = "FRIEND_TAB_FOLLOWS",
                  .rowButton = "FRIEND_SEND",
                  .pageButton = "FRIEND_SEND_ALL",
                  .whenEmpty = "FRIEND_NO_FOLLOWS",
                  .cap = &VipConfigInfo::following},
                 {.request = &FriendModule::GetAttention,
                  .isDue = [](const PlayerData& player) { return !player.isSend(); },
                  .remainingText = "FRIEND_INFO_13"}) {}

void AttentionPanel::onRowButton(const PlayerData& player) {
    auto onReply = [this, player](const Value& reply) {
        // Comes before succeeded, which is not given this code among the panel's own refusals.
        if (reply["r"] == Codes::ERR_NOT_ENOUGH_HANDSELS)
            return offerShop("FRIEND_SEND_FULL");
        if (!succeeded(reply, {{Codes::ERR_NOT_CAN_OPERATE, Tell::Alert, "FRIEND_INFO_12"}}))
            return;
        say::tip("FRIEND_INFO_10");
        // Writes to the entry that the list keeps, although player is a copy. It must come before
        // countOne, which refreshes the rows: isDue is then false and the button disappears.
        player.setSent();
        countOne();
    };
    FriendModule::instance().SendEnergy(FriendModule::kOne, player.id(), whileAlive(onReply));
}

void AttentionPanel::onPageButton() {
    auto onReply = [this](const Value& reply) {
        if (reply["r"] == Codes::ERR_NOT_ENOUGH_HANDSELS)
            return offerShop("FRIEND_SEND_FULL");
        if (!succeeded(reply, {{Codes::ERR_NOT_CAN_OPERATE, Tell::Tip, "FRIEND_INFO_11"}}))
            return;
        say::tip("FRIEND_INFO_10");
        reload();
    };
    FriendModule::instance().SendEnergy(FriendModule::kAll, {}, whileAlive(onReply));
}

} // namespace client::friend_
