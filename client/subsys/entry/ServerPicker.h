#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace client::entry {

// The window with all game servers, and above them those that the player used last. It is built once, and
// doesn't follow later changes of the server list.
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
