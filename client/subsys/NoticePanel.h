#pragma once

#include <string>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/PanelPage.h"

namespace client {

// Shows a web page of the server's over everything, until the player closes it. It opens by itself when the
// server list is known and has its address; keep a reference until then.
class NoticePanel : public PanelBase_SL {
public:
    NoticePanel() : NoticePanel("noticeurl", "公告") {}

protected:
    NoticePanel(std::string addressField, std::string title); // The server list's field with the address.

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
