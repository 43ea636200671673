/*
 * Plays through message boxes, pop-ups, the loading mask and tips as a player would meet them, by
 * tapping texts and letting time pass. Boxes, pop-ups, covers and the mask share the message
 * layer, so many tests judge by its child count and by what lies at its bottom; tips have a layer
 * of their own. Opening and closing take time, which is why a pass() of half a second stands
 * between most steps. A tap that comes too early is part of what is tested.
 */
#include "client/managers/MessageBoxManager.h"

#include "client/components/Say.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/MessageBroadcaster.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "tests/support/GameTest.h"

namespace client {

namespace {

// The constructors are inherited so that a derived fixture can choose the size of the window.
struct MessageBoxManagerTest : GameTest {
    using GameTest::GameTest;
    void SetUp() override { openGame(); }

    // Whether touches are kept from the screens below.
    bool isCovered() const {
        engine::DisplayObject* lowest = layer.childAt(0);
        return dynamic_cast<engine::Quad*>(lowest) != nullptr;
    }
    Ref<engine::DisplayObject> popUp() { return make<engine::Quad>(100, 100, 0x336699); }

    engine::Container& layer = *LayerManager::instance().messageParent;
    MessageBoxManager& messages = MessageBoxManager::instance();
};

TEST_F(MessageBoxManagerTest, AnswersWithThePressedButtonAndCloses) {
    std::vector<int> answers;
    auto answer = [&](int button) { answers.push_back(button); };
    const MessageBox* box = messages.Confirm("标题", "内容", answer);
    EXPECT_EQ(box, messages.topBox().get());
    pass(0.5);
    EXPECT_FALSE(LayerManager::instance().gameParent->isTouchable());
    EXPECT_FALSE(app.overlayStage().isVisible()) << "a field would lie over the text";
    for (int taps = 0; taps < 2; ++taps) // The second tap comes while the box is closing.
        EXPECT_TRUE(tapText("取消"));
    pass(0.5);
    EXPECT_EQ(layer.childCount(), 0);
    EXPECT_TRUE(LayerManager::instance().gameParent->isTouchable());
    EXPECT_TRUE(app.overlayStage().isVisible());

    // The answer to the first box opens the second while the first is still closing. The cover has
    // to stay for the new box although the old one goes.
    messages.Alert("", "第一", [&](int) { messages.Alert("", "第二", answer, "好"); });
    pass(0.5);
    EXPECT_TRUE(tapText("确定"));
    pass(0.5);
    EXPECT_EQ(findText(layer, "第一"), nullptr);
    EXPECT_TRUE(isCovered());
    messages.topBox()->autoClick();
    pass(0.5);
    EXPECT_EQ(layer.childCount(), 0);
    // The single 1 comes from the first tap on the first box. Neither the second tap nor
    // autoClick() adds an answer.
    EXPECT_EQ(answers, std::vector<int>{1});
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(MessageBoxManagerTest, ADoubleTapAnswersOnlyTheUpperOfTwoQuestions) {
    std::vector<std::string> answered;
    for (const char* question : {"下面", "上面"})
        messages.Confirm("", question, [&, question](int) { answered.push_back(question); });
    pass(0.5);
    app.gameClock().setSpeed(2); // As in a battle.
    // The first tap answers the upper box. The second comes 0.3 s later, too soon for the lower
    // box, and is swallowed; the third, another 0.5 s later, answers it. The doubled clock must
    // not shorten that wait.
    for (double pause : {0.3, 0.5, 0.0}) {
        EXPECT_TRUE(tapText("取消"));
        pass(pause);
    }
    EXPECT_EQ(answered, (std::vector<std::string>{"上面", "下面"}));
    EXPECT_FALSE(messages.topBox());
}

TEST_F(MessageBoxManagerTest, TakesNoAnswerAtOnceAlsoAfterASlowFrame) {
    int answers = 0;
    messages.Confirm("", "慢", [&](int) { ++answers; });
    // One long frame directly after opening must not use up the waiting time. After 0.25 s and 0.2
    // s more the tap still finds the button but gets no answer; half a second later it does.
    app.step(0.25);
    for (double seconds : {0.2, 0.5}) {
        pass(seconds);
        EXPECT_TRUE(tapText("确定"));
        EXPECT_EQ(answers, seconds == 0.2 ? 0 : 1);
    }
}

TEST_F(MessageBoxManagerTest, SaysTheSameOnlyOnceAtATimeUnlessSomebodyWaitsForTheAnswer) {
    int answers = 0;
    // Three equal alerts without a callback make one box. The same text with a callback gets its
    // own, since its caller waits for the answer, and the other text makes the third.
    for (int night = 0; night < 3; ++night)
        say::alert("出错了");
    say::alert("出错了", [&] { ++answers; });
    say::alert("没有了");
    for (int boxes = 3; boxes > 0; --boxes) {
        ASSERT_TRUE(messages.topBox());
        pass(0.5);
        EXPECT_TRUE(tapText("确定"));
    }
    EXPECT_FALSE(messages.topBox());
    EXPECT_EQ(answers, 1);
    // Once its box has closed, the same text may be shown again.
    say::alert("出错了");
    EXPECT_TRUE(messages.topBox());
}

TEST_F(MessageBoxManagerTest, KnowsPopUpsByTheirView) {
    Ref<engine::DisplayObject> one = popUp(), other = popUp();
    int ends = 0;
    messages.AddObject(one);
    messages.AddObject(other);
    pass(0.5);
    // A view counts as gone from the moment its removal begins, though it stays on the layer until
    // the effect ends. Adding it again in that time calls the removal off, and the callbacks of
    // the removal do not run.
    for (int taps = 0; taps < 2; ++taps)
        messages.RemoveObject(*one, {.onDone = [&] { ++ends; }});
    EXPECT_FALSE(messages.isShowing(*one));
    EXPECT_TRUE(isCovered()) << "the other one's cover";
    messages.AddObject(one); // Shown again before it has closed.
    pass(0.5);
    EXPECT_TRUE(messages.isShowing(*one));
    // The closing effect must leave no trace in the size of a view that is shown again.
    EXPECT_EQ(one->scaleX(), 1);
    EXPECT_EQ(ends, 0);

    other->dispose(); // A change of screen does this.
    EXPECT_TRUE(isCovered());
    // Taking the view off its parent, past the manager, has to take its cover along too.
    one->removeFromParent();
    EXPECT_EQ(layer.childCount(), 0);
    EXPECT_FALSE(messages.isShowing(*one));

    // Without dims no cover is added, so the view is the only child of the layer.
    messages.AddObject(one, {.x = 10, .y = 20, .hasEffect = false, .dims = false});
    EXPECT_FALSE(one->parent() != &layer || layer.childCount() > 1);
    EXPECT_EQ(one->position(), (engine::Point{10, 20}));
    // Without an effect the removal ends inside the call, and onDone has run before the next line.
    messages.RemoveObject(*one, {.hasEffect = false, .onDone = [&] { ++ends; }});
    EXPECT_EQ(ends, 1);
}

TEST_F(MessageBoxManagerTest, KeepsTheFingerFromAPopUpThatLiesUnderAnother) {
    int touches = 0;
    auto lower = make<engine::Quad>(40, 40, 0x336699);
    lower->on(engine::event::kTouch, [&] { ++touches; });
    messages.AddObject(lower, {.x = 0, .y = 0});
    // Waits until effects are over and clears the counter, so that only the touch of this very tap
    // counts.
    auto isReached = [&] {
        pass(0.5);
        touches = 0;
        tap(*lower);
        return touches > 0;
    };

    Ref<engine::DisplayObject> upper = popUp();
    messages.AddObject(upper);
    EXPECT_FALSE(isReached());
    // A hidden pop-up must not go on blocking what lies below it, and has to block again once it
    // is visible.
    upper->setVisible(false);
    EXPECT_TRUE(isReached());
    upper->setVisible(true);
    EXPECT_FALSE(isReached());
    messages.RemoveObject(*upper);
    EXPECT_TRUE(isReached());
    // Without dims the lower one stays within reach: it is the cover that keeps the finger away,
    // not the pop-up.
    messages.AddObject(upper, {.dims = false});
    EXPECT_TRUE(isReached());
}

TEST_F(MessageBoxManagerTest, TellsEverybodyWhoRemovesAPopUpThatItHasLeft) {
    // What may happen between the start of a removal and the end of its effect: nothing, the view
    // being disposed by somebody else, or a removal that ends at once.
    const std::function<void(engine::DisplayObject&)> meanwhile[] = {
        [](auto&) {},
        [](auto& view) { view.dispose(); },
        [this](auto& view) { messages.RemoveObject(view, {.hasEffect = false}); },
    };
    for (const auto& happen : meanwhile) {
        Ref<engine::DisplayObject> view = popUp();
        messages.AddObject(view);
        std::string told;
        messages.RemoveObject(*view, {.onDone = [&] { told += 'a'; }});
        // A second removal joins the first: both callbacks run, in the order of the calls, and the
        // view is disposed because one of the two asked for it.
        messages.RemoveObject(*view, {.onDone = [&] { told += 'b'; }, .disposes = true});
        happen(*view);
        pass(0.5);
        EXPECT_EQ(told, "ab");
        EXPECT_TRUE(view->isDisposed());
        EXPECT_EQ(layer.childCount(), 0);
    }
}

TEST_F(MessageBoxManagerTest, KeepsABoxOnTopAndAnswerableWhileTheGameWaits) {
    pass(0.5); // Until the animation of the mask is loaded.
    int answers = 0, touches = 0;
    messages.Loading();
    messages.Alert("", "出错了", [&](int) { ++answers; });
    // The page comes last and is large enough to cover box and mask, yet it has to be put below
    // both.
    auto page = make<engine::Quad>(640, 960, 0x336699);
    page->on(engine::event::kTouch, [&] { ++touches; });
    messages.AddObject(page, {.x = 0, .y = 0});
    // Serves only as a place to tap. As it takes no touches itself, the tap goes to whatever lies
    // beneath it.
    auto corner = layer.add<engine::Quad>({}, 20, 20, 0x336699);
    corner->setTouchable(false);
    pass(0.5);
    tap(*corner);
    EXPECT_TRUE(tapText("确定"));
    pass(0.5);
    EXPECT_EQ(answers, 1);
    // The box is gone, but the wait is not over, so the mask still keeps the page from being
    // touched.
    tap(*corner);
    EXPECT_EQ(touches, 0) << "first below the box, then below the mask";
    messages.LoadComplete();
    tap(*corner);
    EXPECT_GT(touches, 0);
}

TEST_F(MessageBoxManagerTest, TakesAwayAPopUpThatCannotBeBuilt) {
    struct Broken : PanelBase_SL {
        void onShow() override { throw std::runtime_error("a table is missing"); }
    };
    auto broken = make<Broken>();
    broken->Show();
    // The second round shows that a failed attempt leaves nothing behind that would change the
    // next one.
    for (int showing = 0; showing < 2; ++showing) {
        messages.AddObject(broken);
        pass(0.5);
        EXPECT_EQ(layer.childCount(), 0);
    }
}

TEST_F(MessageBoxManagerTest, MasksTheGameUntilTheLastWaitIsOver) {
    // The mask comes up only when its animation is there, so this asks again until it does. Each
    // try ends the wait it began and leaves none open for the checks below.
    ASSERT_TRUE(passUntil([&] {
        messages.Loading("读取中", "probe");
        bool isUp = !app.gameStage().isTouchable();
        messages.LoadComplete("probe");
        return isUp;
    }));
    EXPECT_TRUE(app.gameStage().isTouchable());
    // Waits are told apart by name: the mask stays until each has ended, and an unknown name ends
    // none of them.
    messages.Loading("", "one");
    messages.Loading("", "other");
    messages.LoadComplete("one");
    messages.LoadComplete("unknown");
    EXPECT_FALSE(app.gameStage().isTouchable());
    messages.LoadComplete("other");
    EXPECT_TRUE(app.gameStage().isTouchable());
    EXPECT_EQ(layer.childCount(), 0);

    // Without a connection, every wait ends, and what the player has opened stays.
    Ref<engine::DisplayObject> open = popUp();
    messages.AddObject(open);
    messages.addCoverDirect();
    messages.Loading("", "one");
    messages.LoadError("", {}, "", MessageService::Show::Nothing);
    EXPECT_TRUE(app.gameStage().isTouchable());
    EXPECT_TRUE(isCovered());
    messages.RemoveObject(*open, {.hasEffect = false});
    EXPECT_EQ(layer.childCount(), 0);
}

TEST_F(MessageBoxManagerTest, StacksTipsThatComeTogether) {
    engine::Container& tips = *LayerManager::instance().tipsParent;
    for (const char* text : {"一", "二", "三"})
        messages.TipMessage(text);
    ASSERT_EQ(tips.childCount(), 3);
    // The first tip stands at 300 and each further one starts no higher than the lower edge of the
    // one before. When all have gone, the next begins at 300 again.
    EXPECT_EQ(tips.childAt(0)->y(), 300);
    for (int i = 1; i < 3; ++i)
        EXPECT_GE(tips.childAt(i)->y(), tips.childAt(i - 1)->y() + tips.childAt(i - 1)->height());
    pass(1);
    EXPECT_EQ(tips.childAt(0)->alpha(), 1);
    pass(1);
    EXPECT_EQ(tips.childCount(), 0);
    messages.TipMessage("四");
    EXPECT_EQ(tips.childAt(0)->y(), 300);
}

TEST_F(MessageBoxManagerTest, NamesThePlayersFigures) {
    UserInfoManager::instance().init();
    MessageBroadcaster::acceptNetMsg(Value::object(
        {{"m", "U_SetUser"}, {"p", Value::list({Value::object({{"uid", "7"}, {"gamepoint", 250}})})}}));
    struct Case {
        std::string content, shown;
    };
    // Only the first placeholder is replaced. A name without a figure is shown without its percent
    // signs, while percent signs around other text, as in "5% 和 10%", stay as they are.
    for (const Case& c :
         {Case{"有 %gamePoint% 金币, %gamePoint%", "有 250 金币, %gamePoint%"}, Case{"%nothing%", "nothing"},
          Case{"5% 和 10%", "5% 和 10%"}, Case{"100%", "100%"}}) {
        messages.Alert("", c.content);
        EXPECT_NE(findText(layer, c.shown), nullptr) << c.content;
    }
}

struct BoxPicture : MessageBoxManagerTest, testing::WithParamInterface<engine::Size> {
    BoxPicture() : MessageBoxManagerTest(GetParam()) {}
};

TEST_P(BoxPicture, FitsTheWindow) {
    // Three buttons and a text longer than one line make the box as wide as it is likely to get.
    messages.Confirm("提示", "背包已满,请整理背包后再来领取奖励。你也可以先去强化卡牌,腾出一些位置。", {},
                     {"去背包", "去强化", "取消"});
    messages.TipMessage("金币不足");
    messages.TipMessage("一条很长的提示:对方的公会正在进行城战,请在今天晚上九点以后再来挑战他们的守卫队伍");
    pass(1);
    savePicture("boxes-" + std::to_string(static_cast<int>(GetParam().width)));
    const engine::Rectangle box = messages.topBox()->bounds(&app.gameStage());
    EXPECT_GE(box.x, 0);
    EXPECT_LE(box.right(), GetParam().width);
}

// The width names each case, "540" and "768". Test names must be unique, so a further size with
// one of these widths would need another naming.
INSTANTIATE_TEST_SUITE_P(Sizes, BoxPicture, testing::Values(engine::Size{540, 960}, engine::Size{768, 1024}),
                         [](const auto& size) { return std::to_string(static_cast<int>(size.param.width)); });

} // namespace

} // namespace client
