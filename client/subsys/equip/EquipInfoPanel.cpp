/*
 * Runs the pop-up of one slot, where m_curSourceID decides what the description, the content and
 * the buttons show. updateData() has to come before show(), as refresh() reads the card and the
 * top bar that it sets. Following a part or going back changes the ID together with the top bar,
 * then redraws the rest. The wear and compose commands answer through callbacks, and m_isClick
 * holds refreshes back until a composition and its effects are over.
 */
#include "client/subsys/equip/EquipInfoPanel.h"

#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/managers/MessageBoxManager.h"
#include "client/subsys/equip/ContentBar.h"
#include "client/subsys/equip/DescBar.h"
#include "client/subsys/equip/Pieces.h"
#include "client/subsys/equip/TopBar.h"
#include "client/subsys/equip/Workshop.h"
#include "client/utils/Hooks.h"

namespace client::equip {

namespace {

constexpr engine::Size kSize{540, 700};
constexpr engine::Point kTopBarPos{100, 40};
constexpr engine::Point kDescBarPos{35, 160};
constexpr engine::Point kContentBarPos{35, 340};
constexpr engine::Point kButtonBarPos{0, 620};
constexpr double kShineSeconds = 1;

} // namespace

EquipInfoPanel::EquipInfoPanel()
    : Dialog(kSize, ""),
      m_topBar(add<TopBar>(kTopBarPos)),
      m_descBar(add<DescBar>(kDescBarPos)),
      m_contentBar(add<ContentBar>(kContentBarPos)),
      m_buttonBar(add<ButtonBar>(kButtonBarPos)) {
    m_contentBar->compoundPanel().onShowNext = whileAlive([this](const std::string& id) { showNext(id); });
    m_buttonBar->onClick = whileAlive([this](ButtonBar::Label label) { onButton(label); });
}

EquipInfoPanel::~EquipInfoPanel() = default;

void EquipInfoPanel::updateData(const std::string& sourceID, Ref<CardInfo> cardInfo, int index) {
    m_curSourceID = sourceID;
    m_cardInfo = std::move(cardInfo);
    m_index = index;
    m_isClick = false;
    // A new number makes the steps still waiting in after() do nothing, so the end of an earlier
    // show can't change the slot that is open now.
    ++m_visit;
    // The top bar goes first, because refresh() passes its curNums() on to the buttons.
    m_topBar->updateData(sourceID);
    refresh();
}

void EquipInfoPanel::show(std::function<void()> onShowCom) {
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this, {.onDone = std::move(onShowCom)});
}

void EquipInfoPanel::refresh() {
    if (m_isClick) // It does so at the end of the show.
        return;
    m_descBar->updateData(m_curSourceID);
    m_contentBar->updateData(m_curSourceID, m_cardInfo->sourceID);
    m_buttonBar->updateData(m_curSourceID, m_topBar->curNums(), *m_cardInfo);
}

void EquipInfoPanel::showNext(const std::string& id) {
    m_curSourceID = id;
    m_topBar->setNextEquip(id);
    refresh();
}

engine::DisplayObject* EquipInfoPanel::findWay(std::string_view battleId) const {
    return m_contentBar->ways().findWay(battleId);
}

void EquipInfoPanel::onButton(ButtonBar::Label label) {
    if (label == ButtonBar::Label::Wear)
        wearShown();
    else if (m_isClick)
        return;
    else if (label == ButtonBar::Label::Compose)
        composeShown();
    else
        goBack();
}

void EquipInfoPanel::wearShown() {
    if (heldOf(m_curSourceID) <= 0) {
        say::tip("EQUIP_NOT_ENOUGH");
        return;
    }
    onStartUseEquip();
    // The slot is copied when the command is sent, so onUse names the slot it was meant for even
    // if updateData() has changed m_index by then.
    wear(m_cardInfo, m_index, m_curSourceID, whileAlive([this, slot = m_index](bool isWorn) {
             if (!isWorn) {
                 tell(onRefused);
                 onUseEquipRefused();
                 return;
             }
             tell(onUse, slot);
             hide();
             onUsedEquip();
         }));
}

void EquipInfoPanel::composeShown() {
    if (!canCompose(m_curSourceID)) {
        say::tip("EQUIP_NOT_ENOUGH");
        return;
    }
    // Set before the command, so that a second tap on compose or a refresh() from outside has no
    // effect while the answer is awaited.
    m_isClick = true;
    compose(m_curSourceID, whileAlive([this](bool isComposed) {
                // m_isClick is still true here, so a refresh() caused by a listener can't redraw
                // the pop-up before the effects.
                tell(onCompound);
                m_isClick = isComposed;
                if (isComposed)
                    onComposed();
                else
                    refresh();
            }));
}

void EquipInfoPanel::onComposed() {
    m_contentBar->compoundPanel().fly();
    // Both delays count from now: the ID changes when the flight ends, and the redraw follows
    // kShineSeconds, one second, later. In between, the bars still show the composed piece.
    after(CompoundPanel::kFlySeconds, [this] { m_curSourceID = m_topBar->setPreEquip(); });
    after(CompoundPanel::kFlySeconds + kShineSeconds, [this] {
        m_isClick = false;
        refresh();
    });
}

void EquipInfoPanel::goBack() {
    // At 1 no followed part is left to return from, so going back closes the pop-up.
    if (m_topBar->curNums() == 1) {
        hide();
        return;
    }
    m_curSourceID = m_topBar->setPreEquip();
    refresh();
}

void EquipInfoPanel::after(double seconds, std::function<void()> step) {
    later(*this, seconds, [this, visit = m_visit, step = std::move(step)] {
        if (visit == m_visit)
            step();
    });
}

} // namespace client::equip
