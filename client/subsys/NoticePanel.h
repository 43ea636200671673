#pragma once

#include <string>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/PanelPage.h"

namespace client {

// A page of the server's in a frame, over everything, until the player closes it. Opens by itself as soon as
// the server list is known; keep a reference until then. Without an address nothing opens.
class NoticePanel : public PanelBase_SL {
public:
    NoticePanel() : NoticePanel("noticeurl", "公告") {}
    ~NoticePanel() override;

protected:
    NoticePanel(std::string addressField, std::string title); // The field is one of the server list.

    virtual void showNotice();
    virtual void onTriggerClose();
    void onDispose() override;

    Ref<PanelPage> m_stageView; // Null until it opens.

private:
    void waitToShow(double seconds);

    std::string m_addressField;
    std::string m_title;
};

} // namespace client
