#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A level of personal donation.
struct TradePerDonateConfigInfo final : Record {
    using Record::Record;

    int donation = row["donation"].toInt();
    int kills = row["kills"].toInt(); // Personal skills that it opens.
    int lv = row["lv"].toInt();
    int dayDonationUp = row["dayDonationsUp"].toInt();
};

} // namespace client
