/*
 * Talks to the HTTP front over real loopback sockets, with requests written byte by byte so that
 * they can be huge, broken or left unfinished. The front runs in a thread of its own, and its
 * handler sends back the target it was given, so the end of a reply shows how the request was
 * understood. A caller reads until the other side closes, so the tests also depend on the front
 * closing each connection after its reply. The last test needs no network and asks the file
 * folders directly.
 */
#include "server/HttpFront.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "server/Disk.h"
#include "server/FileFolders.h"
#include "tests/support/TestFolder.h"

namespace server {

namespace {

// A plain socket that sends exactly what a test tells it to.
class Caller {
public:
    explicit Caller(int port) : m_socket(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_port = htons(static_cast<std::uint16_t>(port));
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        EXPECT_EQ(::connect(m_socket, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    }
    ~Caller() { ::close(m_socket); }

    void say(std::string_view text) const {
        while (!text.empty()) {
            // May take just a part of the text, hence the loop. MSG_NOSIGNAL turns writing to a
            // closed connection into an error; otherwise SIGPIPE would end the whole test program.
            const ssize_t put = ::send(m_socket, text.data(), text.size(), MSG_NOSIGNAL);
            if (put <= 0)
                return;
            text.remove_prefix(put);
        }
    }
    std::string hear() const { // All, until the other side closes.
        std::string text;
        char buffer[4096];
        // Zero means that the other side has closed and a negative number that reading failed;
        // both end the loop with what has come so far.
        for (ssize_t got; (got = ::recv(m_socket, buffer, sizeof buffer, 0)) > 0;)
            text.append(buffer, got);
        return text;
    }

private:
    int m_socket;
};

// Answers with the request's own target.
class HttpFrontTest : public testing::Test {
protected:
    ~HttpFrontTest() override {
        // Must come before join(), which waits for run() to return.
        front.stop();
        thread.join();
    }
    std::string ask(const std::string& request) const {
        const Caller caller(front.port());
        caller.say(request);
        return caller.hear();
    }

    // Port 0 lets the system choose a free one, which port() then tells. The front stands before
    // the thread because the thread uses it as soon as it is made.
    HttpFront front{0, [](const HttpRequest& request) {
                        if (request.target == "/throw")
                            throw std::runtime_error("as asked");
                        return HttpReply{.body = request.target};
                    }};
    std::thread thread{[this] { front.run(); }};
};

} // namespace

TEST_F(HttpFrontTest, LongLinesArriveWholeAndAPlusIsAPlus) {
    // Far longer than what one read is likely to bring, so the line has to be gathered from many.
    // The plus signs and the %20 must reach the handler as they were sent.
    const std::string target = "/s2/0?1:2|" + std::string(300'000, '+') + "%20";
    const std::string host = "127.0.0.1:" + std::to_string(front.port());
    EXPECT_TRUE(
        ask("GET " + target + " HTTP/1.1\r\nHost: " + host + "\r\n\r\n").ends_with("\r\n\r\n" + target));
}

TEST_F(HttpFrontTest, WhoIsSlowOrSilentOrGoneHoldsNobodyUp) {
    const Caller silent(front.port());
    const Caller slow(front.port());
    slow.say("GET /slow HT");
    // This caller is a temporary, so its socket closes at the end of the line, without waiting for
    // the reply.
    Caller(front.port()).say("GET /gone HTTP/1.1\r\n\r\n");
    const Caller deaf(front.port());
    deaf.say("GET /" + std::string(900'000, 'x') + " HTTP/1.1\r\n\r\n"); // Never reads its reply.
    // Here one caller has said nothing, one has sent half a line, one has left and one lets its
    // reply pile up. All but the one that left keep their sockets open, and the quick one must
    // still get its answer.
    EXPECT_TRUE(ask("GET /quick HTTP/1.1\r\n\r\n").ends_with("/quick"));
    slow.say("TP/1.1\r\n\r\n");
    EXPECT_TRUE(slow.hear().ends_with("/slow"));
}

TEST_F(HttpFrontTest, NonsenseGetsAStatus) {
    struct Case {
        std::string request;
        std::string_view status;
    };
    // The status is read from position 9, right after "HTTP/1.1 ". Header names count in any case,
    // as HOST and origin show, and the right port doesn't help a foreign host name. A line of
    // 1,200,000 characters without an end gets 414, while the 900,000 of the test above are still
    // within bounds.
    for (const Case& c :
         {Case{"\r\n\r\n", "400"}, Case{"POST / HTTP/1.1\r\n\r\n", "400"},
          Case{"GET / HTTP/1.1\r\nHOST: page.test:" + std::to_string(front.port()) + "\r\n\r\n", "403"},
          Case{"GET /paid HTTP/1.1\r\nSec-Fetch-Site: none\r\n\r\n", "403"},
          Case{"GET /paid HTTP/1.1\r\nAccept: */*\r\norigin: null\r\n\r\n", "403"},
          Case{"GET relative HTTP/1.1\r\n\r\n", "400"}, Case{"GET /throw HTTP/1.1\r\n\r\n", "500"},
          Case{std::string(1'200'000, 'x'), "414"}})
        EXPECT_EQ(ask(c.request).substr(9, 3), c.status) << c.request.substr(0, 40);
}

TEST(FileFolders, GivesFilesAndPartsOfThemAndNothingElse) {
    const engine::TestFolder folder;
    disk::write(folder / "open/texture_version/pack.txt", "0123456789");
    disk::write(folder / "open/.hidden", "secret");
    disk::write(folder / "secret.txt", "secret");
    // The first folder doesn't exist and must be passed over, so that the file is found in the
    // second.
    const FileFolders files({folder / "missing", folder / "open"});
    struct Case {
        HttpRequest request;
        int status;
        std::string_view body;
    };
    const std::string pack = "/texture_version/pack.txt";
    // The numbers after the target are the first and the last byte wanted, both included: 4 to 5
    // gives "45". An end past the file is cut to its last byte, 9, but a start at 10 lies outside
    // and gets 416. The secret file lies right beside the open folder, so a single step up,
    // written plainly or with percent signs, would reach it.
    for (const Case& c :
         {Case{{pack + "?v=1"}, 200, "0123456789"}, Case{{pack, 4}, 206, "456789"},
          Case{{pack, 4, 5}, 206, "45"}, Case{{pack, 4, 99}, 206, "456789"}, Case{{pack, 10}, 416, ""},
          Case{{"/../secret.txt"}, 404, ""}, Case{{"/%2e%2e/secret.txt"}, 404, ""},
          Case{{"/texture_version/..%2f..%2f../secret.txt"}, 404, ""}, Case{{"/.hidden"}, 404, ""},
          Case{{"/"}, 404, ""}, Case{{"/texture_version"}, 404, ""}}) {
        const HttpReply reply = files.reply(c.request);
        EXPECT_EQ(reply.status, c.status) << c.request.target;
        EXPECT_EQ(reply.body, c.body) << c.request.target;
    }
}

} // namespace server
