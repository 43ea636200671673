#pragma once

#include "content/boards/BoardPlan.h"
#include "content/boards/Props.h"

namespace content::boards {

// A prop where it stands.
struct Standing {
    const Prop* prop;
    Point foot;
    bool isMirrored = false;
};

// The shape of a board's land around its roads, and all that stands on it.
class Terrain {
public:
    explicit Terrain(const BoardPlan& plan);

    // Roughly the distance from the water's edge; below 0 in the water.
    double heightAt(Point at) const;
    Path above(double height) const;
    std::vector<Standing> scenery() const; // From the back to the front.

private:
    void placeLandmarks();
    double shapeAt(Point at) const;
    bool isClearOfRoad(const Prop& prop, Point foot) const;
    const Prop* pickFor(Point foot, Dice& dice) const;
    double sample(int column, int row) const { return m_heights[row * m_columns + column]; }

    const BoardPlan& m_plan;
    std::vector<Standing> m_landmarks;
    int m_columns;
    int m_rows;
    std::vector<double> m_heights;
};

} // namespace content::boards
