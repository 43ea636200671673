#pragma once

#include <vector>

#include "client/Basics.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "engine/base/Timer.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::skyArena {

// The ticker of the nine best, three at a time, with the news of a waiting reward below them.
class BroadcastingPanel final : public engine::Container {
public:
    BroadcastingPanel();

    void updateData(std::vector<RankData> rows);
    void showOrRemoveScrollTxt(bool isRewardWaiting) { m_news->setVisible(isRewardWaiting); }

private:
    void showPage(int page);
    void onDispose() override { m_timer->stop(); }

    std::vector<RankData> m_rows;
    std::vector<Ref<engine::Container>> m_views;
    Ref<engine::TextField> m_news;
    Ref<engine::Timer> m_timer;
    int m_page = 0;
};

} // namespace client::skyArena
