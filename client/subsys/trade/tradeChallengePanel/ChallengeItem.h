/*
 * Adds a challenge button to a guild row and passes the whole row to onChallenge on a tap, so the
 * owner reads the guild from the row at that moment.
 */
#pragma once

#include <functional>

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/subsys/trade/panels/GuildRow.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

using ChallengeData = GuildData;

// A guild that can be challenged.
class ChallengeItem final : public GuildRow {
public:
    ChallengeItem() : GuildRow(LanguageHelper::T("TRADE_MEMBER_NUM")) {
        m_button = addTextButton(*this, kButtonMiddle, Dialog::Purpose::Main, "挑战", kButtonWidth);
        // Called directly, so onChallenge must be set before a tap: an empty std::function throws.
        m_button->onClick(whileAlive([this] { onChallenge(*this); }));
    }

    void updateData(const Value& entry) override {
        GuildRow::updateData(entry);
        // The base call comes first, as the name is built from the data it reads.
        m_button->setName("challenge:" + getData().tradeId);
    }

    std::function<void(const ChallengeItem& row)> onChallenge;

private:
    static constexpr double kButtonWidth = 124;

    Ref<GameButton> m_button;
};

} // namespace client::trade
