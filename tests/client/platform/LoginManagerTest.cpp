/*
 * Checks the login from the first command to the stored account. The fixture answers each command
 * from replies, records commands with their parameters in sent, and counts the outcomes reported
 * through the two handles. Codes have to be set in replies before Login is called, as the answers
 * are fetched while pass runs.
 */
#include "client/platform/LoginManager.h"

#include "client/configs/ConfigManager.h"
#include "client/net/Connecter.h"
#include "client/utils/DBStore.h"
#include "engine/base/Json.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

struct LoginManagerTest : ClientTest {
    LoginManagerTest() {
        Connecter::instance().setGameserver(Value::object({{"iport", "game.test:1"}, {"id", "s2"}}));
        login.SetHandle([this] { ++successes; },
                        [this](const Value& reply) { refusals.push_back(reply["r"].toText()); });
        server.reply = [this](const std::string& command, const Value& params) {
            sent.push_back(command + engine::writeJson(params));
            // A command without a prepared reply gets a null value, which operator[] adds to the
            // map.
            return replies[command];
        };
    }

    LoginManager& login = LoginManager::instance();
    std::map<std::string, Value> replies;
    Texts sent;
    Texts refusals;
    int successes = 0;
};

TEST_F(LoginManagerTest, MakesAnAccountForWhoHasNone) {
    replies["U_FML"] = Value::object({{"r", "0"}, {"u", "guest7"}, {"p", "quiet-secret"}, {"sig", "check"}});
    replies["U_FLOGIN"] = Value::object({{"r", "0"}, {"skey", "session-9"}});
    // A name without a password counts as having no account. U_FML then makes one, and its "u",
    // "p" and "sig" go straight into U_FLOGIN; "somebody" is not sent at all.
    login.Login("somebody", "");
    pass(1);
    EXPECT_EQ(messages.boxes.at(0).content, "LOGINMANGER_NOT_REGIST");
    EXPECT_EQ(sent, (Texts{"U_FMLnull", R"(U_FLOGIN["guest7","quiet-secret","check",{"platform":"ZN"}])"}));
    EXPECT_EQ(successes, 1);

    // The next command is sent under the new session, and the account is remembered for the next start.
    Connecter::instance().Send("KEEP");
    pass(1);
    EXPECT_EQ(server.batches.back().server, "game.test:1/s2/session-9");
    Value memory;
    DBStore::GetAccountData([&](const Value& found) { memory = found; });
    pass(0.1);
    // The name given by the server was stored, not the one passed to Login.
    EXPECT_EQ(memory["lastaccount"], "guest7");
    EXPECT_EQ(memory["accounts"][0]["password"], "quiet-secret");
    for (const std::string& line : traces) {
        EXPECT_EQ(line.find("quiet-secret"), std::string::npos) << line;
        EXPECT_EQ(line.find("session-9"), std::string::npos) << line;
    }
}

TEST_F(LoginManagerTest, TellsWhyNobodyIsLoggedIn) {
    struct Case {
        std::string code;
        std::size_t boxes;
        Texts refusals;
    };
    // Code 509 is told in a box and does not reach the refusal handle; the other two go to the
    // handle and open no box.
    for (const Case& c : {Case{"509", 1, {}}, Case{"503", 0, {"503"}}, Case{"-5", 0, {"-5"}}}) {
        messages.boxes.clear();
        refusals.clear();
        replies["U_FLOGIN"] = Value::object({{"r", c.code}});
        login.Login("anna", "secret");
        pass(1);
        EXPECT_EQ(messages.boxes.size(), c.boxes) << c.code;
        EXPECT_EQ(refusals, c.refusals) << c.code;
    }
    // Here the making of an account fails already, which has a box of its own.
    replies["U_FML"] = Value::object({{"r", "9004"}});
    login.Login("", "");
    pass(1);
    EXPECT_EQ(messages.boxes.back().content, "LOGINMANGER_CREATE_DEFEAT");
    EXPECT_EQ(successes, 0);
    // Nothing was written, so a refused name and password are not remembered for the next start.
    EXPECT_EQ(stored("datas/account.txt"), "");
}

} // namespace

} // namespace client
