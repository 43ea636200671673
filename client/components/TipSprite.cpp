/*
 * Shows a count in a bubble that swings up and down. The count comes from `setTipCount` directly,
 * or from `addUp`, which sums the followed notices each time one of them is reported and passes
 * the total on the same way. The bubble is built at the first count above 0; after that it is
 * hidden and shown, and its tween paused and resumed with it.
 */
#include "client/components/TipSprite.h"

#include <algorithm>

#include "client/managers/NotificationManager.h"
#include "client/managers/TextureManager.h"
#include "engine/app/App.h"

namespace client {

namespace {

constexpr std::string_view kGlyphs = "bubble/";
constexpr std::string_view kMany = "n";
constexpr int kHighestDigit = 9;
constexpr engine::Point kTextOffset{1, -2};
constexpr double kTextRoom = 23;
constexpr double kHighest = -5;
constexpr double kLowest = 4;
constexpr double kFallSeconds = 1.5;
constexpr double kRiseSeconds = 0.1;

// Down with a long swing, and up again.
double bounce(double progress) {
    // One run lasts 1.6 seconds, and the fall takes the first 1.5 of them. The rise leads back to
    // 0, so the next run begins where this one ended.
    const double seconds = progress * (kFallSeconds + kRiseSeconds);
    return seconds < kFallSeconds ? engine::ease::easeOutElastic(seconds / kFallSeconds)
                                  : 1 - engine::ease::easeOut((seconds - kFallSeconds) / kRiseSeconds);
}

int countOf(const TipListenData& message) {
    const Value notice = NotificationManager::instance().getNoticeObject(message.protocol);
    const Value& counted = message.type.empty() || !notice.isTrue() ? notice : notice[message.type];
    // Comes before the fixed count, which is thus added only while the notice is set. A notice
    // that is plainly `true` counts as 1.
    if (!counted.isTrue())
        return 0;
    if (message.fixedCount >= 0)
        return message.fixedCount;
    return counted == true ? 1 : counted.toInt();
}

} // namespace

TipSprite::TipSprite() {
    setTouchable(false);
}

void TipSprite::build() {
    m_bubble = add<engine::Container>({0, kHighest});
    auto picture = m_bubble->add<engine::Image>({}, TextureManager::GetCommonTexture("bubble/tips_bubble"));
    m_text = m_bubble->add<TextureTextField>(kTextOffset, TextureManager::GetGlobalTextureAtlas("common"),
                                             std::string(kGlyphs));
    // The box has to be set before the first text, because the field uses it only when it lays a
    // text out. It centres the glyphs on the picture.
    m_text->setWidth(picture->width());
    m_text->setHeight(picture->height());
    m_bounce = engine::App::instance().gameClock().tween(
        *m_bubble, {.seconds = kFallSeconds + kRiseSeconds, .runs = 0, .ease = bounce},
        {{.property = engine::Property::Y, .to = kLowest}});
}

void TipSprite::setTipCount(int count) {
    const bool isShown = count > 0;
    if (isShown && !m_bubble)
        build();
    if (!m_bubble)
        return;
    m_bubble->setVisible(isShown);
    if (isShown) {
        write(count);
        m_bounce->resume();
    } else {
        m_bounce->pause();
    }
}

void TipSprite::write(int count) {
    // `isAlwaysN` wins over `showsEveryCount`. Without either, 9 is written as "9" and 10 as "n".
    const bool isMany = isAlwaysN || (count > kHighestDigit && !showsEveryCount);
    m_text->setText(isMany ? std::string(kMany) : std::to_string(count));
    // Text wider than 23 is shrunk to fit, 46 by half; narrower text is never enlarged.
    const double scale = std::min(1.0, kTextRoom / m_text->textWidth());
    m_text->setScale(scale);
    // Scaling works from the upper left corner, so half of the room gained is added to keep the
    // text centred: a box of 30 at half size moves 7.5 to the right.
    m_text->setPosition(kTextOffset + engine::Point{m_text->width(), m_text->height()} * ((1 - scale) / 2));
}

void TipSprite::setListenedMessages(std::vector<TipListenData> messages) {
    // The old listeners go first; otherwise notices no longer followed would still set off a
    // count.
    stopListening();
    m_messages = std::move(messages);
    for (const TipListenData& message : m_messages)
        m_listeners.push_back(
            NotificationManager::instance().on(message.protocol, whileAlive([this] { addUp(); })));
    addUp();
}

void TipSprite::stopListening() {
    // The list is emptied as it is read, so a second call, such as the one on disposal, removes
    // nothing twice.
    for (engine::ListenerId id : std::exchange(m_listeners, {}))
        NotificationManager::instance().off(id);
}

void TipSprite::addUp() {
    // Counts afresh from all notices and keeps no running sum, so a count set by hand lasts only
    // until the next report.
    int count = 0;
    for (const TipListenData& message : m_messages)
        count += countOf(message);
    setTipCount(count);
}

void TipSprite::onDispose() {
    stopListening();
}

} // namespace client
