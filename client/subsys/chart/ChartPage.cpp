/*
 * Gives each page of a chart its delayed build, and holds the helpers with which the charts read
 * battles: their place, their picture and an index of ids by world. Pages count from 0 and worlds
 * from 1, and the index helpers convert between the two.
 */
#include "client/subsys/chart/ChartPage.h"

#include <algorithm>

#include "client/components/LatestPicture.h"
#include "client/managers/TextureManager.h"
#include "client/subsys/chart/Beckoning.h"
#include "engine/display/Image.h"

namespace client::chart {

ChartPage::ChartPage(std::string_view folder, int index)
    : index(index),
      m_picture("texture/" + std::string(folder) + "/ch" + std::to_string(index + 1) + ".jpg") {}

bool ChartPage::Isopen() const {
    return std::ranges::any_of(p_battles, [](const Ref<CampaignBattle>& battle) {
        return battle->copyStatus == CopyStatusEnum::KO || battle->copyStatus == CopyStatusEnum::NEW_OPEN;
    });
}

void ChartPage::createAll() {
    // A closed page is not marked as created, so a later call can still build it once a battle
    // opens.
    if (m_isCreated || !Isopen())
        return;
    m_isCreated = true;
    loadPicture(*this, m_picture, [this] {
        // The picture may arrive after `onCreated` has added its children, so it goes in at 0,
        // beneath them. If it is not there, the page stays without one.
        if (Ref<engine::Texture> picture = TextureManager::GetLocalTexture(m_picture))
            addChild(make<engine::Image>(picture), 0);
    });
    onCreated();
}

void ChartPage::onDispose() {
    Beckoning::instance().stop();
    forgetPicture(m_picture);
}

engine::Point positionOf(const CampaignBattle& battle) {
    const std::string_view text = battle.position;
    const std::size_t comma = text.find(',');
    // "120,45" gives (120, 45). Without a comma the whole text is read as x, and y is 0.
    return {realOrZero(text.substr(0, comma)), comma == text.npos ? 0 : realOrZero(text.substr(comma + 1))};
}

std::string_view pictureOf(const CampaignBattle& battle) {
    if (battle.copyStatus == CopyStatusEnum::LOCK)
        return "world_notset_btn";
    return battle.copyStatus == CopyStatusEnum::KO ? "world_canset_btn" : "world_now_btn";
}

void addToIndex(PageIndex& index, const CampaignBattle& battle) {
    const int world = Value(battle.worldid).toInt();
    if (world < 1)
        return;
    // World 3 in an empty index makes four slots, and slot 0 stays unused.
    if (world >= std::ssize(index))
        index.resize(world + 1);
    index[world].push_back(battle.id);
}

const std::vector<std::string>& idsOfPage(const PageIndex& index, int page) {
    // Shared and static, so that the returned reference stays valid for pages without a slot.
    static const std::vector<std::string> kNone;
    return page >= 0 && page + 1 < std::ssize(index) ? index[page + 1] : kNone;
}

int findPage(const PageIndex& index, std::string_view id, int otherwise) {
    for (int world = 1; world < std::ssize(index); ++world) {
        if (std::ranges::count(index[world], id) > 0)
            return world - 1;
    }
    return otherwise;
}

} // namespace client::chart
