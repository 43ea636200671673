/*
 * Shows the rankings by power, wealth and card as tabs of one screen. Each entry of `kKinds`
 * describes a tab, from which a `RankList` is made. Touching a row opens the player's pop-up in
 * the first two and the ranked card in the third.
 */
#include "client/subsys/rank/RankPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Pictures.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/CardInfoManager.h"
#include "client/net/Codes.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/playerPanel/Players.h"
#include "client/subsys/rank/RankList.h"

namespace client::rank {

namespace {

constexpr Pictures kPictures{"rank"};

void showPlayer(const BaseData& row) {
    playerPanel::showPlayer(row.name);
}

// A card that its owner no longer has is shown as a new one.
void showCard(const BaseData& row) {
    // The head is copied, as the row may hold another entry by the time the reply comes.
    auto onReply = [head = row.head](const Value& reply) {
        card::showCard(isDone(reply) ? CardInfoManager::CreateCardInfoWithOutCache(reply["i"])
                                     : card::freshCard(head));
    };
    const Ref<PanelBase_SL> screen = Game::instance().findMenu(MenuBtnEnum::RANK);
    // The reply is bound to the ranking screen, so it is dropped if that is gone by then.
    RankModule::instance().Get_Other_Card_Info(row.name, row.head, screen->whileAlive(onReply));
}

// The order here is the order of the tabs.
constexpr RankList::Kind kKinds[] = {
    {"RANK_TAB_POWER", &RankModule::GetStr, "power", "战斗力:", showPlayer},
    {"RANK_TAB_WEALTH", &RankModule::GetWealth, "gamepoint", "", showPlayer},
    {"RANK_TAB_CARD", &RankModule::GetCard, "power", "RANK_FIGHT", showCard},
};

} // namespace

Assets RankPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/rank/rank"});
}

void RankPanel::onShow() {
    if (!m_lists) {
        std::vector<TabPages::Tab> tabs;
        // The lambda may keep a reference to `kind`, since `kKinds` lasts as long as the program.
        // A local table would leave it dangling.
        for (const RankList::Kind& kind : kKinds)
            tabs.push_back({std::string(kind.tab), [&kind] { return make<RankList>(kind); }});
        const auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kPictures["title"]});
        m_lists = frame->content().add<TabPages>({}, std::move(tabs));
    }
    // The tabs are built once, but each showing starts again at the first.
    m_lists->select(0);
}

} // namespace client::rank
