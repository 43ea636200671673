/*
 * Describes a timed event as plain data and shows it with one shared panel class, so that events
 * differ only in their key, poster, count-down and words. The constants below are the events.
 * GiftBagPanel passes them as template arguments to make one tab for each, with the event's key as
 * the tab's key.
 */
#pragma once

#include "client/subsys/giftBag/ActiveCountDown.h"
#include "client/subsys/giftBag/PanelType0.h"

namespace client::giftBag {

// The rewards of one timed event, under its poster with the time left and the player's total.
class EventPanel final : public PanelType0 {
public:
    struct Event {
        std::string_view key;
        std::string_view poster;
        std::string_view countDown;
        std::string_view total; // A language key.
    };
    explicit EventPanel(const Event& event);

private:
    bool hasPage(const Value& reply, int page) override;
    // A page with no time left changes neither the total nor the clock.
    void readHead(const Value& page) override;

    // A view, not a copy: the text behind Event::total must outlive the panel, as the string
    // literals below do.
    std::string_view m_totalWords;
    Ref<ActiveCountDown> m_clock;
    Ref<engine::TextField> m_total;
};

// Being inline and at namespace scope, each event is one object with static storage, which a
// template argument taken by reference needs.
inline constexpr EventPanel::Event kActGoldPoint{"100004", "bg9", "com.subsys.giftBag.actGoldPoint",
                                                 "GIFT_TOTAL_SPENT"};
inline constexpr EventPanel::Event kActPoint{"100002", "bg6", "com.subsys.giftBag.actPoint",
                                             "GIFT_TOTAL_RECHARGED"};
inline constexpr EventPanel::Event kActGamePoint{"100001", "bg5", "com.subsys.giftBag.actgamepoint",
                                                 "GIFT_TOTAL_COINS"};
inline constexpr EventPanel::Event kActCostMoney{"200009", "bg14", "com.subsys.giftBag.actCost",
                                                 "GIFT_TODAY_SPENT"};
inline constexpr EventPanel::Event kActPoint2{"200008", "bg13", "com.subsys.giftBag.actPoint2",
                                              "GIFT_TODAY_RECHARGED"};
inline constexpr EventPanel::Event kActSevenGift{"200005", "bg10", "com.subsys.giftBag.actSevenGift",
                                                 "GIFT_TOTAL_DAYS"};

} // namespace client::giftBag
