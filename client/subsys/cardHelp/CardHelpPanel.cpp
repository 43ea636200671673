/*
 * Builds the album screen at its first showing: the frame, a ground, a logo made of four quarters,
 * the heading and the ItemsPanel on top. Nothing is kept in members here; the children themselves
 * show that building is done, so later showings change nothing and don't call reload again.
 */
#include "client/subsys/cardHelp/CardHelpPanel.h"

#include "client/components/Labels.h"
#include "client/components/ScreenFrame.h"
#include "client/subsys/cardHelp/Atlas.h"
#include "client/subsys/cardHelp/ItemsPanel.h"

namespace client::cardHelp {

namespace {

constexpr engine::Point kMiddle{320, 480};
constexpr engine::Point kHeadingMiddle{320, 178};
// Used as scales: -1 mirrors the picture along that axis, so one quarter serves for all four.
constexpr engine::Point kQuarters[] = {{1, 1}, {-1, 1}, {1, -1}, {-1, -1}};

} // namespace

Assets CardHelpPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/card_help/card_help"});
}

void CardHelpPanel::onShow() {
    if (childCount() > 0)
        return;
    const ScreenFrame::Look look{.title = kAlbum["title"], .foot = ScreenFrame::Foot::Plain};
    engine::Container& content = add<ScreenFrame>({}, look)->content();
    addGround(content, ItemsPanel::kArea, Ground::Pane);
    for (engine::Point quarter : kQuarters)
        content.add<engine::Image>(kMiddle, kAlbum["bgLogo"])->setScale(quarter.x, quarter.y);
    addCentred(content, kHeadingMiddle, kAlbum["heading"]);
    content.add<ItemsPanel>({})->reload();
}

} // namespace client::cardHelp
