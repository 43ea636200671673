/*
 * Animates the top of the result screen from atlas pictures. A victory grows two rays, then lifts
 * the emblem and then the word; a defeat starts with the emblem straight away. The caller's `then`
 * runs when the word has arrived. The stars have their own container and their own timing,
 * independent of that chain.
 */
#include "client/subsys/fight/ResultBanner.h"

#include <numbers>

#include "engine/app/App.h"

namespace client::fight {

namespace {

using engine::Point;
using engine::Property;
namespace ease = engine::ease;

constexpr Point kEmblemPos{320, 170};
constexpr Point kWordPos{320, 218};
constexpr double kRise = 20;
constexpr double kStepSeconds = 0.2;
constexpr double kEmblemStartScale = 0.8;

// A full turn ends where it began, so repeated runs join without a visible jump.
constexpr double kTurn = 2 * std::numbers::pi;
constexpr double kTurnSeconds = 3;
constexpr int kTurnsOfFirstRay = 10;
constexpr double kRayDelay = 0.5;
constexpr double kSecondRayAlpha = 0.4;

constexpr Point kFirstStarPos{250, 320};
constexpr double kStarStep = 100;
constexpr double kStarStartScale = 3;

engine::FrameClock& clock() {
    return engine::App::instance().gameClock();
}

} // namespace

ResultBanner::ResultBanner(Ref<engine::Atlas> atlas)
    : m_atlas(std::move(atlas)), m_stars(add<Container>({})) {}

void ResultBanner::showVictory(Then then) {
    // Built from last to first: the word is what the emblem starts, and the emblem is what the
    // second ray starts.
    auto word = whileAlive([this, then] { lift("word_win", kWordPos, ease::easeOut, 1, 0, then); });
    auto emblem = whileAlive(
        [this, word] { lift("jie_win", kEmblemPos, ease::easeOutBounce, kEmblemStartScale, 0, word); });
    addRay(kTurn, kTurnsOfFirstRay, {});
    // Turns against the first ray and shines through at 0.4. Its growth starts the emblem, 0.5 +
    // 0.2 = 0.7 seconds after the call.
    addRay(-kTurn, 0, emblem)->setAlpha(kSecondRayAlpha);
}

void ResultBanner::showDefeat(Then then) {
    // Starts at full size and alpha, so this emblem only rises by 20.
    lift("jie_lose", kEmblemPos, ease::easeOutBounce, 1, 1,
         whileAlive([this, then] { lift("word_lose", kWordPos, ease::easeOut, 1, 0, then); }));
}

void ResultBanner::showStars(int count) {
    for (int k = 0; k < count; ++k) {
        // Three stars stand at x = 250, 350 and 450 and start 0, 0.2 and 0.4 seconds after the
        // call.
        const auto star =
            m_stars->add<engine::Image>(kFirstStarPos + Point{kStarStep * k, 0}, m_atlas->texture("star"));
        star->setName("star");
        star->setPivotToCenter();
        star->setScale(kStarStartScale);
        // Hidden until its turn, or it would wait at three times its size.
        star->setVisible(false);
        clock().tween(*star,
                      {.seconds = kStepSeconds,
                       .delay = kStepSeconds * k,
                       .onStart = [star = star.get()] { star->setVisible(true); }},
                      {{Property::Scale, 1}});
    }
}

Ref<engine::Image> ResultBanner::addCentred(std::string_view picture, Point place) {
    const Ref<engine::Image> image = add<engine::Image>(place, m_atlas->texture(picture));
    image->setName(std::string(picture));
    image->setPivotToCenter();
    // Adding the stars again moves them back above the picture just added.
    addChild(m_stars);
    return image;
}

Ref<engine::Image> ResultBanner::addRay(double turn, int turns, Then grown) {
    const Ref<engine::Image> ray = addCentred("win-ray", kEmblemPos);
    ray->setScale(0);
    // Turning begins at once but is not seen until the other tween scales the ray up from 0.
    clock().tween(*ray, {.seconds = kTurnSeconds, .runs = turns, .ease = ease::linear},
                  {{Property::Rotation, turn}});
    clock().tween(*ray,
                  {.seconds = kStepSeconds,
                   .delay = kRayDelay,
                   .ease = ease::easeOutBounce,
                   .onComplete = std::move(grown)},
                  {{Property::Scale, 1}});
    return ray;
}

// The picture starts a little below its place, with this scale and alpha.
void ResultBanner::lift(std::string_view picture, Point place, engine::Ease ease, double scale, double alpha,
                        Then then) {
    const Ref<engine::Image> image = addCentred(picture, place + Point{0, kRise});
    image->setScale(scale);
    image->setAlpha(alpha);
    clock().tween(*image, {.seconds = kStepSeconds, .ease = ease, .onComplete = std::move(then)},
                  {{Property::Y, place.y}, {Property::Scale, 1}, {Property::Alpha, 1}});
}

} // namespace client::fight
