/*
 * Checks how commands given to the Connecter singleton are gathered into batches, sent, repeated
 * and answered. A test queues commands with Send or SendNow, lets seconds go by with pass, and
 * then looks at the batches the recording server got, the codes the callbacks left in answers, and
 * the boxes and masks counted in messages. server.answer decides the fate of a request: a reply,
 * silence as std::nullopt, or the server's ordinary reply once it is nullptr. The seconds given to
 * pass fall just before or after the batching delay and the end of a try, so they cannot be
 * changed freely.
 */
#include "client/net/Connecter.h"

#include <algorithm>
#include <set>

#include "client/net/MessageBroadcaster.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "tests/support/ClientTest.h"

namespace client {

namespace {

using Texts = std::vector<std::string>;

// Wraps a handwritten body in a reply with status 200; the text is copied, so the reply does not
// depend on the view.
engine::HttpReply json(std::string_view text) {
    return {200, std::string(text)};
}

class ConnecterTest : public ClientTest {
protected:
    // Address, server id and session key come back in a batch as one text, such as
    // "game.test:80/s2/k3y".
    ConnecterTest() { connecter.setGameserver(Value::object({{"iport", "game.test:80"}, {"id", "s2"}})); }

    // A callback that remembers its code under a name.
    RequestInfo::Callback note(std::string name) {
        // The name is captured by value because the callback runs after note has returned. An
        // answer {"r":"0"} to note("A") leaves "A 0".
        return [this, name](const Value& reply) { answers.push_back(name + " " + reply["r"].toText()); };
    }

    Connecter& connecter = Connecter::instance();
    Texts answers;
};

} // namespace

// KEEP opens the window at 0 s, the others join at 0.06 s, and the batch has left by 0.12 s. A
// window that began anew with every command would still be open then.
TEST_F(ConnecterTest, SendsWhatComesWithin100MillisecondsAsOneBatch) {
    connecter.SetSessionKey("k3y");
    // Fixes the second that all three entries carry as "st"; the 0.06 s before the later two do
    // not reach the next one.
    engine::Time::instance().setWall(1'400'000'123);
    connecter.Send("KEEP");
    pass(0.06);
    connecter.Send("MAIL_SEND", Value::list({"石头 a+b", 5}));
    connecter.Send("U_USERINFO", Value::list());
    EXPECT_TRUE(server.batches.empty());
    pass(0.06);

    ASSERT_EQ(server.batches.size(), 1u);
    const RecordingServer::Batch& batch = server.batches[0];
    EXPECT_EQ(batch.server, "game.test:80/s2/k3y");
    // The query is the batch's id, a bar and the percent-encoded JSON list. "c" counts from 0
    // within the batch, missing parameters become null while an empty list stays [], and a space
    // turns into %20 but a plus stays as it is.
    EXPECT_EQ(batch.query,
              batch.id +
                  "|%5B%7B%22m%22%3A%22KEEP%22%2C%22c%22%3A0%2C%22p%22%3Anull%2C%22st%22%3A1400000123%7D"
                  "%2C%7B%22m%22%3A%22MAIL_SEND%22%2C%22c%22%3A1%2C%22p%22%3A%5B%22%E7%9F%B3%E5%A4%B4"
                  "%20a+b%22%2C5%5D%2C%22st%22%3A1400000123%7D%2C%7B%22m%22%3A%22U_USERINFO%22%2C%22c%22"
                  "%3A2%2C%22p%22%3A%5B%5D%2C%22st%22%3A1400000123%7D%5D");
}

// A player with many cards asks for all of them at every login.
TEST_F(ConnecterTest, SendsNoAddressThatAWebServerRefusesAndLosesNoTimeByThat) {
    // Refuses an address of more than 4096 characters with 414, unless the batch has a single
    // entry, which cannot be divided any further.
    server.answer = [&](const RecordingServer::Batch& batch) {
        const bool isTooLong = batch.server.size() + batch.query.size() > 4096 && batch.entries.size() > 1;
        return isTooLong ? engine::HttpReply{414} : server.replyTo(batch);
    };
    Texts expected;
    for (int card = 0; card < 387; ++card) {
        connecter.Send("T_GINFO", Value::list({std::to_string(13000001 + card)}), note(std::to_string(card)));
        expected.push_back(std::to_string(card) + " 0");
    }
    // All answers must be there after 0.6 s, so a refused batch has to be divided at once and not
    // after the wait of a lost one.
    pass(0.6);
    EXPECT_EQ(answers, expected);
    // At most 14 requests for 387 commands, refused ones included: a batch has to carry about 28
    // commands on average, so falling back to single commands would fail here.
    EXPECT_LT(server.batches.size(), 15u);

    // The text alone is longer than the limit, so the two commands have to travel apart, and still
    // be answered in order.
    connecter.Send("MAIL_SEND", Value::list({std::string(5000, 'a')}), note("long"));
    connecter.Send("KEEP", {}, note("short"));
    pass(0.3);
    expected.insert(expected.end(), {"long 0", "short 0"});
    EXPECT_EQ(answers, expected);
}

TEST_F(ConnecterTest, KeepsTheOrderOfALongBatchWhateverItsCallersDo) {
    constexpr int kCommands = 100;
    std::set<std::string> ids;
    std::vector<int> calls;
    // The second new batch gets no reply and the third gets a 500, while a known id is answered
    // normally. Numbers are noted only when an id is first seen, so a repeat does not spoil their
    // order. The return type is spelled out because the lambda returns both std::nullopt and
    // replies.
    server.answer = [&](const RecordingServer::Batch& batch) -> std::optional<engine::HttpReply> {
        if (!ids.insert(batch.id).second) // Sent again, as its reply got lost.
            return server.replyTo(batch);
        for (const Value& entry : batch.entries.items())
            calls.push_back(entry["c"].toInt());
        if (ids.size() == 2)
            return std::nullopt;
        return ids.size() == 3 ? engine::HttpReply{500} : server.replyTo(batch);
    };
    for (int i = 0; i < kCommands; ++i) {
        // The first two callbacks send more commands while most of the hundred are still
        // unanswered; neither newcomer may overtake them.
        connecter.Send("T_GINFO", Value::list({std::to_string(13000001 + i)}), [this, i](const Value&) {
            answers.push_back(std::to_string(i));
            if (i == 0)
                connecter.SendNow("NOW", {}, note("now"));
            if (i == 1)
                connecter.Send("LATER", {}, note("later"));
        });
    }
    // Long enough for the lost batch to run out of its time, about ten seconds, and to be sent
    // again.
    pass(12);
    EXPECT_TRUE(std::ranges::is_sorted(calls));
    // A hundred answers and the two late ones: callers in the batch that got the 500 are called as
    // well, so there is no gap.
    ASSERT_EQ(answers.size(), std::size_t{kCommands + 2});
    for (int i = 0; i < kCommands; ++i)
        EXPECT_EQ(answers[i], std::to_string(i));
    EXPECT_FALSE(connecter.isChanging());
    EXPECT_EQ(messages.loading, 0);
}

TEST_F(ConnecterTest, TakesNullForMissingInAnAnswerAndForNothingInAChange) {
    std::string answered, changed;
    MessageBroadcaster::addNetMsgListener(
        "U_CH", [&](const NetInfoBase& change) { changed = engine::writeJson(change.params()); });
    server.answer = [](const auto&) {
        return json(
            R"([{"m":"U_CH","p":{"a":null}},{"m":"r","c":0,"p":{"r":"0","x":null,"d":[null,{"y":null,"20005":null}]}}])");
    };
    connecter.Send("A", {}, [&](const Value& reply) { answered = engine::writeJson(reply); });
    pass(0.2);
    // "x" and "y" vanish because they are null, while a null in a list and the one under "20005"
    // stay. The change below keeps its null, since there it has a meaning.
    EXPECT_EQ(answered, R"({"r":"0","d":[null,{"20005":null}]})");
    EXPECT_EQ(changed, R"({"a":null})");
}

// Whatever is told may hold until midnight.
TEST_F(ConnecterTest, ReadsTheTimeBeforeAllElseThatAReplyTells) {
    int heardAt = 0;
    MessageBroadcaster::addNetMsgListener("NO_ACTIVE",
                                          [&](const auto&) { heardAt = connecter.GetServerTime(); });
    server.answer = [](const auto&) {
        // CONN_ST stands last in the list, yet the listener for the entry before it must already
        // read the new time.
        return json(R"([{"m":"NO_ACTIVE","p":{"boss":1}},{"m":"CONN_ST","p":1400000123}])");
    };
    connecter.SendNow("KEEP");
    pass(0.1);
    EXPECT_NEAR(heardAt, 1'400'000'123, 1);
}

TEST_F(ConnecterTest, HasOneBatchOnItsWay) {
    connecter.Send("A", {}, [this](const Value&) {
        connecter.Send("C");
        connecter.SendNow("D"); // The first batch is done, so this one leaves at once and takes "B" along.
    });
    pass(0.12);
    // A has left after the 0.1 s window but is still unanswered, so even SendNow has to queue B.
    connecter.SendNow("B");
    pass(0.5);
    ASSERT_EQ(server.batches.size(), 2u);
    EXPECT_EQ(server.batches[1].commands(), (Texts{"B", "C", "D"}));
    EXPECT_NE(server.batches[0].id, server.batches[1].id);
}

TEST_F(ConnecterTest, AsksAgainWithTheSameBatchAndThenAsksThePlayer) {
    server.answer = [](const auto&) { return std::nullopt; };
    Value params = Value::list({Value::object({{"card", 1}})});
    connecter.Send("PAY", params, note("pay"));
    // The copy shares its object with params, so this changes what was passed to Send. The batch
    // leaves later and must still say 1, which means that the command was fixed during the call.
    Value(params[0]).set("card", 2); // The caller goes on using its own object.
    // A try lasts about ten seconds: three have been made just before 30 s, and the two repeats
    // were shown as reloads 1 and 2.
    pass(29.9);
    ASSERT_EQ(server.batches.size(), 3u);
    EXPECT_EQ(server.batches[0].entries[0]["p"][0]["card"], 1);
    EXPECT_EQ(messages.reloads, (std::vector{1, 2}));
    EXPECT_TRUE(messages.boxes.empty());
    // While the box waits for an answer nothing more is sent, and the mask is off so that the box
    // can be tapped.
    pass(30);
    EXPECT_EQ(server.batches.size(), 3u);
    ASSERT_EQ(messages.boxes.size(), 1u);
    EXPECT_EQ(messages.loading, 0);

    connecter.SendNow("LATER", {}, note("later"));
    connecter.Send("LATER");
    EXPECT_EQ(messages.loading, 0) << "a mask over the box would lock the player out";
    messages.press(0);
    // The press has removed the box and started two more tries of ten seconds, 3 + 2 = 5; the box
    // counted below is a new one.
    pass(20.5);
    EXPECT_EQ(server.batches.size(), 5u);
    ASSERT_EQ(messages.boxes.size(), 1u);

    server.answer = nullptr;
    messages.press(0);
    pass(1);
    // The sixth request is PAY once more, and the seventh carries both LATER commands that waited
    // behind it. The repeats must equal the first query, id included, or the server could take
    // them for further payments.
    ASSERT_EQ(server.batches.size(), 7u);
    for (int i = 1; i < 6; ++i)
        EXPECT_EQ(server.batches[i].query, server.batches[0].query);
    EXPECT_EQ(answers, (Texts{"pay 0", "later 0"}));
    EXPECT_EQ(messages.loading, 0);
}

TEST_F(ConnecterTest, TellsEveryCallerWhenTheServerFails) {
    struct Case {
        int status;
        std::string_view body;
    };
    // These replies arrive whole but cannot be used: an error status, text that is no JSON, JSON
    // that breaks off, an object in place of the list, and nothing. Each ends the batch with -1
    // for its callers, without a repeat or a box.
    for (const Case& c : {Case{500, "error"}, Case{200, "<html>"}, Case{200, R"([{"m":"r","c":0,"p":)"},
                          Case{200, R"({"m":"r"})"}, Case{200, ""}}) {
        answers.clear();
        server.answer = [c](const auto&) { return engine::HttpReply{c.status, std::string(c.body)}; };
        // The first caller repairs the server and sends at once, but AGAIN is answered only after
        // B has heard of the failure.
        connecter.Send("A", {}, [this](const Value& reply) {
            answers.push_back("A " + reply["r"].toText());
            server.answer = nullptr;
            connecter.SendNow("AGAIN", {}, note("again"));
        });
        connecter.Send("B", {}, note("B"));
        pass(0.3);
        EXPECT_EQ(answers, (Texts{"A -1", "B -1", "again 0"})) << c.body;
        EXPECT_TRUE(messages.boxes.empty());
        EXPECT_EQ(messages.loading, 0);
    }
}

TEST_F(ConnecterTest, ActsOnTheStatusOfABrokenLine) {
    struct Case {
        int status;
        std::string_view box; // Empty: the batch is sent again without asking.
        // The transfer itself ended early. Such a 200 is sent again, unlike the complete but
        // unreadable one in the test before.
        bool isCutOff = false;
    };
    for (const Case& c : {Case{0, "CONNECT_ERR0"}, Case{404, "CONNECT_ERR404"}, Case{408, ""}, Case{409, ""},
                          Case{502, ""}, Case{200, "", true}}) {
        answers.clear();
        bool isBroken = true;
        server.answer = [&](const auto& batch) {
            // Only the first request fails: std::exchange returns true once and leaves false, so
            // the repeat gets the ordinary reply.
            return std::exchange(isBroken, false) ? engine::HttpReply{c.status, "[", c.isCutOff}
                                                  : server.replyTo(batch);
        };
        connecter.Send("A", {}, note("A"));
        pass(0.2);
        if (!c.box.empty()) {
            ASSERT_EQ(messages.boxes.size(), 1u) << c.status;
            EXPECT_EQ(messages.boxes[0].content, c.box);
            EXPECT_TRUE(answers.empty());
            // The press also takes the box away, so the next case can again expect exactly one.
            messages.press(0);
            pass(0.2);
        }
        EXPECT_EQ(answers, (Texts{"A 0"})) << c.status;
    }
}

TEST_F(ConnecterTest, TakesItsTimeWhileNobodyCanBeAsked) {
    server.answer = [](const auto&) { return engine::HttpReply{0}; };
    // Status 0 would normally open a box. Without boxes the connecter has to go on trying by
    // itself.
    messages.hasBoxes = false;
    connecter.SendNow("C_GSVR", {}, note("list"));
    pass(12);
    EXPECT_LE(server.batches.size(), 6u) << "a storm of requests";
    server.answer = nullptr;
    // The upper limit for the pause: tries may be rare, but one has to come within six seconds
    // after the server is back.
    pass(6);
    EXPECT_EQ(answers, Texts{"list 0"});
}

// The shorter sleep leaves the transfer alive, the longer one ends it.
TEST_F(ConnecterTest, SendsAgainWhatTheMachineHasSleptThroughOnceTheNetworkIsBack) {
    // Brings a batch to its third try, jumps over the sleep in one step of the clock, and keeps
    // the line dead for a while after waking.
    const auto sleep = [&](double seconds, double secondsWithoutLine) {
        answers.clear();
        server.answer = [](const auto&) { return std::nullopt; };
        connecter.Send("A", {}, note("A"));
        pass(25); // The last try is on its way.
        client.app.step(seconds);
        // Taken after the step, so the dead time counts from waking. The handler below copies it,
        // as it runs after this lambda has returned.
        const std::int64_t back =
            engine::Time::instance().milliseconds() + static_cast<std::int64_t>(1000 * secondsWithoutLine);
        server.answer = [=, this](const auto& batch) {
            return engine::Time::instance().milliseconds() < back ? engine::HttpReply{0}
                                                                  : server.replyTo(batch);
        };
    };
    for (const double seconds : {15.0, 3600.0}) {
        for (const double secondsWithoutLine : {0.0, 4.0, 9.0, 14.0}) {
            sleep(seconds, secondsWithoutLine);
            // Covers the longest gap of 14 s and leaves two seconds for the try that succeeds.
            pass(16);
            EXPECT_EQ(answers, Texts{"A 0"}) << seconds << " " << secondsWithoutLine;
            EXPECT_TRUE(messages.boxes.empty()) << seconds << " " << secondsWithoutLine;
        }
    }
    // This gap outlasts the 16 s, so here the player has to be asked after all.
    sleep(3600, 1000);
    pass(16);
    EXPECT_EQ(messages.boxes.size(), 1u) << "there is no network";
}

TEST_F(ConnecterTest, ReadsEachEntryInItsOrderWhateverTheOthersDo) {
    auto listen = [this](std::string_view type) {
        MessageBroadcaster::addNetMsgListener(type, [this](const NetInfoBase& message) {
            answers.push_back(message.msgType() + " " + message.params().toText());
        });
    };
    // Registered before the recording listener of the same type, which must hear the message in
    // spite of the exception.
    MessageBroadcaster::addNetMsgListener("U_CH",
                                          [](const NetInfoBase&) { throw std::runtime_error("a view"); });
    listen("U_CH");
    listen("NO_MAIL");
    connecter.Send("A", {}, [](const Value&) { throw std::runtime_error("another"); });
    connecter.Send("B", {}, note("B"));
    connecter.Send("EMPTY", {}, note("empty"));
    connecter.Send("CANCELLED", {}, note("cancelled"))->Cancel();
    connecter.Send("LATE", {}, note("late"));
    server.answer = [](const auto&) {
        // The commands have the numbers A 0, B 1, EMPTY 2, CANCELLED 3 and LATE 4. Entries that
        // are no object, lack "c" or name the unknown 99 are passed over; "1" as a text still
        // finds B, a null answer becomes -1, and the cancelled command stays silent.
        return json(
            R"([7, {"m":"r"}, {"m":"r","p":{"r":"0"}}, {"m":"r","c":99,"p":{"r":"0"}}, {"m":"U_CH","p":1},
            {"m":"NEWS"}, {"m":"r","c":0,"p":{"r":"0"}}, {"m":"r","c":"1","p":{"r":"9012"}},
            {"m":"r","c":2,"p":null}, {"m":"r","c":3,"p":{"r":"0"}}, {"m":"NO_MAIL"},
            {"m":"r","c":4,"p":{"r":"0"}}])");
    };
    pass(0.2);
    EXPECT_EQ(answers, (Texts{"U_CH 1", "B 9012", "empty -1", "NO_MAIL ", "late 0"}));
}

TEST_F(ConnecterTest, LetsNobodyWaitWhomTheServerLeftOut) {
    connecter.Send("A", {}, note("A"));
    connecter.Send("B", {}, note("B"));
    connecter.Send("EMPTY", {}, note("empty"));
    // No entry has the number 0, so A gets its -1, but only after the entries that did come.
    server.answer = [](const auto&) {
        return json(R"([{"m":"r","c":1,"p":{"r":"0"}},{"m":"r","c":2,"p":null}])");
    };
    pass(0.2);
    EXPECT_EQ(answers, (Texts{"B 0", "empty -1", "A -1"}));

    server.answer = [](const auto&) { return json(R"([{"m":"CONN_CLOSE"}])"); };
    connecter.Send("C", {}, note("C"));
    pass(0.2);
    EXPECT_EQ(answers.size(), 3u) << "the box about the session says it all";
}

TEST_F(ConnecterTest, RestartsOnceThePlayerKnowsThatTheSessionIsClosed) {
    int restarts = 0;
    connecter.restartHandle = [&] { ++restarts; };
    // The push travels with the reply to A, so A is still answered although the same reply closes
    // the session.
    server.pushes = {Value::object({{"m", "CONN_CLOSE"}})};
    connecter.Send("A", {}, note("A"));
    pass(0.2);
    EXPECT_EQ(answers, (Texts{"A 0"}));
    ASSERT_EQ(messages.boxes.size(), 1u);
    EXPECT_EQ(messages.boxes[0].content, "SESSION_TIMEOUT");
    EXPECT_EQ(restarts, 0);

    // The keep-alive and two commands a round run for 750 s, and none of them may reach the server
    // any more.
    connecter.StartTouchLive(client.app.gameClock());
    for (int time = 0; time < 3; ++time) {
        connecter.Send("B");
        connecter.SendNow("C");
        pass(250);
    }
    EXPECT_EQ(server.batches.size(), 1u) << "the same box would open again and again";
    EXPECT_EQ(messages.boxes.size(), 1u);
    EXPECT_EQ(messages.loading, 0);
    messages.press(0);
    EXPECT_EQ(restarts, 1);
}

TEST_F(ConnecterTest, MasksTheGameWhileThePlayerWaits) {
    connecter.Send("SILENT", {}, {}, PlayerWaits::No);
    EXPECT_EQ(messages.loading, 0);
    pass(0.2);
    server.answer = [](const auto&) { return std::nullopt; };
    connecter.Send("BUY");
    pass(1);
    // A silent command that joins the wait must not take the mask of BUY away.
    connecter.Send("SILENT", {}, {}, PlayerWaits::No);
    pass(1);
    EXPECT_EQ(messages.loading, 1) << "a second tap would buy again";
    server.answer = nullptr;
    // Eleven seconds after BUY its first try has run out and the repeat has been answered.
    pass(9);
    EXPECT_EQ(messages.loading, 0);
    connecter.SendNow("AT_ONCE");
    EXPECT_EQ(messages.loading, 1);
    pass(0.1);
    EXPECT_EQ(messages.loading, 0);
}

TEST_F(ConnecterTest, KeepsASilentSessionAlive) {
    pass(250);
    EXPECT_TRUE(server.batches.empty());
    connecter.StartTouchLive(client.app.gameClock());
    // 250 s of silence lie behind, so the first KEEP goes out right after the start.
    pass(0.2);
    ASSERT_EQ(server.batches.size(), 1u);
    EXPECT_EQ(server.batches[0].commands(), Texts{"KEEP"});
    pass(50);
    connecter.Send("A");
    // This is 190 s after KEEP but only 140 s after A, and nothing was added: an ordinary command
    // restarts the count, too.
    pass(140);
    EXPECT_EQ(server.batches.size(), 2u);
    // Now 260 s after A, exactly one KEEP has followed, so the allowed silence lies between 140 s
    // and 260 s.
    pass(120);
    ASSERT_EQ(server.batches.size(), 3u);
    EXPECT_EQ(server.batches[2].commands(), Texts{"KEEP"});
}

TEST_F(ConnecterTest, FollowsTheServersClock) {
    EXPECT_EQ(connecter.GetServerTime(), 1'400'000'000);
    // The last two entries hold no usable time and must not undo the first: 1400003600 and the ten
    // seconds below give 1400003610.
    server.pushes = {Value::object({{"m", "CONN_ST"}, {"p", 1'400'003'600}}),
                     Value::object({{"m", "CONN_ST"}}), Value::object({{"m", "CONN_ST"}, {"p", "soon"}})};
    connecter.SendNow("A");
    pass(10);
    EXPECT_NEAR(connecter.GetServerTime(), 1'400'003'610, 2);
    EXPECT_EQ(connecter.CreateRequestInfo("B")->serverTime, connecter.GetServerTime());
}

TEST_F(ConnecterTest, TracesNothingSecret) {
    connecter.SetSessionKey("s3ssion");
    server.pushes = {Value::object({{"m", "U_SetUser"}, {"p", Value::list({"s3cret"})}})};
    server.reply = [](const auto&, const auto&) { return Value::object({{"r", "0"}, {"skey", "n3xt"}}); };
    connecter.SendNow("U_FLOGIN", Value::list({"player", "passw0rd"}));
    pass(0.2);
    // The list breaks off, so this reply takes the path of an error, whose trace must not quote
    // the text either.
    server.answer = [](const auto&) { return json(R"([{"skey":"n3xt")"); };
    connecter.SendNow("U_FLOGIN", Value::list({"player", "passw0rd"}));
    pass(0.2);
    // Without a single line the loop below would pass and prove nothing.
    EXPECT_FALSE(traces.empty());
    for (const std::string& line : traces) {
        for (std::string_view secret : {"s3ssion", "s3cret", "n3xt", "passw0rd", "game.test"})
            EXPECT_EQ(line.find(secret), std::string::npos) << line;
    }
}

} // namespace client
