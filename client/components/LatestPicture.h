#pragma once

#include <functional>
#include <string>

#include "engine/base/Living.h"

namespace client {

// The picture of the local store that a widget wants to show: of several asked for, only the last one counts.
class LatestPicture {
public:
    // `show` runs once it is loaded or found missing; inside this call when it is there already.
    void load(engine::Living& owner, std::string path, std::function<void()> show);
    const std::string& path() const { return m_path; }

private:
    std::string m_path;
};

} // namespace client
