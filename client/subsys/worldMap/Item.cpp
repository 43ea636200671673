/*
 * Draws one copy as a tile: frame, picture, short name and, if a run or sweep is under way, its
 * state. `updateData` throws away the old children and builds the tile anew, so it can be called
 * again with another copy. The state is read from the progress store at that moment and does not
 * follow later changes.
 */
#include "client/subsys/worldMap/Item.h"

#include "client/components/ImageLoader.h"
#include "client/components/Labels.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/subsys/worldMap/Atlases.h"
#include "client/utils/LanguageHelper.h"

namespace client::worldMap {

namespace {

constexpr engine::Size kTile{180, 170};
constexpr engine::Point kFramePos{10, 4};
constexpr engine::Point kPicturePos{18, 12};
constexpr engine::Point kLabelPos{12, 112};
constexpr engine::Rectangle kName{16, 110, 148, 35};
constexpr engine::Rectangle kState{0, 144, 180, 25};

// "第1关：椰林小径(精英)" is "椰林小径".
std::string shortName(std::string_view name) {
    constexpr std::string_view kColon = "：";
    name = name.substr(0, name.find('('));
    const std::size_t colon = name.find(kColon);
    // The wide colon takes several bytes in UTF-8, so its full size is skipped, not one character.
    // A name without it is kept from its start.
    return std::string(colon == name.npos ? name : name.substr(colon + kColon.size()));
}

std::string stateOf(const std::string& id) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    if (!progress.isBattleFighting(id))
        return progress.getWipingBattleID(id).empty() ? "" : LanguageHelper::T("WORLD_PRE_SWIPING");
    // A value other than 0 under this id is shown as the normal run's, so 40 gives "40%" with the
    // normal ending; at 0 the percentage comes from the paired id, with the elite ending.
    const bool isElite = progress.fileRecord()[id].toInt() == 0;
    const Value& percent =
        progress.fileRecord()[isElite ? CopyConfigManager::instance().getOtherBattleid(id) : id];
    return LanguageHelper::T("WORLD_PRE_CURPROGRESS") + std::to_string(percent.toInt()) + "%" +
           LanguageHelper::T(isElite ? "WORLD_PRE_JY" : "WORLD_PRE_NOROMAL");
}

} // namespace

Item::Item() {
    setReportedSize(kTile.width, kTile.height);
}

void Item::updateData(Ref<BattleConfigInfo> copy) {
    m_copy = std::move(copy);
    disposeChildren();
    add<engine::Image>(kFramePos, kMap[m_copy ? "preview/item_bg" : "preview/lock"]);
    if (!m_copy)
        return;
    setName("tile:" + m_copy->id);
    add<ImageLoader>(kPicturePos)->updateData("texture/world_map/map_icons/" + m_copy->id + ".png");
    add<engine::Image>(kLabelPos, kMap["preview/item_label"]);
    addLabel(*this, kName, shortName(m_copy->name), centred(20));
    if (std::string state = stateOf(m_copy->id); !state.empty())
        addLabel(*this, kState, std::move(state), centred(14));
}

} // namespace client::worldMap
