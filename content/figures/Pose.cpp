#include "content/figures/Pose.h"

#include <initializer_list>

namespace content::figure {
namespace {

enum Stance {
    Ready,
    Proud,
    Guard,
    High,
    Shouldered,
    Aiming,
    Crossed,
    Casting,
    Graceful,
    Shielded,
    Fists,
    Lowered
};

constexpr Pose kPoses[] = {
    /* Ready */ {{{86, 166}, {88, 120}}, {{-78, 168}, {-72, 226}}, 0.012},
    /* Proud */ {{{86, 168}, {84, 126}}, {{-102, 156}, {-58, 188}}, 0.02, Palm::AtHip},
    /* Guard */ {{{86, 172}, {40, 174}}, {{-80, 168}, {-76, 226}}, -0.14},
    /* High */ {{{100, 116}, {88, 58}}, {{-102, 156}, {-58, 188}}, 0.015, Palm::AtHip},
    /* Shouldered */ {{{88, 172}, {56, 134}}, {{-102, 156}, {-58, 188}}, 0.07, Palm::AtHip},
    /* Aiming */ {{{70, 132}, {92, 116}}, {{-96, 124}, {-38, 108}}, 0},
    /* Crossed */ {{{78, 168}, {-36, 146}}, {{-78, 168}, {38, 160}}, 0, Palm::Fist, true, true},
    /* Casting */ {{{84, 168}, {88, 136}}, {{-90, 160}, {-96, 116}}, 0.01, Palm::Open},
    /* Graceful */ {{{88, 164}, {74, 116}}, {{-80, 170}, {46, 176}}, 0.05, Palm::Fist, false, true},
    /* Shielded */ {{{88, 166}, {60, 160}}, {{-102, 156}, {-58, 188}}, 0, Palm::AtHip},
    /* Fists */ {{{90, 166}, {66, 116}}, {{-92, 166}, {-44, 140}}, 0},
    /* Lowered */ {{{92, 164}, {94, 208}}, {{-80, 166}, {-74, 226}}, 0.02},
};

Stance stanceOf(const Look& look) {
    const int eyes = static_cast<int>(look.eyes);
    // A row by temper: open, gentle, fierce, stern, cheerful.
    const auto by = [&](std::initializer_list<Stance> row) { return row.begin()[eyes]; };
    const bool isBroad = look.build == Build::Man || look.build == Build::Giant;
    switch (look.weapon) {
        case Icon::Sword:
            return isBroad ? by({Shouldered, Proud, Guard, Crossed, High})
                           : by({Ready, Guard, Proud, Crossed, Shouldered});
        case Icon::Axe:
            return isBroad ? by({Shouldered, Guard, High, Crossed, Shouldered})
                           : by({High, Proud, Guard, Shouldered, High});
        case Icon::Bow:
            return by({Aiming, Proud, Aiming, Aiming, Proud});
        case Icon::Staff:
            return by({Casting, Ready, Guard, Proud, Casting});
        case Icon::Spear:
            return by({Proud, Ready, Guard, Shouldered, Proud});
        case Icon::Fan:
        case Icon::Potion:
            return by({Graceful, Graceful, Proud, Proud, Casting});
        case Icon::Shield:
            return Shielded;
        default:
            return by({Crossed, Crossed, Fists, Crossed, Fists});
    }
}

} // namespace

const Pose& poseOf(const Look& look) {
    return kPoses[stanceOf(look)];
}

} // namespace content::figure
