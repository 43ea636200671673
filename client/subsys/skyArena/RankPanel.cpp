/*
 * Shows the ranking as a scrolling list and reports taps on the claim button to its owner. show()
 * asks for the ranks and opens the dialog, and the reply reaches updateData(), which rebuilds the
 * rows. m_rows and the items of the list must keep the same order, because a tapped row is matched
 * to its data by index. rewardEffect() works apart from the list and changes only the halo and the
 * claim button.
 */
#include "client/subsys/skyArena/RankPanel.h"

#include <numbers>
#include <string>

#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/SkyArenaModule.h"
#include "client/net/Codes.h"
#include "client/subsys/playerPanel/Players.h"
#include "client/subsys/skyArena/Looks.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace client::skyArena {

namespace {

constexpr engine::Size kSize{605, 815};
constexpr engine::Rectangle kList{22, 84, 560, 599};
constexpr double kRowPitch = 60;
constexpr double kRowHeight = 57;
constexpr engine::Rectangle kRank{6, 0, 76, kRowHeight};
constexpr engine::Rectangle kName{90, 0, 240, kRowHeight};
constexpr engine::Rectangle kLevel{340, 0, 100, kRowHeight};
constexpr engine::Rectangle kFloor{440, 0, 100, kRowHeight};
constexpr engine::Point kCloseMiddle{420, 745};
constexpr engine::Point kClaimMiddle{190, 742};
constexpr int kRows = 20;
constexpr double kWiggle = std::numbers::pi / 12;

} // namespace

RankPanel::RankPanel() : Dialog(kSize, "SKY_RANKING") {
    m_list = add<OptimizeScrollContainer>({kList.x, kList.y}, kList.width, kList.height);
    m_list->setScrolls(engine::Direction::Horizontal, false);
    m_list->setIsCheckChildTouch(true);
    m_list->onChildTouch = whileAlive([this](engine::DisplayObject& row, const engine::Touch&) {
        // The row's index in the content is its index in m_rows; at() throws if the two ever
        // differ in length and the index falls outside.
        const std::string name = m_rows.at(m_list->content().indexOf(row)).name;
        if (name != UserInfoManager::s_user()->name)
            playerPanel::showPlayer(name);
    });
    addButton(kCloseMiddle, Purpose::Quiet, "LABEL_CLOSE")->onClick(whileAlive([this] { close(); }));
    m_halo = addCentred(*this, kClaimMiddle, kPictures["rank_panel/rewardBg"]);
    m_halo->setTouchable(false);
    m_claim = add<GameButton>(kClaimMiddle, kPictures["rank_panel/reward_btn"]);
    m_claim->setPivotToCenter();
    m_claim->setName("claim");
    // Told on every click, whether or not a reward is waiting, since rewardEffect() changes only
    // the looks.
    m_claim->onClick(whileAlive([this] { tell(onGetReward); }));
}

void RankPanel::rewardEffect(bool isRewardWaiting) {
    // Earlier tweens have to end first, or they would go on changing the values set below.
    engine::App::instance().gameClock().stopTweens(*m_halo);
    engine::App::instance().gameClock().stopTweens(*m_claim);
    m_halo->setScale(isRewardWaiting ? 0 : 1);
    m_halo->setAlpha(isRewardWaiting ? 0 : 1);
    // The swing starts at one end, -15 degrees, and the tween below carries it to +15 and back. At
    // rest the button is upright.
    m_claim->setRotation(isRewardWaiting ? -kWiggle : 0);
    if (!isRewardWaiting)
        return;
    move(*m_halo, {.seconds = 1, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
         {{engine::Property::Scale, 1}, {engine::Property::Alpha, 0.5}});
    move(*m_claim, {.seconds = 0.4, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
         {{engine::Property::Rotation, kWiggle}});
}

void RankPanel::show() {
    // The dialog opens without waiting for the reply. Until a successful one comes, the rows of
    // the last success stay, and a failed reply changes nothing.
    SkyArenaModule::instance().GetRankData(kArenaKind, 0, kRows, whileAlive([this](const Value& reply) {
                                               if (isDone(reply))
                                                   updateData(RankData::listOf(reply));
                                           }));
    open();
}

void RankPanel::updateData(std::vector<RankData> rows) {
    m_rows = std::move(rows);
    // Emptied before the loop, because each row takes its place from the number of items already
    // in the list: 0, 60, 120 and so on, with a gap of 3 between rows.
    m_list->disposeItems();
    for (const RankData& data : m_rows) {
        auto row = make<engine::Container>();
        row->setName("rank" + std::to_string(data.rank));
        row->setY(kRowPitch * m_list->itemCount());
        addGround(*row, {0, 0, kList.width, kRowHeight},
                  data.name == UserInfoManager::s_user()->name ? Ground::GoldRow : Ground::Row);
        addRank(*row, kRank, data.rank);
        addLabel(*row, kName, data.name, outlined(28));
        addLabel(*row, kLevel, "Lv." + std::to_string(data.level), outlined(22, ink::kGood));
        addLabel(*row, kFloor, floorText(data.floor), outlined(24, ink::kName, engine::HAlign::Right));
        m_list->addItem(row);
    }
}

} // namespace client::skyArena
