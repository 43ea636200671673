#pragma once

#include <map>
#include <vector>

#include "client/components/PanelBase_SL.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TabPages.h"

namespace client::giftBag {

class IPanel;

// The gift bag: events, draws, meals, cards and codes, each under a tab while the server has it open.
class GiftBagPanel : public PanelBase_SL {
public:
    void Show(const std::any& info = {}) override; // A `Value` whose "jump" is a tab's key.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    void showTabs(const Value& info, const Value& badges);
    void start(IPanel& page);
    void askForBadges();
    void showBadges(const Value& badges);

    Value m_jump;
    std::map<std::string_view, int> m_badges; // By tab.
    int m_waiting = 0;                        // Gifts under all tabs.
    Ref<ScreenFrame> m_frame;
    Ref<engine::Container> m_content;
    Ref<TabPages> m_tabs;
    std::vector<std::string_view> m_keys; // Of the open tabs.
};

} // namespace client::giftBag
