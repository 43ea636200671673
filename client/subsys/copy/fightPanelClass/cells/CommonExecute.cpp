/*
 * Carries out the two effects that a cell and the magic modifier have in common: gaining buffs and
 * springing a trap. ExecuteBuff spreads its work over time: for each buff a delayed showBuff plays
 * the picture, lets it fly off and only then has pickUp count it. The descriptions follow when the
 * pictures have had their turns. These steps hold the map by reference, so it must outlive them.
 * ExecuteBoom does everything at once.
 */
#include "client/subsys/copy/fightPanelClass/cells/CommonExecute.h"

#include "client/components/ImageLoader.h"
#include "client/components/Labels.h"
#include "client/configs/MapConfigManager.h"
#include "client/managers/LayerManager.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"
#include "engine/base/Json.h"

namespace client::copy::CommonExecute {

namespace {

constexpr std::string_view kMagicBuff = "13";
constexpr double kTrapShare = -0.2;
constexpr double kSecondsPerBuff = 2;
constexpr double kSecondsPerText = 1;
constexpr engine::Point kPicturePivot{128, 128};
constexpr engine::Rectangle kMagicTextPlace{120, 290, 400, 36};
constexpr double kMagicTextSize = 25;

// `effect` is itself JSON text, and its first entry alone decides. Text that doesn't parse, an
// empty effect and a value of 0 all count as no benefit and get the debuff animation.
bool isBenefit(const Value& row) {
    const engine::Result<Value> effect = engine::parseJson(row["effect"].text());
    return effect && !effect->entries().empty() && effect->entries()[0].value.toReal() > 0;
}

void pickUp(BattleMap& map, const std::string& id, int count) {
    map.buffControl().pickBuff(id, BuffKind::Fight, count);
    toolBar().shakeIcon(ToolBar::kState);
}

void showBuff(BattleMap& map, const std::string& id, int count, Cause cause) {
    const Value& row = MapConfigManager::instance().GetBuffData(id);
    // A buff without a config row has no picture to play, so it is counted at once, before any
    // cover is held.
    if (row.isNull())
        return pickUp(map, id, count);
    engine::Container& layer = *LayerManager::instance().messageParent;
    const std::function<void()> release = holdCover();
    auto picture = make<ImageLoader>();
    picture->updateData("texture/fight_panel/buff/" + row["icon"].toText() + ".png");
    picture->setPivot(kPicturePivot);
    Ref<engine::TextField> text;
    if (cause == Cause::Magic) {
        text =
            addLabel(layer, kMagicTextPlace, LanguageHelper::T("FIGHT_MAGIC_CELL"), centred(kMagicTextSize));
        FightPanel::async().addDisplayObject(text);
    }
    const auto play = isBenefit(row) ? CopyAnimHelper::playBuff : CopyAnimHelper::playDebuff;
    play(layer, picture, [&map, id, count, picture, text, release] {
        if (text)
            text->dispose();
        // The buff counts once the picture has landed, but the cover is released as soon as the
        // flight has been started.
        CopyAnimHelper::playFlyHead(picture, [&map, id, count] { pickUp(map, id, count); });
        release();
    });
}

} // namespace

void ExecuteBuff(BattleMap& map, const TileInfo& tile, Cause cause) {
    // The magic brings one buff of its own and leaves the tile's reward unread.
    const Value buffs = cause == Cause::Magic ? Value::object({{kMagicBuff, 1}})
                                              : map.rewardOf(tile)[GoodsTypeEnum::MAP_BUFF];
    // Two buffs start their pictures at 0 and 2 seconds and their texts at 4 and 5. A buff without
    // a description still uses up its second.
    double delay = 0;
    for (const auto& [id, count] : buffs.entries()) {
        playSound("other_cell");
        // `id` and `count` are copied, because `buffs` is gone by the time the delayed step runs.
        delayInRun(delay, [&map, id = id, count = count.toInt(), cause] { showBuff(map, id, count, cause); });
        delay += kSecondsPerBuff;
    }
    for (const std::string& id : buffs.entries().keys()) {
        const std::string text = MapConfigManager::instance().GetBuffData(id)["desc"].toText();
        if (!text.empty())
            delayInRun(delay, [text] { CopyAnimHelper::playUpText(text, fightPanel()); });
        delay += kSecondsPerText;
    }
}

void ExecuteBoom(BattleMap& map, const TileInfo& tile, Cause cause) {
    playSound("boom_cell");
    CopyAnimHelper::playTrap(map.animLayer(), tile);
    // The cause changes nothing but this notice; the loss of health is the same.
    CopyAnimHelper::notice(cause == Cause::Magic ? "FIGHT_MAGIC_CELL_1" : "FIGHT_TRAP_CELL");
    fightPanel().uiLayer().teamBar->setTeamHp(kTrapShare);
}

} // namespace client::copy::CommonExecute
