#pragma once

#include "client/subsys/giftBag/ActiveCountDown.h"
#include "client/subsys/giftBag/IPanel.h"
#include "client/subsys/giftBag/goldPointLucky/LuckyList.h"
#include "client/subsys/giftBag/goldPointLucky/RankScroll.h"

namespace client::giftBag {

// The slot machine: diamonds go in, round by round, and six reels show how many come out.
class GoldPointLuckyPanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "200007";

    GoldPointLuckyPanel();

    void initData() override;
    std::string shownAmount() const;

private:
    void addLever();
    Ref<engine::TextField> addDiamonds(double y, std::string_view caption);
    Value priceOf(int round) const {
        return m_rounds[std::to_string(round)]["needPoint"];
    } // Null if there is no such round.
    void showStanding();
    void onClickHandler();
    void startReels(std::int64_t amount);
    void onReelStopped();

    std::vector<Ref<LuckyList>> m_reels;
    Ref<engine::DisplayObject> m_lever;
    Ref<engine::DisplayObject> m_pointer;
    Ref<engine::TextField> m_price;
    Ref<engine::TextField> m_balance;
    Ref<ActiveCountDown> m_clock;
    Ref<RankScroll> m_winners;
    Value m_rounds; // Null until the page is there.
    int m_round = 0;
    int m_turning = 0; // How many reels still turn.
};

} // namespace client::giftBag
