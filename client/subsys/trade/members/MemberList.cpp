#include "client/subsys/trade/members/MemberList.h"

#include "client/components/Say.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/events/TradeEvent.h"

namespace client::trade {

namespace {

constexpr double kListTop = 182;

} // namespace

MemberList::MemberList(std::string_view heading) : PersonList(kListTop) {
    p_updateDataEventHash = {TradeEvent::CHANGE_JOB};
    addBanner(*this, heading);
}

std::optional<BaseData> MemberList::needSelection() const {
    if (!m_selection)
        say::tip("TRADE_NO_SELECT_MEMBER");
    return m_selection;
}

void MemberList::clearSelection() {
    m_selection.reset();
    showTicks();
}

// Tells the player when any page is refused, not only the first.
bool MemberList::hasPage(const Value& reply, int) {
    return succeeded(reply);
}

ServerList::Entries MemberList::readPage(const Value& reply, int page) {
    m_office = reply["officalRank"].toText();
    for (const Value& entry : reply["list"].items()) {
        if (const BaseData member(entry); isTicked(member))
            setTicked(member, mayTick(member)); // The player's or the member's office may have changed.
    }
    showActions();
    return PersonList::readPage(reply, page);
}

bool MemberList::isTicked(const BaseData& person) const {
    return m_selection && m_selection->uid == person.uid;
}

void MemberList::setTicked(const BaseData& person, bool isSet) {
    m_selection = isSet ? std::optional(person) : std::nullopt;
}

} // namespace client::trade
