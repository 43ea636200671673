/*
 * Stacks the parts of a screen, later ones over earlier ones: ground, content, title, home button,
 * foot and currencies. It also decides the music: a frame with its own pauses the main sound and
 * streams, and one without resumes the main sound.
 */
#include "client/components/ScreenFrame.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/CurrencyBar.h"
#include "client/components/GameButton.h"
#include "client/components/ImageLabel.h"
#include "client/components/Pictures.h"
#include "client/managers/TextureManager.h"
#include "client/managers/sound/SoundManager.h"

namespace client {

namespace {

constexpr engine::Point kHomePos{22, 23};
constexpr engine::Point kCurrenciesPos{4, 913};

} // namespace

ScreenFrame::ScreenFrame(const Look& look) {
    add<engine::Image>({}, look.ground ? look.ground : TextureManager::GetGlobalTexture("bg1"));
    m_content = add<engine::Container>({});
    m_title = add<ImageLabel>({}, kCommon["topbg"], look.title);
    m_title->setTouchable(false); // Its corners are empty, and what lies below them must stay touchable.
    const Ref<GameButton> home = add<GameButton>(kHomePos, kCommon["home_btn"]);
    home->setName("home");
    home->onClick(whileAlive([this] { goHome(); }));
    if (look.foot != Foot::None)
        add<engine::Image>({0, kBottom}, kCommon["bottombg"]);
    if (look.foot == Foot::Currencies)
        m_currencies = add<CurrencyBar>(kCurrenciesPos);
    SoundManager& sounds = SoundManager::instance();
    if (look.music.empty()) {
        sounds.resumeMainSound(); // The screen before this one may have paused it.
    } else {
        sounds.pauseMainSound();
        m_music = sounds.streamMusic(look.music);
    }
}

// Defined here because the header only declares the classes that its `Ref` members point to.
ScreenFrame::~ScreenFrame() = default;

void ScreenFrame::setTitle(Ref<engine::Texture> title) {
    m_title->setTextTexture(std::move(title));
}

void ScreenFrame::onDispose() {
    // The main sound stays paused here; the next frame without music of its own resumes it.
    if (m_music)
        m_music->stop();
}

void ScreenFrame::goHome() {
    // A copy, since the handler may replace `onHome` or close this screen while it runs.
    if (auto own = onHome)
        own();
    else
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

} // namespace client
