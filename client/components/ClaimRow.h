#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace engine {
class TextField;
}

namespace client {

class CardHeadPortrait;
class GameButton;
class ReadyLight;

// A row of a paged list with something to earn: picture, name, what it takes, and the button that claims it.
class ClaimRow : public engine::Container {
public:
    static constexpr engine::Size kSize{592, 134};

    enum class State { Waiting, Ready, Claimed };
    static State stateOf(const Value& status); // The server's "wait", "got", or anything else.

    struct Content {
        std::string icon; // The id of a thing.
        std::string name; // Name and text may have colour tags.
        std::string text;
        std::string progress = {}; // Over the button.
        State state = State::Waiting;
    };

    ClaimRow();
    ~ClaimRow() override;

    void show(const Content& content);

    std::function<void()> onGet; // The button is named "claim" while it can be tapped.
    std::function<void()> onHead;

protected:
    Ref<CardHeadPortrait> p_head;
    Ref<GameButton> p_claim;

private:
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_text;
    Ref<engine::TextField> m_progress;
    Ref<engine::DisplayObject> m_stamp;
    Ref<ReadyLight> m_light;
};

} // namespace client
