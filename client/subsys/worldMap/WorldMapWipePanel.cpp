/*
 * Builds the sweep panel once and afterwards redraws it from `m_data`. Show picks the copy,
 * addToStage hands the panel to the message layer, and onShow builds the view and asks the server
 * for the copy's state. The layer may report back before or after the view is built, so
 * `p_isCreated` and `m_isEntranceDue` let whichever comes second start the entrance. Closing goes
 * in a fixed order: the lower frame slides up, the panel leaves the layer, then `onClose` is
 * called.
 */
#include "client/subsys/worldMap/WorldMapWipePanel.h"

#include "client/components/Labels.h"
#include "client/managers/CatchUp.h"
#include "client/managers/MessageBoxManager.h"
#include "client/subsys/worldMap/Atlases.h"
#include "client/subsys/worldMap/Sweeps.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::worldMap {

namespace {

constexpr engine::Point kOnSurface{320, 400};
constexpr engine::Point kMiddle{206, 132}; // Of the upper frame, from whose corner all places count.
constexpr engine::Point kClockPos{48, 48};
constexpr engine::Rectangle kEnergy{78, 206, 256, 32};
constexpr engine::Point kGears[] = {{14, 24}, {404, 212}, {368, 252}};
constexpr engine::Point kClosePos{372, -16};
constexpr engine::Point kLowerFramePos{0, 250};
constexpr engine::Point kFirstTogglePos{14, 265};
// Row 0 sits at (14, 265) and row 1 at (14, 296), both counted inside the lower frame.
constexpr engine::Point kToggleStep{0, 31};
constexpr engine::Point kButtonPos{153, 330};
constexpr double kLowerHidden = -130;
constexpr double kDropSeconds = 1;
constexpr double kRiseSeconds = 0.3;
constexpr double kRestingAlpha = 0.5;

} // namespace

void WorldMapWipePanel::Show(const std::any& info) {
    // Without a `Value` in `info` the panel keeps the copy it had before.
    if (const Value* fields = std::any_cast<Value>(&info)) {
        if (m_id != (*fields)["id"].toText()) // Another copy's sweep must not pass for this one's.
            m_data = nullptr;
        m_id = (*fields)["id"].toText();
        m_type = (*fields)["type"].toText();
    }
    PanelBase_SL::Show(info);
}

void WorldMapWipePanel::addToStage() {
    setTouchable(true);
    // When the panel is reused, a slide left over from last time must not go on moving the lower
    // frame.
    if (p_isCreated) {
        engine::App::instance().gameClock().stopTweens(*m_lower);
        m_lower->setY(kLowerHidden);
    }
    auto onGrown = whileAlive([this] {
        // With no view yet there is nothing to slide; onShow finds this flag and makes up for it.
        m_isEntranceDue = !p_isCreated;
        // close() turns touch off, so a panel that is already closing does not start its entrance
        // and cut off the slide out.
        if (p_isCreated && isTouchable())
            InComeEffect();
    });
    MessageBoxManager::instance().AddObject(this, {.x = kOnSurface.x, .y = kOnSurface.y, .onDone = onGrown});
}

void WorldMapWipePanel::updateDisplay() {
    if (!p_isCreated)
        return;
    const bool isRunning = isWiping();
    showEnergy("WORLD_WIPE_COST_ENERGY");
    m_energy->setAlpha(isRunning ? kRestingAlpha : 1);
    // With no sweep running both toggles are cleared, and the settings in `m_data` follow below.
    // An idle redraw therefore drops the player's ticks.
    m_autoBuy->setSelected(isRunning && m_data->autoBuy);
    m_autoSell->setSelected(isRunning && m_data->autoSell);
    for (const Ref<ToggleLabel>& toggle : {m_autoBuy, m_autoSell}) {
        toggle->setAlpha(isRunning ? kRestingAlpha : 1);
        toggle->setTouchable(!isRunning);
    }
    m_startBtn->setVisible(!isRunning);
    // Without data, or with an empty item list, the button is shown but can't be pressed.
    m_startBtn->setTouchable(m_data && !m_data->itemDataList.empty());
    m_endBtn->setVisible(isRunning);
    for (const Ref<Gear>& gear : m_gears)
        isRunning ? gear->start() : gear->stop();
    if (m_data && !isRunning) {
        m_data->autoBuy = m_data->autoSell = false;
        sweeps::forget(m_id);
    }
    tellFileChange();
}

Tweens WorldMapWipePanel::InComeEffect(std::function<void()> onComplete) {
    slideLower(
        kLowerHidden, 0,
        {.seconds = kDropSeconds, .ease = engine::ease::easeOutElastic, .onComplete = std::move(onComplete)});
    return {};
}

Tweens WorldMapWipePanel::FlyOutEffect(std::function<void()> onComplete) {
    // Starts from the present place, not from 0, so that closing during the entrance makes no
    // jump.
    slideLower(
        m_lower->y(), kLowerHidden,
        {.seconds = kRiseSeconds, .ease = engine::ease::easeInBack, .onComplete = std::move(onComplete)});
    return {};
}

PanelBase_SL::Assets WorldMapWipePanel::createNeedSkinInfos() {
    return atlasFiles({"texture/world_map_wipe/world_map_wipe"});
}

void WorldMapWipePanel::onShow() {
    if (!p_isCreated) {
        setPivot(kMiddle);
        // The order of adding matters: this gear and the lower frame come before the upper frame,
        // the other two gears after it.
        m_gears[0] = add<Gear>(kGears[0], 0);
        buildLower();
        buildUpper();
        p_isCreated = true;
        // Subscribed inside the creation block, so that showing the panel again adds no second
        // listener.
        catchUp::news().on(catchUp::kOutdated, whileAlive([this] {
                               if (stage())
                                   askForData();
                           }));
    }
    // The exchange clears the flag, so a later onShow does not repeat the entrance.
    if (std::exchange(m_isEntranceDue, false))
        InComeEffect();
    // Draws a neutral state, with an energy cost of 0, until the reply arrives.
    if (!m_data) {
        m_clock->updateData(nullptr, m_id);
        updateDisplay();
    }
    askForData();
}

void WorldMapWipePanel::buildLower() {
    m_lower = add<engine::Container>({0, kLowerHidden});
    m_lower->add<engine::Image>(kLowerFramePos, kWipe["frame1"]);
    m_autoBuy = addToggle(0, "WORLDMAP_AUTO_BUY_ENERGY", &WipeData::autoBuy);
    m_autoSell = addToggle(1, "WORLDMAP_AUTO_SELL_EXPCARD", &WipeData::autoSell);
    m_startBtn = m_lower->add<ImageButton>(kButtonPos, kWipe["btn_bg"], nullptr, kWipe["start_btn"]);
    m_startBtn->setDisabledTexture(kWipe["btn_dis"]);
    m_startBtn->setName("startSweep");
    m_startBtn->onClick(whileAlive([this] { start(); }));
    m_endBtn = m_lower->add<ImageButton>(kButtonPos, kWipe["btn_bg"], nullptr, kWipe["end_btn"]);
    m_endBtn->setName("endSweep");
    m_endBtn->onClick(whileAlive([this] { offerToEnd(); }));
}

void WorldMapWipePanel::buildUpper() {
    add<engine::Image>({}, kWipe["frame"]);
    m_clock = add<TimeClock>(kClockPos);
    // Only the label is redrawn here; updateDisplay would reset the toggles.
    m_clock->onChange = whileAlive([this] { showEnergy("WORLDMAP_COST_ENERGY"); });
    m_clock->onArrive = whileAlive([this] { updateDisplay(); });
    m_energy = addLabel(*this, kEnergy, "", centred(20));
    for (int kind : {1, 2})
        m_gears[kind] = add<Gear>(kGears[kind], kind);
    auto knob = add<GameButton>(kClosePos, kWipe["close_btn"]);
    knob->setName("closeSweep");
    knob->onClick(whileAlive([this] { close(); }));
}

Ref<ToggleLabel> WorldMapWipePanel::addToggle(int row, std::string_view text, bool WipeData::*setting) {
    auto toggle = m_lower->add<ToggleLabel>(kFirstTogglePos + kToggleStep * row);
    toggle->setLabel(LanguageHelper::T(text));
    toggle->toggle().setName(std::string(text));
    // The listener holds a bare pointer, since a Ref to the toggle inside its own listener would
    // keep it alive for good.
    toggle->on(engine::event::kChange, whileAlive([this, setting, toggle = toggle.get()] {
                   if (m_data)
                       (*m_data).*setting = toggle->isSelected();
               }));
    return toggle;
}

void WorldMapWipePanel::showEnergy(std::string_view text) {
    // level() dereferences `m_data`, hence the 0 when there is none.
    m_energy->setText(LanguageHelper::T(text) + std::to_string(m_data ? level().energyCost : 0));
}

void WorldMapWipePanel::slideLower(double from, double to, engine::TweenOptions options) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // Two tweens on the same Y would work against each other.
    clock.stopTweens(*m_lower);
    m_lower->setY(from);
    clock.tween(*m_lower, std::move(options), {{engine::Property::Y, to}});
}

void WorldMapWipePanel::close() {
    // Touch goes off first, so that a second tap can't start another closing.
    setTouchable(false);
    auto onGone = whileAlive([this] { tell(onClose); });
    FlyOutEffect(whileAlive(
        [this, onGone] { MessageBoxManager::instance().RemoveObject(*this, {.onDone = onGone}); }));
}

void WorldMapWipePanel::tellFileChange() {
    tell(onFileChange, m_id);
}

} // namespace client::worldMap
