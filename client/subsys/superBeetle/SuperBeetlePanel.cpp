/*
 * Plays the waiting notices one at a time on a banner that slides in from the top. An entry goes
 * from repeatShow to showMsg, which fetches an animation if it has none for that kind, then
 * through comeDown and the run of the text to leave and finish. finish takes it off the list,
 * sorts the rest and calls repeatShow again after a pause. The list itself lives in
 * NotificationManager, and m_isBusy holds back further notices while one is on show.
 */
#include "client/subsys/superBeetle/SuperBeetlePanel.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/managers/LayerManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"

namespace client::superBeetle {

using MessageBCEnum::NO_SUPER_BEETLE;

namespace {

struct Look {
    std::string_view folder;
    engine::Point stripEnd;
    BeetleTextField::Room room;
};
// Indexed by Kind, so the order must follow that enum. The static_assert in onShow checks only the
// count.
constexpr Look kLooks[] = {
    {"texture/animations/laba", {-200, -37}, {430, 200}},
    {"texture/animations/trade_laba", {-180, -27}, {340, 200}},
    {"texture/animations/gm_laba", {-240, -27}, {470, 250}},
};

constexpr double kMiddleX = 320;
constexpr double kStripStartX = 400;
constexpr engine::Rectangle kPlainGround{-256, -38, 504, 62};
constexpr double kBelowEdge = 35;
constexpr double kHighBar = 45; // Device pixels. A bar above the surface that is higher holds the banner.
constexpr double kAboveEdge = 100;
constexpr double kSlideSeconds = 0.5;
constexpr double kPauseSeconds = 1;

Value queue() {
    return NotificationManager::instance().getOverlayNoticeObject(NO_SUPER_BEETLE);
}

int urgency(const Value& entry) {
    return entry["isGM"].isTrue() ? 2 : entry["isFight"].isTrue();
}

double shownY() {
    const DesignSurface surface = DesignSurface::current();
    // At scale 1, a gap of 100 gives -50 + 35 - 22.5 = -37.5, inside the bar. A gap of 40 gives
    // -40 + 35 = -5, which is 35 below the top of the device.
    if (surface.gap.y > kHighBar)
        return -surface.gap.y / 2 / surface.scale + kBelowEdge - kHighBar / 2;
    return -surface.gap.y / surface.scale + kBelowEdge;
}

double hiddenY() {
    const DesignSurface surface = DesignSurface::current();
    // A scale above 1 counts as 1, which moves the banner further out: a gap of 100 at scale 2
    // gives -200 instead of -150.
    return -surface.gap.y / std::min(surface.scale, 1.0) - kAboveEdge;
}

engine::FrameClock& clock() {
    return engine::App::instance().gameClock();
}

} // namespace

void SuperBeetlePanel::showOwnMsg(std::string_view name, std::string_view text) {
    queue().insert(1, Value::object({{"userName", name}, {"msg", text}, {"isFromServer", 1}}));
    repeatShow();
}

void SuperBeetlePanel::onShow() {
    static_assert(std::size(kLooks) == kKindCount);
    // A second show would otherwise add another banner and another listener.
    if (m_banner)
        return;
    setTouchable(false);
    m_banner = add<engine::Container>({kMiddleX, 0});
    m_strip = m_banner->add<BeetleTextField>({});
    NotificationManager::instance().on(NO_SUPER_BEETLE, whileAlive([this] { repeatShow(); }));
    // Notices may have been waiting before the listener was there.
    repeatShow();
}

SuperBeetlePanel::Kind SuperBeetlePanel::kindOf(const Value& entry) {
    return entry["isFight"].isTrue() ? kGuildFight : entry["isGM"].isTrue() ? kGameMaster : kNormal;
}

void SuperBeetlePanel::repeatShow() {
    if (m_isBusy || !m_banner || queue().isEmpty())
        return;
    const Value entry = queue()[0];
    // The player's own lines go straight to finish unless they carry isFromServer, which
    // showOwnMsg sets on the copy it inserts.
    if (entry["userName"].toText() == UserInfoManager::s_user()->name && !entry["isFromServer"].isTrue())
        finish(entry);
    else
        showMsg(entry);
}

void SuperBeetlePanel::showMsg(const Value& entry) {
    // Set before the animation is fetched, as a notice that arrives during the loading would
    // otherwise start a second run.
    m_isBusy = true;
    const Kind kind = kindOf(entry);
    if (m_animations[kind])
        return comeDown(entry);
    auto onLoaded = [this, entry, kind](const Ref<AnimationSprite>& sprite) {
        m_animations[kind] = sprite;
        // Index 0 puts it behind the text.
        m_banner->addChild(sprite, 0);
        comeDown(entry);
    };
    // The slot in m_animations stays empty, so the next notice of this kind tries to load again.
    // leave disposes of the plain ground.
    auto onFailed = [this, entry] {
        m_plainGround = addGround(*m_banner, kPlainGround, Ground::Row);
        m_banner->setChildIndex(*m_plainGround, 0);
        comeDown(entry);
    };
    AnimationManager::instance().getAnimation(kLooks[kind].folder, "", whileAlive(onLoaded),
                                              {.global = true, .onFailed = whileAlive(onFailed)});
}

void SuperBeetlePanel::comeDown(const Value& entry) {
    const Kind kind = kindOf(entry);
    const Look& look = kLooks[kind];
    // Animations of earlier kinds stay loaded as children and have to be hidden. With a plain
    // ground, this hides them all.
    for (const Ref<AnimationSprite>& animation : m_animations) {
        if (animation)
            animation->setVisible(animation == m_animations[kind]);
    }
    if (m_animations[kind])
        m_animations[kind]->gotoAndPlay({.loops = 0});
    m_strip->setText(entry["userName"].toText(), entry["msg"].toText(), look.room);
    m_strip->setPosition({kStripStartX, look.stripEnd.y});
    auto run = [this, entry] { m_strip->run(whileAlive([this, entry] { leave(entry); })); };
    // The delay equals the time the banner takes to come down, so the text slides in only after
    // that.
    clock().tween(*m_strip,
                  {.seconds = kSlideSeconds,
                   .delay = kSlideSeconds,
                   .ease = engine::ease::easeOutElastic,
                   .onComplete = whileAlive(run)},
                  {{engine::Property::X, look.stripEnd.x}});
    m_banner->setY(hiddenY());
    clock().tween(*m_banner, {.seconds = kSlideSeconds}, {{engine::Property::Y, shownY()}});
    // leave takes the panel off the display, so each notice has to put it back.
    LayerManager::instance().frameParent->addChild(this);
}

void SuperBeetlePanel::leave(const Value& entry) {
    if (const Ref<AnimationSprite>& animation = m_animations[kindOf(entry)])
        animation->pause();
    auto onGone = [this, entry] {
        // Cleared before finish, whose delayed repeatShow would otherwise return at once.
        m_isBusy = false;
        if (m_plainGround)
            std::exchange(m_plainGround, nullptr)->dispose();
        finish(entry);
        removeFromParent();
    };
    clock().tween(*m_banner, {.seconds = kSlideSeconds, .onComplete = whileAlive(onGone)},
                  {{engine::Property::Y, hiddenY()}});
}

void SuperBeetlePanel::finish(const Value& entry) {
    Value waiting = queue();
    if (waiting[0] == entry) // If the list was full, it has dropped the entry already.
        waiting.remove(0);
    std::vector<Value> ordered(waiting.items().begin(), waiting.items().end());
    // Game master lines come first, then guild fights, then the rest. The sort is stable, so
    // equals keep their order: urgencies 0, 2, 1, 0 become 2, 1, 0, 0.
    std::ranges::stable_sort(ordered, std::greater(), urgency);
    for (int i = 0; i < std::ssize(ordered); ++i)
        waiting.set(i, ordered[i]);
    later(*this, kPauseSeconds, [this] { repeatShow(); });
}

} // namespace client::superBeetle
