#pragma once

#include <functional>
#include <optional>
#include <string>

#include "client/Basics.h"
#include "client/components/KSprite_SL.h"
#include "engine/base/EventDispatcher.h"
#include "engine/display/Image.h"
#include "engine/display/Touch.h"

namespace client::oldLists {

// One record of a `KList_SL`. A subclass fills `content`, which is shown as one picture; what must move, or
// loads later, goes into `view`. Every use begins with `active` and ends with `clear`: the pool keeps items.
class KListItemBase_SL : public engine::EventDispatcher {
public:
    explicit KListItemBase_SL(int width = -1, int height = -1);

    void active();
    void clear();

    KSprite_SL& view() const { return *m_view; }
    const Value& data() const { return m_data; }
    void setData(Value record); // Draws it anew, also when it is the same.

    // Not called when the finger has moved.
    std::function<void(KListItemBase_SL& item, const std::string& clickType)> onClickHandler;

protected:
    virtual void init(); // Before the first use.
    virtual Ref<engine::DisplayObject> createUpState();
    virtual Ref<engine::DisplayObject> createDownState(); // Null when a press changes nothing.
    virtual void freshView() { buffView(); }
    virtual engine::DisplayObject& fingerTarget() { return *m_view; }
    // What the click means, by its place.
    virtual std::string getClickTypeByView(const engine::Touch&) const { return {}; }

    KSprite_SL& content() const { return *m_content; }
    void buffView(); // Draws the content into the picture that is shown.

    void onDispose() override;

private:
    void showPressed(bool isPressed);
    void onMove(const engine::Touch& touch);
    void onClick(const engine::Touch& touch);

    Ref<KSprite_SL> m_content;
    Ref<KSprite_SL> m_view;
    Ref<engine::Image> m_picture;
    Ref<engine::DisplayObject> m_upState;
    Ref<engine::DisplayObject> m_downState;
    Value m_data;
    std::optional<engine::Point> m_down; // Where the press that may become a click began.
};

} // namespace client::oldLists
