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
    /* Ready */ {{{88, 164}, {102, 118}}, {{-78, 168}, {-72, 226}}, 0.03},
    /* Proud */ {{{88, 164}, {100, 120}}, {{-106, 158}, {-60, 192}}, 0.05, Palm::AtHip},
    /* Guard */ {{{88, 172}, {38, 176}}, {{-80, 168}, {-76, 226}}, -0.15},
    /* High */ {{{106, 112}, {98, 54}}, {{-104, 158}, {-58, 190}}, 0.035, Palm::AtHip},
    /* Shouldered */ {{{92, 170}, {66, 128}}, {{-106, 158}, {-60, 192}}, 0.115, Palm::AtHip},
    /* Aiming */ {{{80, 132}, {112, 112}}, {{-98, 122}, {-30, 104}}, 0},
    /* Crossed */ {{{80, 164}, {-34, 152}}, {{-80, 164}, {38, 168}}, 0, Palm::Fist, true, true},
    /* Casting */ {{{86, 166}, {98, 138}}, {{-92, 160}, {-106, 116}}, 0.02, Palm::Open},
    /* Graceful */ {{{92, 160}, {84, 110}}, {{-82, 170}, {46, 178}}, 0.06, Palm::Fist, false, true},
    /* Shielded */ {{{90, 166}, {62, 164}}, {{-104, 158}, {-58, 190}}, 0, Palm::AtHip},
    /* Fists */ {{{90, 166}, {70, 118}}, {{-94, 166}, {-48, 140}}, 0},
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
