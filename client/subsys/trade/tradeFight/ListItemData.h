#pragma once

#include <functional>
#include <string>

#include "client/subsys/trade/controls/KeyedClock.h"
#include "engine/base/Living.h"

namespace client::trade::tradeFight {

// One challenge of a log. It asks how the challenge has ended as soon as the time to accept it is over.
class ListItemData final : public engine::Living {
public:
    enum Result { Pending, Won, Lost, Unanswered }; // Won and lost by the viewer's guild.
    using Report = std::function<void(ListItemData& record)>;

    explicit ListItemData(const Value& row);

    void updateData();
    void take(const Value& item); // What the server tells of it now.
    Value toEntry() const;        // All that is known of it now, as a log would tell it.

    std::string id() const { return text("id"); }
    std::string text(std::string_view key) const { return m_row[key].toText(); }
    int result() const { return m_row["result"].toInt(); }
    int donatesToTrade() const { return m_row["donatesToTrade"].toInt(); }
    int donatesToPlayer() const { return m_row["donatesToPlayer"].toInt(); }
    int attackTime() const { return m_row["attackTime"].toInt(); }
    double attackLeaveTime() const { return m_clock->left(); }
    std::string attackerTradeId() const;

    std::function<void()> onDataUpdated;
    Report onTradeDonatesGetted;
    Report onPlayerDonatesGetted;

private:
    void onDispose() override { m_clock->stop(); }
    void arm();

    Value m_row;
    Ref<KeyedClock> m_clock;
};

} // namespace client::trade::tradeFight
