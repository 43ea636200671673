#pragma once

#include <array>

#include "client/subsys/copy/ui/popup/luckDraw/Item.h"
#include "client/utils/AsyncUtil.h"

namespace client::copy {

// Eight prizes are shown, turned over and shuffled; then the player buys one after the other. Whichever card
// is tapped, the player gets the next prize of the server's list.
class LuckDrawPanel final : public engine::Container {
public:
    static constexpr int kCards = 8;

    LuckDrawPanel();

    void updateData(std::string copyId); // Begins a new draw.
    void addToStage();
    void removeFromStage();

    std::function<void()> onClose;

protected:
    void onDispose() override { m_async.dispose(); }

private:
    void onPrizes(const Value& reply);
    void turnOver();
    void shuffle();
    void showOffer();
    void buy(luckDraw::Item& card);
    void onDrawn(luckDraw::Item& card, const luckDraw::ItemData& prize);

    std::array<Ref<luckDraw::Item>, kCards> m_cards; // By slot.
    std::vector<luckDraw::ItemData> m_prizes;        // In the order in which they are drawn.
    std::string m_copyId;
    AsyncUtil m_async; // What this showing still has to play.
    int m_drawn = 0;
    bool m_takesTaps = false;
};

} // namespace client::copy
