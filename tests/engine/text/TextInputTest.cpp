/*
 * Plays a person at a text field: touches go in through the app, letters and keys through the
 * shared keyboard, and the results are read from the field's text, the caret's place and the
 * events heard. The keyboard is one for the whole program and knows at most one focused field, so
 * much here turns on which field has the focus and when it is lost. A word being composed already
 * shows in the text, but a change is told once it is finished. Places are in stage units: at size
 * 20 a Chinese character is 20 wide, and the first field begins at x 100.
 */
#include "engine/text/TextInput.h"

#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/display/Quad.h"

namespace {

using namespace engine;
using Key = Keyboard::Key;
using testing::ElementsAre;

// Members are built from top to bottom, and each needs those above it: the run makes the app,
// whose overlay stage holds the box with the field. The field covers x 100 to 300 and y 100 to
// 140, which the tap places below rely on.
struct TextInputTest : testing::Test {
    engine::Run run;
    App& app = run.create<App>(AppOptions{.display = AppOptions::Display::None, .isTest = true});
    Keyboard& keyboard = Keyboard::instance();
    Ref<Container> box = app.overlayStage().add<Container>({0, 0});
    Ref<TextInput> input = box->add<TextInput>({100, 100}, 200, 40, TextStyle{.size = 20});
    std::vector<std::string> heard;

    void SetUp() override { watch(*input, ""); }
    // The name goes before each event, so that two fields can share one list and still be told
    // apart, as in "2 focusIn". The name is captured by value because the listener outlives this
    // call.
    void watch(TextInput& field, std::string name) {
        for (std::string_view type : {event::kTriggered, event::kFocusIn, event::kFocusOut, event::kChange})
            field.on(type, [this, name, type] { heard.push_back(name + std::string(type)); });
    }
    // The steps take no time, so two taps in a row near the same place count as a double click. A
    // test that wants two single taps has to let time pass between them.
    void tap(Point place) {
        app.touch(TouchPhase::Began, place);
        app.touch(TouchPhase::Ended, place);
        app.step(0);
        app.step(0);
    }
    // Empties the list as it hands it over, so each check sees what has happened since the one
    // before.
    std::vector<std::string> takeHeard() { return std::exchange(heard, {}); }
};

TEST_F(TextInputTest, TellsOnlyOfThePlayersEdits) {
    input->setText("旧的");
    EXPECT_THAT(takeHeard(), ElementsAre());
    // To the right of the two characters, which end at 140, so the caret goes behind them and the
    // next letter is appended.
    tap({290, 120});
    EXPECT_THAT(takeHeard(), ElementsAre("focusIn", "triggered"));
    keyboard.type("新");
    EXPECT_EQ(input->text(), "旧的新");
    EXPECT_THAT(takeHeard(), ElementsAre("change"));
    // Silent even while the field has the focus. The keys after it change nothing either: two move
    // the caret, and Delete at the end has nothing to remove.
    input->setText("代码");
    keyboard.press(Key::Left);
    keyboard.press(Key::End);
    keyboard.press(Key::Delete);
    EXPECT_THAT(takeHeard(), ElementsAre());
    keyboard.press(Key::Backspace);
    EXPECT_EQ(input->text(), "代");
    EXPECT_THAT(takeHeard(), ElementsAre("change"));
}

TEST_F(TextInputTest, LosesTheFocusWhenThePlayerCanNoLongerReachIt) {
    struct Case {
        const char* name;
        std::function<void(TextInputTest&)> act;
    };
    const Case cases[] = {
        {"hidden", [](TextInputTest& t) { t.input->setVisible(false); }},
        {"locked", [](TextInputTest& t) { t.input->setTouchable(false); }},
        {"taken off", [](TextInputTest& t) { t.input->removeFromParent(); }},
        {"its box taken off", [](TextInputTest& t) { t.box->removeFromParent(); }},
        {"its box hidden", [](TextInputTest& t) { t.box->setVisible(false); }},
        {"its box locked", [](TextInputTest& t) { t.box->setTouchable(false); }},
        {"scrolled away",
         [](TextInputTest& t) {
             // The clip begins at y 140, just where the field ends, so nothing of the field is
             // left to see.
             t.box->setClip(Rectangle{100, 140, 200, 400});
         }},
        {"under a pop-up",
         [](TextInputTest& t) { t.app.overlayStage().add<Quad>({}, 640, 960, kBlack)->setTouchable(true); }},
        {"a tap elsewhere",
         [](TextInputTest& t) {
             t.tap({400, 600});
         }},
        {"done", [](TextInputTest& t) { t.keyboard.press(Key::Enter); }},
        {"disposed", [](TextInputTest& t) { t.input->dispose(); }},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // Takes away what the case before has left, such as the pop-up. The box survives because
        // the fixture holds a reference to it, and then gets back its visibility, touch and clip.
        app.overlayStage().removeChildren();
        app.overlayStage().addChild(box);
        box->setVisible(true);
        box->setTouchable(true);
        box->setClip({});
        // Each case gets a new field, as the last one may be disposed or without a parent. It has
        // no listeners yet, hence the watch below.
        input = box->add<TextInput>({100, 100}, 200, 40);
        input->focus();
        ASSERT_EQ(keyboard.focused(), input.get());
        watch(*input, "");
        // Leaves a word unfinished, so that each way of losing the focus must also settle the
        // composition: its letters stay in the text, and what is typed later does not arrive.
        keyboard.compose("ni");
        c.act(*this);
        app.step(0.1);
        EXPECT_EQ(keyboard.focused(), nullptr);
        EXPECT_EQ(takeHeard().back(), "focusOut");
        keyboard.type("丢了");
        EXPECT_EQ(input->text(), "ni") << "it was seen there";
    }
}

// Locking the stage itself differs from locking the box within it, which ends the focus in the
// test above.
TEST_F(TextInputTest, StaysWithThePlayerWhileAStageIsLockedForAMoment) {
    input->focus();
    app.overlayStage().setTouchable(false);
    app.step(0.1);
    keyboard.type("还在");
    EXPECT_EQ(input->text(), "还在");
}

TEST_F(TextInputTest, HandsTheFocusFromOneFieldToTheOther) {
    const Ref<TextInput> other = box->add<TextInput>({100, 200}, 200, 40);
    watch(*other, "2 ");
    input->focus();
    tap({150, 220});
    // The first field tells of its loss before the second tells of its gain, and the tap itself
    // comes last.
    EXPECT_THAT(takeHeard(), ElementsAre("focusIn", "focusOut", "2 focusIn", "2 triggered"));
    keyboard.type("二");
    EXPECT_EQ(other->text(), "二");
    // The focused field leaves its parent while a reference still holds it, and the other one is
    // disposed after the fixture has let go of it. The focus must be gone without a step in
    // between.
    box->removeChild(*other);
    input = nullptr;
    box->disposeChildren();
    EXPECT_EQ(keyboard.focused(), nullptr);
}

TEST_F(TextInputTest, LimitsWhatIsTypedButNotWhatIsSet) {
    struct Case {
        std::string allowed;
        // Counts characters, not bytes: of "一二三四" three remain, which are nine bytes. Zero sets no
        // limit, as an empty list of allowed characters permits any.
        int most;
        std::string set;
        std::string typed;
        std::string text;
    };
    // The limits hold for typing alone: the "x" that was set stays in front of "123", and five
    // characters stay where three are the most. With "1" set and five allowed, four of the six
    // nines fit. A hyphen between two characters makes a range, and square brackets merely group.
    // The line break in the first case is dropped because the field has a single line.
    const Case cases[] = {
        {"", 0, "", "任何 text\n", "任何 text"},
        {"", 3, "", "一二三四", "一二三"},
        {"", 3, "已经五个字", "六", "已经五个字"},
        {"0-9", 0, "x", "1a2-3国", "x123"},
        {"[0-9][a-z][A-Z]", 12, "", "Abc_123[]-测试zZ9", "Abc123zZ9"},
        {"0-9", 5, "1", "999999", "19999"},
        {"a\u4E00-\u9FFF", 0, "", "abc字1", "a字"},
    };
    for (const Case& c : cases) {
        input->setRestrict(c.allowed);
        input->setMaxChars(c.most);
        input->setText(c.set);
        input->focus();
        keyboard.type(c.typed);
        EXPECT_EQ(input->text(), c.text);
    }
}

TEST_F(TextInputTest, TypesOverWhatIsSelected) {
    using Edit = std::function<void(Keyboard&)>;
    // Returns an edit to be run later, so the key and the count are captured by value.
    const auto press = [](Key key, int times = 1) -> Edit {
        return [=](Keyboard& keys) {
            for (int i = 0; i < times; ++i)
                keys.press(key);
        };
    };
    // With Shift held, the moving key stretches or shrinks the selection from where it began.
    const auto mark = [](Key key, int times = 1) -> Edit {
        return [=](Keyboard& keys) {
            for (int i = 0; i < times; ++i)
                keys.press(key, Keyboard::Shift::Down);
        };
    };
    const auto type = [](std::string text) -> Edit { return [=](Keyboard& keys) { keys.type(text); }; };
    const Edit all = [](Keyboard& keys) { keys.selectAll(); };
    struct Case {
        std::vector<Edit> edits;
        std::string text; // Of "12345", where no more than five digits fit.
    };
    // Each case starts with the caret at the end. Two marked steps to the left select "45"; a
    // plain Left then drops the selection and goes to its start, so Backspace removes the 3 and
    // leaves "1245". A plain Right goes to its end in the same way. What is selected makes room
    // for what is typed, so all five digits of "67890" fit.
    const Case cases[] = {
        {{all, type("9")}, "9"},
        {{all, type("好")}, "12345"}, // Nothing comes in its place.
        {{all, type("6789012")}, "67890"},
        {{all, press(Key::Delete)}, ""},
        {{mark(Key::Left, 2), type("9")}, "1239"},
        {{mark(Key::Left, 2), press(Key::Backspace)}, "123"},
        {{mark(Key::Left, 2), press(Key::Left), press(Key::Backspace)}, "1245"},
        {{mark(Key::Left, 2), mark(Key::Right), press(Key::Delete)}, "1234"},
        {{press(Key::Home), mark(Key::Right, 2), press(Key::Right), press(Key::Delete)}, "1245"},
        {{press(Key::Left, 2), mark(Key::Home), press(Key::Delete)}, "45"},
        {{press(Key::Home), mark(Key::End), press(Key::Delete)}, ""},
    };
    input->setRestrict("0-9");
    input->setMaxChars(5);
    input->focus();
    for (const Case& c : cases) {
        input->setText("12345");
        for (const Edit& edit : c.edits)
            edit(keyboard);
        EXPECT_EQ(input->text(), c.text) << "case " << &c - cases;
    }
}

TEST_F(TextInputTest, ACompositionTakesThePlaceOfWhatIsSelectedOnceItIsFinished) {
    input->setText("你们好");
    input->focus();
    keyboard.selectAll();
    keyboard.compose("wo");
    // An empty composition calls the word off. The old text returns and is still selected, since
    // the word finished below replaces all three characters.
    keyboard.compose("");
    EXPECT_EQ(input->text(), "你们好");
    keyboard.compose("wo");
    keyboard.type("我");
    EXPECT_EQ(input->text(), "我");
}

TEST_F(TextInputTest, SelectsByDraggingAndByADoubleClick) {
    input->setText("一二，三四五");
    const auto drag = [this](Point from, Point to) {
        app.touch(TouchPhase::Began, from);
        app.step(0);
        app.touch(TouchPhase::Moved, to);
        app.touch(TouchPhase::Ended, to);
        // A second passes, so that the next touch is not taken for the second half of a double
        // click.
        app.step(1);
    };
    // Places round to the nearest gap between characters: 121 to 120 and 159 to 160, which
    // encloses the second and the third character.
    drag({121, 110}, {159, 130});
    EXPECT_EQ(keyboard.selected(), "二，");
    drag({159, 110}, {50, 300});
    EXPECT_EQ(keyboard.selected(), "一二，") << "the finger may leave the field";
    tap({190, 110});
    EXPECT_EQ(keyboard.selected(), "");
    // Close enough to the tap before to make a double click, which selects the word under it as
    // far as the comma.
    tap({191, 110});
    EXPECT_EQ(keyboard.selected(), "三四五");
    tap({121, 110});
    EXPECT_EQ(keyboard.selected(), "") << "two taps in different places";
    // A password does not give its letters away, even when all of it is selected.
    input->setPassword(true);
    keyboard.selectAll();
    EXPECT_EQ(keyboard.selected(), "");
}

TEST_F(TextInputTest, TheFinishedWordReplacesTheComposition) {
    input->setText("我们");
    input->focus();
    keyboard.press(Key::Left);
    const double before = keyboard.caretOnStage().x;
    keyboard.compose("ni hao");
    EXPECT_EQ(input->text(), "我ni hao们");
    EXPECT_GT(keyboard.caretOnStage().x, before + 30);
    keyboard.type("你好");
    EXPECT_EQ(input->text(), "我你好们");
    // Two characters of 20 each have taken the place of the composed letters. Had those stayed,
    // the caret would stand further right.
    EXPECT_NEAR(keyboard.caretOnStage().x, before + 40, 1);
    EXPECT_THAT(takeHeard(), ElementsAre("focusIn", "change"));
}

TEST_F(TextInputTest, AnUnfinishedWordStaysWhereItWasSeen) {
    const Ref<TextInput> other = box->add<TextInput>({100, 200}, 200, 40);
    const Ref<Quad> button = app.overlayStage().add<Quad>({100, 300}, 200, 40, kBlack);
    std::string found;
    button->on(event::kTouch, [&] { found = input->text() + " after " + heard.back(); });
    // Focusing selects the old name, so the composed word replaces it instead of joining it.
    input->setSelectedAtFocus(true);
    input->setMaxChars(3);
    // One tap on the other field, one on the button and one at the start of the field itself. The
    // next letter goes to the other field, nowhere, or in front of the kept word.
    for (const Point place : {Point{150, 220}, {150, 320}, {101, 120}}) {
        input->setText("旧名");
        input->focus();
        // Asking also clears the mark, so this drops what setting the text and the focus may have
        // left. Composing must not raise it again, but the tap must.
        keyboard.takeInterruption();
        keyboard.compose("你好");
        EXPECT_FALSE(keyboard.takeInterruption());
        tap(place);
        EXPECT_TRUE(keyboard.takeInterruption()) << "else it goes on with the word";
        keyboard.type("吗");
        EXPECT_EQ(input->text(), place.y == 120 ? "吗你好" : "你好");
        EXPECT_EQ(other->text(), place.y == 220 ? "吗" : "");
        other->setText("");
        input->blur();
        app.step(1);
    }
    EXPECT_EQ(found, "你好 after focusIn") << "the button finds it, and then the field tells of it";

    input->focus();
    keyboard.compose("wo men");
    // Six letters do not fit where three may stand, so none of them is shown and the old text
    // stays.
    EXPECT_EQ(input->text(), "吗你好") << "half of it would be another word";
    keyboard.compose("我们");
    input->setText("新的");
    EXPECT_EQ(input->text(), "新的");
    EXPECT_TRUE(keyboard.takeInterruption());
}

TEST_F(TextInputTest, TheEndOfAWordMayEndFields) {
    const Ref<TextInput> other = box->add<TextInput>({100, 200}, 200, 40);
    input->on(event::kChange, [&] { other->removeFromParent(); });
    input->focus();
    keyboard.compose("ni");
    // Moving the focus finishes the word, whose change event removes the very field that is about
    // to get the focus. Neither field may end up with it.
    other->focus();
    EXPECT_EQ(keyboard.focused(), nullptr);

    // A plain pointer, since the stage holds the field, and a reference kept in the field's own
    // listener would keep it alive.
    TextInput* alone = app.overlayStage().add<TextInput>({100, 300}, 200, 40).get();
    alone->on(event::kChange, [alone] { alone->dispose(); });
    alone->focus();
    keyboard.compose("ni");
    app.keyDown(App::kBackKey);
    EXPECT_EQ(keyboard.focused(), nullptr);
}

TEST_F(TextInputTest, PutsTheCaretWhereThePlayerTaps) {
    for (const bool isPassword : {false, true}) {
        input->setPassword(isPassword);
        input->setText("一二三四");
        // The nearest gap is at 140, behind the second character. The hidden letters of a password
        // have to give the same place.
        tap({141, 110});
        keyboard.type("X");
        EXPECT_EQ(input->text(), "一二X三四");
        input->blur();
        app.step(1); // Else the next tap makes it a double click.
    }
    input->setPassword(false);
    input->setMultiline(true);
    input->setHeight(100);
    input->setText("第一行\n第二行");
    tap({290, 110});
    // In a field of several lines Enter begins a new line and keeps the focus, while in a single
    // line it ends the editing.
    keyboard.press(Key::Enter);
    keyboard.press(Key::Home);
    keyboard.type("新");
    EXPECT_EQ(input->text(), "第一行\n新\n第二行");
    keyboard.press(Key::Down);
    keyboard.type("在");
    // The caret is behind the second character of the last line. The middle line has one
    // character, so the caret stops at its end, and the next Up keeps that place instead of the
    // former one.
    keyboard.press(Key::Up);
    keyboard.press(Key::Up);
    keyboard.type("也");
    EXPECT_EQ(input->text(), "第也一行\n新\n第在二行");
}

TEST_F(TextInputTest, KeepsTheCaretInTheBoxOfALongText) {
    input->focus();
    // Sixty characters are far wider than the 200 of the field, so the text has to slide under the
    // caret. The sixty steps to the left below lead back to its start.
    for (int i = 0; i < 30; ++i) {
        keyboard.type("国a");
        EXPECT_LE(keyboard.caretOnStage().right(), 300.5);
    }
    for (int i = 0; i < 60; ++i) {
        keyboard.press(Key::Left);
        EXPECT_GE(keyboard.caretOnStage().x, 99.5);
    }
    EXPECT_NEAR(keyboard.caretOnStage().x, 100, 0.5);
}

} // namespace
