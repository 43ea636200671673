/*
 * Takes a typed code, sends it to the gift bag module and reports the outcome. A press of the
 * button runs redeem(), which turns away an empty field, lets obeyHiddenOrder() take what is meant
 * for staff, and sends the rest. The answer reaches onAnswer(), which words a failure through
 * reasonOf() or hands the gift to the screen through onShowRewardInfo.
 */
#include "client/subsys/giftBag/GiftPanel.h"

#include "client/Edition.h"
#include "client/components/Crediting.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/module/BattleModule.h"
#include "client/module/GiftBagModule.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client::giftBag {

namespace {

constexpr engine::Rectangle kPrompt{0, 80, kPage.width, 40};
constexpr engine::Rectangle kField{107, 125, 400, 50};
constexpr engine::Point kButtonPos{kPageMiddle, 226};
constexpr int kLongestCode = 100;
constexpr std::size_t kShortestOrder = 11;

// Staff replay a battle by typing the marker and "play|" with the record's id.
bool obeyHiddenOrder(const std::string& text) {
    if (!text.starts_with(Edition::instance().replayMarker) ||
        engine::characters(text, kShortestOrder - 1).empty())
        return false;
    // The id is the fourth field: "a|b|play|42" splits into four, with "play" at index 2 and "42"
    // at index 3.
    const std::vector<std::string> fields = engine::split(text, "|");
    if (fields.size() > 3 && fields[2] == "play")
        BattleModule::instance().PlayerRecord(fields[3]);
    // True even if no replay was started, so that text which passed the check above is not sent on
    // as a gift code.
    return true;
}

// The server's own words count for two codes only, and only if it sent any. Without them such a
// code falls through to the last line and is shown as GIFT_GET_FAIL followed by its number.
std::string reasonOf(const Value& reply) {
    const Value& code = reply["r"];
    if ((code == Codes::ERR_MUTEX || code == Codes::ERR_BAG_AGAIN) && reply["desc"].isTrue())
        return reply["desc"].toText();
    if (code == Codes::ERR_USED || code == Codes::ERR_NO_TIME || code == Codes::TIME_OUT)
        return LanguageHelper::GetError(code);
    return code == Codes::ERR_SUMMON_PARAMS ? LanguageHelper::T("GIFT_CODE_NOT_EXIST")
                                            : LanguageHelper::T("GIFT_GET_FAIL") + code.toText();
}

} // namespace

GiftPanel::GiftPanel() {
    addPoster(*this, "bg");
    addLabel(*this, kPrompt, LanguageHelper::T("GIFT_INSERT_CODE"), centred(25));
    m_code = add<InputField>(
        {kField.x, kField.y},
        InputField::Form{.size = {kField.width, kField.height}, .maxChars = kLongestCode, .fontSize = 30});
    addTextButton(*this, kButtonPos, Dialog::Purpose::Accept, "GIFT_REDEEM")->onClick(whileAlive([this] {
        redeem();
    }));
}

void GiftPanel::redeem() {
    if (m_code->wasJustSent())
        return;
    const std::string text = m_code->text();
    if (text.empty())
        return say::alert("GIFT_PLEASE_INSERT");
    if (!obeyHiddenOrder(text))
        GiftBagModule::instance().ChangeAward(
            text, crediting("gift", whileAlive([this](const Value& reply) { onAnswer(reply); })));
}

void GiftPanel::onAnswer(const Value& reply) {
    // Cleared before the outcome is known, so a refused code has to be typed again.
    m_code->setText("");
    if (!succeeded(reply, {{.words = reasonOf(reply)}}))
        return;
    if (reply["gift"].isEmpty())
        return say::alert("GIFT_NO_GIFT");
    say::tip("GIFT_GET_GIFT");
    tell(onShowRewardInfo, reply["gift"]);
}

} // namespace client::giftBag
