/*
 * A form for giving diamonds to the guild, which keeps the day's limit by itself between server
 * replies. `show` asks for the limit if it is unknown, `confirm` checks the chosen count and asks
 * the player, and `donate` sends it and lowers the limit on success. An outdated state empties
 * `m_left`, which makes the next showing ask again.
 */
#include "client/subsys/trade/technology/DonatePanel.h"

#include <algorithm>

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Size kSize{520, 370};
constexpr engine::Rectangle kHint{40, 84, 440, 36};
constexpr engine::Point kPickerPos{60, 140};
constexpr engine::Rectangle kLeft{40, 212, 440, 36};
constexpr int kInDiamonds = 1;

} // namespace

DonatePanel::DonatePanel() : FormDialog(kSize, "TECH_DONATE") {
    addLabel(*this, kHint, LanguageHelper::T("TECH_DONATE_HINT"), centred(23));
    m_leftLabel = addLabel(*this, kLeft, "", centred(21, ink::kQuiet));
    m_picker = add<SelectControl>(kPickerPos);
    m_picker->onCountChange = [this] {
        if (m_picker->max == 0)
            say::tip("TECH_DONATION_DAY_MAX");
    };
    catchUp::news().on(catchUp::kOutdated, whileAlive([this] {
                           // Emptied before `showLimit`, so that the old limit can't be used while
                           // a new one is on its way; a closed form waits for its next `show`.
                           m_left.reset();
                           showLimit();
                           if (isOpen())
                               askWhatIsLeft();
                       }));
}

void DonatePanel::show() {
    if (!m_left)
        askWhatIsLeft();
    showLimit();
    m_picker->setCount(0);
    open();
}

void DonatePanel::confirm() {
    const int diamonds = m_picker->count();
    // Until the limit is known it counts as 0, so that any donation is refused.
    if (diamonds > m_left.value_or(0))
        return say::tip(leftText());
    close();
    // A count of 0 just closes the form.
    if (diamonds > 0)
        say::ask(LanguageHelper::T2("TECH_SURE_DONATION", diamonds),
                 whileAlive([this, diamonds] { donate(diamonds); }));
}

void DonatePanel::askWhatIsLeft() {
    TradeModule::instance().getPersonalDoantionInfo(whileAlive([this](const Value& reply) {
        if (!succeeded(reply))
            return;
        // Whole diamonds only: 5 donations left at 2 a diamond allow 2.
        m_left = reply["donation"].toInt() / kDonationsADiamond;
        showLimit();
        if (m_left == 0 && isOpen())
            say::tip("TECH_DONATION_DAY_MAX");
    }));
}

void DonatePanel::showLimit() {
    // The picker stops at the smaller of limit and purse: 50 allowed with 30 owned gives 30.
    m_picker->max = std::min(m_left.value_or(0), UserInfoManager::s_user()->paygold());
    m_leftLabel->setText(m_left ? leftText() : std::string());
}

void DonatePanel::donate(int diamonds) {
    // Only this step touches the panel, so it alone is tied to the panel's life; the reply's
    // handler below holds no bare pointer to it.
    const auto count = whileAlive([this, diamonds] {
        if (m_left) // Else it is asked for anew.
            *m_left -= diamonds;
        tell(onDonated, diamonds);
    });
    TradeModule::instance().Donate(kInDiamonds, diamonds, crediting("reward", [count](const Value& reply) {
                                       if (succeeded(reply))
                                           count();
                                   }));
}

std::string DonatePanel::leftText() const {
    return LanguageHelper::T("TECH_DAY_LEAVE_DONATION") + std::to_string(m_left.value_or(0));
}

} // namespace client::trade
