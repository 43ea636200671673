/*
 * Plays what a tile's entry in the map's rewards holds when the captain first stops there.
 * RewardCell::Execute checks for the entry and hands over to TileCellBase::Execute, which latches
 * the cell, runs act() and then completes the visit, so animations started in act() may outlast
 * the stand. The box and soul cells also pass the reward to ActionManager. LuckyTileCell does not
 * use act(): it has its own latch, completes first and opens the draw after a delay.
 */
#include "client/subsys/copy/fightPanelClass/cells/RewardCells.h"

#include "client/components/Say.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/LayerManager.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/copy/anim/SoulPop.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/ui/popup/LuckDrawPanel.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/copy/ui/popup/RewardTipPanel.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::copy {

namespace {

using namespace GoodsTypeEnum;

constexpr double kLuckDrawDelay = 1;

// The first thing that a reward describes.
struct Described {
    std::string icon;
    std::string text;
};
// Prefers the entry named under DESC and falls back to the first of the goods converted from the
// whole reward. With neither, both strings are empty, which callers must be ready for.
Described describe(const Value& reward) {
    const Value& texts = reward[DESC];
    const std::string section = GoodsHelper::getGoodsTypeKey(texts);
    const std::string key = GoodsHelper::getGoodsKey(texts, section);
    if (!key.empty())
        return {GoodsHelper::getGoodsIcon(section, key, texts), texts[section][key].toText()};
    const std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(reward);
    if (goods.empty())
        return {};
    // A first item named "Gem" with a count of 3 reads "Gem*3"; further goods are not mentioned.
    return {goods[0].imageId, goods[0].name + '*' + std::to_string(goods[0].count)};
}

void showBoxReward(const Value& reward) {
    const Described first = describe(reward);
    RewardTipPanel& tip = FightPanel::popupHelper()->rewardTip();
    tip.updateData(first.icon, first.text, {"LABEL_YES"});
    tip.addToStage();
    tip.takeAutoClickAs(0);
    playSound("other_cell");
    fightPanel().propControl().addFrom(reward);
}

} // namespace

void RewardCell::Execute(const CellVisit& visit) {
    // A missing entry leaves istrigged false and reports isActive = false, so the cell is not used
    // up and a later stop checks again.
    if (visit.map.rewardOf(visit.tile).isObject())
        return TileCellBase::Execute(visit);
    say::alert("NO_REWARD");
    visit.complete({.isActive = false});
}

void BoxTileCell::act(const CellVisit& visit) {
    // Taken by value, because the animation's callback runs with it after this visit may be over.
    const Value reward = visit.map.rewardOf(visit.tile);
    ActionManager::instance().earn(reward);
    // holdCover() is called while the callback is being built, so the hold covers the animation
    // and ends only once the tip has been added to the stage.
    CopyAnimHelper::playBox(*LayerManager::instance().messageParent, [reward, release = holdCover()] {
        showBoxReward(reward);
        release();
    });
}

void ExpTileCell::act(const CellVisit& visit) {
    playSound("other_cell");
    CopyAnimHelper::playExp(visit.map.animLayer(), visit.tile);
    const Value& reward = visit.map.rewardOf(visit.tile);
    // Experience is looked up by its own key, since describe() would return whichever entry it
    // finds first. It serves only as the fallback.
    const std::string text = reward[DESC][USER][EXP].toText(); // It may describe coins, too.
    CopyAnimHelper::playUpText(text.empty() ? describe(reward).text : text, fightPanel());
}

void GamePointTileCell::act(const CellVisit& visit) {
    playSound("money_cell");
    CopyAnimHelper::playPoint(visit.map.animLayer(), visit.tile);
    // All in one line, as several boxes that rise together would hide each other.
    std::string text;
    // Two entries give one string with two spaces between them and none in front. An empty section
    // gives no text, and nothing rises.
    for (const auto& [key, amount] : visit.map.rewardOf(visit.tile)[USER].entries())
        text += (text.empty() ? "" : "  ") + GoodsHelper::getGetGoodsWord(USER, key, amount);
    if (!text.empty())
        CopyAnimHelper::playUpText(text, fightPanel());
}

void SoulTileCell::act(const CellVisit& visit) {
    playSound("other_cell");
    const Value& reward = visit.map.rewardOf(visit.tile);
    ActionManager::instance().earn(reward);
    // With several cards the last key is shown; without any, the icon comes from describe().
    const auto cards = reward[DESC][ITEM].entries().keys();
    fightPanel().addChild(make<SoulPop>(cards.empty() ? describe(reward).icon : cards.back(), fightPanel()));
}

void LuckyTileCell::Execute(const CellVisit& visit) {
    // The latch is set before anything else, so a later stop neither completes the visit nor asks
    // for a second draw.
    if (std::exchange(istrigged, true))
        return;
    playSound("other_cell");
    visit.complete(); // The server must hear of the stand before it opens the draw.
    CopyAnimHelper::playPoint(visit.map.animLayer(), visit.tile);
    LuckDrawPanel& draw = FightPanel::popupHelper()->luckDrawPanel();
    // The hold is taken now and not when the panel appears, so it spans the delay as well. Closing
    // the panel calls what holdRoll() returned.
    draw.onClose = visit.map.holdRoll();
    // The copy id is captured by value, as the visit need not exist any more when the delay ends.
    delayInRun(kLuckDrawDelay, [&draw, copyId = visit.map.copyid] {
        draw.addToStage();
        draw.updateData(copyId);
    });
}

} // namespace client::copy
