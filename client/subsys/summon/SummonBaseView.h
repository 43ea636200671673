#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/components/ImageButton.h"

namespace client::summon {

// One page of the summon screen. It shows prices and tells what the player wants; the screen draws.
class SummonBaseView : public engine::Container {
public:
    static constexpr double kWidth = 512;
    using OnDraw = std::function<void(int kind, int count)>; // See `SummonTypeEnum`.

    virtual void loadBg() {} // The pager has come to rest on this page.
    std::function<void()> onLoadedComplete;

protected:
    explicit SummonBaseView(OnDraw onDraw) : p_onDraw(std::move(onDraw)) { setReportedSize(kWidth, -1); }

    OnDraw p_onDraw;
};

// The button of every draw, with one of the atlas's captions.
Ref<ImageButton> addDrawButton(engine::Container& parent, engine::Point position, std::string_view caption,
                               std::string name);

} // namespace client::summon
