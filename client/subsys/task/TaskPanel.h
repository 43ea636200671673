#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::task {

// Not built yet.
class TaskPanel : public PlaceholderPanel {
public:
    TaskPanel() : PlaceholderPanel("任务") {}
};

} // namespace client::task
