#pragma once

#include "client/components/KSprite_SL.h"
#include "engine/display/Touch.h"

namespace client::oldLists {

// Follows the finger that came down on it.
class FingerMoveContainer : public KSprite_SL {
public:
    explicit FingerMoveContainer(int width = -1, int height = -1);

protected:
    // What the finger must come down on.
    virtual engine::DisplayObject& fingerTarget() { return *this; }
    virtual void onFingerDown(const engine::Touch& touch);
    virtual void onFingerMove(const engine::Touch& touch);
    virtual void onFingerUp(const engine::Touch& touch);
    virtual void onMove(engine::Point step); // In the parent's units, so that it keeps to the finger.

    engine::Point getDownToUpPoint() const { return m_up - m_down; } // Device pixels.

    bool p_followsFinger = true;

private:
    void listen();
    void stopListening();

    engine::Point m_down;
    engine::Point m_up;
};

} // namespace client::oldLists
