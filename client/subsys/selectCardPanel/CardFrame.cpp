/*
 * Builds the controls around the picker's list: the confirm button, three numbers on plates, and
 * the sort button with its menu. All controls start hidden, and the frame's user reveals those
 * that the current picker needs. The sort menu is held apart from the children and enters the
 * frame only when its button is tapped.
 */
#include "client/subsys/selectCardPanel/CardFrame.h"

#include "client/subsys/selectCardPanel/Atlas.h"

namespace client::selectCardPanel {

namespace {

using engine::Point;

constexpr Point kConfirmPos{470, 740};
constexpr Point kCountPos{401, 738};
// Shared by the leadership and experience labels, so only one of them should be visible at a time.
constexpr Point kSumPos{121, 738};
constexpr Point kSearchPos{520, 73};
constexpr Point kMenuPos{640, 112};
constexpr double kGlyphGap = -5;

// A number on a plate, with its caption to the left of the plate.
Ref<TextureLabel> addNumber(engine::Container& parent, Point position, std::string_view plate,
                            std::string_view caption) {
    Ref<TextureLabel> label = parent.add<TextureLabel>(position, kPicker.atlas(), "font1/", "", kGlyphGap);
    const Ref<engine::Texture> icon = kPicker[caption];
    label->setName(std::string(caption));
    label->setBgTexture(kPicker[plate]);
    label->setIconTexture(icon);
    label->setHorizontalAlign(engine::HAlign::Center);
    // Both widths are halved because the offset runs from centre to centre: a label 100 wide with
    // a caption 40 wide gives -70. The plate must be set before the width is read.
    label->setIconOffsetX(-(label->width() + icon->width()) / 2);
    return label;
}

} // namespace

CardFrame::CardFrame()
    : confirmBtn(add<ImageButton>(kConfirmPos, kPicker["btn"], nullptr, kPicker["confirm_btn"])),
      countLabel(addNumber(*this, kCountPos, "frame2", "count_label")),
      leaderLabel(addNumber(*this, kSumPos, "label_bg", "font3/k")),
      expLabel(addNumber(*this, kSumPos, "label_bg", "font3/j")),
      searchBtn(add<GameButton>(kSearchPos, kPicker["search_btn"])),
      searchList(make<SearchList>(kPicker)) {
    // The sort menu is not among these children, so this loop leaves it alone.
    for (const Ref<engine::DisplayObject>& control : children())
        control->setVisible(false);
    confirmBtn->setName("pickConfirm");
    searchBtn->setName("pickSort");
    searchBtn->onClick(whileAlive([this] { searchList->toggleIn(*this); }));
    searchList->setPosition(kMenuPos);
}

void CardFrame::showSearchList() {
    searchList->drop(); // If it was left open last time, it would hide the first rows.
    searchBtn->setVisible(true);
    searchList->clear();
}

void CardFrame::hideSearchList() {
    searchList->drop();
    searchBtn->setVisible(false);
}

void CardFrame::onDispose() {
    // The menu may be closed, and so outside the frame's children, when the frame goes; it is
    // therefore disposed of by hand.
    searchList->dispose();
}

} // namespace client::selectCardPanel
