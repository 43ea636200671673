#pragma once

#include <array>
#include <functional>
#include <string>

#include "client/components/ImageButton.h"
#include "client/components/PanelBase_SL.h"
#include "client/managers/effect/IEffect.h"
#include "client/module/Command.h"
#include "client/subsys/worldMap/Gear.h"
#include "client/subsys/worldMap/TimeClock.h"
#include "client/subsys/worldMap/ToggleLabel.h"

namespace client::worldMap {

// The pop-up that sends the team to sweep a cleared copy, shows when it is back, and calls it back early.
class WorldMapWipePanel : public PanelBase_SL, public IEffect {
public:
    void Show(const std::any& info = {}) override; // A `Value` {"id", "type"}: "0" normal, "1" elite.
    void addToStage();
    void updateDisplay();

    const std::string& id() const { return m_id; }
    const std::string& type() const { return m_type; }
    bool isWiping() const { return m_data && m_data->leaveTime > 0; }

    // Both start their tweens themselves.
    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> onComplete = {}) override;

    std::function<void()> onClose;                               // Called when it has left the message layer.
    std::function<void(const std::string& copyId)> onFileChange; // The copy's sweep may have begun or ended.

protected:
    bool p_isCreated = false;

    Assets createNeedSkinInfos() override;
    void onShow() override;
    virtual void wipeServer(OnReply onCallback);
    virtual void onWipeComplete() {} // The reward is in the stores.

private:
    // The view: WorldMapWipePanel.cpp.
    void buildLower();
    void buildUpper();
    Ref<ToggleLabel> addToggle(int row, std::string_view text, bool WipeData::*setting);
    void showEnergy(std::string_view text);
    void slideLower(double from, double to, engine::TweenOptions options);
    void close();
    void tellFileChange();
    WipeItemData level() const { return m_data->level(m_clock->timeLevelIndex()); }

    // The talk with the server: WorldMapWipePanelCommands.cpp.
    void askForData();
    void start();
    void offerEnergy(std::function<void()> goOn);
    bool buysEnergy() const; // The server does, together with the sweep.
    void sendWithFightLeft();
    void send();
    void setTimeLeft(double seconds);
    void offerToEnd();

    std::string m_id;
    std::string m_type;
    Ref<WipeData> m_data; // Null until the server has told of this copy.
    bool m_isEntranceDue = false;
    Ref<engine::Container> m_lower;
    Ref<TimeClock> m_clock;
    Ref<engine::TextField> m_energy;
    std::array<Ref<Gear>, 3> m_gears;
    Ref<ToggleLabel> m_autoBuy;
    Ref<ToggleLabel> m_autoSell;
    Ref<ImageButton> m_startBtn;
    Ref<ImageButton> m_endBtn;
};

} // namespace client::worldMap
