/*
 * Sends requests to a small server on this machine, to a handler that stands in for it, or
 * straight into a Transfer, and compares the log of replies with what is expected. Replies come
 * from http.update(), never from the call that asks, so tests either wait() in real time or pass()
 * time by hand. The engine's clock moves only when a test moves it, which lets hours go by at
 * once. A reply is good only if it arrived whole with a good status.
 */
#include "engine/net/Http.h"

#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/net/Transfer.h"
#include "tests/support/LoopbackServer.h"
#include "tests/support/TestFolder.h"

namespace {

using namespace engine;

struct HttpTest : testing::Test {
    engine::Run run;
    Http& http = Http::instance();
    std::string log;
    std::string traced;

    HttpTest() {
        setTraceSink([this](std::string_view line, bool) { traced += line; });
    }
    // Writes one entry for each reply, such as "ok 200 text;". The body is cut at 40 bytes to keep
    // the log readable when a long one comes.
    Http::Done say() {
        return [this](const HttpReply& reply) {
            log += (reply.isOk() ? "ok " : "bad ") + std::to_string(reply.status) + " " +
                   reply.body.substr(0, 40) + ";";
        };
    }
    // Frames in real time, until nothing is under way.
    void wait() {
        // A limit on the real clock, so that a request that hangs fails the test instead of
        // stopping it for good. The engine's own clock stands still here, and its timeouts do not
        // run.
        auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (http.runningCount() > 0 && std::chrono::steady_clock::now() < end) {
            http.update();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_EQ(http.runningCount(), 0);
    }
    void pass(double seconds) {
        // The clock goes first, because it is the update that notices a timeout or an answer that
        // is due.
        Time::instance().advance(seconds);
        http.update();
    }
    static std::string reply(std::string_view status, std::string_view body) {
        return "HTTP/1.1 " + std::string(status) + "\r\nContent-Length: " + std::to_string(body.size()) +
               "\r\n\r\n" + std::string(body);
    }
    static std::string contentOf(const std::string& file) {
        std::stringstream text;
        text << std::ifstream(file, std::ios::binary).rdbuf();
        return text.str();
    }
};

TEST_F(HttpTest, TellsGoodAnswersFromBadOnes) {
    LoopbackServer server([](const std::string& request) -> std::optional<std::string> {
        // Takes what lies between "GET " and the next space: "GET /good HTTP/1.1" gives "/good".
        std::string path = request.substr(4, request.find(' ', 4) - 4);
        if (path == "/good")
            return reply("200 OK", "龙");
        if (path == "/moved")
            return "HTTP/1.1 302 Found\r\nLocation: /good\r\nContent-Length: 0\r\n\r\n";
        // Promises 100 bytes and sends 9. The status is 200 all the same, so status alone does not
        // make a reply good.
        if (path == "/cut")
            return "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nonly this";
        if (path == "/none")
            return "";
        // Names no length and sends 70 million bytes, more than a reply in memory may have. It is
        // given up with status 500 and its body dropped.
        if (path == "/endless")
            return "HTTP/1.1 200 OK\r\n\r\n" + std::string(70'000'000, 'x');
        return reply(path.substr(1) + " Error", "");
    });
    struct Case {
        std::string path, answer;
    };
    for (const Case& c :
         {Case{"/good", "ok 200 龙;"}, Case{"/moved", "ok 200 龙;"}, Case{"/404", "bad 404 ;"},
          Case{"/500", "bad 500 ;"}, Case{"/cut", "bad 200 only this;"}, Case{"/none", "bad 0 ;"},
          Case{"/endless", "bad 500 ;"}}) {
        log.clear();
        http.get({server.address() + c.path}, say());
        EXPECT_EQ(log, "");
        wait();
        EXPECT_EQ(log, c.answer);
    }
    log.clear();
    // A closed port, another scheme and no address at all: each must still be answered once, with
    // status 0.
    for (std::string address : {"http://127.0.0.1:1/", "file:///etc/passwd", "no address", ""})
        http.get({address}, say());
    wait();
    EXPECT_EQ(log, "bad 0 ;bad 0 ;bad 0 ;bad 0 ;");
}

TEST_F(HttpTest, SendsLongAddressesAndRangesAndKeepsQuietAboutThem) {
    // Holds signs that must pass unchanged, an escape that must not be escaped again, and a letter
    // and a space that must be. So %5B stays, and 龙 becomes %E9%BE%99.
    std::string query = "4821:1|" + std::string(300'000, 'x') + "%5B龙 b";
    LoopbackServer server([](const std::string& request) { return reply("206 Partial Content", request); });
    std::string heard;
    auto hear = [&](const HttpReply& reply) { heard = reply.body; };
    http.get({server.address() + "/game/secretkey?" + query, 5, 99}, hear);
    wait();
    EXPECT_NE(heard.find("?4821:1|xxx"), heard.npos);
    EXPECT_NE(heard.find("xxx%5B%E9%BE%99%20b HTTP"), heard.npos);
    EXPECT_NE(heard.find("Range: bytes=5-99\r\n"), heard.npos);
    // A range without an end asks for everything from byte 7 on.
    http.get({server.address(), 7}, hear);
    wait();
    EXPECT_NE(heard.find("Range: bytes=7-\r\n"), heard.npos);
    // Addresses may hold keys, so not even a long one may show up in the trace.
    EXPECT_EQ(traced, "");
}

TEST_F(HttpTest, DownloadsAFileWholeOrNotAtAll) {
    TestFolder folder;
    std::string body(3'000'000, 'q');
    LoopbackServer server([&](const std::string& request) {
        std::string whole = reply("200 OK", body);
        // The header promises three million bytes, but the line breaks after one million.
        return request.starts_with("GET /cut") ? whole.substr(0, 1'000'000) : whole;
    });
    std::int64_t last = 0, total = 0;
    int steps = 0;
    auto progress = [&](std::int64_t loaded, std::int64_t all) {
        // Progress is told only when more has arrived, so the number must grow each time.
        EXPECT_GT(loaded, last);
        last = loaded;
        total = all;
        ++steps;
    };
    http.download({server.address() + "/whole"}, folder / "new/pack.bin", say(), progress);
    wait();
    EXPECT_EQ(log, "ok 200 ;");
    EXPECT_EQ(contentOf(folder / "new/pack.bin"), body);
    EXPECT_EQ(last, 3'000'000);
    EXPECT_EQ(total, 3'000'000);
    EXPECT_GT(steps, 0);

    log.clear();
    // An older file in the way shows that a broken download replaces nothing.
    std::ofstream(folder / "new/pack.bin") << "old";
    http.download({server.address() + "/cut"}, folder / "new/pack.bin", say());
    wait();
    http.download({server.address() + "/whole"}, "/proc/no/such/folder", say());
    wait();
    EXPECT_EQ(log, "bad 200 ;bad 507 ;") << "the line, then our own disk";
    EXPECT_EQ(contentOf(folder / "new/pack.bin"), "old");
    // Only the old file is in the folder: the part that did arrive has been cleared away.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder / "new"), {}), 1);
}

TEST_F(HttpTest, ASilentServerFailsAfterThirtySeconds) {
    // No answer at all, with the line left open, unlike the empty reply that closes it.
    LoopbackServer server([](const std::string&) { return std::optional<std::string>(); });
    http.get({server.address()}, say());
    Ref<HttpTransfer> cancelled = http.get({server.address()}, say());
    // Real time for the connections to be made and the requests sent before the clock is moved.
    for (int i = 0; i < 20; ++i) {
        http.update();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    cancelled->cancel();
    pass(29.9);
    EXPECT_EQ(log, "");
    // 29.9 + 0.1 seconds make the thirty. Only one entry appears, as the cancelled request says
    // nothing.
    pass(0.1);
    EXPECT_EQ(log, "bad 0 ;");
    pass(100);
    EXPECT_EQ(log, "bad 0 ;");
}

TEST_F(HttpTest, OnlyAFileMayTakeHoursOnItsWay) {
    const TestFolder folder;
    // Without a file name the reply is gathered in memory and has a limit on its whole time; with
    // one it goes to disk and has none.
    for (const auto& [file, answer] : {std::pair{std::string(), "bad 500 ;"}, {folder / "pack.bin", ""}}) {
        log.clear();
        const Ref<Transfer> transfer = make<Transfer>(HttpRequest{}, file, say(), Http::Progress());
        // A byte every 20 seconds is never silent for thirty, but adds up to 20,000 seconds, over
        // five hours.
        for (int i = 0; i < 1000; ++i) {
            transfer->receive("x");
            Time::instance().advance(20);
            transfer->report();
        }
        EXPECT_EQ(log, answer);
        transfer->cancel();
    }
    log.clear();
    const Ref<Transfer> overnight = make<Transfer>(HttpRequest{}, "", say(), Http::Progress());
    Time::instance().advance(9 * 3600); // The device has slept; the reply was there long ago.
    overnight->setStatus(200);
    overnight->receive("x");
    overnight->end(false);
    // The reply ended before the first report, so the nine hours in between must not count as a
    // timeout.
    overnight->report();
    EXPECT_EQ(log, "ok 200 x;");
}

TEST_F(HttpTest, AHandlerStandsForTheNetwork) {
    http.setHandler([this](const HttpRequest& request) -> std::optional<Http::Answer> {
        // No answer ever, which leaves the request to its timeout.
        if (request.address == "never")
            return {};
        // Asks for something else from inside the handler, which must not upset the requests being
        // started.
        if (request.address == "first")
            http.get({"nested"}, say());
        return Http::Answer{{200, request.address}, request.address == "slow" ? 2.0 : 0.0};
    });
    http.get({"slow"}, say(),
             [this](std::int64_t loaded, std::int64_t) { log += std::to_string(loaded) + " "; });
    http.get({"never"}, say());
    http.get({"first"}, [this](const HttpReply& reply) {
        log += reply.body + ";";
        http.get({"second"}, say());
    });
    EXPECT_EQ(log, "");
    pass(0);
    // Requests made during the first pass, by the handler or by a reply, may have to wait for the
    // next one.
    pass(0);
    EXPECT_EQ(log, "first;ok 200 nested;ok 200 second;");
    log.clear();
    pass(1.9);
    EXPECT_EQ(log, "");
    pass(0.1);
    // The progress, four bytes for "slow", is told before the reply itself.
    EXPECT_EQ(log, "4 ok 200 slow;");
    // Thirty seconds in all since the start, and the timeout holds for a handler as it does for a
    // server.
    pass(28);
    EXPECT_EQ(log, "4 ok 200 slow;bad 0 ;");
    EXPECT_EQ(http.runningCount(), 0);
}

} // namespace
