#pragma once

#include <optional>

#include "client/subsys/trade/members/PersonList.h"

namespace client::trade {

// The guild's members, of whom one can be selected. The selection lasts over pages and reloads.
class MemberList : public PersonList {
protected:
    explicit MemberList(std::string_view heading);

    virtual void showActions() = 0; // Shows what the office allows; called after every page.

    const std::string& office() const { return m_office; } // The player's own office.
    // The selected member. Without one, tells the player to select somebody.
    std::optional<BaseData> needSelection() const;
    void clearSelection();

private:
    bool hasPage(const Value& reply, int page) final;
    Entries readPage(const Value& reply, int page) final;
    bool isTicked(const BaseData& person) const final;
    void setTicked(const BaseData& person, bool isSet) final;

    std::string m_office;
    std::optional<BaseData> m_selection;
};

} // namespace client::trade
