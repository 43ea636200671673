#pragma once

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/RoleMoveControl.h"
#include "client/subsys/copy/utils/MapData.h"
#include "server/PracticeServer.h"
#include "server/dungeon/Campaign.h"
#include "server/dungeon/Walker.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ScriptedGame.h"

namespace client::copy {

inline constexpr std::string_view kVeteran =
    "{'level': 60, 'user': {'energy': 900, 'gamepoint': 900000, 'goldpoint': 9000, 'point': 0},"
    " 'cards': {'13000001': {'level': 60}},"
    " 'team': ['13000001', '', '13000002', '13000043', '13000004', '13000005']}";

inline constexpr GridPoint kRight{1, 0};
inline constexpr GridPoint kLeft{-1, 0};
inline constexpr GridPoint kUp{0, -1};
inline constexpr GridPoint kDown{0, 1};

// A player in the dungeons: for their tests, their pictures and their measurements.
class Adventurer {
public:
    using Result = PlayDriver::Result;
    using Goal = std::function<bool()>;

    // Where a run has come to.
    struct Place {
        std::string copy;
        GridPoint tile;
        GridPoint direction;
        std::string faces = "1";
        std::string more = "{}"; // Further keys of the server's run: "buffs", "items", "wounded".
    };

    explicit Adventurer(PlayDriver& player) : m_player(player) {}

    static FightPanel& screen() { return *Game::instance().fightPanel(); }
    static BattleMap& board() { return screen().mapPanel(); }
    static GridPoint tile() { return board().role().standTile().point; }
    static bool isFree() {
        return LayerManager::instance().messageParent->childCount() == 0 && board().canRoll();
    }
    Value runOnServer(std::string_view copy) const {
        return m_player.onServer().data("campaign")["runs"][copy];
    }

    Result beVeteran() {
        return UserInfoManager::s_user()->level() >= 60 ? done() : m_player.become(kVeteran);
    }

    // Begins a new run, even if another one is open or the journey is locked.
    Result begin(const std::string& copy) {
        server::World& world = m_player.server().world();
        server::Player player = m_player.onServer();
        server::dungeon::Campaign campaign(world, player);
        campaign.runs().clear();
        campaign.resetFights(copy);
        if (const Value& before = world.tables["ba"]["B"][copy]["pid"];
            world.tables["ba"]["B"].has(before.toText()))
            campaign.clear(before.toText());
        return resume(copy);
    }

    Result resume(const std::string& copy) {
        Game::instance().ChangeMenu(MenuBtnEnum::FIGHT, Value::list({copy}));
        Result result =
            m_player.waitFor([] { return Game::instance().fightPanel() && screen().isRunning(); });
        m_player.pass(0.5); // The stand on the entry tile is answered.
        return result;
    }

    Result standAt(const Place& place) {
        if (Result result = begin(place.copy); !result)
            return result;
        Value run = runOnServer(place.copy);
        const server::dungeon::Walker walker{{place.tile.x, place.tile.y},
                                             {place.direction.x, place.direction.y}};
        run.set("walker", walker.toValue());
        run.set("faces", place.faces);
        const Value more = json(place.more);
        for (const auto& [key, value] : more.entries())
            run.set(key, value);
        return resume(place.copy);
    }

    Result rollFrom(const Place& place) {
        const Result result = standAt(place);
        return result ? m_player.tap("roll") : result;
    }

    // Waits until the player can roll again and the server has heard of the last roll.
    Result waitUntilFree() {
        const Result result = m_player.waitFor(isFree);
        m_player.pass(0.5);
        return result;
    }

    Result switchAutoOn() {
        for (std::string_view button : {"selfMotion", "autoMedicine", "LABEL_YES"}) {
            if (Result result = m_player.tap(button); !result)
                return result;
        }
        return done();
    }

    // Does what automatic play leaves to the player, until the goal is reached: keeps to the main road, gives
    // the first answer, draws no cards, and skips the battles.
    Result accompany(const Goal& isReached) {
        return keepTapping({"option0", "closeDraw", "close", "skip", "main"}, isReached);
    }
    // The same without automatic play, for one roll: he also taps through what is said and shown.
    Result playByHand(const Goal& isReached) {
        return keepTapping({"option0", "dialog", "close", "skip", "closeResult", "main"}, isReached);
    }

private:
    static Result done() { return testing::AssertionSuccess(); }

    Result keepTapping(std::initializer_list<std::string_view> buttons, const Goal& isReached) {
        constexpr double kLookSeconds = 0.5;
        constexpr double kMostSeconds = 600;
        for (double left = kMostSeconds; left > 0 && !isReached(); left -= kLookSeconds) {
            for (std::string_view button : buttons) {
                const Ref<engine::DisplayObject> found = m_player.findIf(
                    [&](const engine::DisplayObject& object) { return object.name() == button; });
                if (found && m_player.reach(*found))
                    m_player.tap(button);
            }
            m_player.waitFor(isReached, kLookSeconds);
        }
        return m_player.waitFor(isReached, 0);
    }

    PlayDriver& m_player;
};

} // namespace client::copy
