#include "client/subsys/giftBag/Pages.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/ImageLoader.h"
#include "client/components/Say.h"
#include "client/managers/GoodsHelper.h"
#include "client/subsys/shop/ShopPanel.h"

namespace client::giftBag {

void addPoster(engine::Container& page, std::string_view name) {
    auto poster = make<ImageLoader>();
    poster->setTouchable(false);
    page.addChild(poster, 0);
    poster->updateData("texture/gift_bag/" + std::string(name) + ".png");
}

void goToRecharge() {
    Game::instance().ChangeMenu(MenuBtnEnum::SHOP, Value::object({{"jump", shop::ShopPanel::kRechargeTab}}));
}

RequestInfo::Callback crediting(std::string_view field, RequestInfo::Callback then) {
    return [field = std::string(field), then = std::move(then)](const Value& reply) {
        if (isDone(reply)) {
            const Value all = reply[field].isList() ? reply[field] : Value::list({reply[field]});
            for (const Value& goods : all.items())
                GoodsHelper::getGoods(goods);
        }
        then(reply);
    };
}

} // namespace client::giftBag
