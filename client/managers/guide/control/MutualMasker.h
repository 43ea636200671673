#pragma once

#include "client/managers/guide/control/Pointer.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/SlicedImage.h"

#include <array>

namespace client::guide {

// Where the hand stands, and how it is turned.
struct PointerPlace {
    engine::Point at;
    double rotation = 0;
    double scaleX = 1; // -1 mirrors it.
};

// Darkens the screen except for one hole, and points at it. Touches pass only through the hole.
class MutualMasker final : public engine::Container {
public:
    static constexpr engine::Rectangle kNoCover{0, 0, 800, 1000}; // A hole that leaves only the hand.
    enum class Centre { Clear, Circle };

    // How a hole lies around what it shows.
    struct Fit {
        double padding = 0;
        engine::Point offset = {}; // To the left and upwards.
        Centre centre = Centre::Clear;
        bool darkens = true;
    };

    MutualMasker();

    void setMask(const engine::Rectangle& hole);
    void setCenter(Centre centre = Centre::Clear); // After `setMask`.
    // Both show the dark cover again. Without a place the hand stands beside the hole.
    void setPointer();
    void setPointer(const PointerPlace& place);
    void removePointer() { m_pointer->removeFromParent(); }
    void setMaskVisible(bool isVisible);
    void updateByObject(const engine::DisplayObject& target, const Fit& fit);
    void updateByRect(const engine::Rectangle& rect, const Fit& fit);

    const engine::Rectangle& hole() const { return m_hole; }
    engine::Point target() const; // What the hand wants tapped.
    bool darkens() const { return m_quads.front()->isVisible() && m_hole != kNoCover; }
    int shapings() const { return m_shapings; } // Changes whenever somebody places the mask anew.

    static PointerPlace besideHole(const engine::Rectangle& hole);

private:
    void placeRim();

    std::array<Ref<engine::Quad>, 4> m_quads; // Top, left, right, bottom.
    Ref<engine::NineSlice> m_rim;
    Ref<engine::Image> m_circle;
    Ref<Pointer> m_pointer = make<Pointer>();
    engine::Rectangle m_hole;
    int m_shapings = 0;
};

} // namespace client::guide
