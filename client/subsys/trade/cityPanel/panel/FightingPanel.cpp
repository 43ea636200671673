/*
 * Lays out the pop-up for battles under way: a picture, a caption and a countdown. The constructor
 * sets no time. ScrollCity passes the time left through initData, after opening the panel and only
 * when it is above 0.
 */
#include "client/subsys/trade/cityPanel/panel/FightingPanel.h"

#include "client/components/ImageLoader.h"
#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Size kSize{520, 430};
constexpr std::string_view kClock = "com.subsys.trade.cityPanel.panel.enterbattleCountDown";
constexpr engine::Point kPicturePos{30, 76};
constexpr engine::Rectangle kCaption{30, 306, 460, 36};
constexpr engine::Point kClockPos{186, 340};

} // namespace

FightingPanel::FightingPanel() : CityDialog(kSize, "TRADE_CITY_FIGHTING") {
    add<ImageLoader>(kPicturePos)->updateData("texture/trade/bg2.png");
    addLabel(*this, kCaption, LanguageHelper::T("战斗倒计时 "), centred(23));
    m_clock = add<EnterBattleCountDown>(kClockPos, kClock, 34);
}

} // namespace client::trade::cityPanel
