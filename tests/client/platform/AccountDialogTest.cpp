/*
 * Plays through the account dialog in a running game: logging in, registering and changing a
 * password. The fixture opens the dialog through the platform, and a test then types into the
 * fields, taps buttons by their text and lets the closing or opening run with pass. What the
 * dialog hands back lands in result, what it sends to the server in sent, and reply is what the
 * server will answer next.
 */
#include "client/platform/AccountDialog.h"

#include <array>

#include "client/Edition.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/platform/PlatformManager.h"
#include "client/utils/DBStore.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "engine/text/TextInput.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sight.h"

namespace client {

namespace {

struct AccountDialogTest : GameTest {
    void SetUp() override {
        openGame();
        // Reads reply at the moment of the request, so a test can change the answer between two
        // taps.
        server.reply = [this](const std::string& command, const Value& params) {
            sent.push_back(command + engine::writeJson(params));
            return reply;
        };
        Edition::instance().platform = "";    // Without a publishing channel.
        Game::instance().ChangeMenu("ENTRY"); // Loads the dialog's pictures, too.
        pass(1);
        openDialog();
    }
    void openDialog() {
        // The callback fills result, which keeps "none" for as long as the dialog has handed back
        // nothing.
        PlatformManager::GetPlatform().ShowLoginPlan(
            "", {}, [this](bool, const std::string& account, const std::string& password, const Value&) {
                result = account + "/" + password;
            });
        pass(0.5);
    }
    bool isOpen() const { return MessageBoxManager::instance().layer()->childCount() > 0; }

    // Gives the text fields on the stage in the reverse of the order in which they are found, so
    // that index 0 is the account. The pointers belong to the form on show; ask again after the
    // dialog has changed or closed.
    std::vector<engine::TextInput*> fields() const {
        std::vector<engine::TextInput*> found;
        sight::find(app.gameStage(), [&](engine::DisplayObject& object) {
            if (auto* field = dynamic_cast<engine::TextInput*>(&object))
                found.insert(found.begin(), field); // The last one lies on top.
            // Saying no to every object keeps the search going, so that it collects all fields
            // instead of stopping at the first.
            return false;
        });
        return found;
    }

    std::vector<std::string> sent;
    std::string result = "none";
    Value reply;
};

TEST_F(AccountDialogTest, HandsBackWhatWasTyped) {
    savePicture("account-login");
    ASSERT_EQ(fields().size(), 2u);
    fields()[0]->setText("anna");
    fields()[1]->setText("secret");
    EXPECT_TRUE(tapText("confirm"));
    EXPECT_EQ(result, "anna/secret");
    EXPECT_TRUE(tapText("confirm")); // Tapped while the dialog is closing.
    pass(0.5);
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(fields().empty());

    openDialog();
    // Began and Ended lie a frame apart, so that the game sees a real tap.
    app.touch(engine::TouchPhase::Began, {320, 900}); // A tap beside the dialog.
    pass(kFrame);
    app.touch(engine::TouchPhase::Ended, {320, 900});
    pass(0.5);
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(fields().empty());
}

TEST_F(AccountDialogTest, RegistersAndTellsWhyNot) {
    EXPECT_TRUE(tapText("register"));
    pass(0.5);
    savePicture("account-register");
    ASSERT_EQ(fields().size(), 3u);
    // The form suggests an account name of its own.
    EXPECT_TRUE(fields()[0]->text().starts_with("test"));
    fields()[0]->setText("ann");
    EXPECT_TRUE(tapText("ok"));
    pass(0.5);
    // Three letters are too few: a box says so and nothing reaches the server.
    EXPECT_TRUE(tapText("确定"));
    EXPECT_EQ(sent.size(), 0u);
    pass(0.5);

    ASSERT_EQ(fields().size(), 3u) << "the answer to the box did not close the dialog";
    fields()[0]->setText("anna");
    fields()[1]->setText("secret");
    // The server refuses this time. The form has to stay open with its text, since the next "ok"
    // sends the same name and password without typing.
    reply = Value::object({{"r", "-5"}});
    EXPECT_TRUE(tapText("ok"));
    pass(1);
    EXPECT_TRUE(tapText("确定"));
    pass(0.5);

    // The server may give another name and password than those typed, and its own are handed back:
    // "anna2/given", not "anna/secret". The third field was left empty and is sent as "".
    reply = Value::object({{"r", "0"}, {"u", "anna2"}, {"p", "given"}});
    EXPECT_TRUE(tapText("ok"));
    pass(1);
    EXPECT_EQ(sent.back(), R"(U_REG["anna","secret",""])");
    EXPECT_EQ(result, "anna2/given");
    EXPECT_FALSE(isOpen());
    Value memory;
    // The stored account comes through a callback, so memory may be read only after the pass.
    DBStore::GetAccountData([&](const Value& found) { memory = found; });
    pass(0.1);
    EXPECT_EQ(memory["lastaccount"], "anna2");
}

TEST_F(AccountDialogTest, TellsWhyAPasswordStays) {
    EXPECT_TRUE(tapText("toChange"));
    pass(0.5);
    ASSERT_EQ(fields().size(), 4u);
    struct Case {
        std::array<const char*, 4> typed;
        std::string_view told;
    };
    // Each row repairs what the row before was told about, which fixes the order of the checks:
    // length of the name, old password, new password, repetition. In the first three the "x" is
    // wrong as well but is not mentioned yet. The last row has no mistake and is still turned
    // down, without a request.
    const Case cases[] = {
        {{"ann", "", "", "x"}, "ACCOUNT_LONG_4"},
        {{"anna", "", "", "x"}, "INPUT_OLD_PASSWORD"},
        {{"anna", "old", "", "x"}, "INPUT_NEW_PASSWORD"},
        {{"anna", "old", "new", "nwe"}, "PASSWORD_DIFF"},
        {{"anna", "old", "new", "new"}, "PASSWORD_NOT_HERE"},
    };
    for (const Case& c : cases) {
        for (std::size_t i = 0; i < c.typed.size(); ++i)
            fields()[i]->setText(c.typed[i]);
        EXPECT_TRUE(tapText("change"));
        pass(0.5);
        engine::Container& tips = *LayerManager::instance().tipsParent;
        // A single tip may be on show, which is why each round waits for it to go; a leftover
        // would be counted in the next one.
        EXPECT_EQ(tips.childCount(), 1) << c.told;
        EXPECT_TRUE(findText(tips, LanguageHelper::T(c.told))) << c.told;
        savePicture("account-" + std::string(c.told));
        pass(2); // Until the tip has gone.
    }
    EXPECT_EQ(fields().size(), 4u) << "the form stays open";
    EXPECT_TRUE(sent.empty());
    EXPECT_TRUE(tapText("close"));
    pass(0.5);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(result, "none");
}

} // namespace

} // namespace client
