/*
 * Builds the settings pop-up on its first show: a frame, a title, two switches and a close button.
 * Each switch starts from the mute flag in the sound manager and writes the player's change
 * straight back, so there is no separate step to save. The close button just reports to `onClose`.
 */
#include "client/subsys/setting/SettingPanel.h"

#include "client/components/ImageButton.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/setting/SettingPictures.h"
#include "client/subsys/setting/SwitchControl.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"

namespace client::setting {

namespace {

constexpr engine::Size kFrame{511, 312};
constexpr double kTitleY = 22;
constexpr double kCaptionX = 70;
constexpr double kSwitchX = 329;
constexpr double kMusicY = 92;
constexpr double kSoundY = 156;
constexpr double kCloseY = 226;

// Uses the object's present width, so its picture must be set first: one 111 wide lands at x =
// (511 - 111) / 2 = 200.
void centre(engine::DisplayObject& object, double y) {
    object.setPosition({(kFrame.width - object.width()) / 2, y});
}

} // namespace

SettingPanel::Assets SettingPanel::createNeedSkinInfos() {
    return {{"texture/setting/setting.png"}, {"texture/setting/setting.xml"}};
}

void SettingPanel::onShow() {
    // The children stay from one show to the next; building again would lay a second set over
    // them.
    if (childCount() > 0)
        return;
    addChild(Frame::frame1(kFrame.width, kFrame.height));
    centre(*add<engine::Image>({}, kSetting["title"]), kTitleY);
    addSwitch("music_label", SoundManager::MUSIC_MIXER_CATEGORY, kMusicY);
    addSwitch("sound_label", SoundManager::SFX_MIXER_CATEGORY, kSoundY);
    auto closeButton = add<ImageButton>({}, kSetting["btn"], nullptr, kSetting["close_btn"]);
    closeButton->setName("closeSetting");
    closeButton->onClick(whileAlive([this] { tell(onClose); }));
    centre(*closeButton, kCloseY);
    setPivot({kFrame.width / 2, kFrame.height / 2});
}

void SettingPanel::addSwitch(std::string_view caption, std::string_view category, double y) {
    add<engine::Image>({kCaptionX, y}, kSetting[caption]);
    auto control = add<SwitchControl>({kSwitchX, y});
    control->setName(std::string(category));
    // The switch counts the other way round from the flag: muted is 0, heard is 1.
    control->setState(SoundManager::instance().getCategoryMuted(category) ? 0 : 1);
    // The hook holds a plain pointer, as an owning one inside the control's own hook would keep
    // the control alive for ever. `category` is a view, so its text must outlive the switch.
    control->onStateChange = [control = control.get(), category] {
        SoundManager::instance().setCategoryMutedRecord(category, control->getState() == 0);
    };
}

} // namespace client::setting
