#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "client/Basics.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Container.h"
#include "engine/display/Quad.h"

namespace client {

// Where a pop-up stands; the middle of the surface when nothing is said.
struct PopUpPlace {
    std::optional<double> x = {};
    std::optional<double> y = {};
    engine::Point offset = {};
    bool hasEffect = true;             // Grows in 0.2 s.
    std::function<void()> onDone = {}; // When it has grown.
    bool dims = true;                  // Darkens what lies below, and keeps touches from it.
    bool isAlone = false;              // The overlay scene, which lies above everything, is away for as long.
};

// How a pop-up leaves.
struct PopUpEnd {
    bool hasEffect = true; // Shrinks in 0.2 s.
    std::function<void()> onDone =
        {};                // Called when it has left, whoever removed it; not when it is added again before.
    bool disposes = false; // Once it has left the layer.
};

// The pop-ups on the message layer, over a dark cover. Each is known by its view: when the view leaves, in
// whatever way, the cover no longer stays for it.
class PopUps final : public engine::Living {
public:
    explicit PopUps(engine::Container& layer) : m_layer(layer) {}

    void add(Ref<engine::DisplayObject> view, PopUpPlace place);
    void remove(engine::DisplayObject& view, PopUpEnd end);
    // The newest last. What is on its way out counts as gone.
    std::vector<Ref<engine::DisplayObject>> showing() const;
    bool isSettled() const { return !m_change || m_change->isDone(); }

    // The cover without a pop-up.
    void addCover();
    void removeCover();
    void removeCovers();

private:
    struct Entry {
        Ref<engine::DisplayObject> view;
        engine::ListenerId onRemoved;
        bool dims;
        bool isAlone;
        std::vector<PopUpEnd> ends = {}; // One from each call that removes it.

        bool isLeaving() const { return !ends.empty(); }
    };

    Entry* find(const engine::DisplayObject& view);
    void leave(Ref<engine::DisplayObject> view, std::vector<PopUpEnd> ends);
    void onTakenAway(engine::DisplayObject& view);
    void noteChange();
    std::vector<PopUpEnd> forget(const engine::DisplayObject& view);
    void refresh();

    engine::Container& m_layer;
    Ref<engine::Quad> m_cover;
    std::vector<Entry> m_entries;
    int m_covers = 0;
    Ref<engine::DelayedCall> m_change; // Done when the last coming or going is a moment ago.
};

} // namespace client
