#pragma once

#include "client/MenuBtnEnum.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "server/PracticeServer.h"
#include "server/guild/Guilds.h"
#include "tests/support/PlayDriver.h"

namespace client::trade {

inline server::guild::Guilds guildsOnServer(PlayDriver& player) {
    return {player.server().world(), player.commands.back().server};
}

inline server::guild::Guild ownGuild(PlayDriver& player) {
    return guildsOnServer(player).need(player.onServer());
}

// Sends any command, since the reply also brings the news of what others have done.
inline void hearNews(PlayDriver& player) {
    TradeModule::instance().InitTradeData(0, 1, [](const Value&) {});
    player.pass(0.5);
}

// Gives the player this office in the crowd's best guild (24 members, level 6), and shows its hall. The
// office's former holder becomes a plain member if it is the leader's.
inline PlayDriver::Result enterGuild(PlayDriver& player, std::string_view office = server::guild::kLeader) {
    server::guild::Guilds guilds = guildsOnServer(player);
    const std::string id = player.onServer().id();
    server::guild::Guild guild = guilds.of(id).value_or(guilds.ranking().front());
    if (office == server::guild::kLeader || guild.leaderId() == id) {
        const std::string other = guild.leaderId() == id ? guild.memberIds().front() : guild.leaderId();
        guild.setOffice(other,
                        office == server::guild::kLeader ? server::guild::kMember : server::guild::kLeader);
    }
    if (!guild.has(id))
        guilds.admit(guild, id);
    guild.setOffice(id, office);
    hearNews(player);
    PlayDriver::Result result = player.open(MenuBtnEnum::TRADE);
    player.pass(0.5);
    return result;
}

// From any guild to the list of those that can be joined.
inline PlayDriver::Result leaveGuild(PlayDriver& player) {
    if (std::optional<server::guild::Guild> guild = guildsOnServer(player).of(player.onServer().id())) {
        if (PlayDriver::Result result = enterGuild(player, server::guild::kMember); !result)
            return result;
        TradeModule::instance().ExitTrade([](const Value&) {});
        player.pass(3);
    }
    return player.open(MenuBtnEnum::TRADE);
}

// One after the other, each given the time to take effect.
inline PlayDriver::Result tapAll(PlayDriver& player, const std::vector<std::string>& words) {
    for (const std::string& word : words) {
        if (PlayDriver::Result result = player.tap(word); !result)
            return result;
        player.pass(0.6);
    }
    return testing::AssertionSuccess();
}

} // namespace client::trade
