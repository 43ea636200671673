#pragma once

#include "client/subsys/NoticePanel.h"

namespace client {

// What is on at the moment. A link of the page leads to a screen: "…?screen=SHOP&jump=1".
class ActiveNoticePanel final : public NoticePanel {
public:
    ActiveNoticePanel() : NoticePanel("menu_noticeurl", "活动") {}

protected:
    void showNotice() override;
};

} // namespace client
