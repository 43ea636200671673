#pragma once

#include <string_view>

#include "client/components/ButtonSprite.h"
#include "client/components/CardHeadPortrait.h"
#include "client/components/oldLists/BaseListItemRenderer.h"
#include "client/utils/data/CardInfo.h"

namespace client::oldLists {

// A kind of card in the older item list. It is named "row:ID", its head "head:ID".
class BasePropsItemRenderder : public BaseListItemRenderer {
public:
    // Both carry the row's record. The first tells of a tap on the row's head, the other of a tap beside it.
    static constexpr std::string_view CHECK_INFO_EVENT = "BasePropsItemRenderder_CHECK_INFO_EVENT";
    static constexpr std::string_view SELECT_OP_EVENT = "BasePropsItemRenderder_SELECT_OP_EVENT";

    explicit BasePropsItemRenderder(int width = 500, int height = 100);

    virtual void setOpStatus(std::string_view status); // "SELL" shows the price.
    void select();                                     // Called by the list when the row was tapped.

protected:
    void initData(const Ref<BasePropsRendererData>& record) override;
    void initView() override;
    void freshView() override;
    // Called when the card's figures are there, perhaps later than the record; never for souls.
    virtual void onGetCardInfo(const Ref<CardInfo>& card);

private:
    void addFigure(engine::Point place, std::string_view icon, Ref<engine::TextField>& text);

    Ref<CardHeadPortrait> m_head;
    Ref<engine::Container> m_figures;
    Ref<engine::TextField> m_troops;
    Ref<engine::TextField> m_power;
    Ref<engine::TextField> m_index;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_count;
    Ref<engine::TextField> m_country;
    Ref<engine::TextField> m_price;
    Ref<engine::Image> m_flag;
    Ref<engine::Image> m_lock;
};

} // namespace client::oldLists
