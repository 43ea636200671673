/*
 * Checks downloads into files and into memory, and the folders and file operations of LFile. note
 * writes the outcome of each download into a list of events, so that a test can compare the whole
 * sequence after pass has let the transfer finish. The test of the byte loader replaces the HTTP
 * handler to see the requests themselves.
 */
#include "client/net/LFile.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "client/net/BytesDownLoader.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

// Works for both LFile and BytesDownLoader, as it needs nothing but on. For an error it records
// errorType instead of the event's type, so the list tells which error it was. The listeners keep
// a reference to events, which has to outlive the download's events.
template <class Download>
void note(Download& download, Texts& events) {
    for (std::string_view type : {LEvent::COMPLETE, LEvent::FILE_DOWN_COMPLETE})
        download.on(type, [&events](engine::Event& event) { events.push_back(event.type()); });
    download.on(LErrorEvent::ERROR,
                [&events](engine::Event& event) { events.push_back(event.data<LErrorEvent>()->errorType); });
}

using LFileTest = ClientTest;

} // namespace

TEST_F(LFileTest, EndsEveryDownloadWithOneEvent) {
    // An address that ends with "good" succeeds and others get a 503. The body is "new" in both
    // cases, so a file left by the failure would show.
    server.file = [](const std::string& address) {
        return engine::HttpReply{address.ends_with("good") ? 200 : 503, "new"};
    };
    Texts events;
    auto file = make<LFile>("packages/game.apk");
    note(*file, events);
    file->downloadFile("http://content.test/bad");
    pass(0.2);
    EXPECT_EQ(events, Texts{"bytesLoaderIOError"});
    EXPECT_FALSE(file->exists());
    file->downloadFile("http://content.test/good");
    pass(0.2);
    EXPECT_EQ(stored("packages/game.apk"), "new");
    // The file exists by now and is to be kept, so the error comes during the call, without any
    // pass.
    file->downloadFile("http://content.test/good", LFile::Existing::Keep);
    EXPECT_EQ(events, (Texts{"bytesLoaderIOError", "fileDownComplete", "fileExistError"}));
}

TEST_F(LFileTest, KnowsTheFoldersOfTheDevice) {
    // Names only the desktop. Its $HOME has to be replaced, and the documents folder falls back to
    // "Documents" in the user's directory.
    std::ofstream(folder.path() + "/user-dirs.dirs") << "# By the desktop.\nXDG_DESKTOP_DIR=\"$HOME/桌面\"\n";
    ::setenv("XDG_CONFIG_HOME", folder.path().c_str(), 1);
    EXPECT_EQ(LFile::desktopDirectory(), LFile::userDirectory() + "/桌面");
    EXPECT_EQ(LFile::documentsDirectory(), LFile::userDirectory() + "/Documents");
    ::unsetenv("XDG_CONFIG_HOME");

    store("a/old.txt", "text");
    // Both paths are relative to the storage directory, and this test has not made the folder "b"
    // itself.
    EXPECT_TRUE(make<LFile>("a/old.txt")->moveTo("b/new.txt"));
    EXPECT_EQ(stored("b/new.txt"), "text");
    EXPECT_TRUE(std::filesystem::exists(LFile::applicationStorageDirectory() + "/b/new.txt"));

    for (const std::string& made : {LFile::createTempFile(), LFile::createTempDirectory()}) {
        // is_empty and remove accept an empty file as well as an empty directory, so one loop
        // serves both.
        EXPECT_TRUE(std::filesystem::is_empty(made)) << made;
        std::filesystem::remove(made);
    }
    ::setenv("TMPDIR", "/nowhere", 1);
    // The joined text is empty only if both calls gave up and returned an empty path.
    EXPECT_EQ(LFile::createTempFile() + LFile::createTempDirectory(), "");
    ::unsetenv("TMPDIR");
}

TEST_F(LFileTest, FetchesAllBytesOrSome) {
    std::vector<engine::HttpRequest> requests;
    engine::Http::instance().setHandler([&](const engine::HttpRequest& request) {
        requests.push_back(request);
        return engine::Http::Answer{{206, "part"}};
    });
    Texts events;
    auto loader = make<BytesDownLoader>();
    note(*loader, events);
    loader->downLoad("http://content.test/x");
    // Starts while the first download has not finished; both must report their own end.
    loader->downLoad("http://content.test/x", 0, 99);
    pass(0.2);
    ASSERT_EQ(requests.size(), 2u);
    EXPECT_FALSE(requests[0].rangeStart || requests[0].rangeEnd);
    EXPECT_EQ(requests[1].rangeStart, 0);
    EXPECT_EQ(requests[1].rangeEnd, 99);
    // The second download replaced the bytes of the first, otherwise this would be "partpart".
    // Status 206 counts as success, too.
    EXPECT_EQ(loader->byteArray(), "part");
    EXPECT_EQ(events, (Texts{"complete", "complete"}));
}

} // namespace client
