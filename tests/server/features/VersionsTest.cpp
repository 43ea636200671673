/*
 * Checks that C_VER answers with the client's own version until versions.json names a newer one,
 * which then counts without a restart.
 */
#include "server/Disk.h"
#include "tests/support/ServerTest.h"

namespace server {

using ServerVersions = ServerTest;

TEST_F(ServerVersions, NamesTheNewestVersionsThatItHas) {
    // This local hides the method `ask`, hence `this->ask` below.
    const Value ask = Value::list({"PLATFORM_ZN", "pack", "0.9.997", "0.9.997"});
    EXPECT_EQ(this->ask("C_VER", ask)["client"], "0.9.997");
    disk::write(folder / "files/versions.json", R"({"cv": "new_pack", "client": "0.9.998"})");
    EXPECT_EQ(this->ask("C_VER", ask)["client"], "0.9.998");
    EXPECT_EQ(this->ask("C_VER", ask)["cv"], "new_pack");
}

} // namespace server
