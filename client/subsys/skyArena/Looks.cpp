/*
 * Holds the drawing and motion helpers that the arena's views share. makeBubble() and pop() belong
 * together: the first leaves the bubble hidden, the second shows it, and hides it again when the
 * shrinking ends.
 */
#include "client/subsys/skyArena/Looks.h"

#include "client/components/Glyphs.h"
#include "client/components/Motion.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::skyArena {

namespace {

constexpr engine::Point kBubbleTip{0, 14};
constexpr engine::Rectangle kBubbleText{22, 5, 240, 36};

} // namespace

std::string floorText(int floor) {
    return std::to_string(floor) + LanguageHelper::T("SKY_INFO_8");
}

void addRank(engine::Container& parent, const engine::Rectangle& place, int rank) {
    const std::string number = std::to_string(rank);
    // The brackets and the x pick the medal glyphs: rank 2 becomes "<x2>", rank 4 stays "4".
    addGlyphs(parent, place, kPictures, "font3/")->setText(rank <= 3 ? "<x" + number + ">" : number);
}

Ref<engine::TextField> makeBubble(engine::Container& bubble, double fontSize) {
    bubble.add<engine::Image>({}, kPictures["chatframe"]);
    bubble.setPivot(kBubbleTip);
    bubble.setTouchable(false);
    bubble.setVisible(false);
    return addLabel(bubble, kBubbleText, {},
                    {.size = fontSize,
                     .bold = true,
                     .align = engine::HAlign::Center,
                     .vertical = engine::VAlign::Middle});
}

void slideIn(engine::DisplayObject& row, int order) {
    // Set at once, so that a row still waiting for its delay stays at the right edge. Order 3
    // starts after 0.15 seconds.
    row.setX(640);
    move(row, {.seconds = 0.3, .delay = 0.05 * order}, {{engine::Property::X, 0}});
}

void pop(engine::DisplayObject& object, double shrinkAfter, engine::Ease shrinking) {
    // Without this, the shrinking left from an earlier pop would hide the object in the middle of
    // the new one.
    engine::App::instance().gameClock().stopTweens(object);
    object.setScale(0);
    object.setVisible(true);
    move(object, {.seconds = 1, .ease = engine::ease::easeOutElastic}, {{engine::Property::Scale, 1}});
    // The delay counts from the call, not from the end of the growth. With a shrinkAfter of 2, the
    // object grows for one second, rests for one, and is hidden after three.
    move(object,
         {.seconds = 1,
          .delay = shrinkAfter,
          .ease = shrinking,
          .onComplete = [&object] { object.setVisible(false); }},
         {{engine::Property::Scale, 0}});
}

Ref<engine::Timer> tickOnStage(engine::DisplayObject& view, double milliseconds,
                               std::function<void()> onTick) {
    auto timer = make<engine::Timer>(milliseconds);
    timer->on(engine::event::kTimer, view.whileAlive(std::move(onTick)));
    // The timer starts only with this event, so call tickOnStage() before the view is added to the
    // stage.
    view.on(engine::event::kAddedToStage, [timer] { timer->start(); });
    view.on(engine::event::kRemovedFromStage, [timer] { timer->stop(); });
    return timer;
}

} // namespace client::skyArena
