/*
 * Turns a cell's type number into an object of the class that handles it. MAPPER() hands out the
 * table itself, so an entry that is replaced there changes what later Create() calls build, while
 * cells that already exist keep their class.
 */
#include "client/subsys/copy/fightPanelClass/cells/TileCellManager.h"

#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/fightPanelClass/cells/EffectCells.h"
#include "client/subsys/copy/fightPanelClass/cells/EventTileCell.h"
#include "client/subsys/copy/fightPanelClass/cells/EventTipTileCell.h"
#include "client/subsys/copy/fightPanelClass/cells/MonsterTileCell.h"
#include "client/subsys/copy/fightPanelClass/cells/RewardCells.h"
#include "engine/base/Run.h"

namespace client::copy {

std::map<int, TileCellManager::CellClass>& TileCellManager::MAPPER() {
    using namespace CellTypes;
    // The local struct gives the table a type of its own under which engine::service can hand it
    // out.
    struct Classes {
        // BOX and RITEM share one class, and so do GAMEPOINT and POINT, since PointTitleCell is an
        // alias. Replacing the entry of one type leaves its twin as it was.
        std::map<int, CellClass> byType{
            {MONSTER, classOf<MonsterTileCell>},     {FIGHT, classOf<FightTileCell>},
            {BOOM, classOf<BoomTileCell>},           {BOX, classOf<BoxTileCell>},
            {BUFF, classOf<BuffTileCell>},           {DESERT, classOf<DesertTileCell>},
            {EVENT, classOf<EventTileCell>},         {EXP, classOf<ExpTileCell>},
            {GAMEPOINT, classOf<GamePointTileCell>}, {LUCKY, classOf<LuckyTileCell>},
            {MAGIC, classOf<MagicTileCell>},         {MARSH, classOf<MarshTileCell>},
            {POINT, classOf<PointTitleCell>},        {PVP, classOf<PvpTileCell>},
            {RECOVER, classOf<RecoverTileCell>},     {RITEM, classOf<BoxTileCell>},
            {SEND, classOf<SendTileCell>},           {SOUL, classOf<SoulTileCell>},
            {WIND, classOf<WindTileCell>},           {BEETLE, classOf<BeetleTileCell>},
            {EVENTTIPS, classOf<EventTipTileCell>},
        };
    };
    return engine::service<Classes>().byType;
}

Ref<TileCellBase> TileCellManager::Create(const Value& source) {
    const auto found = MAPPER().find(source["t"].toInt());
    // An unknown type gets the plain base cell: its act() is empty, but Execute() still completes
    // the first visit, so the board is not left waiting.
    return found == MAPPER().end() ? make<TileCellBase>(source) : found->second(source);
}

} // namespace client::copy
