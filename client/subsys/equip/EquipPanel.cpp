/*
 * Runs the screen on which a card is chosen, gets pieces into its slots and is raised to the next
 * stage. onShow() builds the display once, and from then on the role table supplies the card to
 * the slots, the info block and the pop-up. Changes return through callbacks: the pop-up and the
 * list of owned pieces lead to refreshSlots(), the picker to onSelectRoleCardConfirm(). While
 * m_isUpgrading is set, taps on slots and on the card are dropped and redraws wait, until a
 * refusal or onFireOver() clears it.
 */
#include "client/subsys/equip/EquipPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/components/OnTap.h"
#include "client/components/PlayOnce.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/equip/Atlas.h"
#include "client/subsys/equip/EquipHead.h"
#include "client/subsys/equip/EquipInfoPanel.h"
#include "client/subsys/equip/GainFigures.h"
#include "client/subsys/equip/InfoBlock.h"
#include "client/subsys/equip/Pieces.h"
#include "client/subsys/equip/PlayerEquipPanel.h"
#include "client/subsys/equip/StageLights.h"
#include "client/subsys/equip/Workshop.h"
#include "client/subsys/menuBtns/MenuBtnsPanel.h"
#include "client/subsys/selectCardPanel/CardPicker.h"

namespace client::equip {

using namespace selectCardPanel;

namespace {

using engine::Point;

constexpr std::string_view kHall = "texture/equip/bg.png";
constexpr Point kHallPos{10, 120};
constexpr Point kOwnedPos{500, 140};
constexpr Point kRoleTablePos{320, 445};
constexpr Point kSlotPos[] = {{264, 142}, {36, 263}, {493, 263}, {36, 542}, {493, 542}, {264, 662}};
constexpr Point kInfoPos{215, 590};
constexpr Point kFirePos{320, 440};

// The stage is a separate argument because celebrateStage() needs the row of the stage that was
// left, when the card itself has already risen.
Ref<NianConfigInfo> stageRow(const CardInfo& card, int stage) {
    return EquipConfigManager::instance().getNianConfig(card.statusConfig->type, stage);
}

} // namespace

EquipPanel::EquipPanel() : p_equipInfoPanelClass([] { return make<EquipInfoPanel>(); }) {}
EquipPanel::~EquipPanel() = default;

PanelBase_SL::Assets EquipPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/equip/equip"}, {kHall});
}

void EquipPanel::onShow() {
    // build() sets p_roleTable, so a second onShow() leaves the finished screen as it is.
    if (p_roleTable)
        return;
    build();
    const std::string remembered = EquipConfigManager::instance().checkCardID();
    // An empty ID leaves the screen without a card. GettedWayPanel sets cardID when it leads away
    // to a battle, and homeHandler() clears it.
    if (!remembered.empty()) {
        CardInfoManager::SyncGetCardInfo(
            remembered, whileAlive([this](const Ref<CardInfo>& card) { onSelectRoleCardConfirm(card); }));
    }
}

void EquipPanel::refresh() {
    const Ref<CardInfo> card = p_roleTable->heldCard();
    // During an upgrade the old look stays until onFireOver() shows the new stage. The pop-up and
    // the owned list are brought up to date all the same.
    if (!m_isUpgrading)
        showCard(card);
    if (p_equipInfoPanel && p_equipInfoPanel->isOpen())
        card ? p_equipInfoPanel->refresh() : p_equipInfoPanel->hide();
    // updateData() ends by telling onChanged, which calls refreshSlots(), so the slots are redrawn
    // by this too.
    if (m_owned)
        m_owned->updateData();
}

void EquipPanel::onDispose() {
    if (const Ref<PanelBase_SL> bar = Game::instance().findMenu(MenuBtnEnum::MENU_BTNS))
        dynamic_cast<menuBtns::MenuBtnsPanel&>(*bar).checkEquip();
    if (m_picker)
        m_picker->dispose();
}

void EquipPanel::showSelectCardPanel() {
    m_picker->open({.cardType = CardType::Cards, .selected = p_roleTable->selectedIds()},
                   whileAlive([this](const Choice& choice) {
                       // An empty choice becomes a null card, for which showCard() hides the slots
                       // and the info block and sets the lights to 0.
                       onSelectRoleCardConfirm(choice.empty() ? nullptr : choice[0].card);
                   }));
}

void EquipPanel::onSelectRoleCardConfirm(const Ref<CardInfo>& card) {
    onSelectCardPanelClose();
    showCard(card);
}

void EquipPanel::showCard(const Ref<CardInfo>& card) {
    p_roleTable->updateData(card);
    m_dressing->setVisible(card != nullptr);
    m_lights->setColorEffect(card ? card->equipColor : 0);
    if (!card)
        return;
    m_info->updateData(card);
    // The stage's row lists the piece IDs in slot order. addSlots() numbers the slots from 0 to 5,
    // so the slot with index 2 gets the third ID.
    const Value ids = stageRow(*card, card->equipColor)->index;
    for (const Ref<EquipHead>& slot : p_equips)
        slot->updateData(ids[slot->index].toText(), card);
}

void EquipPanel::onTouchHandler(const std::string& sourceID, int index) {
    // Kept because onUse reports only the slot's number, while onUseHandler() needs the piece to
    // look up its gains.
    m_lastSlotId = sourceID;
    // The pop-up is made on the first tap and used again later, so its callbacks are set just
    // once. Each further tap only gives it new data before it is shown.
    if (!p_equipInfoPanel) {
        p_equipInfoPanel = p_equipInfoPanelClass();
        p_equipInfoPanel->onUse = whileAlive([this](int slot) { onUseHandler(slot); });
        p_equipInfoPanel->onCompound = whileAlive([this] { refreshSlots(); });
        p_equipInfoPanel->onRefused = whileAlive([this] { refresh(); });
    }
    p_equipInfoPanel->updateData(sourceID, p_roleTable->cardInfo(), index);
    p_equipInfoPanel->show(whileAlive([this] { onEquipInfoPanelShowCom(); }));
}

void EquipPanel::onUseHandler(int index) {
    SoundManager::instance().stream("texture/common/music/getReward.mp3");
    const Ref<EquipConfigInfo> piece = rowOf(m_lastSlotId);
    playAddEffect(*this, {piece->add_str, piece->add_int, piece->add_com});
    p_equips[index]->playUseEffect();
    refreshSlots();
    m_info->updateData(p_roleTable->cardInfo());
}

void EquipPanel::build() {
    const auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kEquip["title"]});
    frame->onHome = whileAlive([this] { homeHandler(); });
    engine::Container& content = frame->content();
    content.add<engine::Image>(kHallPos, TextureManager::GetLocalTexture(kHall));
    m_lights = content.add<StageLights>({});
    p_roleTable = content.add<upgrade::RoleTable>(kRoleTablePos, kEquip);
    p_roleTable->setName("roleTable");
    onTap(*p_roleTable, [this] { roleTableSelectHandler(); });
    m_dressing = content.add<engine::Container>({});
    // The slots and the info block have no data until showCard() gets a card, which also makes
    // them visible.
    m_dressing->setVisible(false);
    m_info = m_dressing->add<InfoBlock>(kInfoPos, whileAlive([this] { startHandler(); }));
    addSlots(*m_dressing);
    const auto owned = content.add<GameButton>(kOwnedPos, kEquip["equip_btn"]);
    owned->setName("owned");
    owned->onClick(whileAlive([this] { showPlayerEquipHandler(); }));
}

void EquipPanel::addSlots(engine::Container& parent) {
    for (Point position : kSlotPos) {
        // The size is read before the slot is appended, so the indexes run from 0 to 5. The order
        // of kSlotPos is therefore also the order of p_equips and of the IDs in the stage's row.
        p_equips.push_back(parent.add<EquipHead>(position, static_cast<int>(p_equips.size())));
        p_equips.back()->onTouch = whileAlive([this](const std::string& sourceID, int index) {
            if (!m_isUpgrading)
                onTouchHandler(sourceID, index);
        });
    }
}

void EquipPanel::roleTableSelectHandler() {
    if (m_isUpgrading)
        return;
    onRoleTableSelected();
    // The picker and its callbacks are made at the first tap and kept. Only the selected IDs are
    // passed anew each time it opens.
    if (!m_picker) {
        m_picker = make<CardPicker>(make<EquipCardMediator>(), SortFields::forTargets());
        m_picker->onHide = whileAlive([this] { onSelectCardPanelClose(); });
        m_picker->mediator().onItemSelectStateChange =
            whileAlive([this](CardItem& row) { onItemSelectStateChange(row); });
    }
    showSelectCardPanel();
}

void EquipPanel::refreshSlots() {
    // Nothing is lost by returning here: once the upgrade ends, refresh() or onFireOver() gives
    // all slots their data again.
    if (m_isUpgrading)
        return;
    for (const Ref<EquipHead>& slot : p_equips)
        slot->refresh();
}

void EquipPanel::startHandler() {
    const Ref<CardInfo> card = p_roleTable->cardInfo();
    if (m_isUpgrading)
        return;
    // The card isn't null here, since the button lies in m_dressing, which is hidden without a
    // card. At the limit no command is sent, so a card at 5 of 5 gets only the tip.
    if (card->equipColor >= card->equipColorLimit) {
        say::tip("EQUIP_UPGRATE_MAX");
        return;
    }
    onStartUpgrade();
    // Set before the command, so that a second tap on the button, a slot or the card does nothing
    // while the answer is awaited.
    m_isUpgrading = true;
    // The stage is copied first because the card's own value may change before the answer. A card
    // that goes from 2 to 3 is celebrated with stage 2, and after a refusal the copy shows whether
    // it has risen.
    raiseStage(card, whileAlive([this, card, stage = card->equipColor](bool isRaised) {
                   // After a success the flag stays set for the effects. After a refusal it must
                   // fall before refresh(), which would otherwise skip the card.
                   m_isUpgrading = isRaised;
                   if (isRaised)
                       return celebrateStage(stage);
                   refresh();
                   // If only the reply was lost, it has risen all the same.
                   card->equipColor == stage ? onUpgradeRefused() : onUpgradeSuccess();
               }));
}

void EquipPanel::celebrateStage(int stageBefore) {
    // The main sound stays paused until onFireOver() resumes it.
    SoundManager::instance().pauseMainSound();
    SoundManager::instance().stream("texture/common/music/evolve.mp3");
    for (const Ref<EquipHead>& slot : p_equips)
        slot->playUpgrateEffect();
    // The gains shown belong to the stage just completed, so its row is taken and not that of the
    // card's present stage.
    const Ref<NianConfigInfo> left = stageRow(*p_roleTable->cardInfo(), stageBefore);
    playAddEffect(*this, {left->addStr, left->addInt, left->addCom});
    say::tip("EQUIP_UPGRATE_SUCCESS");
    // After a success onFireOver() alone clears m_isUpgrading, so the screen takes no slot or card
    // taps until this animation reports its end.
    playOnce(*this, {.folder = "texture/animations/equip/upgrate2",
                     .at = kFirePos,
                     .onDone = whileAlive([this] { onFireOver(); })});
}

void EquipPanel::onFireOver() {
    m_isUpgrading = false;
    const Ref<CardInfo> card = p_roleTable->cardInfo();
    // Goes the same way as a fresh choice, which loads the new stage's pieces, price and colour.
    // The onSelectCardPanelClose() hook is called with it, though no picker was open.
    onSelectRoleCardConfirm(card);
    // The shine sits at the end of the name, where InfoBlock appends this text, so it is left out
    // when the stage adds none.
    if (!EquipConfigManager::instance().getCardColorNameByCardColor(card->equipColor).empty())
        m_info->playShine();
    SoundManager::instance().resumeMainSound();
    onUpgradeSuccess();
}

void EquipPanel::showPlayerEquipHandler() {
    if (!m_owned) {
        m_owned = make<PlayerEquipPanel>();
        m_owned->onChanged = whileAlive([this] { refreshSlots(); });
    }
    m_owned->updateData();
    m_owned->show();
}

void EquipPanel::homeHandler() {
    EquipConfigManager::instance().cardID.clear();
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

} // namespace client::equip
