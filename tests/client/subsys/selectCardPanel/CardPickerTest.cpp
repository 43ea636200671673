/*
 * Drives the card picker with several mediators, which decide what may be chosen and what is
 * locked, and with several sort orders. A test builds the picker with use() and shows it with
 * open(); confirmed choices pile up in a list, so a picker that was merely closed can be told from
 * one that gave cards. Most taps go to fixed points, which ties the tests to the layout of the
 * rows.
 */
#include "client/subsys/selectCardPanel/CardPicker.h"

#include "client/managers/CardInfoManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/card/CardPanel.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"
#include "tests/support/PlayDriver.h"

namespace client::selectCardPanel {
namespace {

// Where the tutorial points.
constexpr engine::Point kFirstToggle{546, 266};
// Further rows follow about 118 lower each, so tests reach the third and fourth by adding 118 and
// 236 to this point.
constexpr engine::Point kSecondToggle{547, 385};
constexpr engine::Point kConfirm{532, 826};

class Picker : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.startAtHome(collector())); }
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    // Has to be called before open() and list(), which use the picker without a check.
    void use(Ref<CardMediator> mediator, Ref<SortFields> order = SortFields::forTargets()) {
        picker = make<CardPicker>(std::move(mediator), std::move(order));
    }
    void open(Picking picking) {
        picker->open(std::move(picking), [this](const Choice& choice) { confirmed.push_back(choice); });
        EXPECT_TRUE(player.sees("pickConfirm"));
        // Lets the picker settle before a test taps at fixed points.
        player.pass(1);
    }
    void close() {
        EXPECT_TRUE(player.tap("closePicker"));
        player.pass(0.5);
    }
    CardList& list() { return *picker->mediator().cardList; }
    std::string label(std::string_view name) {
        return dynamic_cast<TextureLabel&>(*player.find(name)).text();
    }
    // The source ids of the first rows in list order, or fewer if the list is shorter than count.
    SourceIds shown(std::size_t count) {
        SourceIds ids;
        for (const Ref<CardItem>& row : list().items()) {
            if (ids.size() < count)
                ids.push_back(row->getData()->actualSourceId());
        }
        return ids;
    }

    PlayDriver player;
    Ref<CardPicker> picker;
    std::vector<Choice> confirmed;
};

TEST_F(Picker, GivesTheOneCardThatWasChosenLastAndOnlyOnce) {
    use(make<CardMediator>());
    // The player owns no card 1999, so that id must not take a row. 13000003 is chosen, and its
    // place on top also fits the team order.
    open({.cardType = CardType::Cards, .selected = {"13000003", "1999"}, .locked = {"13000002"}});
    EXPECT_EQ(shown(3), SourceIds({"13000003", "13000001", "13000002"})) << "the team, from its last slot";

    // The second row takes over the choice from the first. The third row is the locked 13000002,
    // so the tap on it changes nothing and the count stays at 1.
    player.tapAt(kSecondToggle);
    player.tapAt(kSecondToggle + engine::Point{0, 118});
    EXPECT_EQ(label("count_label"), "1");
    ASSERT_TRUE(player.tap("head:13000002")) << "a locked card can still be looked at";
    ASSERT_TRUE(player.sees("closeCard"));
    EXPECT_EQ(player.find<card::CardPanel>()->cardInfo()->starLv, 5);
    ASSERT_TRUE(player.tap("closeCard"));
    player.pass(0.5);

    ASSERT_TRUE(player.tap("nextPage"));
    player.pass(2);
    EXPECT_EQ(label("page"), "2l2");
    const std::string last = shown(1).front();
    player.tapAt(kFirstToggle);
    player.tapAt(kConfirm);
    // A second confirmation while the picker is already closing must not deliver the choice again.
    picker->mediator().cardFrame->confirmBtn->raise(engine::event::kTriggered);
    ASSERT_EQ(confirmed.size(), 1u);
    ASSERT_EQ(confirmed[0].size(), 1u);
    EXPECT_EQ(confirmed[0][0].card->sourceID, last);

    // Opened again while it still closes. The chosen card moves up, past a row that showed it before.
    open({.cardType = CardType::Cards, .selected = {last}});
    EXPECT_EQ(label("page"), "1l2");
    // The three cards of the team come first and the chosen one follows them, hence the fourth
    // row, although it stood on the second page before.
    EXPECT_EQ(shown(4).back(), last);
    EXPECT_EQ(list().selectedDatas().size(), 1u);
}

TEST_F(Picker, CountsCopiesUpToTheLimitAndForgetsWhatWasEaten) {
    use(make<ExpCardMediator>(), SortFields::of({"islock<", "isselected>", "isexp>", "quality>"}));
    // The player has three copies of 23000002. Two are chosen and one is to be kept, so the locked
    // copy sinks below the rest under the order "islock<" and two rows of it remain on top.
    open({.selected = {"23000002", "23000002"}, .locked = {"23000002"}, .maxSelectCount = 3});
    EXPECT_EQ(shown(4), SourceIds({"23000002", "23000002", "21000001", "21000001"}))
        << "the copy that must be kept is the one that is not chosen";
    EXPECT_EQ(label("font3/j"), "1200");

    player.tapAt(kSecondToggle + engine::Point{0, 118});
    player.tapAt(kSecondToggle + engine::Point{0, 236});
    EXPECT_EQ(label("count_label"), "3") << "the fourth springs back";
    // With three chosen the limit is reached and the rows left over are dimmed. Giving one up
    // makes room, so the same row turns bright again.
    EXPECT_EQ(list().items()[3]->alpha(), 0.5);
    player.tapAt(kFirstToggle);
    EXPECT_EQ(list().items()[3]->alpha(), 1);
    close();
    EXPECT_TRUE(confirmed.empty());

    const std::size_t before = list().itemDatas.size();
    player.whyBooksDiffer = "only the device's bag is changed";
    BagModule::instance().DelProps("23000002", 2);
    BagModule::instance().AddProps("19999999"); // A card that is newer than the client's tables.
    open({.cardType = CardType::CardsAndPlainSouls, .selected = {"19999999"}});
    // Two copies were taken from the bag and the new card adds one; three more entries drop out
    // because this card type is narrower than the one used before.
    EXPECT_EQ(list().itemDatas.size(), before - 2 - 3 + 1);
    EXPECT_EQ(shown(1).front(), "19999999");
    EXPECT_FALSE(player.find("pickSort"));
    ASSERT_TRUE(player.tap("head:19999999"));
    EXPECT_TRUE(player.sees("closeCard"));
    // The unknown card leaves such errors behind. They are expected here and have to go, since
    // TearDown demands an empty list.
    std::erase_if(player.errors, [](const std::string& error) { return error.ends_with("cannot be read"); });
}

TEST_F(Picker, LocksWhatCostsTooMuchLeadershipAndSortsByItsMenu) {
    const Ref<LeaderCardMediator> mediator = make<LeaderCardMediator>();
    mediator->leaderBase = 30;
    mediator->leaders = {"13000001"};
    mediator->maxLeader = 46;
    use(mediator);
    open({.cardType = CardType::Cards, .selected = {"13000003"}});
    // The base of 30 plus 5 for the chosen 13000003.
    EXPECT_EQ(label("font3/k"), "35l46");
    // Expects a lock on each card that costs more than what is left, except the two that already
    // belong to the team.
    const auto expectLocksAbove = [&](int left) {
        for (const Ref<CardItem>& row : list().items()) {
            const CardItemData& entry = *row->getData();
            const bool isOfTeam =
                entry.actualSourceId() == "13000001" || entry.actualSourceId() == "13000003";
            EXPECT_EQ(row->getLock(), !isOfTeam && entry.leadership() > left) << entry.actualSourceId();
        }
    };
    // Now 35 are used of 34, so nothing is left and cards outside the team lock at any cost above
    // 0. Taking 13000003 out brings the use back to 30, which leaves 4.
    mediator->maxLeader = 34;
    // The limit was changed directly on the mediator, so the rows have to be told to work out
    // their locks anew.
    list().updateItems();
    expectLocksAbove(0);
    player.tapAt(kFirstToggle);
    expectLocksAbove(4);

    for (int taps = 0; taps < 3; ++taps) // Open, shut, and open again before it has shrunk.
        ASSERT_TRUE(player.tap("pickSort"));
    player.pass(1);
    ASSERT_TRUE(player.tap("search_level_down"));
    EXPECT_EQ(shown(2), SourceIds({"13000002", "13000001"}));
    ASSERT_TRUE(player.tap("search_level_up"));
    // From 13000003 on, the collector's levels are 1 + id % 20, which gives 13000020 level 1.
    EXPECT_EQ(list().items()[0]->getData()->level(), 1);
    expectLocksAbove(4);
}

TEST_F(Picker, LocksACardWhoseRecordNeverCame) {
    // A record that is already known would do without the server's answer, and the refusal
    // scripted below would have no effect.
    if (const Ref<CardInfo> known = CardInfoManager::GetCardInfo("13000008"))
        CardInfoManager::RemoveCardInfo(*known);
    player.replies["T_GINFO"] = Value::object({{"r", "-1"}});
    use(make<CardMediator>());
    open({.cardType = CardType::Cards});
    const auto isLocked = [&](std::string_view id) {
        // The id must be in the list, because the search result is used directly.
        return (*std::ranges::find(list().itemDatas, id, &CardItemData::actualSourceId))->isLocked;
    };
    EXPECT_TRUE(isLocked("13000008")) << "it would be fed away as a card of level 1";
    EXPECT_FALSE(isLocked("13000002"));
}

TEST_F(Picker, OrdersByEveryKey) {
    use(make<CardMediator>());
    open({});
    const auto entry = [&](std::string_view id) {
        return *std::ranges::find(list().itemDatas, id, &CardItemData::actualSourceId);
    };
    struct Case {
        std::string property;
        // The card named first has the greater value for the property. For "inteam" a later slot
        // counts as greater: 13000003 stands in the last one, behind 13000001.
        std::string_view higher, lower;
    };
    for (const Case& c : {Case{"ravik", "13000003", "23000002"}, Case{"star", "13000002", "13000001"},
                          Case{"lv", "13000001", "23000002"}, Case{"quality", "23000002", "13000003"},
                          Case{"iscaptain", "13000002", "23000002"}, Case{"inteam", "13000002", "13000004"},
                          Case{"inteam", "13000003", "13000001"}, Case{"isexp", "21000001", "23000002"}}) {
        // "none" decides nothing and passes on to the next key. With ">" the greater value comes
        // first, so the result is negative; with "<" the same pair gives a positive one.
        EXPECT_LT(SortFields::of({"none", c.property + ">"})->SortFunction(*entry(c.higher), *entry(c.lower)),
                  0)
            << c.property;
        EXPECT_GT(SortFields::of({c.property + "<"})->SortFunction(*entry(c.higher), *entry(c.lower)), 0)
            << c.property;
    }
}

} // namespace
} // namespace client::selectCardPanel
