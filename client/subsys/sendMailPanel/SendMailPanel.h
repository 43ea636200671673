#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::sendMailPanel {

// Not built yet.
class SendMailPanel : public PlaceholderPanel {
public:
    SendMailPanel() : PlaceholderPanel("写邮件") {}
};

} // namespace client::sendMailPanel
