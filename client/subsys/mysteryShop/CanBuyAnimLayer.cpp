/*
 * Plays a particle effect on a randomly picked offer that still has a count to buy. The owner
 * hands in its items through updateData(), and the timer calls sparkle(), which looks at their
 * counts afresh each time. The timer is started only while the layer is on the stage.
 */
#include "client/subsys/mysteryShop/CanBuyAnimLayer.h"

#include "client/managers/effect/ParticleSystemManager.h"
#include "engine/base/Random.h"

namespace client::mysteryShop {

namespace {

constexpr double kSparkleMilliseconds = 3000;

} // namespace

CanBuyAnimLayer::CanBuyAnimLayer() : m_timer(make<engine::Timer>(kSparkleMilliseconds)) {
    setTouchable(false);
    m_timer->on(engine::event::kTimer, whileAlive([this] { sparkle(); }));
    on(engine::event::kAddedToStage, [this] { m_timer->start(); });
    on(engine::event::kRemovedFromStage, [this] { m_timer->stop(); });
}

void CanBuyAnimLayer::updateData(std::vector<Ref<Item>> items) {
    m_items = std::move(items);
    if (stage())
        m_timer->start();
}

void CanBuyAnimLayer::sparkle() {
    std::vector<engine::Point> places;
    // The positions are in the coordinates of the items' parent, so they fit here only while this
    // layer shares that origin.
    for (const Ref<Item>& item : m_items) {
        if (item->getData().canBuyCount > 0)
            places.push_back(item->position());
    }
    if (places.empty())
        return;
    const engine::Point place =
        places[engine::Random::instance().integer(0, static_cast<int>(places.size()))];
    ParticleSystemManager::instance().addParticle(
        *this, {.xPosition = place.x, .yPosition = place.y, .autoDispose = true},
        "texture/particles/mystery_shop/frame.png", "texture/particles/mystery_shop/frame.pex");
}

void CanBuyAnimLayer::onDispose() {
    m_timer->stop();
    m_items.clear();
}

} // namespace client::mysteryShop
