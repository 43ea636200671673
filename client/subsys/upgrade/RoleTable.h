#pragma once

#include "client/components/CardView.h"
#include "client/components/GameButton.h"
#include "client/components/Pictures.h"

namespace client::upgrade {

// The place of the card that is worked on, around its own position; while it has none, a pulsing button.
class RoleTable : public engine::Container {
public:
    enum class Stars { Hidden, Shown };
    explicit RoleTable(const Pictures& pictures, Stars stars = Stars::Hidden);

    // A card that has left the bag is kept, but not shown.
    void updateData(Ref<CardInfo> card);
    const Ref<CardInfo>& cardInfo() const { return m_card; }
    Ref<CardInfo> heldCard() const; // Null for one that has left the bag.
    bool isEmpty() const { return !m_card; }
    bool isCardLvMax() const;
    std::vector<std::string> selectedIds() const; // What a picker marks as chosen.

    std::function<void(RoleTable& slot)> onSelect; // The button was triggered.

protected:
    void onDispose() override;

private:
    Stars m_stars;
    Ref<CardInfo> m_card;
    Ref<CardView> m_view;
    Ref<GameButton> m_select;
};

// The level that the card's experience gives, even above its limit.
int levelOf(const CardInfo& card);
// The highest level that it can reach now: the level table may end below the card's limit.
int reachOf(const CardInfo& card);

} // namespace client::upgrade
