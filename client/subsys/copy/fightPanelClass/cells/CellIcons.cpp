/*
 * Builds the display object for a tile's cell and places it at the tile's position, with an offset
 * where the kind needs one. GetIconByType chooses a builder by the type it is given, and the
 * builders fall back on one another: a gate whose animation can't be made becomes a still picture,
 * and a picture that is not in the atlas becomes a number. Null comes from an event that names no
 * icon, and from a tip whose event tile is not found.
 */
#include "client/subsys/copy/fightPanelClass/cells/CellIcons.h"

#include <cmath>

#include "client/components/Labels.h"
#include "client/managers/CardViewManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/fightPanelClass/cells/EventTileCell.h"
#include "client/subsys/copy/fightPanelClass/cells/EventTipTileCell.h"
#include "client/subsys/copy/fightPanelClass/cells/MonsterTileCell.h"
#include "client/subsys/copy/fightPanelClass/cells/SoulTileIcon.h"
#include "client/subsys/copy/fightPanelClass/cells/TipsCellSprite.h"
#include "client/subsys/copy/utils/MapData.h"
#include "engine/base/Text.h"

namespace client::copy {

namespace {

using namespace CellTypes;
using Icon = Ref<engine::DisplayObject>;

constexpr double kIconScale = 0.8;
constexpr double kIconLift = 20;
constexpr engine::Point kMonsterOffset{0, -40};
constexpr engine::Point kSoulOffset{0, -100};
constexpr engine::Point kNumberOffset{-20, -40};
constexpr double kNumberSide = 40;
constexpr double kNumberSize = 28;

Icon placed(Icon icon, engine::Point position) {
    icon->setPosition(position);
    return icon;
}

// A picture that the atlas lacks shows as the cell's type number.
Icon pictureIcon(const std::string& name, const TileInfo& tile) {
    if (!kFightAtlas.has(name)) {
        // The number is the cell's own type, not the type asked for: a BOX drawn as RITEM shows 6,
        // not 18, when "cell_18" is absent.
        auto number = make<engine::TextField>(kNumberSide, kNumberSide, std::to_string(tile.tilecell->type),
                                              centred(kNumberSize));
        number->setPivot({0, kNumberSide});
        return placed(number, tile.position() + kNumberOffset);
    }
    auto image = make<engine::Image>(kFightAtlas[name]);
    // The pivot counts in the picture's own pixels, before scaling, so the lift of 20 is 16 on the
    // board at a scale of 0.8. Cutting off the half keeps the pivot on a whole pixel: a width of
    // 101 gives 50.
    image->setPivot({std::trunc(image->width() / 2), image->height() + kIconLift});
    image->setScale(kIconScale);
    return placed(image, tile.position());
}

// The card is scaled inside a holder, and the holder alone is placed, so a scale or position set
// on the icon later does not overwrite the card's own.
Icon monsterIcon(const MonsterTileCell& monster, const TileInfo& tile) {
    auto holder = make<engine::Container>();
    const Ref<CardView> card = CardViewManager::instance().CreateView(monster.monsterid);
    card->setScale(Role::ROLE_SCALE);
    holder->addChild(card);
    return placed(holder, tile.position() + kMonsterOffset);
}

Icon gateIcon(const TileInfo& tile) {
    const Ref<AnimationSprite> gate = makeLoop(CELL_SENTO);
    if (!gate)
        return pictureIcon("cell_19", tile);
    gate->setScale(kIconScale);
    gate->setPivot({0, std::trunc(gate->height() / 2)});
    return placed(gate, tile.position());
}

Icon eventIcon(const EventTileCell& event, const TileInfo& tile) {
    if (event.icon.empty())
        return nullptr;
    // A plain name is looked up under "event_tile/". In a name with a slash the second part
    // counts: "x/cell_19" becomes the animated gate, "x/cell_5" the picture "cell_5".
    const std::vector<std::string> parts = engine::split(event.icon, "/");
    if (parts.size() < 2)
        return pictureIcon("event_tile/" + event.icon, tile);
    const bool isGate = parts[1] == "cell_19" || parts[1] == "cell_119" || parts[1] == "cell_219";
    return isGate ? gateIcon(tile) : pictureIcon(parts[1], tile);
}

Icon tipIcon(EventTipTileCell& tip, const TileInfo& tile, const BattleMap& map) {
    const TileInfo* event = tip.eventTile(map.mapdata());
    if (!event)
        return nullptr;
    // Drawing also writes to the cell: the type found here is kept in `tip_type` and completes the
    // name of the marker's picture.
    tip.tip_type = MapConfigManager::instance().GetEventType(map.copyid, tip.eventpoint.joined(','));
    return placed(make<TipsCellSprite>(kFightAtlas["tips/cell_24_" + tip.tip_type], *event),
                  tile.position() + tip.offsetxy);
}

} // namespace

// The tile must have a cell. MONSTER, EVENT and EVENTTIPS also need a cell of the matching class,
// since a dynamic_cast to a reference throws std::bad_cast otherwise; the other types can be asked
// for whatever the cell is.
Icon GetIconByType(int type, const TileInfo& tile, const BattleMap& map) {
    TileCellBase& cell = *tile.tilecell;
    switch (type) {
        case MONSTER:
            return monsterIcon(dynamic_cast<MonsterTileCell&>(cell), tile);
        case EVENT:
            return eventIcon(dynamic_cast<EventTileCell&>(cell), tile);
        case SEND:
            return gateIcon(tile);
        case EVENTTIPS:
            return tipIcon(dynamic_cast<EventTipTileCell&>(cell), tile, map);
        case SOUL:
            return placed(make<SoulTileIcon>(map.rewardOf(tile)), tile.position() + kSoulOffset);
        // Boxes and points borrow the look of another type, here "cell_18", and "cell_11" for
        // POINT.
        case BOX:
            return GetIconByType(RITEM, tile, map);
        case POINT:
            return GetIconByType(GAMEPOINT, tile, map);
        default:
            return pictureIcon("cell_" + std::to_string(type), tile);
    }
}

// The description is both the key of the animation and the path of its JSON, while the pictures
// come from the fight atlas.
Ref<AnimationSprite> makeLoop(std::string_view description) {
    const Ref<AnimationSprite> loop = AnimationManager::getAnimationSpriteByData(
        description, kFightAtlas.atlas(), TextureManager::sLocalAsset().json(description));
    if (loop) {
        loop->autoControledLoop = true;
        loop->setAutoControlPlay(true);
    }
    return loop;
}

} // namespace client::copy
