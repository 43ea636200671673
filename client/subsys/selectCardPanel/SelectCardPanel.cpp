/*
 * Creates the pop-up's view when it is first shown and connects its list and frame to the current
 * mediator. `updateData` may come before there is a view; it then only keeps the mediator, and
 * `onShow` connects it after building. The view outlives `clear`, so later mediators fill the same
 * list and frame.
 */
#include "client/subsys/selectCardPanel/SelectCardPanel.h"

#include "client/subsys/selectCardPanel/Atlas.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"

namespace client::selectCardPanel {

namespace {

constexpr double kTitleY = 20;
constexpr engine::Point kClosePos{562, -8};

} // namespace

void SelectCardPanel::updateData(Ref<CardMediator> mediator) {
    // Also covers `onShow` when no mediator is set, as after `clear`.
    if (!mediator)
        return;
    m_mediator = mediator;
    // `build` creates list and frame together, so testing the list is enough for both.
    if (m_list)
        mediator->updateData(*m_list, *m_frame);
}

void SelectCardPanel::clear() {
    m_mediator = nullptr;
    onClose = nullptr;
}

Assets SelectCardPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/select_card_panel/select_card_panel"});
}

void SelectCardPanel::onShow() {
    if (!m_list)
        build();
    updateData(m_mediator);
}

void SelectCardPanel::build() {
    const Ref<engine::Container> frame = Frame::frame3();
    addChild(frame);
    // Position and scale of the panel then refer to the middle of the frame.
    setPivot({frame->width() / 2, frame->height() / 2});
    const Ref<engine::Image> title = add<engine::Image>({}, kPicker["title"]);
    title->setPosition({(frame->width() - title->width()) / 2, kTitleY});
    const Ref<GameButton> close = add<GameButton>(kClosePos, kPicker["close_btn"]);
    close->setName("closePicker");
    close->onClick(whileAlive([this] { tell(onClose); }));
    m_list = add<CardList>({});
    m_frame = add<CardFrame>({});
}

} // namespace client::selectCardPanel
