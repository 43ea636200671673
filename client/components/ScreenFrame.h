#pragma once

#include <functional>
#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Texture.h"

namespace client {

class CurrencyBar;
class ImageLabel;
class SoundHandle;

// What most screens have around their own things: the ground, the title bar with the way home, and the foot.
//
//     m_frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kInn["title"]});
//     m_frame->content().add<Rooms>({0, ScreenFrame::kTop});
class ScreenFrame final : public engine::Container {
public:
    // The room between the bars.
    static constexpr double kTop = 110;
    static constexpr double kBottom = 897;

    enum class Foot { Currencies, Plain, None };
    struct Look {
        Ref<engine::Texture> title;
        Foot foot = Foot::Currencies;
        Ref<engine::Texture> ground = {}; // 640 by 960; without one, "bg1".
        std::string_view music = {};      // As long as the frame lives; without it, the home screen's.
    };
    explicit ScreenFrame(const Look& look);
    ~ScreenFrame() override;

    engine::Container& content() const { return *m_content; } // Over the ground, under the bars.
    CurrencyBar* currencies() const { return m_currencies.get(); }
    void setTitle(Ref<engine::Texture> title); // The new picture should have the size of the first one.

    std::function<void()> onHome; // Called by the home button, in place of opening the home screen.

protected:
    void onDispose() override;

private:
    void goHome();

    Ref<engine::Container> m_content;
    Ref<ImageLabel> m_title;
    Ref<CurrencyBar> m_currencies;
    Ref<SoundHandle> m_music;
};

} // namespace client
