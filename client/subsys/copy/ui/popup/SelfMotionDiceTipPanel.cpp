/*
 * Asks a question before automatic play and offers a check box for medicine. The constructor
 * builds both; updateData() only sets the callback and buttons, so the tick stays as the player
 * left it when the panel is used again. isSelect() gives the current choice.
 */
#include "client/subsys/copy/ui/popup/SelfMotionDiceTipPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/subsys/copy/RunScope.h"
#include "client/utils/LanguageHelper.h"

namespace client::copy {

namespace {

constexpr engine::Rectangle kQuestionPlace{42, 70, 341, 100};
constexpr engine::Rectangle kMedicinePlace{80, 171, 210, 50};
constexpr double kTextSize = 23;
constexpr engine::Point kCheckBoxPos{300, 170};
constexpr double kButtonY = 242;
constexpr double kButtonGap = 300;

} // namespace

SelfMotionDiceTipPanel::SelfMotionDiceTipPanel() : BasePanel(kSmall) {
    setTitle({.label = "label"});
    addLabel(*this, kQuestionPlace, LanguageHelper::T("FIGHT_USE_DICE_TIPS"), centred(kTextSize));
    addLabel(*this, kMedicinePlace, LanguageHelper::T("FIGHT_AUTO_USE_MEDINCE"),
             outlined(kTextSize, ink::kName, engine::HAlign::Right));
    auto box = add<GameButton>(kCheckBoxPos, kFightAtlas["pop_panel/unselect"]);
    box->setName("autoMedicine");
    // The handler holds a plain pointer to its own button, as a counted reference would make the
    // button keep itself alive. The picture is swapped along with m_isSelect so that the two
    // always agree.
    box->onClick(whileAlive([this, box = box.get()] {
        m_isSelect = !m_isSelect;
        box->setPicture(engine::ButtonState::Up,
                        kFightAtlas[m_isSelect ? "pop_panel/select" : "pop_panel/unselect"]);
    }));
}

void SelfMotionDiceTipPanel::updateData(const Labels& labels, Answer answer) {
    onCallback = std::move(answer);
    setButton(labels, kButtonY, kButtonGap);
}

} // namespace client::copy
