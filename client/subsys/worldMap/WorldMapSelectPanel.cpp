/*
 * Shows one side of a pair of copies, normal or elite, and flips to the other when the tabs change
 * places. `updateData` works out both ids and must run before the panel is shown; `m_currentId`
 * then names the side in view, which is the one that a challenge starts. The box and its buttons
 * sit in a container of their own, so the flip folds them without the tabs. Choices leave through
 * the callbacks, and the owner opens whatever follows.
 */
#include "client/subsys/worldMap/WorldMapSelectPanel.h"

#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/native/AneManager.h"
#include "client/native/AneType.h"
#include "client/subsys/worldMap/Atlases.h"
#include "client/subsys/worldMap/CopyLimits.h"
#include "client/subsys/worldMap/MapInfo.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::worldMap {

namespace {

constexpr engine::Size kBox{565, 435};
constexpr engine::Point kMiddle{kBox.width / 2, kBox.height / 2};
constexpr engine::Point kSheetPos{19, 58};
constexpr engine::Point kVistaPos{25, 62};
constexpr engine::Rectangle kName{19, 68, 512, 44};
constexpr engine::Rectangle kDescription{36, 122, 495, 64};
constexpr engine::Point kLabelPos{30, 194};
constexpr engine::Point kDropsPos{30, 234};
constexpr engine::Point kChallengePos{111, 367};
constexpr double kLoneChallengeX = 220;
constexpr engine::Point kWipePos{331, 367};
constexpr engine::Point kClosePos{520, -10};
constexpr double kFoldSeconds = 0.13;
constexpr double kUnfoldSeconds = 0.33;

// One share drives height and opacity together: 1 is fully open, 0 is flat and invisible.
PointsMover::KeyPoint unfolded(double share, double seconds) {
    return {{{engine::Property::ScaleY, share}, {engine::Property::Alpha, share}},
            seconds,
            engine::ease::easeOut};
}

} // namespace

WorldMapSelectPanel::WorldMapSelectPanel() {
    setPivot(kMiddle);
    // The order of adding sets the depth: this layer lies under the content and the switch's front
    // layer over it, so the box covers one tab and not the other.
    auto behind = add<engine::Container>({});
    m_content = add<engine::Container>(kMiddle);
    // With pivot and position both in the middle, the content keeps its place but folds towards
    // its middle line.
    m_content->setPivot(kMiddle);
    buildBox(*m_content);
    buildButtons(*m_content);
    m_switch = make<TitleSwitchBtnGroup>(*add<engine::Container>({}), *behind);
    m_switch->onChange = whileAlive([this] { flip(); });
    m_switch->onLock =
        whileAlive([this] { say::tip(LanguageHelper::T2("WORLDMAP_JYCOPY", numberOfCopy(m_normalId))); });
    // Lifts the block that `leave` has set, also when the panel returns without new data.
    on(engine::event::kAddedToStage, [this] { setTouchable(true); });
}

void WorldMapSelectPanel::updateData(const std::string& copyId) {
    const CopyConfigManager& copies = CopyConfigManager::instance();
    const Ref<BattleConfigInfo> copy = copies.getBattleInfoByID(copyId);
    // An unknown id changes nothing, so the earlier copy stays in view.
    if (!copy)
        return;
    m_normalId = copy->normalid();
    // Either side may be given: a normal id has its twin looked up, while an elite id is itself
    // the other side.
    m_otherId = copy->isNormal() ? copies.getOtherBattleid(copyId) : copyId;
    showCopy(copyId);
    // Sets the tab without `onChange`, so filling the panel plays no flip.
    m_switch->setCurrentIndex(copy->isNormal() ? 0 : 1);
    // Without a twin, or while the elite side is not open, the tabs stay put and a tap brings the
    // tip from `onLock`.
    m_switch->setTouchable(!m_otherId.empty() && CopyProgressManager::instance().isEliteOpen(copyId));
    setTouchable(true);
}

void WorldMapSelectPanel::leave(std::function<void()> onGone) {
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this, {.onDone = std::move(onGone)});
}

void WorldMapSelectPanel::buildBox(engine::Container& box) {
    box.addChild(Frame::frameBg(kBox.width, kBox.height));
    box.add<engine::Image>(kSheetPos, kMap["select/bg"]);
    m_vista = box.add<ImageLoader>(kVistaPos);
    box.add<engine::Image>(kLabelPos, kMap["select/label"]);
    m_name = addLabel(box, kName, "", outlined(28, ink::kName, engine::HAlign::Right));
    m_description = chart::addDescription(box, kDescription);
    m_drops = box.add<chart::DropRow>(kDropsPos, kMap["select/frame"]);
}

void WorldMapSelectPanel::buildButtons(engine::Container& box) {
    m_challengeBtn = box.add<ImageButton>(kChallengePos, kMap["select/btn"], nullptr, kMap["select/cha_btn"]);
    m_challengeBtn->setName("challenge");
    m_challengeBtn->onClick(whileAlive([this] { challenge(); }));

    m_wipeBtn = box.add<ImageButton>(kWipePos, kMap["select/btn_plain"], nullptr, kMap["select/wipe_btn"]);
    m_wipeBtn->setDisabledTexture(kMap["select/btn_dis"]);
    m_wipeBtn->setName("sweep");
    // The kind is fixed at 0 because `showCopy` hides this button on the elite side.
    m_wipeBtn->onClick(whileAlive([this] { tell(onShowWipe, m_normalId, 0); }));

    auto close = box.add<GameButton>(kClosePos, kMap["close_btn"]);
    close->setName("closeCopy");
    close->onClick(whileAlive([this] {
        leave();
        tell(onClose);
    }));
}

void WorldMapSelectPanel::showCopy(const std::string& id) {
    const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(id);
    if (!copy)
        return;
    m_currentId = id;
    m_wipeBtn->setVisible(copy->isNormal());
    m_wipeBtn->setTouchable(CopyProgressManager::instance().isDone(id));
    // On the elite side the challenge button stands alone, so it moves from 111 to 220, closer to
    // the middle.
    m_challengeBtn->setX(copy->isNormal() ? kChallengePos.x : kLoneChallengeX);
    // Both sides share one picture, stored under the normal copy's id.
    m_vista->updateData("texture/world_map/vistas/" + m_normalId + ".png");
    m_name->setText(copy->name);
    m_description->setText(chart::descriptionOf(*copy));
    m_drops->show(*copy);
}

void WorldMapSelectPanel::flip() {
    const std::string& id = m_switch->currentIndex() == 0 ? m_normalId : m_otherId;
    // Nothing folds if the wanted side is already in view.
    if (id == m_currentId)
        return;
    showCopy(id);
    // Taps are blocked for the whole fold, 0.13 seconds to close and 0.33 to open, so a second
    // flip cannot start midway. `onTypeChange` follows only when touch is back.
    setTouchable(false);
    PointsMover::play(*m_content, {unfolded(1, 0), unfolded(0, kFoldSeconds), unfolded(1, kUnfoldSeconds)},
                      {.onComplete = whileAlive([this] {
                           setTouchable(true);
                           tell(onTypeChange);
                       })});
}

void WorldMapSelectPanel::challenge() {
    AneManager::instance().ane().trigger(AneType::MAP_START, m_currentId);
    const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(m_currentId);
    // The id is copied into the callback, so the copy that was tapped is the one that starts, even
    // if another comes into view before the callback runs.
    const auto setOut = whileAlive([this, id = m_currentId] { tell(onChallenge, id); });
    // A run already under way goes on without the question of fights left; a new one must pass
    // that and the readiness check first.
    if (isUnderWay(m_currentId))
        setOut();
    else if (copy)
        withFightLeft(
            *copy, [copy](int) { return checkReadyToSetOut(*copy); }, setOut);
}

void WorldMapSelectPanel::onDispose() {
    // The switch was made on its own and not added as a child, so it has to be disposed of here.
    m_switch->dispose();
}

} // namespace client::worldMap
