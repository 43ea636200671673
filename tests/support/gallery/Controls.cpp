/*
 * Fills four gallery pages with buttons, toggles and tabs, scroll containers and a select list.
 * controlExhibits pairs a page's name with the function that builds it, and Page sets the controls
 * out in reading order. Forms that need a finger or time come from Page::press and Page::run.
 * Since run moves the whole app on, what is already on the page moves too, so the order of calls
 * decides in which state a control is drawn.
 */
#include "engine/controls/ScrollContainer.h"
#include "engine/controls/SelectList.h"
#include "engine/controls/TabBar.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "tests/support/gallery/Page.h"

namespace gallery {

using namespace engine;

namespace {

const TextStyle kLabel{.size = 20, .color = kWhite, .bold = true};
constexpr Size kButton{170, 56};

Ref<Button> button(Page& page, std::string_view caption, std::string label = {}) {
    Ref<Button> button = page.show<Button>(caption, kButton, page.picture("btn"), std::move(label));
    button->setLabelStyle(kLabel);
    return button;
}

void buttons(Page& page) {
    button(page, "up");
    Page::press(*button(page, "pressed: shrinks"));
    button(page, "label", "确定");
    Page::press(*button(page, "label, pressed", "确定"));
    button(page, "long label shrinks", "一个很长很长的按钮标题");
    Ref<Button> pressedPicture = button(page, "pressed, with a picture");
    pressedPicture->setPicture(ButtonState::Down, page.picture("masterBtn"));
    Page::press(*pressedPicture);
    Ref<Button> locked = button(page, "locked, with a picture");
    locked->setPicture(ButtonState::Disabled, page.picture("unfightBtn"));
    locked->setTouchable(false);
    button(page, "icon with offset")->setIcon(page.picture("coin_icon"), {-40, 0});
    Ref<Button> wide = button(page, "stretched skin", "宽按钮");
    // The same picture serves for every state. The function holds the page by reference, so the
    // button may ask for a skin only while the page lives.
    wide->setSkin([&page](ButtonState) {
        return make<NineSlice>(page.picture("btn"), Rectangle{30, 20, 90, 10});
    });
    // The place was reserved for a width of 170, so the button now reaches past it. The new row
    // keeps the next control from being put on top.
    wide->setWidth(280);
    page.newRow();
    page.show<Button>("only a label", {150, 40}, nullptr, "只有文字")->setLabelStyle(kLabel);
    page.show<Button>("only an icon", {60, 40})->setIcon(page.picture("diamond_icon"));
}

Ref<Toggle> tab(Page& page) {
    Ref<Toggle> tab = make<Toggle>();
    // Only Up gets the grey tint; in any other state, selected ones included, the picture is
    // tinted white. The page is held by reference here as well.
    tab->setSkin([&page](ButtonState state) {
        Ref<Image> skin = make<Image>(page.picture("btn"));
        skin->setTint(state == ButtonState::Up ? 0x808080 : kWhite);
        return skin;
    });
    return tab;
}

void toggles(Page& page) {
    for (bool isOn : {false, true}) {
        Ref<Toggle> toggle =
            page.show<Toggle>(isOn ? "on" : "off", {60, 40}, page.picture("checkBox_default_up"),
                              page.picture("checkBox_select_up"));
        toggle->setSelected(isOn);
    }
    page.newRow();
    // Tab and index are ignored, so all tabs share one skin and differ only by their icons.
    auto makeTab = [&page](const TabBar::Tab&, int) { return tab(page); };
    std::vector<TabBar::Tab> icons{
        {.icon = page.picture("coin_icon"), .selectedIcon = page.picture("diamond_icon")},
        {.icon = page.picture("coin_icon"), .selectedIcon = page.picture("diamond_icon")},
        {.icon = page.picture("coin_icon"), .selectedIcon = page.picture("diamond_icon")}};
    page.show<TabBar>("tabs, gap 15, the second selected", {500, 60}, icons, makeTab, 15)
        ->setSelectedIndex(1);
    page.newRow();
    Ref<TabBar> pressed = page.show<TabBar>("tabs, the last one pressed", {500, 60}, icons, makeTab, 15);
    // Tabs count from 0, so this is the third and last.
    Page::press(*pressed->tab(2));
    page.newRow();
    page.show<TabBar>("one below the other", {112, 200}, icons, makeTab, 5, Direction::Vertical);
}

Ref<Container> row(Page& page, int index, double width) {
    Ref<Container> row = make<Container>();
    Ref<NineSlice> back = row->add<NineSlice>({}, page.picture("bg2"), Rectangle{20, 20, 167, 68});
    back->resize(width, 70);
    // The text keeps 20 free on both sides: a row 265 wide has a field of 225. Index 0 reads as
    // row 1.
    row->add<TextField>({20, 20}, width - 40, 30, "第 " + std::to_string(index + 1) + " 行", kLabel);
    return row;
}

// The layout may be null; items then stay where they are put.
Ref<ScrollContainer> list(Page& page, std::string_view caption, Ref<Layout> layout) {
    Ref<ScrollContainer> list = page.show<ScrollContainer>(caption, {280, 260}, 280, 260);
    list->setLayout(std::move(layout));
    list->setBars(ScrollContainer::Bars::Auto);
    return list;
}

void scrolling(Page& page) {
    Ref<ScrollContainer> rows = list(page, "rows, scrolled to 100", make<VerticalLayout>(8));
    // Eight rows of 70 make at least 560 in a list 260 high, so there is enough to scroll by 100.
    for (int i = 0; i < 8; ++i)
        rows->addItem(row(page, i, 265));
    rows->setScrollPosition({0, 100});

    Ref<ScrollContainer> tiles =
        list(page, "tiles, at their end", make<TiledRowsLayout>(10, 10, Padding{10, 10, 10, 10}));
    // There are eight pictures for twelve tiles, so the last four show 0 to 3 again.
    for (int i = 0; i < 12; ++i)
        tiles->addItem(make<Image>(page.picture("equip_color/" + std::to_string(i % 8))));
    // Asked only now, as the end depends on the tiles added before.
    tiles->setScrollPosition(tiles->maxScroll());

    page.newRow();
    Ref<ScrollContainer> pages = list(page, "pages, on the way to the second", make<HorizontalLayout>());
    pages->setPageSnap(Direction::Horizontal, true);
    // Each item is as wide as the list, 280, so that one item fills one page.
    for (int i = 0; i < 3; ++i)
        pages->addItem(row(page, i, 280));
    pages->scrollToPage(1, 1);
    // Stops during the turn that was just begun. A longer run would show the second page at rest.
    page.run(0.2);

    Ref<ScrollContainer> free = list(page, "both ways, without layout", nullptr);
    Ref<Image> map = make<Image>(page.picture("boxbg"));
    free->addItem(map);
    free->setScrollPosition({60, 40});
}

void selecting(Page& page) {
    auto makeRow = [](Ref<DisplayObject> old, const Value& data, bool isSelected) -> Ref<DisplayObject> {
        Ref<Container> row = refCast<Container>(old);
        // A row handed back is used again; one is built only when there is none. The order of
        // adding matters: the casts below expect the quad as child 0 and the text as child 1.
        if (!row) {
            row = make<Container>();
            row->add<Quad>({}, 300, 38);
            row->add<TextField>(
                {}, 300, 38, "",
                TextStyle{.size = 22, .color = kWhite, .align = HAlign::Center, .vertical = VAlign::Middle});
        }
        static_cast<Quad*>(row->childAt(0))->setColor(isSelected ? 0xC2703D : 0x2F6478);
        static_cast<TextField*>(row->childAt(1))->setText(data.toText());
        return row;
    };
    Ref<SelectList> list =
        page.show<SelectList>("a row selected, bar always shown", {300, 380}, 300, 380, 40, makeRow);
    list->setBars(ScrollContainer::Bars::Always);
    std::vector<Value> names;
    for (int i = 0; i < 30; ++i)
        names.push_back("玩家 " + std::to_string(i + 1));
    // The data comes first, so that row 3 exists to be selected and there is something to scroll.
    list->setData(names);
    list->setSelectedIndex(3);
    list->setScrollPosition({0, 60});
}

} // namespace

std::vector<Exhibit> controlExhibits() {
    return {{"buttons", buttons}, {"toggles", toggles}, {"scrolling", scrolling}, {"selecting", selecting}};
}

} // namespace gallery
