#include "client/subsys/goodsPanels/GoodsDialog.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"

namespace client::goodsPanels {

namespace {

constexpr engine::Point kCrossFromCorner{-44, -6};
constexpr double kSocket = 124;

} // namespace

GoodsDialog::GoodsDialog(engine::Size size, std::string_view heading) : Dialog(size, heading, Cross::No) {
    auto cross = add<GameButton>(engine::Point{size.width, 0} + kCrossFromCorner, kCommon["close"]);
    cross->setName("close");
    cross->onClick(whileAlive([this] { askToClose(); }));
}

void GoodsDialog::askToClose() {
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
