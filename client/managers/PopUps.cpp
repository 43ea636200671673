/*
 * Shows pop-ups on one layer, with opening and closing effects and one dark cover for all of them.
 * add() makes an entry for a view and listens for its leaving the stage; remove() notes how it
 * shall end and calls leave(), at once or after the effect. A view that is taken away by other
 * code comes through onTakenAway() instead. forget() must drop the entry and its listener before
 * leave() takes the view off the layer, and refresh() follows each change to keep the cover right.
 */
#include "client/managers/PopUps.h"

#include <algorithm>

#include "client/components/Motion.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr double kEffectSeconds = 0.2;
constexpr double kDoubleTapSeconds = 0.4;
constexpr double kCoverAlpha = 0.5;
constexpr engine::Point kMiddle{320, 480};

void scaleTo(engine::DisplayObject& view, double scale, engine::Ease ease, std::function<void()> done) {
    engine::App::instance().gameClock().tween(
        view, {.seconds = kEffectSeconds, .ease = ease, .onComplete = std::move(done)},
        {{.property = engine::Property::Scale, .to = scale}});
}

} // namespace

void PopUps::add(Ref<engine::DisplayObject> view, PopUpPlace place) {
    noteChange();
    engine::App::instance().gameClock().stopTweens(*view); // Its closing effect may still run.
    // A view that is added again while it shrinks loses its old entry along with the callbacks
    // that waited there, and starts afresh.
    forget(*view);
    m_layer.addChild(view);
    auto onRemoved = view->on(engine::event::kRemovedFromStage,
                              whileAlive([this, view = view.get()] { onTakenAway(*view); }));
    m_entries.push_back({view, onRemoved, place.dims, place.isAlone});
    refresh();
    view->setPosition(engine::Point{place.x.value_or(kMiddle.x), place.y.value_or(kMiddle.y)} + place.offset);
    view->setScale(place.hasEffect ? 0 : 1);
    // Only the effect calls place.onDone; a pop-up that appears at full size doesn't call it.
    if (place.hasEffect)
        scaleTo(*view, 1, engine::ease::easeOutBack, std::move(place.onDone));
}

void PopUps::remove(engine::DisplayObject& view, PopUpEnd end) {
    noteChange();
    Entry* entry = find(view);
    // A view without an entry is still taken off the layer, and its callback runs at once.
    if (!entry) {
        leave(&view, {std::move(end)});
        return;
    }
    // Must be read before the new end is added, because having an end is what marks an entry as
    // leaving. A second call with an effect only adds its end to the one already running, while a
    // call without an effect cuts it short.
    const bool wasLeaving = entry->isLeaving();
    entry->ends.push_back(end);
    if (!end.hasEffect) {
        leave(&view, forget(view));
    } else if (!wasLeaving) {
        refresh();
        scaleTo(view, 0, engine::ease::easeInBack, [this, &view] { leave(&view, forget(view)); });
    }
}

void PopUps::leave(Ref<engine::DisplayObject> view, std::vector<PopUpEnd> ends) {
    engine::App::instance().gameClock().stopTweens(*view);
    m_layer.removeChild(*view);
    // The effect has shrunk the view to 0, so it gets its full size back for its next use.
    view->setScale(1);
    if (std::ranges::any_of(ends, &PopUpEnd::disposes))
        view->dispose();
    for (const PopUpEnd& end : ends) {
        if (end.onDone)
            engine::guarded("a pop-up has left", end.onDone);
    }
}

// The callbacks run in the next frame, because the code that takes the view away has not finished yet.
void PopUps::onTakenAway(engine::DisplayObject& view) {
    std::vector<PopUpEnd> ends = forget(view);
    // Nobody had asked for its removal, so there is no callback to run and nothing to dispose.
    if (ends.empty())
        return;
    later(*this, 0, [this, view = Ref<engine::DisplayObject>(&view), ends = std::move(ends)] {
        // The view may have been added again before this runs, and then it must stay.
        if (!find(*view))
            leave(view, ends);
    });
}

void PopUps::noteChange() {
    // The other clock is faster in a battle.
    m_change = engine::App::instance().overlayClock().wait(kDoubleTapSeconds);
}

// The pointer leads into m_entries and is good only until an entry is added or erased.
PopUps::Entry* PopUps::find(const engine::DisplayObject& view) {
    auto found = std::ranges::find_if(m_entries, [&](const Entry& entry) { return entry.view == &view; });
    return found == m_entries.end() ? nullptr : &*found;
}

std::vector<Ref<engine::DisplayObject>> PopUps::showing() const {
    std::vector<Ref<engine::DisplayObject>> views;
    for (const Entry& entry : m_entries) {
        if (!entry.isLeaving())
            views.push_back(entry.view);
    }
    return views;
}

std::vector<PopUpEnd> PopUps::forget(const engine::DisplayObject& view) {
    Entry* found = find(view);
    if (!found)
        return {};
    Entry gone = std::move(*found);
    m_entries.erase(m_entries.begin() + (found - m_entries.data()));
    gone.view->off(gone.onRemoved);
    refresh();
    return std::move(gone.ends);
}

void PopUps::addCover() {
    ++m_covers;
    refresh();
}

void PopUps::removeCover() {
    // Covers are counted: after two adds and one remove the cover stays. A remove too many leaves
    // the count at 0.
    m_covers = std::max(0, m_covers - 1);
    refresh();
}

void PopUps::removeCovers() {
    m_covers = 0;
    refresh();
}

void PopUps::refresh() {
    // An entry on its way out still counts here, so the overlay returns only when the view has
    // left. The cover below goes as soon as the closing begins.
    engine::App::instance().overlayStage().setVisible(std::ranges::none_of(m_entries, &Entry::isAlone));
    const bool isNeeded = m_covers > 0 || std::ranges::any_of(m_entries, [](const Entry& entry) {
                              return entry.dims && !entry.isLeaving();
                          });
    // Puts the cover right below the uppermost pop-up that dims, so that nothing beneath can be touched.
    auto placeCover = [this] {
        int place = 0;
        for (const Entry& entry : m_entries) {
            if (entry.dims && !entry.isLeaving() && entry.view->isVisible())
                place = std::max(place, m_layer.indexOf(*entry.view));
        }
        const int now = m_layer.indexOf(*m_cover);
        // Taking the cover out from beneath moves the pop-up down by one. With the cover at 0 and
        // pop-ups at 1 and 2, place is 2, and the cover goes to 1, right below the upper one.
        m_layer.addChild(m_cover, now >= 0 && now < place ? place - 1 : place);
    };
    if (isNeeded && !m_cover) {
        m_cover = make<engine::Quad>(DesignSurface::kSize.width, DesignSurface::kSize.height, engine::kBlack);
        m_cover->setAlpha(kCoverAlpha);
        // Checked in every frame, as nobody tells us when a pop-up is hidden or brought to the front.
        m_cover->on(engine::event::kFrame, whileAlive(placeCover));
    }
    if (isNeeded)
        placeCover();
    else if (m_cover)
        m_cover->removeFromParent();
}

} // namespace client
