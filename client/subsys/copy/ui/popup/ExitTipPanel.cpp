/*
 * Shows a fixed text above a row of buttons. The text is set once in the constructor, so
 * `updateData` changes only the answer and the labels.
 */
#include "client/subsys/copy/ui/popup/ExitTipPanel.h"

#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"

namespace client::copy {

namespace {

constexpr engine::Rectangle kTextPlace{48, 88, 330, 139};
constexpr double kTextSize = 22;

} // namespace

ExitTipPanel::ExitTipPanel() : BasePanel(kSmall) {
    setTitle({.band = "t3", .icon = "icon3"});
    setContent();
    addLabel(*this, kTextPlace, LanguageHelper::T("FIGHT_INFO_0"), outlined(kTextSize));
}

void ExitTipPanel::updateData(const Labels& labels, Answer answer) {
    onCallback = std::move(answer);
    setButton(labels);
}

} // namespace client::copy
