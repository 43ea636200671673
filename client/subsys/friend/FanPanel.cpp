/*
 * Sets up an energy list for fans, and takes the energy that they have sent, from one or from all.
 * Each button first checks for room, so a user with full energy gets a tip and no request is sent.
 * A single success corrects the entry and the count in place, while taking all reloads the list.
 * lacksGifts compares the entries held here with a number from the caller, who can then decide
 * whether the list is out of date.
 */
#include "client/subsys/friend/FanPanel.h"

#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/FriendModule.h"
#include "client/net/Codes.h"

namespace client::friend_ {

namespace {

// Shared by the check before a request and by the handling of replies, so that both use the same
// words.
constexpr OwnRefusal kEnergyIsFull{Codes::ERR_ENERGY_IS_FULL, Tell::Tip, "FRIEND_INFO_6"};

// Tells the player when not.
bool hasRoomForEnergy() {
    // With a maximum of 100, an energy of 99 passes and 100 is refused, however much the gift
    // would add.
    const UserInfo& user = *UserInfoManager::s_user();
    if (user.energy >= user.maxEnergy())
        say::tip(kEnergyIsFull.words);
    return user.energy < user.maxEnergy();
}

} // namespace

FanPanel::FanPanel()
    : EnergyList({.countCaption = "FRIEND_TAB_FANS",
                  .rowButton = "FRIEND_GET",
                  .pageButton = "FRIEND_GET_ALL",
                  .whenEmpty = "FRIEND_NO_FANS",
                  .cap = &VipConfigInfo::follower},
                 {.request = &FriendModule::GetFan,
                  .isDue = [](const PlayerData& player) { return player.hasEnergy(); },
                  .remainingText = "FRIEND_INFO_5"}) {}

bool FanPanel::lacksGifts(int waiting) const {
    if (entriesOf(0).isNull()) // The first page is still on its way, and will show the gift.
        return false;
    int listed = 0;
    // Each fan with energy adds 1. If two entries have it and three gifts are waiting, 2 < 3 gives
    // true.
    for (int page = 0; page < p_pageCount; ++page) {
        const Value fans = entriesOf(page);
        for (const Value& fan : fans.items())
            listed += PlayerData(fan).hasEnergy();
    }
    return listed < waiting;
}

void FanPanel::onRowButton(const PlayerData& player) {
    if (!hasRoomForEnergy())
        return;
    auto onReply = [this, player](const Value& reply) {
        if (!succeeded(reply, {kEnergyIsFull, {Codes::ERR_NOT_CAN_OPERATE, Tell::Alert, "FRIEND_INFO_8"}}))
            return;
        say::tip("FRIEND_INFO_7");
        // Changes the list's own entry before countOne refreshes the rows, so the button of this
        // fan goes away.
        player.setEnergyTaken();
        countOne();
    };
    FriendModule::instance().GetEnergy(FriendModule::kOne, player.id(), whileAlive(onReply));
}

void FanPanel::onPageButton() {
    if (!hasRoomForEnergy())
        return;
    auto onReply = [this](const Value& reply) {
        if (reply["r"] == Codes::ERR_NOT_ENOUGH_GETS)
            return offerShop("FRIEND_GET_FULL");
        if (!succeeded(reply, {kEnergyIsFull, {Codes::ERR_NOT_CAN_OPERATE, Tell::Tip, "FRIEND_INFO_9"}}))
            return;
        say::tip("FRIEND_INFO_7");
        // Taking from all can change many entries, so they are fetched again and not corrected one
        // by one.
        reload();
    };
    FriendModule::instance().GetEnergy(FriendModule::kAll, {}, whileAlive(onReply));
}

} // namespace client::friend_
