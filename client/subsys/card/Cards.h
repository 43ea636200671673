#pragma once

#include <string>
#include <string_view>

#include "client/utils/data/CardInfo.h"
#include "engine/base/Geometry.h"

// What every screen with cards needs.
namespace client::card {

// A card that nobody owns, at level 1. If the tables don't know its kind, only its source id is set.
Ref<CardInfo> freshCard(std::string_view sourceId);

int leadershipOf(const Ref<CardInfo>& card); // 0 without a card.

// A card's name with its equipment stage, in the colour of that stage.
struct ShownName {
    std::string text;
    engine::Color color;
};
ShownName shownName(const CardInfo& card);

// The word for a soul, a fragment or a card to feed with, which rows show in the place of a level.
std::string noteOn(std::string_view sourceId);

// Opens the card's pop-up with nothing but a close button.
enum class Values { Current, Base /* By its level alone. */ };
void showCard(const Ref<CardInfo>& card, Values values = Values::Current);

} // namespace client::card
