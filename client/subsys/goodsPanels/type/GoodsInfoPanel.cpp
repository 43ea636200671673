/*
 * Holds what a goods pop-up has to show and passes it to a view that onShow() builds. Goods and
 * the button's state may come earlier: they are stored here and handed over once the view exists.
 * Showing and hiding go through MessageBoxManager, and the view's buttons end in close() and
 * getReward(), which only call the owner's handlers.
 */
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"

#include "client/managers/GoodsHelper.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/goodsPanels/type/BaseGoodsInfo.h"

namespace client::goodsPanels::type {

namespace {

constexpr std::string_view kRewardSound = "texture/common/music/getReward.mp3";

// The other types have something to claim; their sound is played when it is claimed.
bool soundsWhenShown(GoodsInfoPanel::Type type) {
    using Type = GoodsInfoPanel::Type;
    return type == Type::GiftBag || type == Type::Reward || type == Type::TitleFirstReward;
}

} // namespace

GoodsInfoPanel::GoodsInfoPanel() = default;
GoodsInfoPanel::~GoodsInfoPanel() = default;

PanelBase_SL::Assets GoodsInfoPanel::createNeedSkinInfos() {
    return {{"texture/goods_panels/type0/goods_panels_type0.png"},
            {"texture/goods_panels/type0/goods_panels_type0.xml"}};
}

void GoodsInfoPanel::onShow() {
    // The view is built once and takes `type` with it; after that a changed `type` affects only
    // the choice of sound in show().
    if (!m_view) {
        m_view = add<BaseGoodsInfo>(
            {}, type,
            BaseGoodsInfo::Handlers{whileAlive([this] { close(); }), whileAlive([this] { getReward(); })});
    }
    m_view->updateDisplay(m_goods);
    // As long as setBtnTouchable() hasn't been called, the view's own setting stays.
    if (m_isBtnTouchable)
        m_view->setBtnTouchable(*m_isBtnTouchable);
}

std::vector<GoodsItemData> GoodsInfoPanel::convertToArr(const Value& goods) {
    return GoodsHelper::ConvertToArr(goods);
}

void GoodsInfoPanel::updateData(std::vector<GoodsItemData> goods) {
    m_goods = std::move(goods);
    if (m_view)
        m_view->updateDisplay(m_goods);
}

void GoodsInfoPanel::setBtnTouchable(bool isTouchable) {
    m_isBtnTouchable = isTouchable;
    if (m_view)
        m_view->setBtnTouchable(isTouchable);
}

void GoodsInfoPanel::show(Sound sound) {
    setTouchable(true);
    MessageBoxManager& messages = MessageBoxManager::instance();
    // A repeated show() ends here: touch is on again, but there is no second sound and no second
    // entry in the manager.
    if (messages.isShowing(*this))
        return;
    if (sound == Sound::Fitting && soundsWhenShown(type))
        SoundManager::instance().play(kRewardSound);
    messages.AddObject(this);
}

void GoodsInfoPanel::hide() {
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this);
}

void GoodsInfoPanel::close() {
    // The braces copy both handlers before the first one runs, so an `onClose` that reassigns
    // `onCloseAndGuide` changes nothing in this round.
    for (const auto& handler : {onClose, onCloseAndGuide}) {
        if (handler)
            handler();
    }
}

void GoodsInfoPanel::getReward() {
    // Run from a copy, so that the handler may replace or clear `onGetReward` while it is running.
    // Without a handler there is no sound either.
    auto handler = onGetReward;
    if (!handler)
        return;
    SoundManager::instance().play(kRewardSound);
    handler();
}

} // namespace client::goodsPanels::type
