#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::mail {

// Not built yet.
class MailPanel : public PlaceholderPanel {
public:
    MailPanel() : PlaceholderPanel("邮件") {}
};

} // namespace client::mail
