/*
 * Asks how many to buy and shows the price of that many. offer fills in question, price and
 * maximum; after that each change of the chooser's count rewrites the total, and the accepting
 * button passes the count to confirm.
 */
#include "client/components/CountDialog.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"

namespace client {

namespace {

constexpr engine::Size kSize{511, 380};
constexpr engine::Rectangle kQuestion{40, 78, 431, 44};
constexpr engine::Point kCountPos{45, 136};
constexpr engine::Rectangle kTotalCaption{60, 212, 100, 48};
constexpr engine::Rectangle kTotalGround{170, 212, 220, 48};
constexpr engine::Point kCurrencyPos{196, 236};
constexpr engine::Rectangle kTotal{222, 212, 160, 48};
constexpr engine::Point kConfirmPos{150, 316};
constexpr engine::Point kCancelPos{361, 316};

} // namespace

CountDialog::CountDialog(std::string_view heading, Ref<engine::Texture> currency,
                         CountChooser::Buttons buttons)
    : Dialog(kSize, heading, Cross::No) {
    m_question = addLabel(*this, kQuestion, "", centred(24));
    addLabel(*this, kTotalCaption, "总价:", outlined(24, ink::kName, engine::HAlign::Right));
    addGround(*this, kTotalGround, Ground::Hollow);
    addCentred(*this, kCurrencyPos, std::move(currency));
    m_total = addLabel(*this, kTotal, "", outlined(26));
    m_total->setName("total");
    m_count = add<CountChooser>(kCountPos, buttons);
    // Set after the chooser has been built, so the total stays empty until offer. At a price of
    // 30, a count of 4 shows 120.
    m_count->onCountChange = [this] { m_total->setText(std::to_string(m_count->count() * m_unitPrice)); };
    addButton(kConfirmPos, Purpose::Accept, "LABEL_YES")->onClick(whileAlive([this] {
        confirm(m_count->count());
    }));
    addButton(kCancelPos, Purpose::Quiet, "LABEL_NO")->onClick(whileAlive([this] { cancel(); }));
}

void CountDialog::offer(std::string question, int unitPrice, int maxCount) {
    // Must come before the chooser's setters, as both of them rewrite the total with this price.
    m_unitPrice = unitPrice;
    m_question->setText(std::move(question));
    m_count->setMaxCount(maxCount);
    // Drops the count left from the last offer, so the total starts at the price of one.
    m_count->setCount(1);
}

void CountDialog::cancel() {
    // Calls a copy, so the callback may replace onCancel while it runs. When one is set, closing
    // is left to it.
    if (auto own = onCancel)
        own();
    else
        close();
}

} // namespace client
