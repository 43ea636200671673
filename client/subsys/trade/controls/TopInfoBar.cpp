#include "client/subsys/trade/controls/TopInfoBar.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/TradeInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::trade {

namespace {

using engine::Point;

constexpr Point kHeadMiddle{68, 64};
constexpr engine::Rectangle kName{132, 14, 220, 42};
constexpr Point kLevelPos{360, 22};
constexpr Point kHelpPos{556, 12};
// In the hollows of "topbg".
constexpr Point kMembersPos{182, 77};
constexpr Point kDonationsPos{332, 77};
constexpr Point kGoldPos{502, 77};
constexpr Point kGoldIconMiddle{481, 90};

} // namespace

TopInfoBar::TopInfoBar() {
    add<engine::Image>({}, kTrade["topbg"]);
    m_head = addHead(*this, kHeadMiddle, 0.85);
    m_name = addLabel(*this, kName, "", outlined(30, ink::kName));
    m_level = addDigits(*this, kLevelPos);
    m_members = addDigits(*this, kMembersPos);
    m_donations = addDigits(*this, kDonationsPos);
    addCentred(*this, kGoldIconMiddle, kTrade["tradegold"]);
    m_gold = addDigits(*this, kGoldPos);
    auto help = add<GameButton>(kHelpPos, kTrade["question"]);
    help->setName("question");
    help->onClick([] { Game::instance().ChangeMenu(MenuBtnEnum::HELP); });
}

void TopInfoBar::updateData(const Value& summary) {
    SetTradeLv(summary["unionsLv"].toInt());
    SetTradeName(UserInfoManager::s_user()->tradeName);
    SetTradeDonation(summary["donations"].toInt());
    SetTradeMembers(summary["members"].toText() + "l" + summary["maxMembers"].toText());
    setHead(summary["unionsImage"].toText());
    updateUnionsGold();
}

void TopInfoBar::SetTradeLv(int level) {
    m_level->setText(levelGlyphs(level));
}

void TopInfoBar::updateUnionsGold() {
    m_gold->setText(std::to_string(TradeInfoManager::instance().getItem(GoodsTypeEnum::UNIONS_GOLD)));
}

} // namespace client::trade
