/*
 * Paints a person's cloak, back, body and hands as separate layers, whose order is left to the
 * caller. The layers meet because each works out frame, pose and costume from the same look, which
 * must therefore not change between the calls. Poses are given for a weapon on the right;
 * onItsSide mirrors them for the left-handed and adds the sway. Upper arms belong to the body and
 * lie under its clothes, while forearms, hands and held weapons form the last step, in Hands.
 */
#include <algorithm>
#include <cmath>

#include "content/figures/Arms.h"

namespace content::figure {
namespace {

constexpr Point kHilt{62, 62};   // Of a sword on the back.
constexpr double kYoke = 86;     // From a weapon's grip to the other hand, when both hold it behind the neck.
constexpr int kMaster = 5;       // The quality from which bare hands need no weapon.
constexpr Point kMiddle{0, 180}; // Round which a body sways.
constexpr double kFarthest = 1.16; // What broad people hold still fits into a picture.

// Enlarges the weapon alone, not the hand on it. Points handed to paintWeapon must be divided by
// this, as they are scaled along with it.
double weaponScale(const Look& look) {
    switch (look.build) {
        case Build::Giant:
            return look.weapon == Icon::Axe ? 1.06 : 1.24; // His axe has two blades.
        case Build::Girl:
        case Build::Boy:
            return 0.98;
        default:
            return 1.1;
    }
}

// The arms as this body reaches, for a weapon on the right.
Pose reached(const Look& look, const Frame& f) {
    Pose pose = poseOf(look);
    // Shoulders of 60 give 84 / 84 = 1 and leave the pose as it is. Shoulders of 76 give about
    // 1.19: the elbows move out by that much, but the hands stop at 1.16. Heights stay the same.
    const double reach = (f.shoulders + 24) / 84;
    for (Arm* arm : {&pose.armed, &pose.free}) {
        arm->elbow.x *= reach;
        arm->hand.x *= std::min(reach, kFarthest);
    }
    return pose;
}

void onItsSide(Canvas& canvas, const Look& look, const Canvas::Painting& painting) {
    // The inner two steps move kMiddle to 0, turn, and move it back, so that this point stays in
    // place while the rest sways round it.
    canvas.placed({.at = {-look.faces * 4.0, 0}, .isMirrored = look.isLeftHanded}, [&] {
        canvas.placed({.at = kMiddle, .turns = poseOf(look).sway},
                      [&] { canvas.placed({.at = kMiddle * -1}, painting); });
    });
}

// Of a sword that is worn, the hilt looks over the shoulder.
void paintOnBack(Canvas& canvas, const Look& look, const Pose& pose) {
    const double scale = weaponScale(look);
    // Divided by the scale so that the other hand is met at kYoke after scaling: at 1.1 it is 78.2
    // here and 86 in the picture. Crossed arms do not hold the weapon, so it gets no second point.
    const Point end{0, pose.isCrossed ? 0 : kYoke / scale};
    if (look.weapon == Icon::Sword && pose.isCrossed)
        canvas.placed({.at = kHilt, .scale = scale, .turns = 0.59}, [&] { paintWeapon(canvas, look, {}); });
    else
        canvas.placed({.at = pose.back, .scale = scale, .turns = pose.lean},
                      [&] { paintWeapon(canvas, look, end); });
}

// What burns round the fists of a master.
void paintAura(Canvas& canvas, Point hand) {
    const Color glow = palette::kViolet;
    // Seven flames fan out by up to 0.225 of a turn to either side. The middle one is 52 high and
    // each step outwards takes off 5, down to 37.
    for (int i = 0; i < 7; ++i) {
        const double turn = (i - 3) * 0.075;
        canvas.fill(
            Path::blade(hand, hand + Point{6, -26}, hand + Point{0, -52 + std::abs(i - 3) * 5.0}, 20, 0.3)
                .turned(turn, hand),
            Tone{i % 2 ? lit(glow, 0.45) : glow, 0.85});
    }
    // A glow over the flames that fades to nothing at its rim, so no edge shows.
    canvas.fill(Path::circle(hand, 38), Paint::round(hand, 38, {lit(glow, 0.7), 0.9}, {glow, 0}));
}

// Paints both forearms with what their hands do. It keeps references to the canvas and the look,
// so it must not outlive them.
class Hands {
public:
    Hands(Canvas& canvas, const Look& look)
        : m_canvas(canvas),
          m_look(look),
          m_frame(frameOf(look)),
          m_pose(reached(look, m_frame)),
          m_sleeve(costumeOf(look.outfit).sleeve(look)) {}

    void paintFree() const {
        forearm(m_pose.free);
        // Palm::Sword puts a second sword into the free hand. A copy of the look names that
        // weapon, as the look's own may be another.
        if (m_pose.palm != Palm::Sword)
            return hand(m_pose.free, m_pose.palm);
        Look armed = m_look;
        armed.weapon = Icon::Sword;
        hold(armed, m_pose.free.hand, -0.02);
    }
    void paintArmed() const {
        forearm(m_pose.armed);
        // With crossed arms this hand is left out; the other forearm and hand are painted over
        // this arm.
        if (m_pose.isCrossed)
            return;
        if (m_look.weapon == Icon::None || m_pose.isWeaponOnBack)
            return hand(m_pose.armed, Palm::Fist);
        hold(m_look, m_pose.armed.hand, m_pose.lean);
    }
    void paint() const {
        // The arm painted second lies on top: the free one when arms are crossed, otherwise the
        // armed one.
        m_pose.isCrossed ? paintArmed() : paintFree();
        m_pose.isCrossed ? paintFree() : paintArmed();
    }

private:
    void forearm(const Arm& arm) const { paintForearm(m_canvas, m_look, m_frame, m_sleeve, arm); }
    void hand(const Arm& arm, Palm palm) const {
        // Painted before the hand, so the fist stands in front of its flames.
        if (m_look.weapon == Icon::None && m_look.quality >= kMaster && !m_pose.isCrossed)
            paintAura(m_canvas, arm.hand);
        paintHand(m_canvas, m_look, m_frame, m_sleeve, arm, palm);
    }
    void hold(const Look& look, Point at, double lean) const {
        const bool isShield = look.weapon == Icon::Shield; // It is held at its back.
        const double scale = weaponScale(look);
        // On a bow this is the way from the grip to the hand on the string. Below it is divided by
        // the scale: 55 at a scale of 1.1 becomes 50, which the scaling turns back into 55.
        const Point end = m_pose.palm == Palm::OnString ? m_pose.free.hand - at : Point{};
        m_canvas.placed({.at = at, .turns = lean}, [&] {
            // A shield covers the hand that holds it, while on other weapons the fingers close
            // over the handle.
            if (isShield)
                paintGrip(m_canvas, look, m_frame, m_sleeve);
            m_canvas.placed({.scale = scale}, [&] { paintWeapon(m_canvas, look, end * (1 / scale)); });
            if (!isShield)
                paintGrip(m_canvas, look, m_frame, m_sleeve);
        });
    }

    Canvas& m_canvas;
    const Look& m_look;
    Frame m_frame;
    // Must stay declared after the frame, since members are initialised in this order and the pose
    // is built from the frame.
    Pose m_pose;
    Sleeve m_sleeve;
};

} // namespace

void paintCloak(Canvas& canvas, const Look& look) {
    if (look.cloak == 0)
        return;
    const double wide = frameOf(look).shoulders;
    // The right side repeats the left with opposite signs, so a change to one needs the same on
    // the other. Shoulders of 60 make the cloak reach from -130 to 130 at the hips.
    const Path cloth = Path()
                           .move({0, 70})
                           .curve({-wide * 0.8, 66}, {-wide - 14, 84}, {-wide - 26, 130})
                           .curve({-wide - 40, 180}, {-wide - 62, 214}, {-wide - 70, kHips})
                           .line({wide + 70, kHips})
                           .curve({wide + 62, 214}, {wide + 40, 180}, {wide + 26, 130})
                           .curve({wide + 14, 84}, {wide * 0.8, 66}, {0, 70})
                           .close();
    part(canvas, cloth, look.cloak);
    canvas.inside(cloth, [&] {
        for (double side : {-1.0, 1.0}) {
            // Two folds on each side, the second one further out and leaning more.
            for (double x : {0.0, 22.0})
                canvas.fill(Path::blade({(wide + 4 + x * 0.3) * side, 96}, {(wide + 12 + x) * side, 170},
                                        {(wide + 22 + x * 1.4) * side, 262}, 13, 0.7),
                            Tone{shadeOf(look.cloak, 0.5), 0.8});
        }
    });
    hem(canvas, cloth, cloth, look.trim, 5);
}

void paintBack(Canvas& canvas, const Look& look) {
    // Null for an outfit that has nothing to show behind.
    if (Dress back = costumeOf(look.outfit).back)
        back(canvas, look, frameOf(look));
    const Pose& pose = poseOf(look);
    if (pose.isWeaponOnBack && look.weapon != Icon::None)
        onItsSide(canvas, look, [&] { paintOnBack(canvas, look, pose); });
}

void paintBody(Canvas& canvas, const Look& look) {
    const Frame f = frameOf(look);
    const Pose pose = reached(look, f);
    const Costume& costume = costumeOf(look.outfit);
    const Sleeve sleeve = costume.sleeve(look);
    onItsSide(canvas, look, [&] {
        for (const Arm& arm : {pose.free, pose.armed})
            paintUpperArm(canvas, look, f, sleeve, arm.elbow);
    });
    // Comes between the upper arms and the clothes, so that a collar can lie over it.
    neck(canvas, look);
    // The clothes are not mirrored as the arms are, so their sway changes its sign here; otherwise
    // a left-handed body would lean away from its arms.
    const double sway = pose.sway * (look.isLeftHanded ? -1 : 1);
    canvas.placed({.at = kMiddle + Point{-look.faces * 4.0, 0}, .turns = sway}, [&] {
        canvas.placed({.at = kMiddle * -1}, [&] {
            canvas.turned({.halfWidth = f.shoulders + 16, .by = {look.faces * 15.0, 0}}, [&] {
                costume.cloth(canvas, look, f);
                // Not every costume has shoulders, but `cloth` and `sleeve` are called unasked and
                // must be set in each.
                if (costume.shoulders)
                    costume.shoulders(canvas, look, f);
            });
        });
    });
}

void paintHands(Canvas& canvas, const Look& look) {
    onItsSide(canvas, look, [&] { Hands(canvas, look).paint(); });
}

} // namespace content::figure
