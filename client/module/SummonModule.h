#pragma once

#include "client/module/Command.h"

namespace client {

// New cards and equipment by summoning.
class SummonModule {
public:
    static SummonModule& instance() { return engine::service<SummonModule>(); }

    // Kind 1 is paid (times 1: one card, 2: ten), 2 is drawn from the player's summons, 3 is the event's.
    // "f" has the cards.
    void SyncSummon(int kind, int times, OnReply done) {
        sendCommand("S_SUMMON", {kind, times}, std::move(done));
    }
    void SyncSummonEnter(OnReply done) { sendCommand("S_ENTERSUMMON", std::move(done)); }
    void actSummonInit(OnReply done) { sendCommand("S_ACT_SUMMON_INIT", std::move(done)); }
    // Times 0 is the free summon; "10502" while there is none. "reward" has the goods.
    void EquipSummon(int kind, int times, OnReply done) {
        sendCommand("S_EQUIP", {kind, times}, std::move(done));
    }
};

} // namespace client
