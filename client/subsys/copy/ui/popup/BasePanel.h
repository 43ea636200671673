#pragma once

#include <functional>
#include <vector>

#include "client/subsys/copy/Forward.h"
#include "engine/display/Container.h"

namespace client::copy {

// The frame of the dungeon's small pop-ups: a title, a content box, and a row of buttons that close it.
class BasePanel : public engine::Container {
public:
    using Labels = std::vector<std::string_view>; // Language keys, which name the buttons as well.
    using Answer = std::function<void(int button)>;

    ~BasePanel() override;

    virtual void addToStage();
    virtual void removeFromStage();
    // Until it closes, the signal of automatic play presses this button.
    void takeAutoClickAs(int button);

    // These callbacks are kept for later showings, until they are replaced.
    std::function<void()> onAddToStage;
    std::function<void()> hideCallback;
    std::function<void()> onHideAndGuide; // After `hideCallback`.

protected:
    static constexpr engine::Size kSmall{425, 312};

    explicit BasePanel(engine::Size size);

    // Pictures below "pop_panel/"; each may be left out.
    struct Title {
        std::string_view band = {};
        std::string_view icon = {};
        double iconY = 0;
        std::string_view label = {};
    };
    void setTitle(const Title& title);
    void setContent();
    // Later calls must give the same number of labels.
    void setButton(const Labels& labels, double offsetY = 242, double btnGap = 100);
    void onDispose() override;

    Answer onCallback; // Runs while the pop-up is still open.

private:
    void press(int button);

    engine::Size m_size;
    std::vector<Ref<GameButton>> m_btns;
    engine::ListenerId m_autoClick = 0;
};

// The sunken ground of a list.
void addListGround(engine::Container& popup, const engine::Rectangle& place);
// A button of the size that rows have, with its upper left corner at a place.
Ref<GameButton> addRowButton(engine::Container& popup, engine::Point place, std::string_view label);

} // namespace client::copy
