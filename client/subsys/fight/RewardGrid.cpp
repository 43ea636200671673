/*
 * Lays out the won goods as heads in a scrolling grid and lets a light run over them in order. The
 * constructor loads the light's animation ahead, `headsOf` names the pictures to prepare, and
 * `show` adds the heads and reports when the last light has had its time.
 */
#include "client/subsys/fight/RewardGrid.h"

#include "client/components/Motion.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/fight/HeadItem.h"

namespace client::fight {

namespace {

constexpr engine::Size kSize{600, 310};
constexpr double kGap = 5;
constexpr engine::Padding kPadding{.bottom = 20, .left = 36};
// More than this of one thing share one head with a number, so that the close button comes soon.
constexpr int kMostAlike = 8;

constexpr std::string_view kFlash = "texture/animations/truning_line";
constexpr std::string_view kFlashName = "open";
constexpr double kHeadStep = 0.1;
constexpr double kHeadSeconds = 0.2;
constexpr double kScrollDelay = 0.5;
constexpr double kScrollSeconds = 0.5;

void flash(HeadItem& head) {
    // The light is mere decoration: if the animation is not ready yet, the head stays without it
    // and the timing is unchanged.
    if (const Ref<AnimationSprite> light =
            AnimationManager::instance().getAnimationReady(kFlash, kFlashName)) {
        light->autoDispose = true;
        head.addChild(light);
        light->gotoAndPlay({.loops = 1});
    }
}

} // namespace

RewardGrid::RewardGrid() : OptimizeScrollContainer(kSize.width, kSize.height) {
    setLayout(make<engine::TiledRowsLayout>(kGap, 0, kPadding));
    setScrolls(engine::Direction::Horizontal, false);
    // Loads the animation early for `flash`; the sprite that comes with it is not needed.
    AnimationManager::instance().getAnimation(kFlash, kFlashName,
                                              [](const Ref<AnimationSprite>& light) { light->dispose(); });
}

Assets RewardGrid::headsOf(const PKResultInfo& info) {
    Assets heads;
    for (const PKResultInfo::Item& item : info.getRewardItems)
        heads.push_back(byPath(TextureManager::GetCardHeadSkin(item.id)));
    return heads;
}

void RewardGrid::show(const PKResultInfo& info, std::function<void()> onEnd) {
    for (const PKResultInfo::Item& item : info.getRewardItems) {
        // Eight pieces give eight heads of one each, nine give a single head with the number 9. A
        // count of zero gives no heads, so the division below is not reached.
        const int heads = item.num > kMostAlike ? 1 : item.num;
        for (int i = 0; i < heads; ++i)
            addHead(item, item.num / heads);
    }
    if (itemCount() == 0)
        return onEnd();
    later(*this, kScrollDelay, [this] { scrollTo({0, maxScroll().y}, kScrollSeconds); });
    // The last light starts after 0.1 for each head before it: with five heads the end comes after
    // 0.4 + 0.2 = 0.6 seconds.
    later(*this, kHeadStep * (itemCount() - 1) + kHeadSeconds, std::move(onEnd));
}

void RewardGrid::addHead(const PKResultInfo::Item& item, int count) {
    const Ref<HeadItem> head = make<HeadItem>();
    head->updateData(item.id, item.name);
    if (count > 1)
        head->setCount(count);
    // Read before the head is added, so the count equals its index and the first head flashes
    // without delay.
    later(*head, kHeadStep * itemCount(), [head = head.get()] { flash(*head); });
    addItem(head);
}

} // namespace client::fight
