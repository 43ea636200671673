#pragma once

#include <functional>

#include "client/components/Pictures.h"
#include "engine/display/Container.h"

namespace client::selectCardPanel {

// The sort menu: an entry for each order of `SortFields::forMenuEntry`. It grows from its upper right corner.
class SearchList final : public engine::Container {
public:
    explicit SearchList(const Pictures& pictures); // With "search_panel/…".

    std::function<void(int index)> onChanged;
    void clear() { m_chosen = -1; } // `onChanged` then tells the next choice, even the same one.

    void show(std::function<void()> onComplete = {});
    void hide(std::function<void()> onComplete = {}); // Leaves its parent at the end.
    void toggleIn(engine::Container& parent);         // Shows or hides the menu, at a tap on the sort button.
    void drop();                                      // Leaves its parent at once.

private:
    void choose(int index);
    void scale(double from, double to, std::function<void()> onComplete);

    int m_chosen = -1;
    bool m_isShown = false;
};

} // namespace client::selectCardPanel
