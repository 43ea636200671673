/*
 * Plays a recorded city battle in the movie layer while the game layer is hidden. `Play` decodes
 * the record, builds the field and waits for its result, which opens a result panel. Skipping,
 * closing that panel and its timeout all end in `hide`, which undoes the setup and calls
 * `onClose`.
 */
#include "client/subsys/trade/cityPanel/CityFightManager.h"

#include <optional>
#include <utility>

#include "client/Game.h"
#include "client/components/GameButton.h"
#include "client/components/Motion.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/LayerManager.h"
#include "client/net/ProtocolHelper.h"
#include "client/subsys/trade/cityPanel/cityFight/CityFightRecord.h"
#include "client/utils/Hooks.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kSkipPos{536, 14};
constexpr double kSkipWidth = 98;
constexpr double kSkipDelay = 1;
constexpr double kResultSeconds = 10;

} // namespace

CityFightManager::CityFightManager() {
    Game::instance().on(GameEvent::PANEL_CHANGED_BEGIN, whileAlive([this] {
                            // Dropped first, because `hide` would call it.
                            m_onClose = nullptr;
                            hide();
                        }));
}

void CityFightManager::Play(const std::string& recordText, Options options) {
    // Ends a running battle and calls its `onClose` before the new one is stored.
    hide();
    m_onClose = std::move(options.onClose);
    std::optional<CityFightRecord> record = CityFightRecord::read(ProtocolHelper::Decode(recordText));
    if (!record) {
        say::tip("没有战斗");
        // `m_onClose` is already set, so the caller hears of the end even though nothing was
        // played.
        return hide();
    }
    m_awake.set(true);
    LayerManager& layers = LayerManager::instance();
    layers.movieParent->setVisible(true);
    // `hide` takes this layer out of its parent, so each battle has to put it back.
    layers.messageParent->addChild(layers.movieParent);
    for (const auto& layer : {layers.messageParent, layers.tipsParent, layers.frameParent})
        layers.gameView()->addChild(layer);
    layers.gameParent->setVisible(false);
    // The names are copied before the record is moved into the field below. There are two sides, 0
    // and 1, so winner 1 gives loser 0.
    auto onResult =
        whileAlive([this, winner = record->sides[record->winner].guild,
                    loser = record->sides[1 - record->winner].guild] { showResult(winner, loser); });
    m_field =
        layers.movieParent->add<CityFightField>({}, std::move(*record), options.canSkip ? kSkipWidth : 0);
    m_field->onResult = onResult;
    if (options.canSkip)
        later(*m_field, kSkipDelay, [this] { offerSkipping(); });
}

void CityFightManager::hide() {
    // The members are emptied before disposal, so a nested call of `hide` finds nothing left to
    // dispose of.
    if (const Ref<ResultPanel> result = std::exchange(m_result, nullptr))
        result->dispose();
    // The layers are touched only if a battle was set up.
    if (const Ref<CityFightField> field = std::exchange(m_field, nullptr)) {
        field->dispose();
        LayerManager::instance().movieParent->removeFromParent();
        LayerManager::instance().gameParent->setVisible(true);
    }
    m_awake.set(false);
    // Comes last, so the callback finds `isPlaying()` false and can start another battle.
    tell(std::exchange(m_onClose, nullptr));
}

void CityFightManager::offerSkipping() {
    auto skip = m_field->add<GameButton>(kSkipPos, kCommon["skip"]);
    skip->setName("skip");
    skip->onClick(whileAlive([this] { hide(); }));
}

void CityFightManager::showResult(const std::string& winner, const std::string& loser) {
    m_result = make<ResultPanel>(winner, loser);
    m_result->onClosed = whileAlive([this] { hide(); });
    m_result->open();
    later(*m_field, kResultSeconds, [this] { hide(); });
}

} // namespace client::trade::cityPanel
