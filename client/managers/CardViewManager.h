#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "client/components/CardHeadPortrait.h"
#include "client/components/CardView.h"

namespace client {

class Card;

// Makes the pictures of cards.
class CardViewManager final {
public:
    static CardViewManager& instance();

    // The colour of a card's grade, from 0 to 7.
    static engine::Color sGetColorByName(int index);

    Ref<CardView> CreateView() { return make<CardView>(); }
    Ref<CardView> CreateView(const Ref<CardInfo>& cardInfo); // With its stars and quality.
    Ref<CardView> CreateView(std::string_view sourceId);     // The picture alone.
    Ref<CardHeadPortrait> CreateCardHeadPortraitBySoureId(std::string_view sourceId);

    // What the battle moves for each card, and the card's picture inside it.
    struct BattleView {
        Ref<engine::Container> view;
        Ref<CardView> cardimg;
    };
    std::vector<BattleView> InstallCardView(std::span<const Ref<CardInfo>> cards);

    // A tile with the card's figures; the same card gives the same tile.
    Ref<engine::Container> CreateMainCardView(const Ref<CardInfo>& cardInfo = {}, double scale = 0.5);
    Ref<engine::Container> CreateFightCardView(const Card& card);
    Ref<engine::Image> CreateItemView(std::string_view cid);

private:
    std::map<std::string, Ref<engine::Container>, std::less<>> m_tiles; // By card record.
};

} // namespace client
