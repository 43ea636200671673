#pragma once

#include <functional>
#include <string>

#include "client/managers/AwakeHold.h"
#include "client/subsys/trade/cityPanel/cityFight/CityFightField.h"
#include "client/subsys/trade/cityPanel/control/ResultPanel.h"
#include "engine/base/Living.h"
#include "engine/base/Run.h"

namespace client::trade::cityPanel {

// Plays a battle for a city over the guild screen, one at a time. A change of screen ends it without calling
// `onClose`.
class CityFightManager final : public engine::Living {
public:
    static CityFightManager& instance() { return engine::service<CityFightManager>(); }
    CityFightManager();

    struct Options {
        bool canSkip = false;
        std::function<void()> onClose = {}; // Called once; still inside `Play` if there is nothing to show.
    };
    void Play(const std::string& recordText, Options options);
    void hide();
    bool isPlaying() const { return m_field != nullptr; }

private:
    void offerSkipping();
    void showResult(const std::string& winner, const std::string& loser);

    std::function<void()> m_onClose;
    Ref<CityFightField> m_field;
    Ref<ResultPanel> m_result;
    AwakeHold m_awake;
};

} // namespace client::trade::cityPanel
