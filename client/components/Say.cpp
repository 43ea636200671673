/*
 * Puts messages before the player and turns server replies into them. The functions of `say`
 * translate their words and pass them to `MessageService`. `succeeded` finds the row that fits the
 * reply's code, settles the words, and lets `tell` choose the kind of message.
 */
#include "client/components/Say.h"

#include <algorithm>

#include "client/Game.h"
#include "client/managers/CatchUp.h"
#include "client/managers/MessageBox.h"
#include "client/net/Codes.h"
#include "client/subsys/shop/RoadToRecharge.h"
#include "client/utils/LanguageHelper.h"

namespace client {

namespace {

// `words` has no effect for `BagFull`, whose message brings its own text, nor for `Nothing`.
void tell(const OwnRefusal& refusal, std::string_view words) {
    switch (refusal.how) {
        case Tell::Alert:
            return say::alert(words);
        case Tell::Tip:
            return say::tip(words);
        case Tell::BagFull:
            return MessageService::instance().AlertBagFullMsg();
        case Tell::Recharge:
            return say::offerRecharge(words, refusal.yes);
        case Tell::Nothing:
            return;
    }
}

} // namespace

void say::alert(std::string_view words, std::function<void()> onClosed) {
    MessageService::Answer answer;
    if (onClosed)
        answer = [onClosed = std::move(onClosed)](int) { onClosed(); };
    MessageService::instance().Alert(LanguageHelper::T("TIPS"), LanguageHelper::T(words), std::move(answer));
}

void say::tip(std::string_view words) {
    MessageService::instance().TipMessage(LanguageHelper::T(words));
}

std::string_view say::why(const Value& reply, std::string_view refusal) {
    return isMissing(reply) ? "ERR_-1" : refusal;
}

void say::ask(std::string_view words, std::function<void()> onYes, std::string_view yes, std::string_view no,
              std::string_view title) {
    auto answer = [onYes = std::move(onYes)](int button) {
        // The buttons are numbered in the order they are passed below, yes first.
        if (button == 0)
            onYes();
    };
    MessageBox* box =
        MessageService::instance().Confirm(LanguageHelper::T(title), LanguageHelper::T(words), answer,
                                           {LanguageHelper::T(yes), LanguageHelper::T(no)});
    if (!box)
        return;
    // If the screen or a price changes meanwhile, the question closes: a late yes must not spend anything.
    const auto close = box->whileAlive([box] { box->autoClick(); });
    Game::instance().once(GameEvent::PANEL_CHANGED_BEGIN, close);
    catchUp::news().on(catchUp::kOutdated, close);
}

void say::offerRecharge(std::string_view words, std::string_view yes) {
    ask(words, shop::goToRecharge, yes);
}

bool succeeded(const Value& reply, std::initializer_list<OwnRefusal> own, Tell others) {
    if (isDone(reply))
        return true;
    std::string code = reply["r"].toText();
    if (code.empty())
        code = Codes::FAILED;
    // A row with the exact code wins over the one without a code, wherever they stand in the list.
    // Without either, `others` decides. A missing answer skips the row without a code, since it is
    // no refusal.
    const auto* row = std::ranges::find(own, code, &OwnRefusal::code);
    if (row == own.end() && !isMissing(reply))
        row = std::ranges::find(own, "", &OwnRefusal::code);
    // The new row only views `code`, which therefore has to outlive it.
    const OwnRefusal refusal = row == own.end() ? OwnRefusal{code, others} : *row;
    const Value& reason = reply["reason"];
    // The server's own reason replaces the code's text only where the screen has no row for it.
    const bool isReason = row == own.end() && reason.isTrue();
    // A row's words still pass through `why`, as a row may name the very code of a missing answer.
    tell(refusal, refusal.words.empty()
                      ? LanguageHelper::GetError(isReason ? reason : Value(code), reply["msgparma"])
                      : std::string(say::why(reply, refusal.words)));
    return false;
}

} // namespace client
