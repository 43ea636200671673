#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/configs/datas/BattleConfigInfo.h"
#include "engine/display/Container.h"

namespace client::chart {

using OnPlaceTapped = std::function<void(const std::string& id)>;
using PageIndex = std::vector<std::vector<std::string>>; // Battle ids by world; worlds count from 1.

// One page of either chart. Its picture is large, and is loaded only when the page comes near the view.
class ChartPage : public engine::Container {
public:
    bool Isopen() const; // Whether any of its battles can be entered.
    void createAll();    // Builds an open page, once; does nothing for a closed one.

    int index = 0; // Counts from 0: the page shows world `index` + 1.

protected:
    ChartPage(std::string_view folder, int index);

    virtual void onCreated() {}
    void onDispose() override;

    std::vector<Ref<CampaignBattle>> p_battles;

private:
    std::string m_picture;
    bool m_isCreated = false;
};

engine::Point positionOf(const CampaignBattle& battle);
// "world_notset_btn", "world_canset_btn" or "world_now_btn", which both charts' atlases have.
std::string_view pictureOf(const CampaignBattle& battle);
void addToIndex(PageIndex& index, const CampaignBattle& battle);
const std::vector<std::string>& idsOfPage(const PageIndex& index, int page); // Empty if it has no battles.
int findPage(const PageIndex& index, std::string_view id, int otherwise);

} // namespace client::chart
