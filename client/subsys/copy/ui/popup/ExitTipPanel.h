#pragma once

#include "client/subsys/copy/ui/popup/BasePanel.h"

namespace client::copy {

// Asks whether to leave the run for now, or for good.
class ExitTipPanel final : public BasePanel {
public:
    ExitTipPanel();

    void updateData(const Labels& labels, Answer answer);
};

} // namespace client::copy
