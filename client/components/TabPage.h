#pragma once

namespace client {

// What a page of `TabPages` may be besides a container.
class TabPage {
public:
    virtual ~TabPage() = default;

    // Asks for what the page shows: when it has been made and stands in its place, and when it is chosen
    // again after that may have become untrue. It is then as if opened anew.
    virtual void updateData() {}
    virtual void askAnew() { updateData(); } // The same under the player's eyes: it leaves him where he is.
    virtual bool isBusy() const { return false; } // It must not change now.

    virtual void onSelected() {} // Each time it is shown; the first time after `updateData`.
    virtual void onDeselected() {}
};

} // namespace client
