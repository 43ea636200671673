#include "client/subsys/skyArena/RewardBar.h"

#include <cmath>

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/managers/GoodsHelper.h"
#include "client/subsys/activity/Helpers.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsItemData.h"

namespace client::skyArena {

namespace {

constexpr engine::Rectangle kArea{0, 0, 404, 92};
constexpr engine::Rectangle kCaption{10, 8, 60, 76};
constexpr engine::Point kFirstIcon{114, 36};
constexpr double kStep = 80;
constexpr double kIconScale = 0.48;
constexpr double kAmountY = 60;

} // namespace

RewardBar::RewardBar() {
    addGround(*this, kArea, Ground::Row);
    addLabel(*this, kCaption, LanguageHelper::T("SKY_REWARD"), centred(22, ink::kName));
    m_goods = add<engine::Container>({});
}

void RewardBar::updateData(const Value& goods) {
    m_goods->disposeChildren();
    engine::Point at = kFirstIcon;
    for (const GoodsItemData& item : GoodsHelper::ConvertToArr(goods)) {
        auto icon = m_goods->add<CardHeadPortrait>(at);
        icon->setHead(item.imageId);
        icon->setScale(kIconScale);
        activity::addGlyphs(*m_goods, {at.x - kStep / 2, kAmountY, kStep, 26}, kPictures, "font7/")
            ->setText(amountText(item.count));
        at.x += kStep;
    }
}

std::string RewardBar::amountText(int count) {
    return count < 10'000 ? std::to_string(count) : Value(std::round(count / 1000.0) / 10).toText() + "w";
}

} // namespace client::skyArena
