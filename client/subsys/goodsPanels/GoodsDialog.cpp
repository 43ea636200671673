/*
 * Passes the wish to close on to the owner's onClose, or hides the pop-up if there is none, and
 * gives subclasses a portrait in a socket.
 */
#include "client/subsys/goodsPanels/GoodsDialog.h"

#include "client/components/Labels.h"

namespace client::goodsPanels {

namespace {

constexpr double kSocket = 124;

} // namespace

void GoodsDialog::askToClose() {
    // Calls a copy, so the callback may replace or clear onClose while it runs.
    if (auto own = onClose)
        own();
    else
        hide();
}

Ref<CardHeadPortrait> GoodsDialog::addHead(engine::Point middle) {
    addGround(*this, {middle.x - kSocket / 2, middle.y - kSocket / 2, kSocket, kSocket}, Ground::Hollow);
    Ref<CardHeadPortrait> head = add<CardHeadPortrait>(middle);
    head->DisplayObject::setName("head");
    return head;
}

} // namespace client::goodsPanels
