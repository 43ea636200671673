#pragma once

#include "client/subsys/trade/panels/PanelBase.h"
#include "client/subsys/trade/technology/TechnologyEvent.h"
#include "engine/text/TextField.h"

namespace client {
class FillBar;
class TextureTextField;
} // namespace client

namespace client::trade {

class MatchPointPanel;
class TechnologyMainPanel;
class TopInfoBar;
struct TechnologyData;

// The guild's progress, over its skills or over the player's own slots, which slide in and out.
class TechnologyPanel final : public PanelBase {
public:
    TechnologyPanel();
    ~TechnologyPanel() override;

    void show(const Value& data) override;
    void hide() override;
    void updateData(const Value& data) override;

private:
    void buildProgress();
    void updateDisplay(const TechnologyData& data);
    void turnTo(TechnologyEvent::Page page);
    void slideSlots(double x, engine::TweenOptions options);

    Ref<TopInfoBar> m_bar;
    Ref<FillBar> m_progress;
    Ref<engine::TextField> m_progressText;
    Ref<TextureTextField> m_points;
    Ref<TechnologyMainPanel> m_main;
    Ref<MatchPointPanel> m_slots;
    Ref<engine::Tween> m_slide; // Null unless it runs.
};

} // namespace client::trade
