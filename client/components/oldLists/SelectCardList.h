#pragma once

#include "client/components/oldLists/CardBagBase.h"

namespace client::oldLists {

// Picks one of the player's cards.
class SelectCardList final : public CardBagBase {
public:
    explicit SelectCardList(int width = -1, int height = -1);

    std::function<void(const Ref<BasePropsRendererData>& record)> onSelectCard;

    using MakeRow = std::function<Ref<BasePropsItemRenderder>()>;
    // Where the rows are, and other rows than those that change the team. `Show` goes back to the usual.
    void ShowWithRect(const engine::Rectangle& rect, MakeRow makeRow = {});
    void Show() override;
    void hide() { removeFromParent(); }
    void setHeight(double height) override; // Height of the area where the rows are.

private:
    void createList() override;
    Ref<BasePropsItemRenderder> createItemRenderder() override;
    void onClickProps(std::string_view clickType, const Record& record) override;
    std::vector<Record> getBagData() const override;

    engine::Rectangle m_rect;
    MakeRow m_makeRow;
};

} // namespace client::oldLists
