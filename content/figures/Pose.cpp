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
    Watching,
    Crossed,
    Casting,
    Graceful,
    Thinking,
    Shielded,
    Fists,
    Yoked,
};

constexpr Pose kPoses[] = {
    /* Ready */ {{{86, 166}, {88, 120}}, {{-78, 168}, {-72, 226}}, 0.012, Palm::Fist, 0.008},
    /* Proud */ {{{86, 168}, {84, 126}}, {{-102, 156}, {-58, 188}}, 0.02, Palm::AtHip, -0.01},
    /* Guard */ {{{86, 172}, {40, 174}}, {{-84, 166}, {-6, 190}}, -0.14, Palm::Fist, 0.012},
    /* High */ {{{100, 116}, {88, 58}}, {{-102, 156}, {-58, 188}}, 0.015, Palm::AtHip, -0.016},
    /* Shouldered */ {{{88, 172}, {56, 134}}, {{-102, 156}, {-58, 188}}, 0.07, Palm::AtHip, 0.012},
    /* Aiming */ {{{70, 132}, {92, 116}}, {{-96, 124}, {-38, 108}}, 0, Palm::OnString, 0.012},
    /* Watching */ {{{86, 168}, {80, 132}}, {{-102, 156}, {-58, 188}}, 0.03, Palm::AtHip, -0.01},
    /* Crossed */
    {{{78, 168}, {-36, 146}}, {{-78, 168}, {38, 160}}, 0.15, Palm::Fist, 0, true, {-40, 158}, true},
    /* Casting */ {{{84, 168}, {88, 136}}, {{-90, 160}, {-96, 116}}, 0.01, Palm::Open, -0.008},
    /* Graceful */ {{{88, 164}, {74, 116}}, {{-80, 170}, {46, 176}}, 0.05, Palm::Fist, 0.01, false, {}, true},
    /* Thinking */ {{{84, 168}, {88, 136}}, {{-66, 174}, {-24, 92}}, 0.01, Palm::Fist, -0.008},
    /* Shielded */ {{{88, 166}, {60, 160}}, {{-102, 156}, {-58, 188}}, 0, Palm::AtHip, 0.01},
    /* Fists */ {{{90, 168}, {60, 118}}, {{-88, 172}, {-34, 146}}, 0, Palm::Fist, 0.016},
    /* Yoked */ {{{104, 144}, {92, 84}}, {{-104, 144}, {-88, 82}}, 0.25, Palm::Fist, -0.014, true, {16, 78}},
};

Stance stanceOf(const Look& look) {
    // A row by temper: open, gentle, fierce, stern, cheerful.
    const auto by = [&](std::initializer_list<Stance> row) {
        return row.begin()[static_cast<int>(look.eyes)];
    };
    const bool isBroad = look.build == Build::Man || look.build == Build::Giant;
    const bool isWild =
        look.outfit == Outfit::Islander || look.outfit == Outfit::Wild || look.outfit == Outfit::Fighter;
    switch (look.weapon) {
        case Icon::Sword:
            return isBroad ? by({Shouldered, Proud, Guard, Crossed, High})
                           : by({Ready, Guard, Proud, Crossed, Shouldered});
        case Icon::Axe:
            return isWild    ? by({Shouldered, Guard, High, Yoked, High})
                   : isBroad ? by({Shouldered, Proud, High, Crossed, Shouldered})
                             : by({High, Proud, Guard, Shouldered, Yoked});
        case Icon::Bow:
            return isBroad ? by({Aiming, Watching, Aiming, Aiming, Watching})
                           : by({Aiming, Watching, Aiming, Aiming, Aiming});
        case Icon::Staff:
            return look.build == Build::Elder ? by({Thinking, Thinking, Guard, Thinking, Ready})
                                              : by({Casting, Ready, Guard, Proud, Casting});
        case Icon::Spear:
            return by({Proud, Ready, Guard, Shouldered, Yoked});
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
