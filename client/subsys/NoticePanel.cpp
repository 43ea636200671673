/*
 * Waits for the server list, then puts a framed window with a web page on the message layer. The
 * constructor only schedules showNotice, which schedules itself again until the list is there, and
 * stops for good if the list has no address for this panel. Closing removes and disposes the
 * panel, and onDispose then takes the page down with it.
 */
#include "client/subsys/NoticePanel.h"

#include "client/components/GameButton.h"
#include "client/components/Motion.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/Frame.h"
#include "client/utils/LanguageHelper.h"
#include "engine/text/TextField.h"

namespace client {

namespace {

// Page and frame share the middle x = 320 (64 + 512 / 2 and 49 + 542 / 2). Moving one means moving
// the other, and the title's place too.
constexpr engine::Rectangle kPageArea{64, 96, 512, 672};
constexpr engine::Rectangle kFrame{49, 24, 542, 764};
constexpr engine::Point kClosePos{571, 20};
constexpr engine::Rectangle kTitlePlace{120, 42, 400, 50}; // Above the page.
constexpr double kListSeconds = 0.1;                       // Between two looks for the server list.

const engine::TextStyle kTitleStyle{.size = 32,
                                    .color = 0xFFE9A8,
                                    .bold = true,
                                    .align = engine::HAlign::Center,
                                    .vertical = engine::VAlign::Middle,
                                    .outline = {.color = 0x3A2410, .width = 2}};

} // namespace

NoticePanel::NoticePanel(std::string addressField, std::string title)
    : m_addressField(std::move(addressField)), m_title(std::move(title)) {
    // Deferred even at 0 seconds: called straight from this constructor, showNotice would be this
    // class's own version and not a subclass's override.
    waitToShow(0);
}

void NoticePanel::waitToShow(double seconds) {
    later(*this, seconds, [this] { showNotice(); });
}

void NoticePanel::showNotice() {
    const ConfigManager& config = ConfigManager::instance();
    if (!config.hasGetConnectConfig) {
        waitToShow(kListSeconds);
        return;
    }
    const std::string address = config.connectConfig["server"][m_addressField].toText();
    if (address.empty())
        return;
    auto frame = Frame::frameBg(kFrame.width, kFrame.height);
    frame->setPosition({kFrame.x, kFrame.y});
    addChild(frame);
    add<engine::TextField>({kTitlePlace.x, kTitlePlace.y}, kTitlePlace.width, kTitlePlace.height,
                           LanguageHelper::T(m_title), kTitleStyle);
    auto close = add<GameButton>(kClosePos, TextureManager::GetCommonTexture("close"));
    close->setName("closeNotice");
    // With the pivot at half its width, the button is centred on kClosePos whatever the picture's
    // size: one 40 wide spans x = 551 to 591.
    close->setPivot({close->width() / 2, 0});
    close->onClick(whileAlive([this] { onTriggerClose(); }));
    MessageBoxManager::instance().AddObject(this, {.x = 0, .y = 0, .hasEffect = false});
    // Made last, after the early returns, so an override of showNotice can test m_stageView to
    // learn whether the panel has opened.
    m_stageView = make<PanelPage>(*this, kPageArea, address);
}

void NoticePanel::onTriggerClose() {
    MessageBoxManager::instance().RemoveObject(*this, {.hasEffect = false, .disposes = true});
}

void NoticePanel::onDispose() {
    // The page is null if the panel is disposed while it still waits, or when there was no
    // address.
    if (m_stageView)
        m_stageView->dispose();
}

} // namespace client
