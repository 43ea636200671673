/*
 * Offers a text field with a suggested message in place of the usual content box; `getContent`
 * gives the typed text, or the suggestion if that is blank.
 */
#include "client/subsys/copy/ui/popup/BeetleTipPanel.h"

#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client::copy {

namespace {

constexpr engine::Point kFieldPos{32.5, 80};
const InputField::Form kField{.size = {360, 155}, .maxChars = 20, .fontSize = 23};

} // namespace

BeetleTipPanel::BeetleTipPanel() : BasePanel(kSmall) {
    setTitle({.band = "t2", .icon = "icon2"});
    m_inputContent = add<InputField>(kFieldPos, kField);
    m_inputContent->input().setMultiline(true);
}

void BeetleTipPanel::updateData(std::string_view copyName, const Labels& labels, Answer answer) {
    m_suggestion = LanguageHelper::T2("FIGHT_BETTLE_CALL", copyName);
    m_inputContent->setText(m_suggestion);
    onCallback = std::move(answer);
    setButton(labels);
}

const std::string& BeetleTipPanel::getContent() const {
    const std::string& typed = m_inputContent->text();
    // Trimming serves only the test: typed text is returned with its spaces, and a field of spaces
    // alone counts as empty.
    return engine::trim(typed).empty() ? m_suggestion : typed;
}

} // namespace client::copy
