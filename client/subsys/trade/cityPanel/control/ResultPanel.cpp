#include "client/subsys/trade/cityPanel/control/ResultPanel.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Size kSize{500, 290};
constexpr engine::Rectangle kGround{34, 82, 432, 168};
constexpr engine::Point kVersusMiddle{250, 164};
constexpr engine::Point kWinnerMark{124, 142};
constexpr engine::Point kLoserMark{376, 142};
constexpr engine::Rectangle kWinner{44, 192, 160, 40};
constexpr engine::Rectangle kLoser{296, 192, 160, 40};

} // namespace

ResultPanel::ResultPanel(const std::string& winner, const std::string& loser)
    : Dialog(kSize, "TRADE_CITY_RESULT") {
    addGround(*this, kGround, Ground::Hollow);
    addCentred(*this, kVersusMiddle, kWar["city/v"]);
    addCentred(*this, kWinnerMark, kWar["trade_fight/win"]);
    addCentred(*this, kLoserMark, kWar["trade_fight/lose"]);
    addLabel(*this, kWinner, winner, centred(22))->setName("winner");
    addLabel(*this, kLoser, loser, centred(22));
}

} // namespace client::trade::cityPanel
