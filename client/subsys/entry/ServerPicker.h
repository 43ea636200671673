#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace client::entry {

// The window with all game servers, and the last ones again above them. It is built once: what the list
// becomes later doesn't show.
class ServerPicker final : public engine::Container {
public:
    using OnChosen = std::function<void(const Value& id)>;

    explicit ServerPicker(OnChosen onChosen);
    void open();
    void close();

protected:
    void onDispose() override;

private:
    void buildList();
    void buildShortcuts();
    Ref<engine::DisplayObject> makeButton(const Value& server);
    void choose(const Value& id);
    void onTouch(const engine::Touch& touch);
    void stopListening();

    OnChosen m_onChosen;
    engine::ListenerId m_touchListener = 0; // On the message layer; 0 while it is closed.
};

} // namespace client::entry
