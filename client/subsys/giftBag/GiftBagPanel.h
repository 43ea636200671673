#pragma once

#include <map>
#include <optional>
#include <string>

#include "client/components/PanelBase_SL.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TabPages.h"
#include "client/components/TabStrip.h"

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
    void build();
    void connect(IPanel& page, std::string_view key);
    void look(); // Asks which tabs are open, and what waits under them.
    void showNews();
    std::optional<int> showTabs(const Value& info);
    // The page that has asked for them, if one has, shows already what they tell of it.
    void showBadges(const Value& badges, std::string_view asker = {});

    std::optional<std::string> m_jump;
    bool m_isLooking = false;
    Value m_news;                             // The reply that is still to be shown.
    std::map<std::string_view, int> m_badges; // By tab.
    int m_waiting = 0;                        // Gifts under all tabs.
    Ref<ScreenFrame> m_frame;
    Ref<TabPages> m_tabs; // All tabs; those that are closed are away.
    Ref<TabStrip> m_strip;
};

} // namespace client::giftBag
