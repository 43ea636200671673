#include "client/subsys/trade/controls/SearchTradeControl.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Say.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Point kInputPos{0, 2};
constexpr engine::Size kInputSize{268, 52};
constexpr engine::Point kButtonMiddle{331, 28};
constexpr double kButtonWidth = 110;

} // namespace

SearchTradeControl::SearchTradeControl() {
    m_input = add<InputField>(kInputPos, InputField::Form{.size = kInputSize,
                                                          .maxChars = kLongestGuildName,
                                                          .prompt = LanguageHelper::T("TRADE_NAME_PROMPT"),
                                                          .fontSize = 27});
    m_input->input().on(engine::event::kEnter, whileAlive([this] { search(); }));
    addTextButton(*this, kButtonMiddle, Dialog::Purpose::Plain, "TRADE_SEARCH", kButtonWidth)
        ->onClick(whileAlive([this] { search(); }));
}

void SearchTradeControl::search() {
    if (m_input->wasJustSent())
        return;
    const std::string name = m_input->text();
    if (name.empty())
        return say::tip("TRADE_INPUT_TRADENAME");
    tell(onSearch, name);
    m_input->setText({});
}

} // namespace client::trade
