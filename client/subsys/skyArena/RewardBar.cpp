/*
 * Lays out the goods of a reward side by side, each as an icon over its amount. updateData()
 * rebuilds them all, and narrows the columns and shrinks their contents when there are many.
 */
#include "client/subsys/skyArena/RewardBar.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "client/components/CardHeadPortrait.h"
#include "client/components/Glyphs.h"
#include "client/components/Labels.h"
#include "client/managers/GoodsHelper.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsItemData.h"

namespace client::skyArena {

namespace {

constexpr engine::Rectangle kArea{0, 0, 404, 92};
constexpr engine::Rectangle kCaption{10, 8, 60, 76};
constexpr double kGoodsX = 74;
constexpr double kGoodsWidth = 324;
constexpr double kMostStep = 80;
constexpr double kIconY = 36;
constexpr double kIconScale = 0.48;
constexpr double kIconRoom = 64; // Of an icon in that size.
constexpr double kAmountY = 60;
constexpr double kAmountHeight = 26;
constexpr double kAmountGap = 6; // Else two amounts read as one.

} // namespace

RewardBar::RewardBar() {
    addGround(*this, kArea, Ground::Row);
    addLabel(*this, kCaption, LanguageHelper::T("SKY_REWARD"), centred(22, ink::kName));
    m_goods = add<engine::Container>({});
}

void RewardBar::updateData(const Value& goods) {
    m_goods->disposeChildren();
    const std::vector<GoodsItemData> items = GoodsHelper::ConvertToArr(goods);
    // Three items get the full 80 each, six get 324 / 6 = 54. With no items the quotient is
    // infinite, the step is 80 and the loop does not run.
    const double step = std::min(kMostStep, kGoodsWidth / static_cast<double>(items.size()));
    double x = kGoodsX;
    for (const GoodsItemData& item : items) {
        auto icon = m_goods->add<CardHeadPortrait>({x + step / 2, kIconY});
        icon->setHead(item.imageId);
        icon->setScale(kIconScale * std::min(1.0, step / kIconRoom));
        const auto amount = addGlyphs(*m_goods, {x, kAmountY, step, kAmountHeight}, kPictures, "font7/");
        amount->setText(amountText(item.count));
        // Shrinks an amount that is too wide: in a step of 54, a width of 60 has 48 to fit in and
        // gets scale 0.8. The inner max keeps an empty text from dividing by zero.
        const double scale = std::min(1.0, (step - kAmountGap) / std::max(1.0, amount->textWidth()));
        amount->setScale(scale);
        // Centres the scaled box in its column again; at 0.8 and a step of 54 it moves 5.4 right
        // and 2.6 down.
        amount->setPosition({x + step * (1 - scale) / 2, kAmountY + kAmountHeight * (1 - scale) / 2});
        x += step;
    }
}

std::string RewardBar::amountText(int count) {
    // Rounds to whole thousands first, which leaves one decimal: 12,345 becomes 12 and then 1.2
    // before the "w".
    return count < 10'000 ? std::to_string(count) : Value(std::round(count / 1000.0) / 10).toText() + "w";
}

} // namespace client::skyArena
