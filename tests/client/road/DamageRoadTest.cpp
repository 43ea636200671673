/*
 * Cuts saved files in half and checks that the next start still works: first the device's own
 * files, then the one that the server shares among players. A driver reaches home once so that the
 * files exist, they are damaged in its folder, and the same driver starts again on them.
 */
#include <filesystem>

#include "client/MenuBtnEnum.h"
#include "server/Disk.h"
#include "server/Player.h"
#include "tests/client/subsys/trade/Guilds.h"
#include "tests/support/Books.h"

namespace client {

namespace {

constexpr std::string_view kState = "{'level': 30, 'goods': {'item': {'21000001': 7}}}";

// The file must exist, as what was read is dereferenced unchecked. Half is rounded down: 7 bytes
// leave 3, and a single byte leaves an empty file.
void cutInHalf(const std::string& file) {
    const std::string bytes = *server::disk::read(file);
    server::disk::write(file, bytes.substr(0, bytes.size() / 2));
}

void expectBackWithEverything(PlayDriver& player) {
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    EXPECT_EQ(UserInfoManager::s_user()->level(), 30);
    EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
}

TEST(DamageRoad, NoFileOfTheDeviceIsNeededToGetEverythingBack) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kState));
    // All paths are gathered before the first is cut, so no folder changes while it is walked. The
    // server's folder is left out, since it holds what the player must get back.
    std::vector<std::string> files;
    for (const char* folder : {"/stored", "/user"}) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(player.folder() + folder)) {
            if (entry.is_regular_file())
                files.push_back(entry.path());
        }
    }
    std::ranges::for_each(files, cutInHalf);
    ASSERT_NO_FATAL_FAILURE(expectBackWithEverything(player));

    server::disk::write(player.folder() + "/stored/datas/account.txt", R"({"accounts": ["x"]})");
    player.errors.clear();
    expectBackWithEverything(player);
    EXPECT_EQ(player.errors, std::vector<std::string>()) << "the first start has mended the others";
}

TEST(DamageRoad, AServerThatHasLostItsGuildsLetsTheirMembersInAndJoinAnother) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kState));
    ASSERT_TRUE(trade::enterGuild(player));
    const std::string shared = player.folder() + "/server/shared.json";
    cutInHalf(shared);
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.tap("enter"));
    ASSERT_TRUE(player.fill("tester"));
    ASSERT_TRUE(trade::tapAll(player, {"登录", "确定"})); // Closes the message about his guild.
    ASSERT_TRUE(player.closeNotices());
    EXPECT_TRUE(std::filesystem::exists(shared + ".damaged"));
    ASSERT_TRUE(player.open(MenuBtnEnum::TRADE));
    EXPECT_TRUE(player.sees("TRADE_CREATE"));
}

} // namespace

} // namespace client
