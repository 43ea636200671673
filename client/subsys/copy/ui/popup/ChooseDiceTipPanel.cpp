/*
 * Shows six die faces above the usual row of buttons. A face goes through `choose` to `onChoose`
 * and closes the panel without `onCallback`; a row button goes through `press` to `onCallback` and
 * does not reach `onChoose`.
 */
#include "client/subsys/copy/ui/popup/ChooseDiceTipPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/subsys/copy/RunScope.h"
#include "client/utils/LanguageHelper.h"

namespace client::copy {

namespace {

constexpr engine::Rectangle kTextPlace{50, 84, 326, 70};
constexpr double kTextSize = 20;
constexpr engine::Point kFirstDiePos{35, 160};
constexpr engine::Point kDieStep{60, 0};
constexpr int kFaces = 6;

} // namespace

ChooseDiceTipPanel::ChooseDiceTipPanel() : BasePanel(kSmall) {
    setTitle({.icon = "icon4", .iconY = 5});
    setContent();
    m_dec = addLabel(*this, kTextPlace, "", outlined(kTextSize));
    for (int i = 0; i < kFaces; ++i) {
        // The picture and name count from 1, the reported index from 0: "die6" reports 5.
        const std::string face = std::to_string(i + 1);
        auto die = add<GameButton>(kFirstDiePos + kDieStep * i, kFightAtlas["pop_panel/" + face]);
        die->setName("die" + face);
        die->onClick(whileAlive([this, i] { choose(i); }));
    }
}

void ChooseDiceTipPanel::updateData(int diceCount, const Labels& labels, Answer onChoose, Answer answer) {
    m_dec->setText(LanguageHelper::T2("FIGHT_USE_DICE", diceCount));
    m_chooseCallback = std::move(onChoose);
    onCallback = std::move(answer);
    setButton(labels);
}

void ChooseDiceTipPanel::choose(int index) {
    // Both callbacks run before the panel closes, and as copies, so they may set new ones.
    if (const Answer onChoose = m_chooseCallback)
        onChoose(index);
    if (const auto hook = onChooseAnyOne)
        hook();
    removeFromStage();
}

} // namespace client::copy
