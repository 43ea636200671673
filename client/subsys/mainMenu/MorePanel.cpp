/*
 * Builds a pop-up grid of menu buttons and animates its opening and closing by scale. A tap first
 * tells the opener through onChosen and then changes the screen, except for the settings, which
 * are laid over the current one as a message box. Opening and closing share one movement, so a new
 * one replaces the one under way. The settings panel is remembered, so that it can be taken down
 * together with this menu.
 */
#include "client/subsys/mainMenu/MorePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/platform/PlatformManager.h"
#include "client/subsys/menuBtns/MenuButton.h"
#include "client/subsys/setting/SettingPanel.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"
#include "engine/display/SlicedImage.h"

namespace client::mainMenu {

namespace {

// The home screen places the menu by this size, which is larger than the background: the room on the right
// keeps it on the surface, the room below keeps the More button free, with its badge.
constexpr engine::Size kSize{460, 378};
constexpr engine::Size kBackground{420, 265};
constexpr engine::Rectangle kBackgroundMiddle{20, 20, 150, 110};

struct Wave {
    engine::Point place;
    double alpha;
};
// Two copies at half strength lie side by side, and a fainter one lies over both.
constexpr Wave kWaves[] = {{{10, 0}, 0.5}, {{140, 0}, 0.5}, {{75, 1}, 0.3}};
constexpr double kWaveScale = 3;

constexpr engine::Point kFirstButtonPos{22, 28};
constexpr engine::Point kStep{97, 110};
constexpr int kColumns = 4;

constexpr double kSeconds = 0.5;
} // namespace

// The order of adding is the order of drawing: background, waves, and the buttons on top.
MorePanel::MorePanel() {
    setReportedSize(kSize.width, kSize.height);
    auto background = add<engine::NineSlice>({}, menuBtns::kMainMenu["more_panel/bg"], kBackgroundMiddle);
    background->resize(kBackground.width, kBackground.height);
    for (const Wave& wave : kWaves) {
        auto picture = add<engine::Image>(wave.place, TextureManager::GetCommonTexture("boxbg_dec1"));
        picture->setScale(kWaveScale);
        picture->setAlpha(wave.alpha);
    }
    addButtons();
}

MorePanel::~MorePanel() = default;

void MorePanel::addButtons() {
    using namespace MenuBtnEnum;
    using namespace MessageBCEnum;
    // Without notices an entry gets a plain button; with a list of them it gets one with a badge.
    struct Entry {
        std::string_view picture;
        std::string_view key;
        menuBtns::Notices notices = {};
    };
    using menuBtns::waitingFor;
    // The order here is the order in the grid, row by row. "title" listens to two fields of the
    // same notice, each with its own entry.
    const Entry entries[] = {
        {"chat", CHAT, {{waitingFor(NO_MSG)}}},
        {"title", TITLE, {{waitingFor(NO_TITLE, CAN_UPDATE), waitingFor(NO_TITLE, IS_REWARD)}}},
        {"card_help", CARD_HELP},
        {"friend", FRIEND, {{waitingFor(CAN_ENERGY)}}},
        {"help", HELP},
        {"setup", SETTING},
        {"bag", BAG},
        {"rank", RANK},
    };
    int index = 0;
    for (const Entry& entry : entries) {
        auto button = menuBtns::makeMenuButton("more_panel/" + std::string(entry.picture), entry.notices);
        // Fills rows of four from the left. Index 5, "setup", is in column 1 of row 1: 22 + 97 =
        // 119 across and 28 + 110 = 138 down.
        button->setPosition(kFirstButtonPos +
                            engine::Point{kStep.x * (index % kColumns), kStep.y * (index / kColumns)});
        // Copies the key out of the entry, because the table is gone when the button is tapped.
        button->on(engine::event::kTriggered, whileAlive([this, key = entry.key] { open(key); }));
        addChild(button);
        ++index;
    }
    // For editions in which players switch accounts.
    auto switchAccount = menuBtns::makeMenuButton("more_panel/switch_count", {});
    // Starts a third row, at 28 + 2 * 110 = 248 down, as the eight entries fill the first two. A
    // ninth entry would take this place.
    switchAccount->setPosition(kFirstButtonPos + engine::Point{0, kStep.y * 2});
    switchAccount->setVisible(false);
    switchAccount->on(engine::event::kTriggered, [] { PlatformManager::GetPlatform().SwitchCount(); });
    addChild(switchAccount);
}

// The opener hears of the choice first, so its closing of the menu begins before the next screen
// or the settings come up.
void MorePanel::open(std::string_view key) {
    if (onChosen)
        onChosen();
    if (key == MenuBtnEnum::SETTING)
        openSetting();
    else
        Game::instance().ChangeMenu(key);
}

void MorePanel::openSetting() {
    m_settingPanel = Game::instance().getMenuAs<setting::SettingPanel>(MenuBtnEnum::SETTING);
    // Holds a bare pointer on purpose: the function belongs to the panel, and a Ref to the panel
    // inside it would keep the panel alive for ever. It can't outlast the panel that it is stored
    // in.
    m_settingPanel->onClose = [panel = m_settingPanel.get()] {
        MessageBoxManager::instance().RemoveObject(*panel);
    };
    MessageBoxManager::instance().AddObject(m_settingPanel);
}

void MorePanel::show(std::function<void()> onComplete) {
    // Starts from nothing even if the menu was half closed, so each opening looks the same.
    setScale(0);
    scaleTo(1, std::move(onComplete));
}

void MorePanel::hide(std::function<void()> onComplete) {
    setScale(1);
    // Leaves the parent before telling the caller, who may therefore add the menu again or dispose
    // of it in onComplete.
    scaleTo(0, [this, onComplete = std::move(onComplete)] {
        removeFromParent();
        if (onComplete)
            onComplete();
    });
}

// A new movement ends the one before, whose `onComplete` is then not called.
void MorePanel::scaleTo(double scale, std::function<void()> onComplete) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // Two movements at once would both set the scale. Stopping the old one also drops its end, so
    // a menu reopened while closing isn't removed from its parent.
    clock.stopTweens(*this);
    clock.tween(*this,
                {.seconds = kSeconds, .ease = engine::ease::easeOutExpo, .onComplete = std::move(onComplete)},
                {{engine::Property::Scale, scale}});
}

// The settings are in the message box layer and not among this container's children, so they would
// stay on the screen after the menu has gone.
void MorePanel::onDispose() {
    MessageBoxManager& messages = MessageBoxManager::instance();
    if (m_settingPanel && messages.isShowing(*m_settingPanel))
        messages.RemoveObject(*m_settingPanel);
}

} // namespace client::mainMenu
