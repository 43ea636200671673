/*
 * Builds the picture of the board. The constructor makes the empty layers, `setMapData` stores the
 * map and sets a timer, and `onTextureComplete` then fills the layers and moves the camera to the
 * captain. The ground goes into one static batch, while icons and floating tiles become separate
 * images. `p_role` and `p_mapMoveControl` are used there unchecked, so both must be set before the
 * timer fires.
 */
#include <chrono>
#include <ranges>

#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/DieView.h"
#include "client/subsys/copy/fightPanelClass/DialogControl.h"
#include "client/subsys/copy/fightPanelClass/MapMoveControl.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/tool/DirectionChoice.h"
#include "client/subsys/copy/utils/MapData.h"
#include "engine/base/Trace.h"
#include "engine/display/Image.h"
#include "engine/display/StaticBatch.h"

namespace client::copy {

namespace {

constexpr engine::Rectangle kClip{0, 161, 640, 800};
constexpr engine::Point kRollGroundPos{430, 830};
constexpr engine::Point kDiePos{300, 500};
constexpr engine::Point kMarkerPos{0, -70};
constexpr double kBuildDelay = 0.001;
constexpr double kNormalBackgroundAlpha = 0.5;
constexpr std::string_view kRidingMoveType = "1";

engine::StaticBatch::Picture pictureOf(const TileInfo& tile) {
    const Ref<engine::Texture> texture = Pictures(tile.atlas)[tile.tilename];
    return {.texture = texture,
            .position = tile.position(),
            .pivot = texture->pivot().value_or(engine::Point{}),
            .scale = {static_cast<double>(tile.scalex), 1}};
}

// The tile is stretched over the whole map and keeps its `scalex` as a factor on the width only.
// On a map 1280 wide, a texture 640 wide with `scalex` 1 gets a horizontal scale of 2.
engine::StaticBatch::Picture stretched(const TileInfo& tile, const MapData& map, double alpha) {
    engine::StaticBatch::Picture picture = pictureOf(tile);
    picture.scale = {tile.scalex * map.width() / picture.texture->width(),
                     map.height() / picture.texture->height()};
    picture.alpha = alpha;
    return picture;
}

Ref<engine::Image> imageOf(const TileInfo& tile) {
    const engine::StaticBatch::Picture picture = pictureOf(tile);
    auto image = make<engine::Image>(picture.texture);
    image->setPosition(picture.position);
    image->setPivot(picture.pivot);
    image->setScaleX(tile.scalex);
    image->setTouchable(false); // Pictures must not take the taps on a tip below them.
    return image;
}

} // namespace

BattleMap::BattleMap() {
    setClip(kClip);
    // The order of adding is the order of drawing, from the ground up to the animations. The die
    // is added to the board itself and not to `p_mapSprite`, so it stays in place when the camera
    // moves.
    p_mapSprite = add<engine::Container>({});
    p_tilelayer = p_mapSprite->add<engine::StaticBatch>({});
    p_cellicon = p_mapSprite->add<engine::Container>({});
    m_floatLayer2 = p_mapSprite->add<engine::Container>({});
    p_animLayer = p_mapSprite->add<engine::Container>({});
    m_die = add<DieView>(kDiePos);
}

BattleMap::~BattleMap() = default;

void BattleMap::setMapData(Ref<MapData> map) {
    p_mapdata = std::move(map);
    p_viewPoint = {};
    setReportedSize(p_mapdata->width(), p_mapdata->height());
    // Even this tiny delay lets the caller finish its own set-up before the picture is built.
    delayInRun(kBuildDelay, [this] { onTextureComplete(); });
}

void BattleMap::onMapXYChange() {
    // The map sprite moves against the view, hence the signs: with the sprite at x -200, the
    // visible part of the map begins at x 200.
    p_visibleControl.UdateVisible({-p_mapSprite->x(), -p_mapSprite->y(), p_maprect.width, p_maprect.height});
}

void BattleMap::onTextureComplete() {
    const auto start = std::chrono::steady_clock::now();
    engine::trace("onTextureComplete>>>");
    add<engine::Image>(kRollGroundPos, kFightAtlas["roll_bg"]);
    drawGround();
    for (const TileInfo& tile : p_mapdata->float2())
        m_floatLayer2->addChild(imageOf(tile));
    addCellIcons();
    if (p_mapdata->moveType() == kRidingMoveType)
        addFollowMarker();
    // The visible part is worked out from the map sprite's position and applied to the icons
    // registered so far, so the icons come first, then the camera, then the update.
    p_mapMoveControl->MoveViewTo(p_role->position());
    onMapXYChange();
    const auto taken =
        std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now() - start);
    engine::trace("onTextureComplete>>> " + std::to_string(taken.count()));
}

void BattleMap::rendererMap() {
    if (p_role)
        p_viewPoint = p_role->position();
}

void BattleMap::drawGround() {
    // Drawn from back to front. Both background tiles are optional, and the second lies half
    // transparent over the first and over the back floating layer, but below the ordered tiles.
    const MapData& map = *p_mapdata;
    if (map.backgroundTile())
        p_tilelayer->add(stretched(*map.backgroundTile(), map, 1));
    for (const TileInfo& tile : map.backfloatLayer2())
        p_tilelayer->add(pictureOf(tile));
    if (map.normalBackGroundTile())
        p_tilelayer->add(stretched(*map.normalBackGroundTile(), map, kNormalBackgroundAlpha));
    for (const TileInfo* tile : map.orderTiles())
        p_tilelayer->add(pictureOf(*tile));
    for (const TileInfo& tile : map.float1())
        p_tilelayer->add(pictureOf(tile));
}

void BattleMap::addCellIcons() {
    for (TileInfo& tile : std::views::join(p_mapdata->martixTile)) {
        // `GetIcon` has to run before `cellicon` is read, and its result tells whether there is an
        // icon at all. Picked tiles are passed over without asking.
        if (tile.isPicked() || !tile.GetIcon(*this))
            continue;
        if (tile.GetNeedVisibleControl())
            p_visibleControl.AddTileInfo(tile);
        else
            p_cellicon->addChild(tile.cellicon);
    }
    // Icons under visible control are added after the loop, so they lie above the plain ones, in
    // the order that `tileInfos` gives.
    for (const TileInfo* tile : p_visibleControl.tileInfos())
        p_cellicon->addChild(tile->cellicon);
}

void BattleMap::addFollowMarker() {
    // This holds even when the map uses no atlas and so gets no marker.
    p_role->moveControl().needjump = false;
    if (p_mapdata->GetUsingAtlas().empty())
        return;
    // A temporary tile lets `imageOf` do the texture lookup. Its position means nothing, so it is
    // replaced below. A `followDis` of "a" gives the picture name "a0000".
    TileInfo marker;
    marker.atlas = p_mapdata->GetUsingAtlas().front();
    marker.tilename = p_mapdata->followDis() + "0000";
    const Ref<engine::Image> image = imageOf(marker);
    image->setPosition(kMarkerPos);
    p_role->SetFollowDis(image);
}

} // namespace client::copy
