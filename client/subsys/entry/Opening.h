#pragma once

#include <functional>

#include "client/subsys/entry/MoviePanel.h"
#include "engine/text/TextField.h"

namespace client::entry {

// What a new player sees first: a line of the story, then the pictures, which a link or the back key skips.
// The game scene sleeps meanwhile; however this ends, it wakes up again.
class Opening final : public engine::Living {
public:
    explicit Opening(std::function<void()> onEnd) : m_onEnd(std::move(onEnd)) {}
    void start();

protected:
    void onDispose() override;

private:
    void onKey(engine::Event& event);
    void showPictures();
    void showSkipLink();
    void fadeOut();
    void end();

    std::function<void()> m_onEnd;
    Ref<engine::Container> m_caption;
    Ref<MoviePanel> m_movie;
    Ref<engine::TextField> m_skip;
    bool m_isEnding = false;
};

} // namespace client::entry
