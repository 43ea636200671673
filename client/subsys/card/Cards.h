#pragma once

#include <string>
#include <string_view>

#include "client/utils/data/CardInfo.h"
#include "engine/base/Geometry.h"

// What every screen with cards needs.
namespace client::card {

// A card that nobody owns, at level 1. Of a kind that the tables don't know it has only the id.
Ref<CardInfo> freshCard(std::string_view sourceId);

int leadershipOf(const Ref<CardInfo>& card); // 0 for none.

// With the name and the colour of its equipment stage.
struct ShownName {
    std::string text;
    engine::Color color;
};
ShownName shownName(const CardInfo& card);

// What a soul, a fragment or a card to feed with is: rows show it where a card has its level.
std::string noteOn(std::string_view sourceId);

// Opens the card's pop-up with nothing but a close button.
enum class Values { Current, Base /* By its level alone. */ };
void showCard(const Ref<CardInfo>& card, Values values = Values::Current);

} // namespace client::card
