/*
 * Moves one text to the left, a step each frame, and looks for the next when it has run by often
 * enough. takeNext reads the list kept under NO_TE, both on the manager's signal and after the
 * last pass, while m_passes tells whether an announcement still holds the strip. The background is
 * a child of this bar, but the text sits in a clipped window on another layer, so the window has
 * to be placed, hidden, removed and disposed of by hand.
 */
#include "client/subsys/main/NoticeBar.h"

#include "client/managers/LayerManager.h"
#include "client/managers/NotificationManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Quad.h"

namespace client::main {

namespace {

constexpr engine::Size kStrip{640, 40};
constexpr double kStripAlpha = 0.3;
constexpr double kWindowWidth = 518; // The rest lies under the More button.
constexpr double kTextY = 4;
constexpr double kTextHeight = 32;
constexpr double kStep = 1; // Per frame.
constexpr int kPasses = 3;

const engine::TextStyle kTextStyle{
    .size = 25, .color = engine::kWhite, .bold = true, .vertical = engine::VAlign::Middle};

} // namespace

NoticeBar::NoticeBar() : m_window(make<engine::Container>()) {
    add<engine::Quad>({}, kStrip.width, kStrip.height, engine::kBlack)->setAlpha(kStripAlpha);
    m_window->setClip(engine::Rectangle{0, 0, kWindowWidth, kStrip.height});
    m_window->setTouchable(false);
    m_text = m_window->add<engine::TextField>({0, kTextY}, 0, kTextHeight, "", kTextStyle);
    // advanceTime needs the real width of the text to know when it has left the strip.
    m_text->setAutoSize(engine::TextField::AutoSize::Horizontal);
    NotificationManager::instance().on(MessageBCEnum::NO_TE, whileAlive([this] { takeNext(); }));
    takeNext();

    on(engine::event::kAddedToStage, [this] {
        m_text->setX(0);
        // Copied on joining the stage, so a bar that is moved afterwards leaves its text behind.
        m_window->setPosition(position());
        LayerManager::instance().nativeParent->addChild(m_window);
    });
    on(engine::event::kRemovedFromStage, [this] { m_window->removeFromParent(); });
    on(engine::event::kFrame, [this] { advanceTime(); });
}

void NoticeBar::takeNext() {
    if (m_passes >= 0)
        return; // The new announcement waits until this one is through.
    Value waiting = NotificationManager::instance().getOverlayNoticeObject(MessageBCEnum::NO_TE);
    if (waiting.isEmpty()) {
        m_text->setText(LanguageHelper::T("MAIN_NO_NOTICE"));
        return;
    }
    const std::string message = waiting[0]["msg"].toText();
    if (waiting.size() > 1) // The last one stays, and runs until there is news.
        waiting.remove(0);
    if (message.empty())
        return;
    m_passes = 0;
    m_text->setText(message);
}

void NoticeBar::advanceTime() {
    m_text->setX(m_text->x() - kStep);
    // A text 200 wide jumps back to the right at x = -201, which is 841 steps from 640; the first
    // 122 of them pass outside the clipped window.
    if (m_text->x() < -m_text->width()) {
        m_text->setX(kStrip.width);
        if (m_passes >= 0 && ++m_passes == kPasses) {
            // Must be reset first, or takeNext would return at once.
            m_passes = -1;
            takeNext();
        }
    }
    m_window->setVisible(!m_isCovered && LayerManager::instance().messageParent->childCount() == 0);
}

void NoticeBar::onDispose() {
    m_window->dispose();
}

} // namespace client::main
