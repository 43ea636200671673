#pragma once

#include <functional>
#include <optional>

#include "client/Basics.h"
#include "client/subsys/bossFight/MainData.h"
#include "client/subsys/bossFight/TrustComponent.h"

namespace client::bossFight {

// A chain of fights against the boss: fight, replay, revive or give up, result.
class FightControl final : public engine::Living {
public:
    enum Choice { kSettle, kDiamonds, kCoins }; // In the order of the buttons.

    void updateData(const MainData& data); // Starts a chain.
    void onReviveSelect(int choice);
    int fightCount() const { return m_data->fightCount; }

    std::function<void()> onFirstGetFightData;
    std::function<void(const Value& reward)>
        onCancelRevive;                     // The chain is over. `reward` is null when it has broken off.
    std::function<void()> onTrustComCreate; // A second after every replay's start.
    std::function<void()> onTrustBtnClick;
    std::function<void()> onFightEnd; // The result has been closed.

private:
    void requestFight();
    void play(const Value& reply);
    void showTrust();
    void onReplayed();
    void offerOtherCurrency(int lacking);
    void send(int choice);
    void onSelected(int choice, const Value& reply);
    void endChain(const Value& reward);
    void onDispose() override;

    std::optional<MainData> m_data;
    FightData m_fight;
    Ref<TrustComponent> m_trust;
    bool m_isUnderWay = false;
    bool m_hasField = false;
};

} // namespace client::bossFight
