#pragma once

#include <optional>
#include <string>

#include "content/figures/Look.h"

namespace content {

// What somebody's name or story tells about his looks. All else follows from his card's id.
struct Role {
    const char* id;
    const char* risenFrom = nullptr; // The card of the same person before he evolved.
    std::optional<Build> build;
    std::optional<Outfit> outfit;
    std::optional<Icon> weapon;
    std::optional<Fringe> fringe;
    std::optional<Mane> mane;
    std::optional<Eyes> eyes;
    std::optional<Mouth> mouth;
    std::optional<Hat> hat;
    std::optional<Mark> mark;
    std::optional<Color> hair;
    std::optional<Color> skin;
    std::optional<Color> cloth;
    std::optional<Color> trim;
    std::optional<Color> steel;
    std::optional<Color> cloak;
    std::optional<Stance> stance;
    std::optional<Place> place;

    void dress(Look& look) const;
};

// Null for those who are free to look as they like.
const Role* findRole(const std::string& id);

} // namespace content
