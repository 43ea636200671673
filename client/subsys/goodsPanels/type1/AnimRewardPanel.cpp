/*
 * Turns a reply's goods into a flat list of icons and texts and celebrates them as a chain.
 * updateData() starts at the first thing, and the end of each animation calls playNext() for the
 * following one. `m_next` is the place in the chain; when it reaches the end of the list,
 * `onComplete` is told.
 */
#include "client/subsys/goodsPanels/type1/AnimRewardPanel.h"

#include "client/managers/GoodsHelper.h"
#include "client/managers/animation/AnimationCommonHelper.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/utils/Hooks.h"

namespace client::goodsPanels::type1 {

namespace {

constexpr std::string_view kRewardSound = "texture/common/music/getReward.mp3";
constexpr std::string_view kGuildGold = "unionsGold"; // Whatever a guild gives is shown as this.

// What is celebrated, in this order. Things that are only good on their map are left out.
constexpr std::string_view kSections[] = {
    GoodsTypeEnum::USER,  GoodsTypeEnum::ITEM,   GoodsTypeEnum::SUIT,
    GoodsTypeEnum::OTHER, GoodsTypeEnum::RANDOM, GoodsTypeEnum::UNIONS,
    GoodsTypeEnum::FRAG,  GoodsTypeEnum::EQUIP,  GoodsTypeEnum::EQUIP_FRAG};

} // namespace

std::vector<Type1ItemData> AnimRewardPanel::convertToArr(const Value& goods) {
    std::vector<Type1ItemData> things;
    for (std::string_view section : kSections) {
        // Each section is converted on its own, so the result keeps the order of kSections, and
        // the section of every item is known for the guild's case below.
        for (GoodsItemData& item : GoodsHelper::ConvertToArr(Value::object({{section, goods[section]}}))) {
            if (section == GoodsTypeEnum::UNIONS) {
                item.imageId = GoodsHelper::getGoodsIcon(section, kGuildGold);
                item.name = GoodsHelper::getGoodsName(section, kGuildGold);
            }
            // A name "Gold" with a count of 50 becomes "Gold*50".
            things.push_back({item.imageId, item.name + "*" + std::to_string(item.count)});
        }
    }
    return things;
}

void AnimRewardPanel::updateData(std::vector<Type1ItemData> things) {
    m_things = std::move(things);
    m_next = 0;
    playNext();
}

void AnimRewardPanel::playNext() {
    // Two things make three calls: two play, the third finds `m_next` at 2 and reports the end. An
    // empty list reports it at once.
    if (m_next >= m_things.size()) {
        tell(onComplete);
        return;
    }
    const Type1ItemData& thing = m_things[m_next++];
    SoundManager::instance().play(kRewardSound);
    AnimationManager::commonHelper().playReward(thing.icon, thing.name, whileAlive([this] { playNext(); }));
}

} // namespace client::goodsPanels::type1
