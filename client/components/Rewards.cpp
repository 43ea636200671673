/*
 * Shows the player what he has gained, in two ways. `celebrate` queues its goods in one shared
 * service, which plays them one at a time on a single panel and calls `onDone` after each.
 * `showGained` and `showContents` don't wait: each call makes its own list panel through
 * `showList`, which ends with its removal from the stage or with a change of panels.
 */
#include "client/components/Rewards.h"

#include <deque>

#include "client/Game.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "client/subsys/goodsPanels/type1/AnimRewardPanel.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client::rewards {

using goodsPanels::type::GoodsInfoPanel;
using goodsPanels::type1::AnimRewardPanel;

namespace {

// Shows celebrations one after the other, and keeps them alive until then.
struct Celebrations {
    struct Waiting {
        Value goods;
        std::function<void()> onDone;
    };

    void add(Waiting celebration) {
        waiting.push_back(std::move(celebration));
        playNext();
    }

    void playNext() {
        // Called after each arrival and after each end, so it does nothing while the panel is busy
        // or the queue is empty.
        if (isPlaying || waiting.empty())
            return;
        const Waiting next = std::move(waiting.front());
        waiting.pop_front();
        // Set before the panel starts, so that whatever is added from now on waits its turn.
        isPlaying = true;
        panel->onComplete = [this, onDone = next.onDone] {
            isPlaying = false;
            // Guarded, so that a caller's failing `onDone` doesn't keep the celebrations behind it
            // from playing.
            if (onDone)
                engine::guarded("end of a celebration", onDone);
            playNext();
        };
        panel->updateData(AnimRewardPanel::convertToArr(next.goods));
    }

    bool isPlaying = false;
    std::deque<Waiting> waiting;
    Ref<AnimRewardPanel> panel = make<AnimRewardPanel>();
};

void showList(GoodsInfoPanel::Type type, std::vector<GoodsItemData> goods, Sound sound) {
    auto panel = make<GoodsInfoPanel>();
    panel->type = type;
    // Holds a plain pointer: a `Ref` to the panel inside its own callback would keep it alive for
    // good.
    panel->onClose = [panel = panel.get()] { panel->hide(); };
    panel->updateData(std::move(goods));
    panel->Show();
    // Only `None` is silent; any other choice leaves the sound to the panel.
    panel->show(sound == Sound::None ? GoodsInfoPanel::Sound::None : GoodsInfoPanel::Sound::Fitting);
    // Only the message layer keeps the panel, so the panel ends when it leaves that layer.
    panel->once(engine::event::kRemovedFromStage, [panel = panel.get()] { panel->dispose(); });
    // A change of panels ends the list too; `whileAlive` drops the call if the panel has gone
    // before.
    Game::instance().on(GameEvent::PANEL_CHANGED_BEGIN,
                        panel->whileAlive([panel = panel.get()] { panel->dispose(); }));
}

} // namespace

void celebrate(const Value& goods, std::function<void()> onDone) {
    engine::service<Celebrations>().add({goods, std::move(onDone)});
}

void showGained(const Value& goods) {
    showList(GoodsInfoPanel::Type::Reward, GoodsInfoPanel::convertToArr(goods), Sound::OfReward);
}

void showGained(std::vector<GoodsItemData> goods, Sound sound) {
    showList(GoodsInfoPanel::Type::Reward, std::move(goods), sound);
}

void showContents(const Value& entries, Sound sound) {
    std::vector<GoodsItemData> goods;
    // Each entry becomes one item, in the order given; no entries give an empty list, which is
    // shown all the same.
    for (const Value& entry : entries.items())
        goods.emplace_back(entry);
    showList(GoodsInfoPanel::Type::GiftBag, std::move(goods), sound);
}

} // namespace client::rewards
