#pragma once

#include <functional>
#include <vector>

#include "client/components/PanelBase_SL.h"
#include "client/utils/data/GoodsItemData.h"

namespace client::goodsPanels::type {

class BaseGoodsInfo;

// The pop-up with a list of goods: what a gift holds, what was given, or what waits to be claimed. It never
// closes itself: its buttons tell the owner.
//
//     m_panel = make<GoodsInfoPanel>();
//     m_panel->type = GoodsInfoPanel::Type::Reward;
//     m_panel->onClose = whileAlive([this] { m_panel->hide(); });
//     m_panel->Show();                                          // Loads its pictures; once.
//     m_panel->updateData(GoodsInfoPanel::convertToArr(goods)); // Each time.
//     m_panel->show();
class GoodsInfoPanel final : public PanelBase_SL {
public:
    enum class Type { GiftBag, Reward, TitleReward, TitleFirstReward, OnlineReward, NextDayReward };

    GoodsInfoPanel();
    ~GoodsInfoPanel() override;

    Type type = Type::GiftBag; // Can be changed until the view is built.
    std::function<void()> onClose;
    std::function<void()> onCloseAndGuide; // Called after `onClose`, for the tutorial.
    std::function<void()> onGetReward;

    static std::vector<GoodsItemData> convertToArr(const Value& goods);
    // Both may be called before the pictures are there.
    void updateData(std::vector<GoodsItemData> goods);
    void setBtnTouchable(bool isTouchable); // The lower button.

    enum class Sound { Fitting, None };
    void show(Sound sound = Sound::Fitting);
    void hide();

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    void close();
    void getReward();

    std::vector<GoodsItemData> m_goods;
    std::optional<bool> m_isBtnTouchable;
    Ref<BaseGoodsInfo> m_view;
};

} // namespace client::goodsPanels::type
