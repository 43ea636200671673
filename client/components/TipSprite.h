#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"
#include "client/components/TextureTextField.h"
#include "engine/base/EventDispatcher.h"

namespace client {

// One notice that a badge counts.
struct TipListenData {
    std::string protocol;  // The notice's key.
    std::string type = {}; // The field that counts; empty: the whole value.
    int fixedCount = -1;   // What the notice adds while it is set; -1: its own number.
};

// The bouncing bubble with a number on a button: something waits there. It shows the count that it is given,
// or follows the notice centre. Above 9 it is an "n", unless every count is asked for.
class TipSprite final : public engine::Container {
public:
    TipSprite();

    void setTipCount(int count); // 0 or less hides it.
    // Replaces the notices that the badge follows. Notices that are there already count at once.
    void setListenedMessages(std::vector<TipListenData> messages);

    bool isAlwaysN = false;
    bool showsEveryCount = false;

protected:
    void onDispose() override;

private:
    void build();
    void write(int count);
    void stopListening();
    void addUp();

    Ref<engine::Container> m_bubble; // Null until there has been something to count.
    Ref<TextureTextField> m_text;
    Ref<engine::Tween> m_bounce;
    std::vector<TipListenData> m_messages;
    std::vector<engine::ListenerId> m_listeners;
};

} // namespace client
