#pragma once

#include <cstdint>
#include <string>

#include "client/components/DownloadProcess.h"

namespace client {

// The one progress bar of all updates. While it stands, the entry screen hides its controls.
class UpdateBar final {
public:
    void show(const std::string& caption);
    void hide();
    void set(double share, const std::string& caption);

    // "12.50/80.00 kb", on a line of its own.
    static std::string amount(std::int64_t loaded, std::int64_t total);

private:
    Ref<DownloadProcess> m_bar;
};

} // namespace client
