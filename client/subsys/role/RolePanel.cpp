/*
 * Shows the player's experience, energy, name, VIP level, title and, if wanted, currencies in a
 * bar. The first show builds the view, and `m_title` serves as the sign that this is done; later
 * shows just renew the figures from the player's record. The currency labels are made when first
 * needed and kept when hidden. `InComeEffect` makes the tweens for the entrance, and `endEntrance`
 * puts the bar and labels at rest, both before an entrance and when the bar leaves the stage.
 */
#include "client/subsys/role/RolePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/configs/RoleConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/role/RoleBarPictures.h"
#include "client/subsys/shop/RoadToRecharge.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"
#include "engine/display/Touch.h"

namespace client::role {

namespace {

// The background's windows, through which the bars are seen.
constexpr engine::Point kExpBarPos{44, 46};
constexpr engine::Point kEnergyBarPos{452, 46};
constexpr double kExpBarEnd = 20; // The end of the bar, which is never stretched.

constexpr engine::Point kExpBlockPos{46, 0}; // Beside the version, which stands in the corner.
constexpr engine::Point kEnergyBlockPos{450, 2};
constexpr engine::Point kEnergyTextPos{452, 60};
constexpr engine::Size kEnergyTextSize{300, 30};
constexpr engine::Point kTitlePos{240, 2};
constexpr double kTitleTextY = 14;
constexpr engine::Point kNickPos{212, 50}; // Together with the VIP picture it stands in the middle.
constexpr engine::Size kNickSize{160, 40};
constexpr double kVipY = 56;
constexpr double kVipGap = 4;

const engine::TextStyle kEnergyTextStyle{.size = 15, .color = engine::kWhite, .font = "Sans"};
const engine::TextStyle kNickStyle{
    .size = 24, .color = 0xFFF3B0, .bold = true, .align = engine::HAlign::Center, .font = "黑体"};

// The currencies, each a label with its icon.
struct Currency {
    std::string_view icon;
    // Points to a field of the record, so one loop can fill all the labels.
    double UserInfo::*amount;
    engine::Point place;
    double delay; // Of its entrance.
};
// The order is that of `m_pointTexts`: both are read with the same index. The delays must rise, as
// `InComeEffect` relies on the last label landing last.
constexpr Currency kCurrencies[] = {
    {"coin_icon", &UserInfo::gamePoint, {57, 106}, 0.3},
    {"diamond_icon", &UserInfo::goldPoint, {264, 106}, 0.35},
    {"money_icon", &UserInfo::point, {471, 106}, 0.4},
};
// The place of the diamonds in `kCurrencies`; it must follow if the order changes.
constexpr std::size_t kDiamonds = 1;
constexpr engine::Point kPlusPos{116, 2};
// The text starts 3 into the label, so it ends by 113, before the plus button at 116.
constexpr double kRoomBeforePlus = 110;
constexpr double kPointTextDown = 5;

constexpr double kFallSeconds = 0.3;
constexpr double kPointFall = 30;
constexpr double kPointFallSeconds = 0.2;

// Puts the object higher; the tween lets it fall back.
Ref<engine::Tween> fall(engine::DisplayObject& object, double height, engine::TweenOptions options) {
    // The present place becomes the goal, so the object must be at rest. A label at 106 is lifted
    // by 30 to 76 and comes back to 106.
    const double place = object.y();
    object.setY(place - height);
    return make<engine::Tween>(object, std::move(options),
                               std::vector<engine::Goal>{{.property = engine::Property::Y, .to = place}});
}

} // namespace

RolePanel::RolePanel(int width, int height) : PanelBase_SL(width, height) {}

RolePanel::Assets RolePanel::createNeedSkinInfos() {
    return {{"texture/role_panel/role_panel.png"}, {"texture/role_panel/role_panel.xml"}};
}

// Once built, the bar is renewed where it stands and the experience moves to its new value. The
// first time, the base class is left to show it, and `onShow` builds the view.
void RolePanel::Show(const std::any& info) {
    if (m_title)
        updateDisplay(Change::Animated);
    else
        PanelBase_SL::Show(info);
}

void RolePanel::onShow() {
    if (!m_title)
        build();
    updateDisplay(Change::AtOnce);
}

// May be called before the view is built: then the flag is kept, and `updateDisplay` acts on it
// later.
void RolePanel::setHasPointBar(bool show) {
    m_hasPointBar = show;
    if (m_title && show)
        showPointBar();
    for (const Ref<IconLabel>& text : m_pointTexts) {
        // Taken out of the view but still held in `m_pointTexts`, so that `showPointBar` can add
        // it again. Labels not yet made are skipped.
        if (text && !show)
            text->removeFromParent();
    }
}

// The view.

void RolePanel::build() {
    buildBars();
    buildTitle();
    // Ends the entrance, so that the next screen finds the bar in place, however early this one is left.
    on(engine::event::kRemovedFromStage, whileAlive([this] { endEntrance(); }));
}

// The bars come before the background, which covers them except at its windows. The text and the
// badges come after it, to lie on top.
void RolePanel::buildBars() {
    const Ref<engine::Texture> expLine = kRoleBar["expline"];
    const Ref<engine::Texture> energyLine = kRoleBar["energyline"];
    const double length = expLine->width();
    m_expBar = add<S3ImageProgressBar>(kExpBarPos, make<engine::ThreeSlice>(expLine, 0, length - kExpBarEnd),
                                       length);
    const std::vector<int>& levels = RoleConfigManager::instance().expArray;
    // The bar gets the whole table of experience limits, not just those of the present level.
    m_expBar->setVaueLimits({levels.begin(), levels.end()});
    // The whole line may stretch, with no fixed end, and it is given the length of the experience
    // line so that both bars are equally long.
    auto energyBar = add<S3ImageProgressBar>(
        kEnergyBarPos, make<engine::ThreeSlice>(energyLine, 0, energyLine->width()), length);
    add<engine::Image>({}, kRoleBar["bg1"]);

    auto energyText = add<engine::TextField>(kEnergyTextPos, kEnergyTextSize.width, kEnergyTextSize.height,
                                             "", kEnergyTextStyle);
    m_expBlock = add<ExpBlock>(kExpBlockPos);
    auto energyBlock = add<EnergyBlock>(kEnergyBlockPos);
    // The updater keeps the energy's badge, bar and text, and the panel reaches them only through
    // it.
    m_eneryUpdater = make<EneryUpdater>(energyBlock, energyBar, energyText);
}

void RolePanel::buildTitle() {
    m_title = add<TextureLabel>(kTitlePos, TextureManager::GetGlobalTextureAtlas("common"), "title/");
    m_title->setName("title");
    m_title->setBgTexture(TextureManager::GetCommonTexture("title/0"));
    m_title->setHorizontalAlign(engine::HAlign::Center);
    m_title->setTextOffsetY(kTitleTextY);
    m_title->on(engine::event::kTouch, whileAlive([](const engine::Event& event) {
                    // Acts when the touch begins, so that its later phases don't open the title
                    // screen again.
                    if (event.data<engine::Touch>()->phase != engine::TouchPhase::Began)
                        return;
                    SoundManager::instance().play(SoundManager::kClickSound);
                    Game::instance().ChangeMenu(MenuBtnEnum::TITLE);
                }));
    m_nickTxt = add<engine::TextField>(kNickPos, kNickSize.width, kNickSize.height, "", kNickStyle);
    // A long name is written smaller and stays within its 160.
    m_nickTxt->setShrinkToFit(true);
}

void RolePanel::buildPointBar() {
    for (std::size_t i = 0; i < m_pointTexts.size(); ++i) {
        m_pointTexts[i] = make<IconLabel>(kRoleBar[kCurrencies[i].icon], kRoleBar.atlas(), "coin/");
        m_pointTexts[i]->setPosition(kCurrencies[i].place);
        m_pointTexts[i]->setTextOffset(0, kPointTextDown);
    }
    // Set before the first `setText`, which is where the room is used.
    m_pointTexts[kDiamonds]->textRoom = kRoomBeforePlus;
    auto plus = m_pointTexts[kDiamonds]->add<GameButton>(kPlusPos, kRoleBar["plus"]);
    plus->setName("recharge");
    plus->onClick(shop::goToRecharge);
}

// The player's figures.

void RolePanel::updateDisplay(Change change) {
    const UserInfo& user = *UserInfoManager::s_user();
    // Before `updateVip`, which places its picture by the width of this text.
    m_nickTxt->setText(user.name);
    if (m_hasPointBar)
        showPointBar();
    if (change == Change::Animated)
        m_expBar->UpdateValueTo(user.exp());
    else
        m_expBar->setValue(user.exp());
    m_expBlock->setLevel(user.level());
    updateVip();
    updateTitle();
    // Shows the energy and, unless it is above the most, starts the count-down to the next point.
    m_eneryUpdater->update();
}

void RolePanel::showPointBar() {
    // The labels are made together, so the first stands for all of them.
    if (!m_pointTexts.front())
        buildPointBar();
    for (std::size_t i = 0; i < m_pointTexts.size(); ++i) {
        m_pointTexts[i]->setText(Value((*UserInfoManager::s_user()).*kCurrencies[i].amount).toText());
        // Also brings back labels that `setHasPointBar` took out.
        addChild(m_pointTexts[i]);
    }
}

void RolePanel::updateVip() {
    const std::string name = "vip/" + std::to_string(UserInfoManager::s_user()->vipLevel());
    Ref<engine::Texture> texture = TextureManager::GetCommonTexture(name);
    // Without a picture for this level, the one shown before stays.
    if (!texture)
        return;
    if (!m_vipImg)
        m_vipImg = add<engine::Image>({0, kVipY});
    m_vipImg->setTexture(std::move(texture));
    // Follows the end of the written name, not of its field: if the text ends at 120, the picture
    // stands at 212 + 120 + 4 = 336.
    m_vipImg->setX(kNickPos.x + m_nickTxt->textBounds().right() + kVipGap);
}

void RolePanel::updateTitle() {
    const std::string level = std::to_string(UserInfoManager::s_user()->titlelv);
    const Ref<TitleConfigInfo> title = TitleConfigManager::instance().getTitleConfigInfoByKey(level);
    Ref<engine::Texture> texture =
        title ? TextureManager::GetCommonTexture("title/" + Value(title->lv).toText()) : nullptr;
    // Without a config or a picture, the former title and its stars both stay, so the two can't
    // come from different titles.
    if (!texture)
        return;
    m_title->setBgTexture(std::move(texture));
    // One glyph for each star: 3 gives "sss".
    m_title->setText(std::string(title->starlv, 's'));
}

// The entrance.

Tweens RolePanel::InComeEffect(std::function<void()> onComplete) {
    // An entrance still under way is ended first, or `fall` would take a place in mid-air as its
    // goal.
    endEntrance();
    // Lifted by its own height, the bar starts just above its resting place.
    Tweens tweens{fall(*this, height(), {.seconds = kFallSeconds, .ease = engine::ease::easeOutBounce})};
    for (std::size_t i = 0; i < m_pointTexts.size() && m_pointTexts[i]; ++i)
        tweens.push_back(fall(*m_pointTexts[i], kPointFall,
                              {.seconds = kPointFallSeconds,
                               .delay = kCurrencies[i].delay,
                               .ease = engine::ease::easeOutBack}));
    // The last tween also ends last: the bar lands after 0.3 seconds, the labels after 0.5, 0.55
    // and 0.6. Without labels it is the bar's own tween.
    tweens.back()->options().onComplete = std::move(onComplete);
    return tweens;
}

// Does no harm when no entrance runs, as it then sets the places that already hold.
void RolePanel::endEntrance() {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // Stopped before the place is set, or a tween could move the bar again.
    clock.stopTweens(*this);
    setY(0);
    for (std::size_t i = 0; i < m_pointTexts.size() && m_pointTexts[i]; ++i) {
        clock.stopTweens(*m_pointTexts[i]);
        // The same places as in `buildPointBar`, so the labels are at rest wherever their tweens
        // had got to.
        m_pointTexts[i]->setPosition(kCurrencies[i].place);
    }
}

} // namespace client::role
