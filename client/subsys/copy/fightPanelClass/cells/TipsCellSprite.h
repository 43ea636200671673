#pragma once

#include "client/components/GameButton.h"
#include "client/subsys/copy/Forward.h"

namespace client::copy {

// The button of an event's tip. It twitches now and then, to be noticed.
class TipsCellSprite final : public GameButton {
public:
    TipsCellSprite(Ref<engine::Texture> picture, const TileInfo& eventTile);

    void setVisible(bool isVisible) override;

protected:
    void onTriggered() override;

private:
    void onGetActiveResult(const Value& reply);
    void createEffect();

    const TileInfo& m_eventTile;
};

} // namespace client::copy
