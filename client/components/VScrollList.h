#pragma once

#include <vector>

#include "client/components/OptimizeScrollContainer.h"
#include "client/components/PageControl.h"
#include "client/components/TextureLabel.h"
#include "client/components/VScrollControl.h"
#include "client/utils/AsyncUtil.h"

namespace client {

// The base of lists in pages. It makes an item for each place of a page once, and turns pages by buttons and
// swipes; the list itself fills the items with data.
class VScrollList : public engine::Container {
public:
    VScrollList(double scrollWidth, double scrollHeight);
    ~VScrollList() override;

protected:
    // The item of a place, made with `createItem` the first time.
    virtual Ref<engine::DisplayObject> getItem(int index);
    virtual Ref<engine::DisplayObject> createItem(int index);

    // Does nothing for the page that is shown, or for one that doesn't exist. Call it first, then fill the
    // items.
    virtual void setPageIndex(int value);
    virtual void showFlipPage(bool isRight = true);
    void onTurnLeft();
    void onTurnRight();

    void createVScrollControl(Ref<engine::DisplayObject> topControl, Ref<engine::DisplayObject> bottomControl,
                              double xTop, double yTop, double xBottom, double yBottom);
    void createPageControl(Ref<engine::Button> leftControl, Ref<engine::Button> rightControl, double xLeft,
                           double yLeft, double xRight, double yRight);
    void updatePageControl();
    void createPageLabel(Ref<TextureLabel> pageLabel, double x, double y);
    void updatePageLabel();
    // How far items slide out when a page turns.
    void updateFlipPage(double pageWidth) { p_flipPageWidth = pageWidth; }

    void onDispose() override;

    Ref<OptimizeScrollContainer> p_scrollContainer;
    std::vector<Ref<engine::DisplayObject>> p_items;
    Ref<VScrollControl> p_vScrollControl;
    Ref<PageControl> p_pageControl;
    Ref<TextureLabel> p_pageLabel;
    int p_pageItemCount = 20;
    int p_pageCount = 0;
    int p_pageIndex = 0;
    double p_flipPageWidth = 611;
    bool p_isTweening = false; // Pages can't be turned.
    engine::Point p_movePoint; // Of the last touch move.

private:
    void onSwipe(const engine::Touch& touch);
    void flipItem(engine::DisplayObject& item, int order, bool isRight);
    void slide(engine::DisplayObject& item, double x, engine::TweenOptions options);

    AsyncUtil m_async;
    int m_slidingOut = 0;
};

} // namespace client
