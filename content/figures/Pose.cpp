/*
 * Decides how somebody stands and hands out the arm positions for it. A stance named in the look
 * wins; otherwise the weapon picks a row of stances, build or dress may pick between rows, and the
 * eyes pick the entry. The result is an index into a constant table, so equal looks get the same
 * pose and the returned reference stays valid for the whole run.
 */
#include "content/figures/Pose.h"

#include <initializer_list>
#include <iterator>

namespace content::figure {
namespace {

using enum Stance;

// Each row gives elbow and hand of the armed side, then of the free side, then lean, palm and
// sway; the rows with a weapon on the back go on with its place. Rows are found by position alone:
// the names beside them are just labels and must follow the order of Stance.
constexpr Pose kPoses[] = {
    /* Ready */ {{{86, 166}, {88, 120}}, {{-78, 168}, {-72, 226}}, 0.012, Palm::Fist, 0.008},
    /* Proud */ {{{86, 168}, {84, 126}}, {{-102, 156}, {-58, 188}}, 0.02, Palm::AtHip, -0.01},
    /* Guard */ {{{86, 172}, {40, 174}}, {{-84, 166}, {-6, 190}}, -0.14, Palm::Fist, 0.012},
    /* High */ {{{100, 116}, {88, 58}}, {{-102, 156}, {-58, 188}}, 0.015, Palm::AtHip, -0.016},
    /* Shouldered */ {{{88, 172}, {48, 136}}, {{-102, 156}, {-58, 188}}, 0.05, Palm::AtHip, 0.012},
    /* Aiming */ {{{98, 146}, {92, 116}}, {{-96, 124}, {-38, 108}}, 0, Palm::OnString, 0.012},
    /* Watching */ {{{86, 168}, {80, 132}}, {{-102, 156}, {-58, 188}}, 0.03, Palm::AtHip, -0.01},
    /* Crossed */
    {{{80, 170}, {-42, 160}}, {{-80, 170}, {48, 148}}, 0.075, Palm::Fist, 0, true, {34, 146}, true},
    /* Casting */ {{{84, 168}, {88, 136}}, {{-90, 160}, {-96, 116}}, 0.01, Palm::Open, -0.008},
    /* Conjuring */ {{{102, 118}, {90, 66}}, {{-92, 156}, {-98, 108}}, 0.015, Palm::Open, -0.012},
    /* Graceful */ {{{92, 160}, {78, 112}}, {{-102, 156}, {-58, 188}}, 0.05, Palm::AtHip, 0.012},
    /* Thinking */ {{{84, 168}, {88, 136}}, {{-66, 174}, {-24, 92}}, 0.01, Palm::Fist, -0.008},
    /* Shielded */ {{{88, 166}, {60, 160}}, {{-102, 156}, {-58, 188}}, 0, Palm::AtHip, 0.01},
    /* Valiant */ {{{88, 166}, {62, 162}}, {{-94, 156}, {-90, 110}}, 0, Palm::Sword, 0.01},
    /* Fists */ {{{106, 148}, {90, 94}}, {{-96, 168}, {-40, 148}}, 0, Palm::Fist, 0.016},
    /* Yoked */ {{{100, 146}, {58, 88}}, {{-100, 146}, {-72, 86}}, 0.25, Palm::Fist, -0.014, true, {4, 78}},
};

// Usual comes last in Stance and so equals the number of real stances, 16. This catches a missing
// row, but not two that have changed places.
static_assert(std::size(kPoses) == static_cast<std::size_t>(Usual));

Stance stanceOf(const Look& look) {
    if (look.stance != Usual)
        return look.stance;
    // A row by temper: open, gentle, fierce, stern, cheerful.
    const auto by = [&](std::initializer_list<Stance> row) {
        // Every row needs five entries, one for each of the eyes before Count. Sharp eyes, number
        // 2, with a sword mean Guard for a man and Proud for a woman.
        return row.begin()[static_cast<int>(look.eyes)];
    };
    const bool isBroad = look.build == Build::Man || look.build == Build::Giant;
    const bool isWild =
        look.outfit == Outfit::Islander || look.outfit == Outfit::Wild || look.outfit == Outfit::Fighter;
    // Conjuring and Valiant stand in none of these rows, so they appear only when a look asks for
    // them by name.
    switch (look.weapon) {
        case Icon::Sword:
            return isBroad ? by({Shouldered, Proud, Guard, Crossed, High})
                           : by({Ready, Guard, Proud, Crossed, Shouldered});
        case Icon::Axe:
            // Wild dress is tested before build: a giant from Islander with narrow eyes gets Yoked
            // from the first row, not Crossed from the second.
            return isWild    ? by({Shouldered, Proud, High, Yoked, High})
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
        // Icons that paintWeapon doesn't paint end up here, with stances that suit empty hands.
        default:
            return by({Crossed, Crossed, Fists, Crossed, Fists});
    }
}

} // namespace

const Pose& poseOf(const Look& look) {
    // stanceOf never returns Usual, for which there is no row.
    return kPoses[static_cast<int>(stanceOf(look))];
}

} // namespace content::figure
