/*
 * Checks the edges of the command table. Each command the client knows has to be found, and
 * requests that no screen would send must bring no gain. The second test compares the reply's code
 * and then looks for a U_CH push as the sign that something of the player's has changed.
 */
#include "client/module/Command.h"
#include "tests/support/ServerTest.h"

namespace server {

namespace {

using ServerSundries = ServerTest;

TEST_F(ServerSundries, EveryCommandOfTheClientHasAnAnswer) {
    const Value params = json("['', '1']"); // These fit "GS_GET", which is told apart by the kind of claim.
    const Commands& commands = server->commands();
    for (const client::CommandRow& row : client::kCommands)
        EXPECT_TRUE(commands.findOpen(row.name) || commands.find(row.name, params)) << row.name;
}

TEST_F(ServerSundries, WhatNoScreenSendsGivesNothingAway) {
    play();
    const std::string record = ask("BA_FIGHT", json("['60001_1']"))["recid"].toText();
    EXPECT_EQ(ask("BA_GET", Value::list({record}))["r"], "0");
    EXPECT_EQ(ask("BA_SAVE_ERROR", Value::list({record, "odd"}))["r"], "0");
    struct Case {
        const char* command;
        const char* params;
        std::string_view code;
    };
    // The order counts: 60001_1 was fought above, before 60001_2 is tried. A count of -1 must not
    // turn a purchase into income, and the huge one must end as too dear instead of running over
    // into a small price.
    for (const Case& c :
         std::initializer_list<Case>{{"BA_FIGHT", "['60001_2']", Codes::DONE},
                                     {"BA_FIGHT", "['60001_9']", Codes::ERR_OUT_OF_RANGE},
                                     {"BA_SAVE_ERROR", "['99', 'odd']", Codes::ERR_OUT_OF_RANGE},
                                     {"BA_REWARD", "null", Codes::DONE},
                                     {"BA_BUYDICT", "[-1]", Codes::ERR_OUT_OF_RANGE},
                                     {"BA_BUYDICT", "[429496730]", Codes::ERR_NOT_ENOUGH_GOLDPOINT},
                                     {"BA_ENTER", "['60005']", Codes::ERR_NOT_UNLOCK},
                                     {"P_CLEANCD", "[]", Codes::ERR_NO_CD_TIME},
                                     {"SS_MONTH", "['201']", Codes::ERR_ITEM_CAN_NOT_BUY},
                                     {"U_VIP", "[]", Codes::DONE},
                                     {"ACTIVATE_CARD", "[]", Codes::ERR_TASK_NOT_FINISH}}) {
        EXPECT_EQ(ask(c.command, json(c.params))["r"], c.code) << c.command << c.params;
        // Holds for the rows that expect DONE as well.
        EXPECT_TRUE(pushed("U_CH").isNull()) << c.command << c.params;
    }
    now += kDay;
    // Refused on the first day, the card works a day later, and then only once.
    EXPECT_EQ(ask("ACTIVATE_CARD")["r"], "0");
    EXPECT_EQ(ask("ACTIVATE_CARD")["r"], Codes::ERR_IS_ALREADY_GET);
}

} // namespace

} // namespace server
