#include "client/subsys/giftBag/EventPanel.h"

#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag {

namespace {

constexpr engine::Rectangle kTotal{28, 116, 380, 34};
constexpr engine::Point kClockPos{28, 154};

} // namespace

EventPanel::EventPanel(const Event& event) : PanelType0(event.key), m_totalWords(event.total) {
    addPoster(*this, event.poster);
    m_total = addLabel(*this, kTotal, "", outlined(21, ink::kGood));
    m_clock = add<ActiveCountDown>(kClockPos, event.countDown, ActiveCountDown::Down::ToSeconds);
}

// Tells the player if a later page is refused, too: the event may have ended since the first one.
bool EventPanel::hasPage(const Value& reply, int) {
    return succeeded(reply);
}

void EventPanel::readHead(const Value& page) {
    const double secondsLeft = page["laveTime"].toReal();
    if (secondsLeft <= 0)
        return;
    m_total->setText(LanguageHelper::T2(m_totalWords, page["nums"]));
    m_clock->updateData(secondsLeft);
}

} // namespace client::giftBag
