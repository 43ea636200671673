#pragma once

#include "client/components/DaysLeft.h"
#include "client/components/ImageLoader.h"
#include "client/subsys/summon/Prices.h"
#include "client/subsys/summon/SummonBaseView.h"

namespace client::summon {

// The page of the event's draw; it asks the server about it when the player first turns to it.
class SummonActivityView final : public SummonBaseView {
public:
    static constexpr std::string_view ACTIVE_TIME = "com.subsys.summon.ActiveCountDown"; // Its count-down.

    explicit SummonActivityView(OnDraw onDraw);

    void loadBg() override;
    void outdate() { m_hasInfo = false; }    // It asks again when the player next turns to it.
    void updateView(const Value& drawReply); // The reply names the price of the next draw.
    int summonGoldPoint() const { return m_price.diamonds; }

private:
    void showEvent(const Value& info);
    void setPrice(const Price& price);

    Price m_price;
    bool m_hasInfo = false;
    Ref<ImageLoader> m_picture;
    Ref<ImageButton> m_button;
    Ref<PriceLabel> m_label;
    Ref<engine::Image> m_clockGround;
    Ref<DaysLeft> m_clock;
};

} // namespace client::summon
