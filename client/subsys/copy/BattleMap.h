#pragma once

#include <functional>
#include <memory>

#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/fightPanelClass/FightEventData.h"
#include "client/subsys/copy/fightPanelClass/RollModifiers.h"
#include "client/subsys/copy/fightPanelClass/VisibleChildControl.h"
#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"
#include "client/subsys/copy/utils/BuffControl.h"
#include "engine/display/Container.h"

namespace engine {
class StaticBatch;
}

namespace client::copy {

class DieView;
class DirectionChoice;

// The board of a run. Its rules are in BattleMap.cpp, its picture in BattleMapView.cpp.
class BattleMap : public engine::Container {
public:
    BattleMap();
    ~BattleMap() override;

    void SetShowRect(const engine::Rectangle& rect) { p_maprect = rect; } // Before `Init`.
    // Puts the captain where the entry reply's "d" says, and handles that stand like any other. Throws
    // `BadMap`, before anything has changed, when that is off the road.
    virtual void Init(std::string copyId, const Value& entry, Ref<MapData> map, Ref<Role> role);
    void initBuff(const Value& buffs, const Value& items);
    bool isReady() const { return p_role != nullptr; } // All that follows needs `Init`.

    void pushRollExecute(std::string_view key, int count) { m_modifiers.push(key, count); }
    RollExecuteBase* getRollExecute(std::string_view key) const { return m_modifiers.find(key); }

    bool canRoll() const; // True when nothing is being played.
    bool isIdle() const;  // `canRoll`, or the captain waits at a junction.
    void DoRoll();        // Rolls the next face that the server has dealt.
    enum class Face { Dealt, Chosen };
    void ShowRollAnimation(int face, Face kind = Face::Dealt);
    // From a roll until all that it has led to is over, and for good after the end tile.
    bool lockRoll() const { return m_isStepping || m_awaitsFight || m_rollHolds > 0 || p_isend; }
    // Keeps the lock on until the returned function is called, once. For what goes on after the stand.
    [[nodiscard]] std::function<void()> holdRoll();
    void onStandAnswered() { m_awaitsFight = false; } // The server has answered all stands.

    void StartChooseDirction(std::function<void()> complete);
    void scaleArrow(std::string_view name);
    void resumeArrow(std::string_view name);

    bool isEnd() const { return p_isend; } // The stand on the end tile is in the log.
    Role& role() const { return *p_role; }
    MapData& mapdata() const { return *p_mapdata; }
    DialogControl& dialogControl() const { return *p_dialogControl; }
    BuffControl& buffControl() { return m_buffControl; }
    const Value& rewardobj() const { return p_rewardobj; }
    const Value& rewardOf(const TileInfo& tile) const; // Null when it has none.

    MapMoveControl& mapMoveControl() const { return *p_mapMoveControl; }
    VisibleChildControl& visibleControl() { return p_visibleControl; }
    engine::Container& floatLayer2() const { return *m_floatLayer2; }
    engine::Container& animLayer() const { return *p_animLayer; }

    std::string copyid;
    int rollCount = 0; // The steps of the roll that is being played.
    std::function<void(GridPoint tile)> onStandTileNoEffect;

protected:
    virtual void setMapData(Ref<MapData> map);
    virtual void addRoleSprite(Ref<Role> role);
    virtual void onMapXYChange();
    virtual void startMove(int face, Face kind);
    virtual void onNeedFight(const FightEventData& fight) { needFightHandler(fight); }
    virtual void needFightHandler(const FightEventData& fight);
    virtual void onStandTile() { standTileHandler(); }
    virtual void standTileHandler();
    virtual void executeComplete(CellOutcome outcome);
    virtual void needChooseDirction();
    virtual void onTextureComplete();
    virtual void rendererMap();
    void onDispose() override;

    Ref<Role> p_role;
    Ref<MapData> p_mapdata;
    std::unique_ptr<DialogControl> p_dialogControl;
    Value p_rewardobj;
    bool p_isend = false;

    Ref<engine::Container> p_mapSprite; // What the camera moves.
    Ref<engine::StaticBatch> p_tilelayer;
    Ref<engine::Container> p_cellicon;
    Ref<engine::Container> p_animLayer;
    Ref<MapMoveControl> p_mapMoveControl;
    VisibleChildControl p_visibleControl;
    engine::Rectangle p_maprect;
    engine::Point p_viewPoint;

private:
    void faceAsEntered(const Value& entry, const TileInfo& tile);
    void giveEnergyBackAtTheEnd();
    bool hasEnergyToRoll();
    void useUp(TileInfo& tile);

    void drawGround();
    void addCellIcons();
    void addFollowMarker();

    Ref<engine::Container> m_floatLayer2;
    Ref<DieView> m_die;
    Ref<DirectionChoice> m_choice;
    RollModifiers m_modifiers;
    BuffControl m_buffControl;
    int m_reduceEnergy = 1;
    int m_rollHolds = 0;
    bool m_isStepping = false;  // From the roll until the stand has been completed.
    bool m_awaitsFight = false; // The server's answer may bring a fight or a duel.
};

} // namespace client::copy
