/*
 * Sends commands whose parameters have the wrong count, kind or value for one logged-in player,
 * and compares the code in each answer with the one its row expects.
 */
#include "tests/support/ServerTest.h"

namespace server {

using ServerParams = ServerTest;

TEST_F(ServerParams, AreRefusedWhenTheirNumberKindOrValueIsNotAsAgreed) {
    play();
    become(
        "{'level': 60, 'user': {'goldpoint': 900}, 'goods': {'item': {'21000005': 2}, 'other': {'train': "
        "9}}}");
    // The captain's own id is put in quotes, since it is pasted into parameters that are parsed as
    // JSON text.
    const std::string captain = "'" + ownId("13000001") + "'";
    struct Case {
        std::string_view command;
        std::string params;
        // A row without a third value expects this code.
        std::string_view code = Codes::ERR_OUT_OF_RANGE;
    };
    // 4294967297 is 2^32 + 1, so a number cut to 32 bits would pass as a plain 1, just as 1.5
    // would when truncated.
    for (const Case& c : std::initializer_list<Case>{
             {"V_CARDMEET", "[1]"},
             {"V_CARDMEET", "[1, 20, 20]"},
             {"V_CARDMEET", "['1', 20]"},
             {"V_CARDMEET", "{'0': 1, '1': 20}"},
             {"BA_BUYDICT", "[1.5]"},
             {"BA_BUYDICT", "[4294967297]"},
             {"BA_ENTERB", "['60001', 1]"},
             {"BA_CHECKACTIVE", "['60001', [3]]"},
             {"ACT_RAVIKINFO", "[1]"},
             {"P_ENTER", "['weekly']"},
             {"FS_SEND_ENERGY", "[1, 'anybody']"},
             {"CS_LEVEL", "[" + captain + ", {'21000005': '1'}]"},
             {"CS_LEVEL", "['13000001', {'21000005': 1}]", Codes::ERR_NOT_ENOUGH_ITEM}, // Not its own id.
             {"CS_TRAIN", "[" + captain + ", 'general', 'goldpoint']"},
             {"DECOMPOSE_START", "[" + captain + ", [], '']", Codes::ERR_NOT_ENOUGH_ITEM},
             {"T_SAVE", "[[" + captain + ", '', '', '', '', ''], null, '']"}, // A team without a captain.
         })
        EXPECT_EQ(ask(c.command, json(c.params))["r"], c.code) << c.command << c.params;
}

} // namespace server
