/*
 * Saves teams through T_SAVE and checks which line-ups the server refuses, then that an accepted
 * one reaches the client both right after the save and after a new login.
 */
#include "engine/base/Json.h"
#include "tests/support/ServerTest.h"

namespace server {

using ServerTeams = ServerTest;

TEST_F(ServerTeams, ATeamIsSavedWithinItsLimits) {
    play();
    Value cards = Value::list();
    // T_SAVE wants the id of the player's own card, so T_GINFO has to turn each card number into
    // one first.
    for (const char* id : {"13000001", "13000025"})
        cards.append(ask("T_GINFO", Value::list({id}))["i"][0]);
    const std::string& captain = cards[0].toText();
    const std::string& other = cards[1].toText();
    struct Case {
        Value members;
        std::string_view code;
    };
    // The captain is the same in all cases; only the places differ. The failure message prints
    // them, as the code alone would not tell which case broke.
    for (const Case& c : {Case{Value::list({"", "", other, captain, "", ""}), "0"},
                          Case{Value::list({captain, other, "", "", "", ""}), "9004"}, // Nobody stands there.
                          Case{Value::list({captain, "", captain, "", "", ""}), "9004"}, // Twice.
                          Case{captain, "9004"}, // No places: it must not empty the team.
                          Case{Value::list({"stranger", "", "", "", "", ""}), "9003"}})
        EXPECT_EQ(ask("T_SAVE", Value::list({c.members, captain, ""}))["r"], c.code)
            << engine::writeJson(c.members);
    // Told at once, and again at the next login.
    ask("T_SAVE", Value::list({Value::list({"", "", other, captain, "", ""}), captain, ""}));
    for (int login = 0; login < 2; ++login) {
        const Value team = pushed("T_SetTeam")[0];
        // The push names the captain by card number, while the places hold the player's own card
        // ids and an empty place stays an empty text.
        EXPECT_EQ(team["master"], "13000001");
        EXPECT_EQ(team["members"][2][0], other);
        EXPECT_EQ(team["members"][3][0], captain);
        EXPECT_EQ(team["members"][0], "");
        play();
    }
}

} // namespace server
