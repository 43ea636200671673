#pragma once

namespace client {

// What a page of `TabPages` may be besides a container.
class TabPage {
public:
    virtual ~TabPage() = default;

    virtual void updateData() {} // Once, when the page has been made and stands in its place.
    virtual void onSelected() {} // Each time it is shown; the first time after `updateData`.
    virtual void onDeselected() {}
};

} // namespace client
