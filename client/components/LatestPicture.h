#pragma once

#include <functional>
#include <string>

#include "engine/base/Living.h"

namespace client {

// Brings a picture into the local store for a widget. `onLoaded` runs once it is there or found missing;
// inside this call when it is there already. A widget that outlives its screen, as a pop-up does, still gets
// it.
void loadPicture(engine::Living& owner, std::string path, std::function<void()> onLoaded);
// Removes the picture from the store, unless somebody still waits for it. Views that show it keep it.
void forgetPicture(const std::string& path);

// The picture that a widget wants to show: of several asked for, only the last one counts.
class LatestPicture {
public:
    void load(engine::Living& owner, std::string path, std::function<void()> show);
    const std::string& path() const { return m_path; }

private:
    std::string m_path;
};

} // namespace client
