/*
 * Fills two pages with components that many screens share: a framed screen with tabs over paged
 * lists, and a dialog with a chooser, bars and buttons. Gifts gives the lists their rows, made
 * from the record's number alone. Only the screen runs the app before it is drawn.
 */
#include "client/components/ClaimRow.h"
#include "client/components/CountChooser.h"
#include "client/components/Dialog.h"
#include "client/components/FillBar.h"
#include "client/components/GameButton.h"
#include "client/components/PagedList.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TabPages.h"
#include "tests/support/gallery/Page.h"

namespace gallery {

using namespace client;

namespace {

constexpr double kLoading = 2;

class Gifts final : public PagedList {
public:
    // The class is final, so its own createItem and fillItem are already in force here.
    Gifts() : PagedList({}) { showRecords(45); }

private:
    Ref<engine::DisplayObject> createItem(int) override { return make<ClaimRow>(); }
    void fillItem(engine::DisplayObject& item, int record) override {
        // The cast relies on createItem making nothing but ClaimRows. Icon and state repeat every
        // three records: record 4 gets icon 50000005 and state 1.
        static_cast<ClaimRow&>(item).show({.icon = std::to_string(50000004 + record % 3),
                                           .name = "远航的礼物",
                                           .text = "完成<font color='#9BE564'>三次</font>冒险",
                                           .progress = "1/3",
                                           .state = static_cast<ClaimRow::State>(record % 3)});
    }
};

void screen(Page& page) {
    auto frame = page.show<ScreenFrame>("ScreenFrame, TabPages, PagedList, ClaimRow", {608, 912},
                                        ScreenFrame::Look{.title = nullptr});
    frame->setScale(0.95);
    // A function, not a list, so that each tab makes its own.
    auto gifts = [] { return make<Gifts>(); };
    auto tabs = frame->content().add<TabPages>(
        {}, std::vector<TabPages::Tab>{{"每日", gifts}, {"成长", gifts}, {"活动", gifts}});
    tabs->select(0);
    tabs->row().setCount(1, 3);
    page.run(kLoading);
}

void dialog(Page& page) {
    constexpr engine::Size kSize{511, 400};
    auto box = page.show<Dialog>("Dialog, CountChooser, FillBar", kSize, kSize, "购买");
    // Puts the origin at the top left, where the place begins.
    box->setPivot({});
    box->add<CountChooser>({45, 90}, CountChooser::Buttons::TensStopAtEnds);
    box->add<FillBar>({45, 170}, engine::Size{420, 26})->setShare(0.6);
    box->add<FillBar>({45, 210}, engine::Size{200, 16}, FillBar::Hue::Gold)->setShare(1);
    // Ends at 265 + 200 = 465, level with the long bar above, 45 + 420.
    box->add<FillBar>({265, 210}, engine::Size{200, 16}, FillBar::Hue::Red)->setShare(0.05);
    box->addButton({256, 270}, Dialog::Purpose::Main, "出发")->setTouchable(false);
    box->addButton({150, 340}, Dialog::Purpose::Accept, "确定");
    box->addButton({360, 340}, Dialog::Purpose::Quiet, "取消");
}

} // namespace

std::vector<Exhibit> sharedExhibits() {
    return {{"shared_screen", screen}, {"shared_dialog", dialog}};
}

} // namespace gallery
