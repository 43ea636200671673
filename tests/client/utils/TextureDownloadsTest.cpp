/*
 * Checks the download of a list of pictures against a scripted server. UpdateCards takes the list
 * and the paths that are already done, and the work then goes on while time passes, one file after
 * the other. The fixture writes down the requests and the reports in two lists, so that each test
 * can compare their order. Failures must leave the old files alone and let the run be resumed.
 */
#include "client/utils/TextureDownloads.h"

#include "client/Edition.h"
#include "engine/base/Digest.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

class TextureDownloadsTest : public ClientTest {
protected:
    TextureDownloadsTest() {
        Edition::instance().contentServer = "http://content.test/";
        server.file = [this](const std::string& address) {
            // The 5 skips "pack/" itself, which leaves the path as it was sent, escapes included.
            asked.push_back(address.substr(address.find("pack/") + 5));
            return address.find("broken") == std::string::npos ? engine::HttpReply{200, "new"}
                                                               : engine::HttpReply{404, "not found"};
        };
        // Paths and the closing "all" or "failed" share one list, which also proves that the end
        // is reported last.
        downloads.onSingleDownloadComplete = [this](const std::string& path) { arrived.push_back(path); };
        downloads.onDownLoadComplete = [this] { arrived.push_back("all"); };
        downloads.onDownLoadFailed = [this](bool) { arrived.push_back("failed"); };
    }

    TextureDownloads& downloads = TextureDownloads::instance();
    Texts asked;
    Texts arrived;
};

} // namespace

TEST_F(TextureDownloadsTest, FetchesWhatIsMissingFromTheEndOfTheList) {
    store("texture/login/a b.png", "old");
    ASSERT_TRUE(downloads.UpdateCards(
        "pack", {{"login/a b.png"}, {"done.png"}, {"cards/Thumbs.DB.broken"}, {"x.png"}},
        {"done.png", "cards/Thumbs.DB.broken"}));
    pass(0.5);
    // Work starts at the last entry and skips the done ones. The blank travels as %20, while the
    // report and the stored file keep it.
    EXPECT_EQ(asked, (Texts{"x.png", "login/a%20b.png"}));
    EXPECT_EQ(arrived, (Texts{"x.png", "login/a b.png", "all"}));
    EXPECT_EQ(stored("texture/login/a b.png"), "new");
    ASSERT_TRUE(downloads.UpdateCards("pack", {}, {}));
}

TEST_F(TextureDownloadsTest, KeepsTheOldFileAndAsksThreeTimesBeforeItRests) {
    store("texture/broken.png", "old");
    store("texture/wrong.png", "old");
    ASSERT_TRUE(downloads.UpdateCards("pack", {{"last.png"}, {"broken.png"}}, {}));
    pass(0.5);
    // The run stops at broken.png after three tries, so last.png is not asked for yet.
    EXPECT_EQ(asked, (Texts{"broken.png", "broken.png", "broken.png"}));
    EXPECT_EQ(arrived, Texts{"failed"});
    EXPECT_EQ(stored("texture/broken.png"), "old");
    // These are the two old files: the failed tries left no partial file beside them.
    EXPECT_EQ(engine::Files::instance().list("texture").size(), 2u);

    server.file = [](const std::string&) { return engine::HttpReply{200, "whole"}; };
    // Work goes on with the file that failed, not with the one after it.
    downloads.resume();
    pass(0.5);
    EXPECT_EQ(arrived, (Texts{"failed", "broken.png", "last.png", "all"}));
    EXPECT_EQ(stored("texture/broken.png"), "whole");

    // The server sends "whole" for both, so the digest of wrong.png does not match. It is the last
    // entry and thus comes first, and its failure ends the run.
    ASSERT_TRUE(downloads.UpdateCards(
        "pack", {{"good.png", engine::md5("whole")}, {"wrong.png", engine::md5("other")}}, {}));
    pass(0.5);
    EXPECT_EQ(arrived.back(), "failed");
    EXPECT_EQ(stored("texture/wrong.png"), "old");
}

TEST_F(TextureDownloadsTest, DropsWhatDesktopsLeaveBehind) {
    server.file = [](const std::string&) { return engine::HttpReply{404}; };
    // With a server that has nothing, treating either name as a picture would end in "failed". The
    // match ignores upper and lower case.
    ASSERT_TRUE(downloads.UpdateCards("pack", {{"cards/Thumbs.DB"}, {"thumbs.db"}}, {}));
    pass(0.5);
    EXPECT_EQ(arrived, Texts{"all"});
}

TEST_F(TextureDownloadsTest, NeverWritesOutsideThePack) {
    // A good path stands before each bad one: a single bad path refuses the whole list, and not
    // even good.png is requested.
    for (const char* path : {"../PLATFORM_ZN.module", "a/../../b", "/etc/passwd", "c:/x", "a\\..\\b", "",
                             "a//b", "./a", "a/", "a/./b"}) {
        EXPECT_FALSE(downloads.UpdateCards("pack", {{"good.png"}, {path}}, {})) << path;
    }
    pass(0.5);
    EXPECT_TRUE(asked.empty());
}

} // namespace client
