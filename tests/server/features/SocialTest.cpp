/*
 * Checks what passes between players: follows and energy, mail, chat, news, the bulletin and the
 * ranks. Calling play() with a name logs that player in and makes the session that ask() uses, so
 * a test changes sides by calling it again. Besides the players there is a crowd kept by the
 * server, whose answers come only after now has moved on. Pushes are read from the last reply and
 * must be looked at before the next request.
 */
#include "server/Channel.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "server/People.h"
#include "server/guild/Guilds.h"
#include "tests/support/ServerTest.h"

namespace server {
namespace {

class ServerSocial : public ServerTest {
protected:
    Person stranger(int index) { return crowdOf(world(), kServer)[index]; }
    Value codeOf(std::string_view command, std::initializer_list<Value> params) {
        return ask(command, Value::list(params))["r"];
    }
    Value firstPage(std::string_view command) { return ask(command, Value::list({1, 20})); }
    // The values under one key of the last reply's pushes of a type.
    std::vector<std::string> heard(std::string_view type, std::string_view key) const {
        std::vector<std::string> values;
        for (const Value& entry : entries.items()) {
            if (entry["m"] == type)
                values.push_back(entry["p"][key].toText());
        }
        return values;
    }
    using Texts = std::vector<std::string>;
};

TEST_F(ServerSocial, KeepsBothEndsOfATieAndPaysEachGiftOnce) {
    play("bert");
    const std::string bert = player().id();
    play("anna");
    const std::string anna = player().id();
    EXPECT_EQ(codeOf("FS_FBI", {anna}), "-2");
    EXPECT_EQ(codeOf("FS_FBI", {"nobody"}), "-2");
    EXPECT_EQ(codeOf("FS_SEND_ENERGY", {0, bert}), "2002") << "to a stranger";
    EXPECT_EQ(ask("FS_FBI", Value::list({bert}))["ret"], "0");
    EXPECT_EQ(codeOf("FS_FBI", {bert}), "2001");
    codeOf("FS_UNF", {bert});
    EXPECT_EQ(codeOf("FS_UNF", {bert}), "2002");
    // The tie has just been cut, and a gift needs one, so it is made once more.
    codeOf("FS_FBI", {bert});
    EXPECT_EQ(codeOf("FS_SEND_ENERGY", {0, bert}), "0");

    // The restart shows that both the tie and the gift were saved.
    start();
    play("bert");
    // Refused while bert's energy leaves no room. Lowered to 10, it takes the same gift and rises
    // to 15.
    EXPECT_EQ(codeOf("FS_GET_ENERGY", {0, anna}), "9101");
    become("{'user': {'energy': 10}}");
    EXPECT_EQ(codeOf("FS_GET_ENERGY", {0, anna}), "0");
    EXPECT_EQ(pushed("NO_HANDSEL_ENERGY")["nums"], 0);
    EXPECT_EQ(codeOf("FS_GET_ENERGY", {1, {}}), "7022");
    EXPECT_EQ(player().amount("energy"), 15);
    // Bert drops his follower, and that has to show at the other end too: anna's own list is empty
    // when she is back.
    EXPECT_EQ(codeOf("FS_UNFD", {anna}), "0");
    EXPECT_EQ(codeOf("FS_UNFD", {anna}), "2011");
    EXPECT_EQ(codeOf("FS_GET_ENERGY", {0, anna}), "2011");

    play("anna");
    EXPECT_EQ(firstPage("FS_GETGZ")["pages"], 0);
    codeOf("FS_FBI", {bert});
    EXPECT_EQ(codeOf("FS_SEND_ENERGY", {0, bert}), "7022") << "following anew gives no second gift";
    now += kDay;
    EXPECT_EQ(codeOf("FS_SEND_ENERGY", {0, bert}), "0");
}

TEST_F(ServerSocial, TheCrowdFollowsBackAndReturnsEnergyWithinTheLimits) {
    play();
    for (int i = 0; i < 20; ++i)
        ASSERT_EQ(codeOf("FS_FBI", {stranger(i).id}), "0");
    // Twenty follows are the limit, so the twenty-first is refused.
    EXPECT_EQ(codeOf("FS_FBI", {stranger(20).id}), "2003");
    EXPECT_EQ(codeOf("FS_SEND_ENERGY", {1, {}}), "0");
    EXPECT_EQ(codeOf("FS_SEND_ENERGY", {1, {}}), "7019");
    EXPECT_EQ(firstPage("FS_GETFS")["pages"], 0);

    // Nobody follows back at once; a minute later all twenty do, and five gifts are waiting.
    now += 60;
    EXPECT_EQ(firstPage("FS_GETFS")["pages"], 20);
    EXPECT_EQ(pushed("NO_HANDSEL_ENERGY")["nums"], 5);
    // Energy is set 7 below the figure of the level. At 5 a gift, the first leaves room for 2 and
    // the second is still taken, so three of the five keep.
    player().set("energy", world().levelRow(player())["engry"].toInt() - 7);
    EXPECT_EQ(codeOf("FS_GET_ENERGY", {1, {}}), "0");
    EXPECT_EQ(pushed("NO_HANDSEL_ENERGY")["nums"], 3) << "what does not fit keeps";
}

TEST_F(ServerSocial, AMailKeepsItsGoodsUntilTheyAreTakenOnce) {
    play();
    Player reader = player();
    const std::int64_t coins = reader.amount("gamepoint");
    // Two like mails, so that taking one can be told from taking both: 70 coins have to arrive,
    // not 140.
    for (int mails = 0; mails < 2; ++mails)
        sendMail(world(), reader, {.text = "奖励", .goods = goodsOf("user", "gamepoint", 70)});
    const Value id = firstPage("MAIL_RECV")["list"][0]["mailId"];
    EXPECT_TRUE(pushed("NO_MAIL")["mailFile"].isTrue());
    // A mail that still holds goods cannot be deleted, or they would be lost with it.
    EXPECT_NE(codeOf("MAIL_DELETE", {id}), "0");
    EXPECT_EQ(ask("MAIL_READMAIL", Value::list({id}))["isHasAttach"], "1");
    EXPECT_EQ(player().amount("mails"), 1);
    // Asking twice is answered both times, but only the first reply holds goods.
    for (bool isFirst : {true, false})
        EXPECT_EQ(ask("MAIL_ATTENT", Value::list({id, "all"}))["attach"].isEmpty(), !isFirst);
    EXPECT_TRUE(pushed("NO_MAIL")["mailFile"].isTrue()) << "the other one waits";
    EXPECT_EQ(player().amount("gamepoint"), coins + 70);
    EXPECT_EQ(ask("MAIL_READMAIL", Value::list({id}))["isHasAttach"], "-1");
    EXPECT_EQ(codeOf("MAIL_DELETE", {id}), "0");
    EXPECT_EQ(codeOf("MAIL_ATTENT", {id, "all"}), "-2");
}

TEST_F(ServerSocial, MailReachesPlayersAndTheCrowdSaysThanks) {
    play("bert");
    const std::string bert = player().name();
    // Kept because play("anna") puts her session in its place; with it bert's badge can be read
    // later without logging him in.
    const std::string berts = session;
    play("anna");
    EXPECT_EQ(codeOf("MAIL_SEND", {"nobody", "hello"}), "-4");
    EXPECT_EQ(codeOf("MAIL_SEND", {bert, " \n\t "}), "-1");
    EXPECT_EQ(codeOf("MAIL_SEND", {bert, "<b>a\nb" + std::string(500, 'x')}), "0");
    EXPECT_EQ(send(berts, "KEEP", {})[0]["p"]["mails"], 1) << "his badge";
    EXPECT_EQ(codeOf("MAIL_SEND", {stranger(0).name + "　", "hello"}), "0") << "a key leaves a blank";
    // The crowd needs time to answer. One letter brings one reply, however often the list is read.
    now += 120;
    EXPECT_EQ(firstPage("MAIL_RECV")["list"][0]["nick"], stranger(0).name);
    EXPECT_EQ(firstPage("MAIL_RECV")["mailNum"], 1);
    codeOf("FS_FBI", {stranger(0).id});
    EXPECT_EQ(firstPage("FS_GETGZ")["list"][0]["time"], firstPage("MAIL_RECV")["list"][0]["time"]);
    play("bert");
    // The line break becomes a blank and the text is cut to 60 characters: the six of "<b>a b" and
    // 54 times x. The markup stays as typed.
    EXPECT_EQ(firstPage("MAIL_RECV")["list"][0]["msg"], "<b>a b" + std::string(54, 'x'));
}

TEST_F(ServerSocial, AWorldLineCostsABeetleAndIsHeardOnce) {
    play();
    become("{'user': {'beetle': 1, 'point': 0, 'goldpoint': 3}}");
    // Takes in the backlog of the crowd's talk, so that the lists compared below hold the player's
    // own lines only.
    ask("MSG_READ");
    EXPECT_FALSE(heard("NO_MSG", "content").empty()) << "the crowd was talking before";
    struct Case {
        std::string_view channel, text;
        bool buys;
        std::string_view code;
    };
    // The cases build on one another. The first two are refused without using the beetle, "b"
    // spends it, "c" fails because buying is not allowed, "d" buys one with the 3 goldpoint, and
    // "e" finds too little left for another.
    for (const Case& c :
         {Case{"0", "  ", true, "-1"}, Case{"1", "a", false, "10002"}, Case{"0", "b", false, "0"},
          Case{"0", "c", false, "9003"}, Case{"0", "d", true, "0"}, Case{"0", "e", true, "7004"}}) {
        EXPECT_EQ(codeOf("MSG_SCHAT", {c.channel, c.text, "", c.buys}), c.code) << c.text;
        // An accepted line comes back to its sender in the same reply; a refused one leaves no
        // push.
        EXPECT_EQ(heard("NO_MSG", "content"), c.code == "0" ? Texts{std::string(c.text)} : Texts{});
    }
    now += 5;
    ask("MSG_READ");
    ASSERT_EQ(heard("NO_MSG", "content").size(), 1u);
    EXPECT_NE(heard("NO_MSG", "content")[0].find(player().name()), std::string::npos) << "an answer";
}

TEST_F(ServerSocial, AGuildsChannelIsItsOwn) {
    play("anna");
    guild::Guilds guilds(world(), kServer);
    guild::Guild own = guilds.ranking().front();
    guilds.admit(own, player().id());
    Player member = player();
    guild::settle(member, guilds);
    EXPECT_EQ(codeOf("MSG_SCHAT", {"1", "secret", "", false}), "0");
    EXPECT_EQ(pushed("NO_MSG")["officalRank"], guild::kMember);
    now += 5;
    ask("MSG_READ");
    // The answer is expected in the last entry but one, and its speaker must belong to this very
    // guild.
    const Value answer = entries[entries.size() - 2]["p"];
    EXPECT_EQ(answer["cid"], 1);
    EXPECT_TRUE(own.has(findPersonNamed(world(), kServer, answer["name"].text())->id));
    own.remove(player().id());
    // Posted straight into the channel after her removal, so there surely is a line to hear; no
    // push then means that she is shut out.
    Channel::ofGuild(world(), kServer, own.id()).post(chatLine(LineKind::Guild, "leader", 0, "she is gone"));
    ask("KEEP");
    EXPECT_EQ(std::ranges::count(heard("NO_MSG", "cid"), "1"), 0);
    play("bert");
    ask("MSG_READ");
    EXPECT_EQ(std::ranges::count(heard("NO_MSG", "cid"), "1"), 0);
}

TEST_F(ServerSocial, NewsReachesThoseWhoArePlayingOnce) {
    play();
    // Fetches news that may already be waiting, so that only the deeds told below can show up.
    ask("U_USERINFO");
    Commands commands;
    addFeatures(commands);
    const std::string server(kServer);
    Call call{world(), server, entries};
    call.did("calledOut", 1, json("{'text': 'ahoy'}"));
    // Three levels gained up to 41 lead from 38 past 40, so the news says 40. The step from 41 to
    // 42 passes no multiple of ten and goes unmentioned.
    call.did(Deeds::kLevelGained, 3, json("{'level': 41}"));
    call.did(Deeds::kLevelGained, 1, json("{'level': 42}"));
    Player caller = player();
    commands.tellDeeds(caller, call);
    ask("U_USERINFO");
    EXPECT_EQ(heard("NO_SUPER_BEETLE", "msg"), (Texts{"ahoy", player().name() + "升到了40级！"}));
    ask("U_USERINFO");
    EXPECT_TRUE(heard("NO_SUPER_BEETLE", "msg").empty());

    Texts ofCrowd;
    for (int minute = 0; minute < 120; minute += 2, now += 120) {
        ask("U_USERINFO");
        std::ranges::copy(heard("NO_SUPER_BEETLE", "msg"), std::back_inserter(ofCrowd));
    }
    EXPECT_GE(ofCrowd.size(), 3u);
    for (const std::string& news : ofCrowd)
        EXPECT_TRUE(news.find("升到了") == news.npos || news.find("0级") != news.npos) << news;

    ask("MSG_READ");
    // Two hours go by while bert plays, so there is news the first player has missed, and the
    // login must not bring it up.
    play("bert");
    for (int minute = 0; minute < 120; minute += 2, now += 120)
        ask("U_USERINFO");
    play();
    EXPECT_EQ(heard("NO_SUPER_BEETLE", "msg"), Texts()) << "of hours ago";
    EXPECT_EQ(heard("NO_MSG", "content"), Texts()) << "before the chat is opened, which tells the latest";
}

TEST_F(ServerSocial, NewsOfTheCrowdNameOnlyPartnersThatCanBeSummoned) {
    const Value rules = world().rules("summon");
    // The names from both pools in one string, each closed by "！". A news line is looked up from
    // the name to its end, so a name that is only the beginning of another does not match.
    std::string pools;
    for (std::string_view pool : {"cards", "event"}) {
        for (const Value& row : rules[pool]["chances"].items()) {
            for (const Value& id : row["ids"].items())
                pools += world().tables["ci"][id.text()]["name"].toText() + "！";
        }
    }
    play();
    int summoned = 0, evolved = 0;
    // Which news comes is left to chance, so the clock moves on by twenty minutes until both kinds
    // were seen, for 300 rounds at most. The counts at the end prove that the check on names ran
    // at all.
    for (int news = 0; news < 300 && (summoned == 0 || evolved == 0); ++news, now += 1200) {
        ask("U_USERINFO");
        for (const std::string& line : heard("NO_SUPER_BEETLE", "msg")) {
            evolved += line.find("进化成了") != line.npos;
            if (const std::size_t at = line.find("稀有伙伴"); at != line.npos) {
                ++summoned;
                EXPECT_NE(pools.find(line.substr(at + std::string_view("稀有伙伴").size())), pools.npos)
                    << line;
            }
        }
    }
    EXPECT_GT(summoned, 0);
    EXPECT_GT(evolved, 0);
}

TEST_F(ServerSocial, TheBulletinNamesTheEventsOfTheDay) {
    auto namesOpening = [this] { return pushed("NO_TE")["msg"].toText().find("庆典") != std::string::npos; };
    for (int login = 0; login < 2; ++login) {
        play();
        EXPECT_TRUE(namesOpening()) << login;
        ask("U_USERINFO");
        EXPECT_TRUE(heard("NO_TE", "msg").empty());
    }
    // Within one day the bulletin is not repeated; once the opening days are over, a changed one
    // is pushed.
    now += world().rules("calendar")["open"]["days"].toInt() * kDay; // Without a new login.
    ask("U_USERINFO");
    EXPECT_EQ(heard("NO_TE", "msg").size(), 1u);
    EXPECT_FALSE(namesOpening());
}

TEST_F(ServerSocial, RanksFallFromTheTopAndKnowThePlayersPlace) {
    play();
    EXPECT_EQ(ask("RANK_GAMEPOINT", Value::list({0, 50}))["self"]["rank"], -1);
    become("{'user': {'gamepoint': 90000000}}");
    EXPECT_EQ(ask("RANK_GAMEPOINT", Value::list({0, 50}))["self"]["rank"], 1);
    // Pages count from 0, so the second page of fifty opens with rank 51.
    EXPECT_EQ(ask("RANK_POWERS", Value::list({1, 50}))["ranks"][0]["rank"], 51);
    const Value cards = ask("RANK_CARD_POWER", Value::list({0, 50}))["ranks"];
    ASSERT_EQ(cards.size(), 50u);
    // Equal powers may follow each other; only a rise from one row to the next fails.
    EXPECT_TRUE(std::ranges::is_sorted(cards.items(), std::greater(),
                                       [](const Value& row) { return row["power"].toInt(); }));
    EXPECT_EQ(ask("T_OTHER_CARDINFO", Value::list({cards[0]["name"], cards[0]["master"]}))["i"][1],
              cards[0]["master"]);
}

} // namespace
} // namespace server
