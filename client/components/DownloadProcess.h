#pragma once

#include <string>

#include "client/components/QelProgress.h"
#include "engine/text/TextField.h"

namespace client {

// The bar of a download: with a turning marker at its end, and a caption.
class DownloadProcess final : public QelProgress {
public:
    explicit DownloadProcess(double rangeMove, Look look);

    void setValue(double ratio) override;
    void ShowText(std::string text);

private:
    Ref<engine::Container> m_markers;
    Ref<engine::TextField> m_caption;
};

} // namespace client
