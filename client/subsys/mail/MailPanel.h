#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/components/TabPages.h"
#include "client/subsys/mail/ListItemData.h"

namespace client::mail {

// The player's post: an inbox, and a desk to write at.
class MailPanel final : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    void build();
    void replyTo(const ListItemData& mail);

    Ref<TabPages> m_pages;
};

} // namespace client::mail
