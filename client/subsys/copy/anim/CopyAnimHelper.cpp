/*
 * Plays the short effects of a run: named animations on a tile or in the middle, a line of text
 * that drops in, and an icon that flies to the state button. The named ones all pass through
 * play(), which ties the callback to the run. Buff and debuff also lend a picture to the animation
 * and take it back at the end. The flying icon holds the cover while it moves, so touches wait
 * until it has landed.
 */
#include "client/subsys/copy/anim/CopyAnimHelper.h"

#include "client/components/Labels.h"
#include "client/components/PlayOnce.h"
#include "client/managers/LayerManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/effect/PointsMover.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/utils/TileInfo.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::copy::CopyAnimHelper {

namespace {

using engine::Property;

constexpr std::string_view kFolder = "texture/animations/copy/";
// The bone that carries the lent picture; the buff and debuff animations must both have one of
// exactly this name.
constexpr std::string_view kPictureBone = "图层 2";
constexpr engine::Point kMiddle{320, 480};
// Y grows downwards, so a tile at y 300 gets its effect at y 193.
constexpr engine::Point kAboveTile{0, -107};

constexpr double kTextMargin = 40;
constexpr double kTextTop = 10;
constexpr double kTextHeight = 32;
constexpr double kTextSize = 22;
constexpr double kTextAwayY = 200;
constexpr double kTextShownY = 300;
constexpr double kTextMoveSeconds = 0.5;
constexpr double kTextStaySeconds = 0.8;

constexpr engine::Point kStateButton{53, 938};
constexpr double kFlightSeconds = 0.8;

void play(engine::Container& layer, std::string_view name, engine::Point at, Done done = {},
          std::function<void(AnimationSprite&)> onStart = {}) {
    const std::string folder = std::string(kFolder) + std::string(name);
    // An empty callback is left empty. Wrapped, it could pass for a real one and be called.
    if (done)
        done = whileRunning(std::move(done));
    playOnce(layer, {.folder = folder, .at = at, .onDone = std::move(done), .onStart = std::move(onStart)});
}

// The picture belongs to the caller and is only lent to the bone. `release` is handed over even
// when there is no `done`, because the picture must be detached either way, and it runs before
// `done` so that the caller gets the picture back free and at scale 1.
void playWithPicture(engine::Container& layer, std::string_view name, Ref<engine::DisplayObject> picture,
                     Done done) {
    auto release = [picture, done = std::move(done)] {
        picture->removeFromParent(); // Else it would be disposed with the animation.
        picture->setScale(1);
        if (done)
            done();
    };
    play(layer, name, kMiddle, release, [picture](AnimationSprite& sprite) {
        sprite.armature().setBoneDisplay(kPictureBone, AnimationManager::getBoneSprite(picture));
    });
}

} // namespace

void playSend(engine::Container& layer, const TileInfo& tile, Done done) {
    play(layer, "send", tile.position() + kAboveTile, std::move(done));
}

void playTrap(engine::Container& layer, const TileInfo& tile) {
    play(layer, "trap", tile.position() + kAboveTile);
}

void playCure(engine::Container& layer, const TileInfo& tile) {
    play(layer, "cure", tile.position() + kAboveTile);
}

void playPoint(engine::Container& layer, const TileInfo& tile) {
    play(layer, "point", tile.position() + kAboveTile);
}

void playExp(engine::Container& layer, const TileInfo& tile) {
    play(layer, "exp", tile.position() + kAboveTile);
}

void playWind(engine::Container& layer, Done done) {
    play(layer, "wind", kMiddle, std::move(done));
}

void playMarsh(engine::Container& layer, Done done) {
    play(layer, "marsh", kMiddle, std::move(done));
}

void playDesert(engine::Container& layer, Done done) {
    play(layer, "desert", kMiddle, std::move(done));
}

void playBox(engine::Container& layer, Done done) {
    play(layer, "box", kMiddle, std::move(done));
}

void playBuff(engine::Container& layer, Ref<engine::DisplayObject> picture, Done done) {
    playWithPicture(layer, "buff", std::move(picture), std::move(done));
}

void playDebuff(engine::Container& layer, Ref<engine::DisplayObject> picture, Done done) {
    playWithPicture(layer, "debuff", std::move(picture), std::move(done));
}

void playUpText(std::string text, engine::Container& layer) {
    // The box is centred by the width of its frame, and the label keeps 40 free on both sides: a
    // frame 400 wide leaves 320 for the text.
    const Ref<engine::Texture> frame = kFightAtlas["frame"];
    auto box = layer.add<engine::Container>({(DesignSurface::kSize.width - frame->width()) / 2, kTextAwayY});
    box->setTouchable(false);
    box->add<engine::Image>({}, frame);
    addLabel(*box, {kTextMargin, kTextTop, frame->width() - 2 * kTextMargin, kTextHeight}, std::move(text),
             centred(kTextSize));
    const auto at = [](double y, double alpha, double seconds) {
        return PointsMover::KeyPoint{.values = {{Property::Y, y}, {Property::Alpha, alpha}},
                                     .duration = seconds};
    };
    // The first key sets the start without taking time. Then come 0.5 seconds down from y 200 to
    // 300, 0.8 seconds of rest and 0.5 seconds back up, 1.8 in all.
    PointsMover::play(*box,
                      {at(kTextAwayY, 0, 0), at(kTextShownY, 1, kTextMoveSeconds),
                       at(kTextShownY, 1, kTextStaySeconds), at(kTextAwayY, 0, kTextMoveSeconds)},
                      {.onComplete = box->whileAlive([box = box.get()] { box->dispose(); })});
}

// Needs a shown dungeon screen, since fightPanel() throws without one.
void notice(std::string_view words) {
    playUpText(LanguageHelper::T(words), fightPanel());
}

void playFlyHead(std::string_view iconId, Done done) {
    const std::string name = "event_tile/" + std::string(iconId);
    // An item that the map table lacks has no icon, and is picked up all the same.
    auto icon = make<engine::Image>(iconId.empty() ? nullptr : kFightAtlas[name]);
    // The flight shrinks the icon to nothing, and with a centred pivot it closes in on its middle
    // instead of its corner. The overload below leaves the pivot of a given picture as it is.
    icon->setPivotToCenter();
    playFlyHead(icon, std::move(done));
}

void playFlyHead(Ref<engine::DisplayObject> picture, Done done) {
    picture->setPosition(kMiddle);
    LayerManager::instance().messageParent->addChild(picture);
    // `land` stays silent once the screen is hidden, so the picture is also registered with the
    // panel's async. On landing that entry is withdrawn again.
    FightPanel::async().addDisplayObject(picture);
    // holdCover() runs while this capture is built, so the cover is up before the flight starts.
    // It is released before `done`, which may therefore put up a cover of its own.
    auto land = whileRunning([picture = picture.get(), release = holdCover(), done = std::move(done)] {
        picture->dispose();
        FightPanel::async().removeObject(*picture);
        release();
        if (done)
            done();
    });
    engine::App::instance().gameClock().tween(
        *picture, {.seconds = kFlightSeconds, .ease = engine::ease::easeIn, .onComplete = land},
        {{Property::X, kStateButton.x}, {Property::Y, kStateButton.y}, {Property::Scale, 0}});
}

} // namespace client::copy::CopyAnimHelper
