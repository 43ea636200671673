/*
 * Builds the whole dialog in its constructor from two guild names, the winner on the left and the
 * loser on the right, with nothing to fill in later.
 */
#include "client/subsys/trade/cityPanel/control/ResultPanel.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Size kSize{500, 290};
constexpr engine::Point kScenePos{34, 82};
constexpr engine::Point kVersusMiddle{250, 216};
// Each mark stands over the middle of its name: 40 + 148 / 2 = 114 and 312 + 148 / 2 = 386.
constexpr engine::Point kWinnerMark{114, 152};
constexpr engine::Point kLoserMark{386, 152};
constexpr engine::Rectangle kWinner{40, 200, 148, 40};
constexpr engine::Rectangle kLoser{312, 200, 148, 40};

} // namespace

ResultPanel::ResultPanel(const std::string& winner, const std::string& loser)
    : Dialog(kSize, "TRADE_CITY_RESULT") {
    add<engine::Image>(kScenePos, kWar["city/outcome"]);
    addCentred(*this, kVersusMiddle, kWar["city/v"]);
    addCentred(*this, kWinnerMark, kWar["trade_fight/win"]);
    addCentred(*this, kLoserMark, kWar["trade_fight/lose"]);
    addLabel(*this, kWinner, winner, centred(22))->setName("winner");
    addLabel(*this, kLoser, loser, centred(22));
}

} // namespace client::trade::cityPanel
