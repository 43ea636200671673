#include "client/subsys/entry/Opening.h"

#include "client/components/Motion.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"

namespace client::entry {

namespace {

constexpr std::string_view kStory = "我们的故事发生在一个美丽祥和的小岛上...";
constexpr engine::Rectangle kStoryPlace{120, 450, 350, 70};
constexpr double kStorySize = 25;
constexpr double kStorySeconds = 2;
constexpr engine::Rectangle kRule{85, 528, 420, 12}; // Below the words.
constexpr engine::Color kEvening = 0xA49CC4;
constexpr double kDawnSeconds = 0.6;

constexpr engine::Rectangle kSkipPlace{486, 910, 130, 30};
constexpr double kSkipSize = 20;
constexpr double kFadeSeconds = 0.5;

// The game scene has no time, no picture and no touches while the show runs over it.
void setGameAsleep(bool isAsleep) {
    engine::App& app = engine::App::instance();
    if (isAsleep)
        app.gameClock().stop();
    else
        app.gameClock().start();
    app.gameStage().setVisible(!isAsleep);
    app.gameStage().setTouchable(!isAsleep);
}

} // namespace

void Opening::start() {
    m_caption = LayerManager::instance().nativeParent->add<engine::Container>({});
    const engine::Size size = DesignSurface::kSize;
    m_caption->add<engine::Quad>({}, size.width, size.height, engine::kBlack)->setTouchable(true);
    const auto island = m_caption->add<engine::Image>({}, TextureManager::GetGlobalTexture("bg1"));
    island->setTint(kEvening);
    island->setAlpha(0);
    engine::App::instance().overlayClock().tween(*island, {.seconds = kDawnSeconds},
                                                 {{engine::Property::Alpha, 1}});
    m_caption->add<engine::Image>({kRule.x, kRule.y}, TextureManager::GetCommonTexture("line"))
        ->setWidth(kRule.width);
    auto text = m_caption->add<engine::TextField>(
        {kStoryPlace.x, kStoryPlace.y}, kStoryPlace.width, kStoryPlace.height, LanguageHelper::T(kStory),
        engine::TextStyle{.size = kStorySize,
                          .color = 0xFFF3D6,
                          .bold = true,
                          .align = engine::HAlign::Center,
                          .outline = {.color = 0x1A1230, .width = 2}});
    text->setAutoSize(engine::TextField::AutoSize::Vertical);
    later(*this, kStorySeconds, [this] { showPictures(); });
    engine::App::instance().overlayStage().on(engine::event::kKeyDown,
                                              whileAlive([this](engine::Event& event) { onKey(event); }));
}

void Opening::onKey(engine::Event& event) {
    if (*event.data<int>() != engine::App::kBackKey || MessageBoxManager::instance().topBox())
        return;
    event.preventDefault();
    if (m_movie)
        fadeOut();
    else
        end();
}

void Opening::showPictures() {
    m_caption->dispose();
    setGameAsleep(true);
    m_movie = LayerManager::instance().nativeParent->add<MoviePanel>({});
    m_movie->onPlayComplete = whileAlive([this] { fadeOut(); });
    // End the show when a box opens: the box hides the overlay, and can't be answered while the scene sleeps.
    m_movie->on(engine::event::kFrame, whileAlive([this] {
                    if (MessageBoxManager::instance().topBox())
                        end();
                }));
    showSkipLink();
}

void Opening::showSkipLink() {
    m_skip = LayerManager::instance().nativeParent->add<engine::TextField>(
        {kSkipPlace.x, kSkipPlace.y}, kSkipPlace.width, kSkipPlace.height, LanguageHelper::T("CLICK_TO_JUMP"),
        engine::TextStyle{.size = kSkipSize,
                          .color = engine::kWhite,
                          .underline = true,
                          .outline = {.color = engine::kBlack, .width = 2}});
    m_skip->setTouchable(true);
    m_skip->setHandCursor(true);
    m_skip->on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
                   const auto* touch = event.data<engine::Touch>();
                   if (touch->phase == engine::TouchPhase::Ended && !touch->isCancelled)
                       fadeOut();
               }));
}

void Opening::fadeOut() {
    if (std::exchange(m_isEnding, true))
        return;
    m_skip->dispose();
    engine::App::instance().overlayClock().tween(
        *m_movie, {.seconds = kFadeSeconds, .onComplete = whileAlive([this] { end(); })},
        {{.property = engine::Property::Alpha, .to = 0}});
}

void Opening::end() {
    SoundManager::instance().stopCategorySounds(SoundManager::MUSIC_MIXER_CATEGORY);
    const std::function<void()> onEnd = m_onEnd;
    dispose();
    onEnd();
}

void Opening::onDispose() {
    if (m_caption)
        m_caption->dispose();
    if (!m_movie)
        return;
    m_movie->dispose();
    m_skip->dispose();
    setGameAsleep(false);
}

} // namespace client::entry
