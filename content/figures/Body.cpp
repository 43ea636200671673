#include <algorithm>

#include "content/figures/Arms.h"

namespace content::figure {
namespace {

constexpr Point kMiddle{0, 180};   // Round which a body sways.
constexpr double kFarthest = 1.16; // What broad people hold still fits into a picture.

double weaponScale(const Look& look) {
    switch (look.build) {
        case Build::Giant:
            return 1.24;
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
    const double reach = (f.shoulders + 24) / 84;
    for (Arm* arm : {&pose.armed, &pose.free}) {
        arm->elbow.x *= reach;
        arm->hand.x *= std::min(reach, kFarthest);
    }
    return pose;
}

void onItsSide(Canvas& canvas, const Look& look, const Canvas::Painting& painting) {
    canvas.placed({.at = {-look.faces * 4.0, 0}, .isMirrored = look.isLeftHanded}, [&] {
        canvas.placed({.at = kMiddle, .turns = poseOf(look).sway},
                      [&] { canvas.placed({.at = kMiddle * -1}, painting); });
    });
}

} // namespace

void paintBack(Canvas& canvas, const Look& look) {
    const Frame f = frameOf(look);
    if (Dress back = costumeOf(look.outfit).back)
        back(canvas, look, f);
    const Pose& pose = poseOf(look);
    if (pose.isWeaponOnBack && look.weapon != Icon::None)
        onItsSide(canvas, look, [&] {
            canvas.placed({.at = pose.back, .scale = weaponScale(look), .turns = pose.lean},
                          [&] { paintWeapon(canvas, look, {}); });
        });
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
    neck(canvas, look);
    const double sway = pose.sway * (look.isLeftHanded ? -1 : 1);
    canvas.placed({.at = kMiddle + Point{-look.faces * 4.0, 0}, .turns = sway}, [&] {
        canvas.placed({.at = kMiddle * -1}, [&] {
            canvas.turned({.halfWidth = f.shoulders + 16, .by = {look.faces * 15.0, 0}}, [&] {
                costume.cloth(canvas, look, f);
                if (costume.shoulders)
                    costume.shoulders(canvas, look, f);
            });
        });
    });
}

void paintHands(Canvas& canvas, const Look& look) {
    const Frame f = frameOf(look);
    const Pose pose = reached(look, f);
    const Sleeve sleeve = costumeOf(look.outfit).sleeve(look);
    const auto free = [&] {
        paintForearm(canvas, look, f, sleeve, pose.free);
        paintHand(canvas, look, f, sleeve, pose.free, pose.palm);
    };
    onItsSide(canvas, look, [&] {
        if (!pose.isFreeArmInFront)
            free();
        paintForearm(canvas, look, f, sleeve, pose.armed);
        if (look.weapon == Icon::None || pose.isWeaponOnBack) {
            paintHand(canvas, look, f, sleeve, pose.armed, Palm::Fist);
        } else {
            const double scale = weaponScale(look);
            canvas.placed({.at = pose.armed.hand, .turns = pose.lean}, [&] {
                if (look.weapon == Icon::Shield) // Its back is held.
                    paintGrip(canvas, look, f, sleeve);
                canvas.placed({.scale = scale}, [&] {
                    const Point string =
                        pose.palm == Palm::OnString ? pose.free.hand - pose.armed.hand : Point{};
                    paintWeapon(canvas, look, string * (1 / scale));
                });
                if (look.weapon != Icon::Shield)
                    paintGrip(canvas, look, f, sleeve);
            });
        }
        if (pose.isFreeArmInFront)
            free();
    });
}

} // namespace content::figure
