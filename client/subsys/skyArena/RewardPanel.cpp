/*
 * Pops up the exploit won and, for a streak above zero, replaces it with the number of wins. Each
 * call throws away the banners of the last one and builds new ones.
 */
#include "client/subsys/skyArena/RewardPanel.h"

#include "client/components/Glyphs.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/subsys/skyArena/Looks.h"
#include "client/subsys/skyArena/SkyArenaData.h"

namespace client::skyArena {

namespace {

constexpr engine::Rectangle kNumber{40, -36, 130, 60};

} // namespace

void RewardPanel::updateData(const Value& reward, int streak) {
    disposeChildren();
    auto exploit = addBanner(streak > 0 ? "reward_panel/label" : "reward_panel/label3",
                             "a" + std::to_string(reward["user"]["exploit"].toInt()));
    if (streak > 0) {
        // Both banners lie in the same place, so they cross-fade: the first fades from 2 to 3
        // seconds, the second appears from 2.5 to 3.5. The pop then waits until 5 instead of 2.
        move(*exploit, {.seconds = 1, .delay = 2}, {{engine::Property::Alpha, 0}});
        auto wins = addBanner("reward_panel/label2", std::to_string(streak));
        wins->setAlpha(0);
        move(*wins, {.seconds = 1, .delay = 2.5}, {{engine::Property::Alpha, 1}});
    }
    pop(*this, streak > 0 ? 5 : 2);
}

Ref<engine::Container> RewardPanel::addBanner(std::string_view picture, const std::string& number) {
    auto banner = add<engine::Container>({});
    addCentred(*banner, {}, kPictures[picture]);
    addGlyphs(*banner, kNumber, kPictures, "reward_panel/font/")->setText(number);
    return banner;
}

} // namespace client::skyArena
