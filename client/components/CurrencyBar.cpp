/*
 * Shows three sums of the player's record, each as picture digits on a ground with an icon. The
 * constructor builds the fields and subscribes to changes of the record; `refresh` then rewrites
 * all sums, unless the bar is frozen or there is no record yet.
 */
#include "client/components/CurrencyBar.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/UserInfoManager.h"

namespace client {

namespace {

constexpr engine::Size kField{206, 42};
// Leaves 7 between neighbours: 2 * 213 + 206 gives the whole width of 632.
constexpr double kStep = 213;
constexpr engine::Point kIconMiddle{25, 21};
constexpr engine::Point kSumPos{50, 7};
constexpr double kSumWidth = 148;
constexpr double kGlyphGap = -5;

struct Currency {
    std::string_view name; // Of its icon, and of its sum.
    double UserInfo::*sum;
};
// One entry for each element of `m_sums`, from left to right; the two must stay equal in number.
constexpr Currency kCurrencies[] = {
    {"coin_icon", &UserInfo::gamePoint},
    {"diamond_icon", &UserInfo::goldPoint},
    {"money_icon", &UserInfo::point},
};

} // namespace

CurrencyBar::CurrencyBar() {
    for (std::size_t i = 0; i < m_sums.size(); ++i) {
        const engine::Point origin{kStep * static_cast<double>(i), 0};
        addGround(*this, {origin.x, origin.y, kField.width, kField.height}, Ground::Hollow);
        addCentred(*this, origin + kIconMiddle, kCommon[kCurrencies[i].name]);
        m_sums[i] = add<TextureTextField>(origin + kSumPos, kCommon.atlas(), "digits/", "", kGlyphGap);
        m_sums[i]->setName(std::string(kCurrencies[i].name));
    }
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] { refresh(); }));
    refresh();
}

void CurrencyBar::refresh() {
    const Ref<UserInfo>& user = UserInfoManager::s_user();
    if (!user || m_isFrozen)
        return;
    for (std::size_t i = 0; i < m_sums.size(); ++i) {
        TextureTextField& sum = *m_sums[i];
        // The last sum may have been squeezed, so its scale is undone before the new one is
        // measured.
        sum.setScale(1);
        sum.setText(std::to_string(Value((*user).*kCurrencies[i].sum).toInt64()));
        // Only the width shrinks: a sum 185 wide gets 148 / 185 = 0.8, one 100 wide stays at 1.
        // The inner limit keeps an empty width from dividing by zero.
        sum.setScaleX(std::min(1.0, kSumWidth / std::max(1.0, sum.textWidth())));
    }
}

void CurrencyBar::follow() {
    m_isFrozen = false;
    refresh();
}

} // namespace client
