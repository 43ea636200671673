/*
 * Lets the glyphs of a text fly to their places from the upper right, shrinking and fading in. The
 * text is hidden from construction until `StartFly`, which works on the glyphs present at that
 * moment, so the text must be set before.
 */
#include "client/components/FlyTextField.h"

#include "engine/app/App.h"

namespace client {

namespace {

constexpr double kSeconds = 0.1;
constexpr double kSecondsBetween = 0.05;
constexpr double kStartScale = 1.5;
constexpr engine::Point kStartOffset{100, -100};

} // namespace

FlyTextField::FlyTextField(Ref<engine::Atlas> textureAtlas, std::string prefix, std::string text,
                           double space)
    : TextureTextField(std::move(textureAtlas), std::move(prefix), std::move(text), space) {
    setVisible(false);
}

void FlyTextField::StartFly() {
    setVisible(true);
    double delay = 0;
    for (const Ref<engine::DisplayObject>& glyph : children()) {
        // The glyph's final place has to be read before it is shifted, as it is the goal of the
        // flight.
        engine::Point place = glyph->position();
        glyph->setAlpha(0);
        glyph->setScale(kStartScale);
        glyph->setPosition(place + kStartOffset);
        engine::App::instance().gameClock().tween(
            *glyph, {.seconds = kSeconds, .delay = delay, .ease = engine::ease::easeOutBack},
            {{engine::Property::X, place.x},
             {engine::Property::Y, place.y},
             {engine::Property::Scale, 1},
             {engine::Property::Alpha, 1}});
        // Flights overlap by half: the third glyph starts at 0.1 and lands at 0.2 seconds.
        delay += kSecondsBetween;
    }
}

} // namespace client
