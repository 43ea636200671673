#include "tests/support/Sight.h"

#include "engine/controls/Button.h"
#include "engine/text/TextField.h"

namespace client::sight {

bool shows(const engine::DisplayObject& object, std::string_view words) {
    if (const auto* text = dynamic_cast<const engine::TextField*>(&object))
        return text->text() == words;
    const auto* button = dynamic_cast<const engine::Button*>(&object);
    return button && button->label() == words;
}

engine::Ref<engine::DisplayObject> find(engine::Container& below,
                                        const std::function<bool(engine::DisplayObject& object)>& isMeant) {
    for (int i = below.childCount() - 1; i >= 0; --i) {
        engine::Ref<engine::DisplayObject> child = below.childAt(i);
        if (!child->isVisible())
            continue;
        if (isMeant(*child))
            return child;
        auto* container = dynamic_cast<engine::Container*>(child.get());
        if (engine::Ref<engine::DisplayObject> found = container ? find(*container, isMeant) : nullptr)
            return found;
    }
    return nullptr;
}

} // namespace client::sight
