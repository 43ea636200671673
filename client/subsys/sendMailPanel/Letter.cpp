/*
 * Builds the text field for a mail, with the length limit and font size from Letter.h, so its
 * users share one set of rules.
 */
#include "client/subsys/sendMailPanel/Letter.h"

#include "client/utils/LanguageHelper.h"

namespace client::sendMailPanel {

// The field becomes a child of `parent`. `place` is split: its corner goes to `add`, its size into
// the form.
Ref<InputField> addLetterField(engine::Container& parent, const engine::Rectangle& place) {
    auto field = parent.add<InputField>({place.x, place.y},
                                        InputField::Form{.size = {place.width, place.height},
                                                         .kind = InputField::Kind::Letter,
                                                         .maxChars = kLongestLetter,
                                                         .prompt = LanguageHelper::T("MAIL_TEXT_PROMPT"),
                                                         .fontSize = kLetterFontSize});
    field->input().setName("letter");
    return field;
}

} // namespace client::sendMailPanel
