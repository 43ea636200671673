/*
 * Fills the toolkit pages of the gallery, on which the client's ready-made controls stand in fixed
 * states under captions. A page function adds controls through page.show, or through page.place
 * when the display object is made beforehand, and breaks rows with newRow. Where a picture depends
 * on loading or movement, the function calls page.run to let time pass. The page is printed after
 * the function returns, so the state it leaves is the state in the picture. The table at the end
 * ties each function to the name under which its page is saved.
 */
#include "client/components/ButtonSprite.h"
#include "client/components/CardHeadPortrait.h"
#include "client/components/CardView.h"
#include "client/components/CheckBox_SL.h"
#include "client/components/DownloadProcess.h"
#include "client/components/GameButton_kit.h"
#include "client/components/GameImage.h"
#include "client/components/ImageButton.h"
#include "client/components/ImageLabel.h"
#include "client/components/RewriteTextField.h"
#include "client/components/S3ImageProgressBar.h"
#include "client/components/VScrollList.h"
#include "client/managers/CardViewManager.h"
#include "client/managers/TextureManager.h"
#include "client/tools/EffectTools.h"
#include "client/utils/Frame.h"
#include "tests/support/gallery/Page.h"

namespace gallery {

using namespace client;
using engine::Size;

namespace {

Ref<engine::Texture> common(std::string_view name) {
    return TextureManager::GetCommonTexture(name);
}

Ref<engine::Atlas> commonAtlas() {
    return TextureManager::GetGlobalTextureAtlas("common");
}

// Long enough for every picture to be loaded.
constexpr double kLoading = 2;

// The portraits in the ButtonSprites load their pictures over time, so the run comes last, when
// every control is in place.
void gameButtons(Page& page) {
    constexpr Size kButton{150, 56};
    // The button is returned so that a caller can change it further, as the pressed one does. The
    // label is taken by value because it is moved into the control.
    auto show = [&](std::string_view caption, std::string label = {}) {
        auto button = page.show<GameButton>(caption, kButton, page.picture("btn"), std::move(label));
        button->setLabelStyle({.size = 22, .color = engine::kWhite, .bold = true});
        return button;
    };
    show("GameButton", "出发");
    Page::press(*show("pressed", "出发"));
    // Nothing is set after construction but setTouchable(false), so that call alone puts the
    // button into the state that the caption names.
    auto state = page.show<StateButton>("StateButton, locked", kButton, page.picture("btn"), "", nullptr,
                                        page.picture("unfightBtn"));
    state->setTouchable(false);
    page.newRow();

    auto image = [&](std::string_view caption) {
        return page.show<ImageButton>(caption, kButton, page.picture("btn"), nullptr,
                                      page.picture("coin_icon"));
    };
    image("ImageButton");
    Page::press(*image("pressed: caption stays"));
    // The colour matrix belongs to the display object and not to its texture. A temporary image
    // therefore carries the filter and is cloned into a texture of its own, which leaves the
    // shared "btn" picture in colour. The filter has to be set before the clone is made. The image
    // itself is not added to the page.
    auto grey = make<engine::Image>(page.picture("btn"));
    grey->setColorMatrix(EffectTools::GrayFilters());
    auto locked = image("locked, a grey copy");
    locked->setDisabledTexture(TextureManager::CloneTexture(grey.get()));
    locked->setTouchable(false);
    page.newRow();

    // The caption also chooses the state: "pressed" is pressed before setEnabled(true), and only
    // "disabled" gets setEnabled(false). Rewording a caption here changes what is shown.
    for (std::string_view caption : {"ButtonSprite", "pressed", "disabled"}) {
        auto sprite = page.show<ButtonSprite>(caption, Size{130, 130});
        auto portrait = make<CardHeadPortrait>();
        portrait->setPosition({60, 60});
        portrait->setHead("13000001");
        sprite->addChildToContent(portrait);
        if (caption == "pressed")
            Page::press(*sprite);
        sprite->setEnabled(caption != "disabled");
    }
    // Both pictures go to each tab, and setSelected decides between the two states, so off and on
    // stand side by side.
    for (bool isOn : {false, true}) {
        auto tab = page.show<GameButton_kit>(isOn ? "tab, on" : "tab, off", {100, 40},
                                             page.picture("unfightBtn"), page.picture("fightBtn"));
        tab->setSelected(isOn);
    }
    for (bool isOn : {false, true})
        page.show<CheckBox_SL>(isOn ? "ticked" : "not ticked", {60, 40})->setSelected(isOn);
    page.run(kLoading);
}

void frames(Page& page) {
    auto show = [&](std::string_view caption, Ref<engine::DisplayObject> frame) {
        constexpr double kScale = 0.45;
        // Measured while the frame still has its full size: a frame 600 wide takes a place 270
        // wide. Measured after setScale, the factor could count twice.
        Size size{frame->width() * kScale, frame->height() * kScale};
        frame->setScale(kScale);
        page.place(caption, size).addChild(frame);
    };
    show("frameBg", Frame::frameBg());
    show("frame1", Frame::frame1());
    show("frame2", Frame::frame2());
    show("frame3", Frame::frame3());
    show("frame4", Frame::frame4());
    show("frame5", Frame::frame5());
    show("frame6", Frame::frame6());
    show("frame7", Frame::frame7(300));
    page.newRow();
    page.show<ImageLabel>("ImageLabel: the title bar", Size{600, 110}, common("topbg"), common("title/3"));
}

// These texts are put together from pictures: a control gets an atlas, the beginning of the
// picture names and a string. Marks in angle brackets, such as <star>, stand among the plain
// characters of that string.
void glyphs(Page& page) {
    // All three labels share text, size and font, so only the alignment differs. The button
    // picture behind them shows the bounds against which to judge it.
    auto label = [&](std::string_view caption, engine::HAlign align) {
        auto label = page.show<TextureLabel>(caption, Size{180, 60}, commonAtlas(),
                                             "card_head_portrait/font1/", "3l10");
        label->setBgTexture(page.picture("btn"));
        label->setHorizontalAlign(align);
        return label;
    };
    page.show<TextureTextField>("level", Size{110, 40}, commonAtlas(), "card_head_portrait/font/", "<lv.>42",
                                -3);
    page.show<TextureTextField>("count", Size{110, 40}, commonAtlas(), "card_head_portrait/font1/", "12l30");
    page.show<TextureTextField>("two lines", Size{110, 70}, commonAtlas(), "card_head_portrait/font1/",
                                "12<br>345");
    page.show<TextureTextField>("stars", Size{220, 50}, commonAtlas(), "card_view/",
                                "<star><star><star><star>", 5);
    page.newRow();
    label("TextureLabel, left", engine::HAlign::Left);
    label("centre", engine::HAlign::Center);
    auto withIcon = label("right, with an icon", engine::HAlign::Right);
    withIcon->setIconTexture(common("card_head_portrait/lock"));
    // Both offsets are negative, so icon and text move left. The text moves 60 and the icon 20,
    // which shifts the text 40 further.
    withIcon->setIconOffsetX(-20);
    withIcon->setTextOffsetX(-60);
    page.newRow();
    RewriteTextField::Style style{.size = 20, .color = engine::kWhite, .hAlign = engine::HAlign::Left};
    // The size is given twice: first for the place on the page, then as the field's own width and
    // height. Keep the two equal, or the field will not match its place.
    page.show<RewriteTextField>(
        "RewriteTextField", Size{450, 50}, 450, 50,
        "今日可获得<font color='#FFEA00'>300</font>金币与<font color='#7CFF8A'>2</font>张召唤券", style);
    page.show<RewriteTextField>("RewriteTextField, border", Size{160, 50}, 160, 50, "有边框", style)
        ->setBorder(true);
}

void bars(Page& page) {
    for (double value : {1.0, 0.6, 0.2, 0.0}) {
        // std::to_string writes six decimals, so 0.6 becomes "0.600000" and the first four
        // characters give "health 0.60".
        auto bar = page.show<QelProgress>("health " + std::to_string(value).substr(0, 4), Size{130, 30});
        bar->setValue(value);
    }
    page.newRow();
    // The same picture serves as line and as warning, so the bar looks alike on either side of
    // warnLine.
    auto download = page.show<DownloadProcess>("download", Size{470, 60}, 440,
                                               QelProgress::Look{.line = "loading/line",
                                                                 .background = "loading/bg",
                                                                 .warning = "loading/line",
                                                                 .warnLine = 1,
                                                                 .offset = {}});
    download->setValue(0.7);
    download->ShowText("正在更新图片 70%");
    page.newRow();
    auto slices = [] { return make<engine::ThreeSlice>(common("hp/progress_bar"), 5, 5); };
    auto bar = page.show<S3ImageProgressBar>("experience", Size{200, 30}, slices(), 185);
    // The value 175 lies halfway between the limits 100 and 250, the second of three stretches.
    // The run that follows gives the bar a second to get there.
    bar->setVaueLimits({0, 100, 250, 500});
    bar->UpdateValueTo(175);
    page.run(1);
}

void heads(Page& page) {
    struct Head {
        std::string_view caption;
        std::string_view id;
    };
    constexpr Size kPlace{128, 128};
    // Returns the portrait, so that each call below can add the one mark that its caption names.
    auto show = [&](std::string_view caption, std::string_view id) {
        auto portrait = make<CardHeadPortrait>();
        page.place(caption, kPlace).addChild(portrait);
        portrait->setPosition({60, 60});
        portrait->setHead(id);
        return portrait;
    };
    // The kinds of id that a head can be given. The last one has no picture and causes an error
    // line, which the main program ignores because it contains kMissingHead. The two ids must stay
    // equal, or the gallery ends with a failure.
    for (const Head& head :
         {Head{"card", "13000002"}, Head{"its soul", "23000002"}, Head{"its fragment", "93000002"},
          Head{"equipment", "60000001"}, Head{"its fragment", "70000010"}, Head{"empty slot", "plus"},
          Head{"unknown", "31234567"}})
        show(head.caption, head.id)->setBgVisible(true);
    show("level", "13000005")->setLevel(42);
    show("count", "93000005")->setCount("3l30");
    show("count of equipment", "60000002")->setCount(12);
    show("leader", "13000006")->setLeaderVisible(true);
    show("locked", "13000007")->setLockVisible(true);
    show("equipment colour", "13000009")->setCardEquipColor(3);
    page.newRow();
    // Both ends count, so seven badges are shown, from grade 0 to grade 6.
    for (int grade = 0; grade <= 6; ++grade) {
        auto badge = make<QualityIconHolder>();
        page.place("grade " + std::to_string(grade), {70, 90}).addChild(badge);
        badge->setScale(0.6);
        badge->updateDisplay(grade);
    }
    page.run(kLoading);
}

// The ids run from 13000001 to 13000020. The stars go round from 0 to 5: card 5 has five, card 6
// none and card 7 one.
void twentyCards(Page& page) {
    constexpr double kScale = 0.42;
    for (int card = 1; card <= 20; ++card) {
        std::string id = std::to_string(13000000 + card);
        auto view = CardViewManager::instance().CreateView(id);
        page.place(id, {140, 185}).addChild(view);
        view->setScale(kScale);
        // 70 is half the width of the place and 158 lies near the bottom of its 185, so these
        // numbers must change together with the size of the place.
        view->setPosition({70, 158});
        view->setSouceId(id);
        view->setStar(card % 6);
    }
    page.run(kLoading);
    page.newRow();
    // No time is run here after this image is added, unlike for the cards above.
    auto cut = page.show<GameImage>("GameImage", Size{320, 420},
                                    TextureManager::GetHeroFaceTexture("texture/cards/normal/13000003.png"));
    cut->setPoint2(0.66);
    cut->setPoint3(0.6);
}

// Rows of heads with their names, twenty a page.
class HeadList final : public VScrollList {
public:
    // The first page is filled here and not by the base constructor, because virtual calls reach
    // createItem only once the VScrollList part is complete. The page count is set before the two
    // update calls, so that they find it in place.
    HeadList() : VScrollList(560, 620) {
        p_scrollContainer->setLayout(make<engine::VerticalLayout>(6));
        p_scrollContainer->setPosition({24, 24});
        p_pageCount = 50;
        createPageControl(arrow(-1), arrow(1), 60, 655, 440, 655);
        createPageLabel(make<TextureLabel>(commonAtlas(), "card_head_portrait/font1/"), 280, 670);
        updatePageControl();
        updatePageLabel();
        // Only one page of rows is made at first, however many pages there are.
        for (int i = 0; i < p_pageItemCount; ++i)
            p_scrollContainer->addItem(getItem(i));
    }
    // Lets the exhibit turn to the next page without a touch on the arrow.
    void turnPage() { onTurnRight(); }

private:
    // Only the sign of the direction matters: below zero gives the label for the previous page,
    // anything else the one for the next.
    static Ref<GameButton> arrow(int direction) {
        auto button = make<GameButton>(TextureManager::GetGlobalTexture("bagType_up"));
        button->setLabel(direction < 0 ? "上一页" : "下一页");
        button->setLabelStyle({.size = 20, .color = engine::kWhite, .bold = true});
        return button;
    }
    // The index counts from 0, while ids and names count from 1: index 0 gives head 13000001 and
    // the name with number 1.
    Ref<engine::DisplayObject> createItem(int index) override {
        auto row = make<engine::Container>();
        auto background = row->add<engine::NineSlice>({}, common("bg2"), engine::Rectangle{20, 20, 167, 68});
        // The width equals the one given to VScrollList, so a row spans the whole list.
        background->resize(560, 124);
        auto portrait = row->add<CardHeadPortrait>({72, 62});
        portrait->setHead(std::to_string(13000001 + index));
        row->add<engine::TextField>({150, 44}, 300, 40, "第" + std::to_string(index + 1) + "位岛民",
                                    engine::TextStyle{.size = 24, .color = engine::kWhite});
        return row;
    }
};

void pagedList(Page& page) {
    auto show = [&](std::string_view caption) {
        // The width of 608 is the list's 560 and a margin of 24 on both sides, the same 24 by
        // which the list moves its container. The frame is added first, so the list is drawn above
        // it.
        engine::Container& place = page.place(caption, {608, 720});
        place.addChild(Frame::frameBg(608, 720));
        return place.add<HeadList>({});
    };
    show("first page");
    auto turning = show("while a page turns");
    // Both lists load fully before the turn starts. Then only the second one turns, and the
    // picture is taken 0.3 seconds into it, while the first stays at rest.
    page.run(kLoading);
    turning->turnPage();
    page.run(0.3);
}

} // namespace

// Each name becomes a file name and can be chosen by its beginning on the command line. Names must
// differ between all exhibits, or a later picture replaces an earlier one.
std::vector<Exhibit> toolkitExhibits() {
    return {{"toolkit_buttons", gameButtons}, {"toolkit_frames", frames}, {"toolkit_texts", glyphs},
            {"toolkit_bars", bars},           {"toolkit_heads", heads},   {"toolkit_cards", twentyCards},
            {"toolkit_list", pagedList}};
}

} // namespace gallery
