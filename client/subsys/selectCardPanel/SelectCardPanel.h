#pragma once

#include <functional>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/selectCardPanel/CardMediator.h"

namespace client::selectCardPanel {

// The pop-up in which every screen lets the player choose cards. It has no rules of its own and never closes
// itself; screens open it through a `CardPicker`.
class SelectCardPanel : public PanelBase_SL {
public:
    void updateData(Ref<CardMediator> mediator); // The mediator is connected as soon as the view is built.
    void clear();
    std::function<void()> onClose;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override { clear(); }

private:
    void build();

    Ref<CardList> m_list;
    Ref<CardFrame> m_frame;
    Ref<CardMediator> m_mediator;
};

} // namespace client::selectCardPanel
