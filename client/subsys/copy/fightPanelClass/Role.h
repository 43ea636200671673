#pragma once

#include <memory>

#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/utils/GridPoint.h"
#include "engine/display/Container.h"

namespace client::copy::RoleEventEnum {

inline constexpr std::string_view CHOOSE_DIRCTION = "choose_dirction";
inline constexpr std::string_view STANDTILE = "standtile";
inline constexpr std::string_view FIGHT_MONSTER = "fight_monster"; // Data: FightEventData.

} // namespace client::copy::RoleEventEnum

namespace client::copy {

// The team's captain on the board. It tells the board what happens to it by the events above.
class Role final : public engine::Container {
public:
    static constexpr double ROLE_SCALE = 0.3;

    explicit Role(std::string_view cardSourceId);
    ~Role() override;

    RoleMoveControl& moveControl() const { return *m_moveControl; }
    CardView& image() const { return *m_image; }
    TileInfo& standTile() const { return *m_standTile; } // Where it stands or last stood.

    void StandAtTile(TileInfo& tile);
    void Move(int steps, MapData& map);
    // Teleports it to [x, y, "r" | "l" | "u" | "d"], which lies on the road.
    void SendRoleTo(BattleMap& map, const TileInfo& from, const Value& target);

    GridPoint direction() const { return m_direction; } // Zero for none.
    void SetDirection(GridPoint direction);
    // Both throw for tiles that are no neighbours.
    void SetDirectionByMoveTile(const TileInfo& from, const TileInfo& to);
    void SetDirectionByTile(const TileInfo& tile) { SetDirectionByMoveTile(*m_standTile, tile); }
    enum class Previous { Keep, Clear };
    void ClearDirection(Previous previous = Previous::Keep);

    void ShowEffect(const Ref<engine::DisplayObject>& effect);
    // Puts a picture under the captain, which turns with him; on such maps he glides instead of jumping.
    void SetFollowDis(Ref<engine::DisplayObject> marker);

    GridPoint prevdirection;

private:
    void arrive(BattleMap& map, TileInfo& tile, GridPoint facing);
    void updateFollowRotation();

    Ref<CardView> m_image;
    Ref<engine::DisplayObject> m_followDis;
    std::unique_ptr<RoleMoveControl> m_moveControl;
    TileInfo* m_standTile = nullptr;
    GridPoint m_direction;
};

} // namespace client::copy
