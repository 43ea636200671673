#pragma once

#include "client/subsys/worldMap/WorldMapPanel.h"

#include <string>

namespace client::guide {

// The sea chart after the lessons: shows the next chapter once, and begins the lesson of the elite journeys.
class WeakGuideWorldMapPanel final : public worldMap::WorldMapPanel {
protected:
    void scrollToPage(int page, int verticalPage, double seconds) override;
    void showSelectPanel(const std::string& copyId) override;
    void onChallenge(const std::string& id) override;
};

} // namespace client::guide
