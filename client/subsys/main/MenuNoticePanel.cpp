/*
 * Fills the bubble with one waiting notice at a time, chosen from the ids that NotificationManager
 * holds under kPending. Two things set it off, the manager's signal and a repeating timer, and
 * both lead to showMostUrgent, which looks the id up in the JSON records, sets the text and the
 * target scene, and starts the timer anew. When nothing waits, check raises a random tip under the
 * same key, so tips take the same path as reminders.
 */
#include "client/subsys/main/MenuNoticePanel.h"

#include "client/Game.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TextureManager.h"
#include "client/subsys/main/HomePictures.h"
#include "engine/app/App.h"
#include "engine/base/Random.h"
#include "engine/display/Touch.h"

namespace client::main {

namespace {

constexpr std::string_view kRecords = "texture/mainui/role_notice.json";
constexpr std::string_view kPending = NotificationEvent::ROLE_NOTICE;
constexpr std::string_view kNoScene = "null";
constexpr int kTip = -1; // The priority of tips, which are shown once, when no reminder waits.
constexpr int kFirstTip = 9;
constexpr int kTips = 11;

constexpr double kCheckMilliseconds = 5000;
constexpr engine::Rectangle kText{10, 11, 310, 76};
constexpr engine::Point kLightPos{-7, -10};
constexpr double kLightScale = 2;
constexpr double kBlinkSeconds = 1;
constexpr double kTappableAlpha = 0.8;
constexpr double kGrowSeconds = 0.2;

const engine::TextStyle kTextStyle{
    .size = 25, .color = engine::kWhite, .bold = true, .vertical = engine::VAlign::Middle, .font = "Sans"};

} // namespace

MenuNoticePanel::MenuNoticePanel()
    : m_records(TextureManager::sLocalAsset().json(kRecords)),
      m_frame(add<engine::Image>({}, kHome["describe_frame"])),
      m_timer(make<engine::Timer>(kCheckMilliseconds)) {
    m_text = add<engine::TextField>({kText.x, kText.y}, kText.width, kText.height, "", kTextStyle);
    m_text->setShrinkToFit(true); // Some reminders have three lines.
    setPivot({0, m_frame->height()});
    // Stays so until showMostUrgent shows a record that has a scene.
    setTouchable(false);
    on(engine::event::kTouch, [this](const engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        // A finger that slides off before it lifts, or a touch that was cancelled, opens nothing.
        if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled &&
            bounds(this).contains(touch.positionIn(*this)))
            openScene();
    });
    m_timer->on(engine::event::kTimer, whileAlive([this] { check(); }));
    // Runs a single time, so a bubble that is taken off the stage and put back does not subscribe
    // to the notices twice.
    once(engine::event::kAddedToStage, [this] { start(); });
}

void MenuNoticePanel::start() {
    // Subscribed before the first check, which may raise a tip and counts on this listener to show
    // it.
    NotificationManager::instance().on(kPending, whileAlive([this] {
                                           showMostUrgent();
                                           setLight(true);
                                       }));
    m_timer->start();
    check();
}

void MenuNoticePanel::check() {
    NotificationManager& notices = NotificationManager::instance();
    // Read before a tip is raised, as the tip itself would fill the list and then pass for a
    // reminder when the light is set.
    const bool isIdle = notices.getOverlayNoticeObject(kPending).isEmpty();
    if (isIdle) {
        // The tip is raised like every other notice, and that signal shows it.
        const int tip = engine::Random::instance().integer(kFirstTip, kFirstTip + kTips);
        notices.setOverlayNoticeObject(kPending, tip, NotificationManager::Repeats::Dropped);
    } else {
        showMostUrgent();
    }
    // Comes last, because the listener in start turns the light on for every signal, the one for a
    // tip included.
    setLight(!isIdle);
}

// The id of the record with the highest priority, the first of equals; null when there is none.
Value MenuNoticePanel::mostUrgent() const {
    Value best;
    // One below the tips, so that a tip can win when nothing better waits. With priorities -1, 3
    // and 3, the value goes from -2 to -1 and then to 3, and the second 3 fails the strict
    // comparison.
    int highest = kTip - 1;
    const Value pending = NotificationManager::instance().getOverlayNoticeObject(kPending);
    for (const Value& id : pending.items()) {
        const Value& record = m_records[id.toInt() - 1];
        if (!record.isNull() && record["priority"].toInt() > highest) {
            highest = record["priority"].toInt();
            best = id;
        }
    }
    return best;
}

void MenuNoticePanel::showMostUrgent() {
    const Value id = mostUrgent();
    if (id.isNull())
        return;
    const Value& record = m_records[id.toInt() - 1];
    m_text->setText(record["content"].toText());
    m_scene = record["scene"] == kNoScene ? std::string() : record["scene"].toText();
    setAlpha(m_scene.empty() ? 1 : kTappableAlpha);
    setTouchable(!m_scene.empty());
    // A tip leaves the list as soon as it is shown, so the next check can find the list empty and
    // draw another. A reminder stays in it and competes again at the next check.
    if (record["priority"] == kTip)
        NotificationManager::instance().removeOverlayNoticeObjectByValue(kPending, id);
    m_timer->reset(); // What is shown now stays for its whole time.
    m_timer->start();
}

void MenuNoticePanel::setLight(bool isOn) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    if (m_light)
        clock.stopTweens(*m_light);
    else if (isOn) {
        m_light = add<engine::Image>(kLightPos, kHome["describe_frame_light"]);
        m_light->setScale(kLightScale);
    }
    // Nothing to put out: the picture is made only when the light is first turned on.
    if (!m_light)
        return;
    m_light->setVisible(isOn);
    // The stopped tween may have left the picture half faded.
    m_light->setAlpha(1);
    if (isOn)
        clock.tween(*m_light, {.seconds = kBlinkSeconds, .runs = 0},
                    {{.property = engine::Property::Alpha, .to = 0}});
}

void MenuNoticePanel::openScene() const {
    if (!m_scene.empty())
        Game::instance().ChangeMenu(std::string(m_scene));
}

void MenuNoticePanel::onDispose() {
    m_timer->stop();
}

Tweens MenuNoticePanel::InComeEffect(std::function<void()>) {
    // Invisible from this call on, not only once the tween runs. The pivot set in the constructor
    // makes the bubble grow from its lower left corner.
    setScale(0);
    return {make<engine::Tween>(
        *this, engine::TweenOptions{.seconds = kGrowSeconds, .ease = engine::ease::easeOutBack},
        std::vector<engine::Goal>{{.property = engine::Property::Scale, .to = 1}})};
}

} // namespace client::main
