#pragma once

#include "client/components/GameButton.h"
#include "client/components/TipSprite.h"

namespace client::trade {

// A way out of the hall, with the number of things that wait there.
class TradeButton final : public GameButton {
public:
    explicit TradeButton(Ref<engine::Texture> picture)
        : GameButton(std::move(picture)), m_badge(add<TipSprite>({width() - kBadgeInset, 0})) {
        m_badge->setTouchable(false);
    }

    void setCount(int count) { m_badge->setTipCount(count); }

private:
    static constexpr double kBadgeInset = 34;

    Ref<TipSprite> m_badge;
};

} // namespace client::trade
