#pragma once

#include "client/module/FriendModule.h"
#include "client/subsys/friend/PlayerList.h"

namespace client::friend_ {

// The base of the lists of follows and fans: energy is sent to them or taken from them, a few times a day.
class EnergyList : public PlayerList {
protected:
    struct Kind {
        void (FriendModule::*request)(int page, int pageSize, OnReply done);
        bool (*isDue)(const PlayerData& player); // Whether the row has its button.
        std::string_view remainingText;          // A language key.
    };
    EnergyList(const Look& look, const Kind& kind);

    void countOne(); // Lowers the number that is left today. Call it after a change to an entry.
    static void offerShop(std::string_view question);

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) final;
    Entries readPage(const Value& reply, int page) final;
    void fillRow(engine::DisplayObject& item, const Value& entry) final;
    void showRemaining(int count);

    Kind m_kind;
    int m_remaining = 0;
};

} // namespace client::friend_
