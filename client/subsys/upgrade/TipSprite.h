#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::upgrade {

// A bubble that pops up with one tip after the other, as long as it is on the stage.
class TipSprite final : public engine::Container {
public:
    static constexpr std::string_view kFont = "tip_font";

    TipSprite();

    void updateData(std::vector<std::string> texts);
    void playByIndex(int index);

protected:
    void onDispose() override;

private:
    void showNext();
    void stop();

    std::vector<std::string> m_texts;
    std::size_t m_next = 0;
    Ref<engine::Container> m_bubble;
    Ref<engine::TextField> m_text;
    Ref<engine::DelayedCall> m_wait;
};

} // namespace client::upgrade
