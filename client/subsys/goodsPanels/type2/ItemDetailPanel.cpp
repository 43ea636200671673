/*
 * Shows the name, the use and the source of one thing, looked up by its id in the star
 * configuration, and closes at the next touch. The constructor builds the fields and listens to
 * the whole stage, not just to the dialog. That listener stays for the panel's lifetime, so
 * onStageTouch() itself has to sort out the touches that don't count.
 */
#include "client/subsys/goodsPanels/type2/ItemDetailPanel.h"

#include "client/components/Labels.h"
#include "client/configs/StarConfigManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/display/Stage.h"
#include "engine/display/Touch.h"

namespace client::goodsPanels::type2 {

namespace {

constexpr engine::Size kSize{480, 450};
constexpr engine::Point kHeadPos{102, 100};
constexpr engine::Rectangle kName{184, 60, 250, 80};
constexpr double kLeft = 40;
constexpr double kWidth = 400;
constexpr double kUseY = 172;
constexpr double kSourceY = 296;
constexpr double kCaptionHeight = 36;
constexpr double kTextHeight = 80;
constexpr double kTextInset = 14;

// An empty text in the configuration becomes the translated "unknown", so that no caption stands
// over a blank field.
std::string orUnknown(const std::string& text) {
    return text.empty() ? LanguageHelper::T("GOODS_UNKNOWN") : text;
}

} // namespace

ItemDetailPanel::ItemDetailPanel() : GoodsDialog(kSize, "") {
    m_head = addHead(kHeadPos);
    m_head->setBgVisible(true);
    m_name = addLabel(*this, kName, "", outlined(32, ink::kName));
    m_use = addParagraph(kUseY, "GOODS_USE");
    m_source = addParagraph(kSourceY, "GOODS_SOURCE");
    engine::App::instance().gameStage().on(engine::event::kTouch, whileAlive([this](engine::Event& event) {
                                               onStageTouch(*event.data<engine::Touch>());
                                           }));
}

void ItemDetailPanel::updateData(std::string_view itemId) {
    const Ref<StarGoodsDescInfo> row = StarConfigManager::instance().GetGoodsDesc(itemId);
    m_head->setHead(itemId);
    m_name->setText(orUnknown(row->name));
    m_use->setText(orUnknown(row->itemUse));
    m_source->setText(orUnknown(row->itemGet));
}

// Stacks caption and text from `y` downwards: with 172 the caption reaches to 208 and the text to
// 288, which leaves 8 before the next paragraph at 296. The inset on both sides makes the text 372
// wide. The returned field is the one to fill.
Ref<engine::TextField> ItemDetailPanel::addParagraph(double y, std::string_view caption) {
    addLabel(*this, {kLeft, y, kWidth, kCaptionHeight}, LanguageHelper::T(caption), outlined(22, ink::kName));
    addGround(*this, {kLeft, y + kCaptionHeight, kWidth, kTextHeight}, Ground::Hollow);
    return addLabel(*this, {kLeft + kTextInset, y + kCaptionHeight, kWidth - 2 * kTextInset, kTextHeight}, "",
                    outlined(21));
}

void ItemDetailPanel::onStageTouch(const engine::Touch& touch) {
    // Touches arrive here while the dialog is closed, too. Only the beginning of one counts, as
    // its later phases belong to the same tap.
    if (touch.phase != engine::TouchPhase::Began || !isOpen() || !MessageBoxManager::instance().isSettled())
        return;
    // Hidden before the owner is told, so an `onClose` that shows the panel again isn't undone.
    hide();
    tell(onClose);
}

} // namespace client::goodsPanels::type2
