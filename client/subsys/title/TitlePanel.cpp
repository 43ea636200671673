/*
 * Shows the player's title, its bonuses and those of the next, and lets him rise when his exploit
 * suffices. onShow builds the screen once and calls updateDisplay each time, which works out
 * m_isHighest and m_canRise from the user's data; upgrade relies on these two. A successful rise
 * goes through onUpgraded, which redraws, plays the animation and then shows the first reward.
 * homeHandler, onUpgradeBtnClick and onCloseAndGuide are points where a derived panel can step in.
 */
#include "client/subsys/title/TitlePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/PlayOnce.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/components/SlideThrough.h"
#include "client/configs/TitleConfigManager.h"
#include "client/managers/CardViewManager.h"
#include "client/managers/CatchUp.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TitleModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/playerPanel/Badges.h"
#include "client/subsys/title/AdditionPropertyPanel.h"
#include "client/subsys/title/Atlas.h"
#include "client/subsys/title/DailyReward.h"
#include "client/utils/LanguageHelper.h"

namespace client::title {

using goodsPanels::type::GoodsInfoPanel;

namespace {

using engine::Point;

constexpr std::string_view kFire = "texture/animations/title/fire";
// From this level on no next title is looked up; level 36 still looks up 37.
constexpr int kHighestTitle = 37;
constexpr int kFirstCostlyTitle = 23;

constexpr Point kLogoPos{320, 152};
constexpr double kLogoScale = 1.3;
constexpr Point kWingsPos{320, 170};
constexpr Point kCaptainPos{320, 416};
constexpr double kCaptainScale = 0.6;
constexpr engine::Rectangle kRisen{50, 768, 400, 48}; // Comes to rest between the buttons.
constexpr double kRisenSize = 32;
constexpr Point kCaptainMarkMiddle{228, 204};
constexpr Point kBonusesPos{30, 458};
constexpr Point kUpgradeMiddle{505, 790};
constexpr Point kDailyMiddle{135, 790};
constexpr engine::Rectangle kDayCost{120, 846, 400, 36};
constexpr double kDayCostSize = 24;

// Gives what the config manager holds under the level's decimal text, such as "23"; the callers
// allow for null.
Ref<TitleConfigInfo> titleAt(int level) {
    return TitleConfigManager::instance().getTitleConfigInfoByKey(std::to_string(level));
}

} // namespace

// Defined here because the header only forward-declares some of the types held by Ref, which are
// complete in this file.
TitlePanel::TitlePanel() = default;
TitlePanel::~TitlePanel() = default;

Assets TitlePanel::createNeedSkinInfos() {
    return atlasFiles({"texture/title/title"});
}

void TitlePanel::onShow() {
    if (!std::exchange(p_isCreate, true))
        build();
    updateDisplay();
}

void TitlePanel::onDispose() {
    // Made apart from the panel's children, so it needs a dispose of its own.
    if (m_firstReward)
        m_firstReward->dispose();
}

void TitlePanel::homeHandler() {
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

void TitlePanel::build() {
    const Ref<ScreenFrame> frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kTitle["zi0"]});
    frame->onHome = whileAlive([this] { homeHandler(); });
    engine::Container& content = frame->content();
    m_light = content.add<engine::Container>({});
    buildCaptain(content);
    m_logo = content.add<playerPanel::TitleBadge>(kLogoPos);
    m_logo->setPivotToCenter();
    m_logo->setScale(kLogoScale);
    m_bonuses = content.add<AdditionPropertyPanel>(kBonusesPos);
    // Added before the button, so the glow lies behind it.
    m_readyLight = content.add<LoopingLight>(kUpgradeMiddle, kFire, "title_up_grade");
    m_upgrade = content.add<GameButton>(kUpgradeMiddle, kTitle["upgrade"]);
    m_upgrade->setPivotToCenter();
    m_upgrade->setName("upgrade");
    m_upgrade->onClick(whileAlive([this] { upgrade(); }));
    m_daily = content.add<DailyReward>(kDailyMiddle);
    m_dayCost = addLabel(content, kDayCost, "", centred(kDayCostSize, ink::kName));
    catchUp::whenOutdated(*this, [this] { updateDisplay(); });
}

void TitlePanel::buildCaptain(engine::Container& content) {
    // The same picture twice at one point; the scale of -1 mirrors the second one across x.
    for (double side : {1.0, -1.0})
        content.add<engine::Image>(kWingsPos, kTitle["bgLogo"])->setScaleX(side);
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    // Without a battle team or a master, only the wings are drawn.
    if (!team || !team->master())
        return;
    const Ref<CardView> captain = CardViewManager::instance().CreateView(team->master());
    captain->setPosition(kCaptainPos);
    captain->setScale(kCaptainScale);
    content.addChild(captain);
    addCentred(content, kCaptainMarkMiddle, kTitle["captain_icon"]);
}

void TitlePanel::updateDisplay() {
    m_daily->checkReward();
    const UserInfo& user = *UserInfoManager::s_user();
    const Ref<TitleConfigInfo> known = titleAt(user.titlelv);
    // A level with no record gets a default one, so that the bonuses and the cost below can be
    // read without null checks.
    const Ref<TitleConfigInfo> current = known ? known : make<TitleConfigInfo>();
    // Null at level 37 and above, or when the next record is missing; either way the title counts
    // as the highest.
    const Ref<TitleConfigInfo> next = user.titlelv < kHighestTitle ? titleAt(user.titlelv + 1) : nullptr;
    m_isHighest = next == nullptr;
    m_canRise = next && user.exploit >= next->needvalue;
    m_bonuses->updateData(user.exploit, *current, next.get());
    m_logo->setTitle(user.titlelv);
    // At level 22 nothing is written here and the label stays empty, as build made it.
    if (user.titlelv >= kFirstCostlyTitle)
        m_dayCost->setText(LanguageHelper::T("TITLE_DAY_COST") + " " + Value(current->decvalue).toText());
    m_readyLight->setLit(m_canRise);
    // Only the picture changes: a tap at the highest title must still reach upgrade, which answers
    // with TITLE_LV_MAX.
    m_upgrade->setPicture(engine::ButtonState::Up, kTitle[m_isHighest ? "upgrade_off" : "upgrade"]);
    NotificationManager& notices = NotificationManager::instance();
    if (!notices.getNoticeObject(MessageBCEnum::NO_TITLE).isNull())
        notices.setNoticeObject(MessageBCEnum::NO_TITLE, nullptr);
}

void TitlePanel::upgrade() {
    if (m_isHighest) {
        say::alert("TITLE_LV_MAX");
        return;
    }
    if (!m_canRise) {
        say::ask("TITLE_TO_SKY", whileAlive([] { Game::instance().ChangeMenu(MenuBtnEnum::SKY_ARENA); }),
                 "LABEL_SURE_NOW", "LABEL_SURE_PAST");
        return;
    }
    // Locked until the upgrade fails or the animation has ended, so that tapping meanwhile cannot
    // send a second command.
    m_upgrade->setTouchable(false);
    // rise touches only the shared user and so does not need the panel; show does, hence
    // whileAlive.
    auto rise = [](const Value&) { UserInfoManager::s_user()->count(&UserInfo::titlelv, 1); };
    auto show = whileAlive([this](const Value& reply) { onUpgraded(reply); });
    TitleModule::instance().upgrade(settling(rise, crediting("reward", show)));
    onUpgradeBtnClick();
}

void TitlePanel::onUpgraded(const Value& reply) {
    if (!succeeded(reply, {{.words = "TITLE_LV_UP_FAIL"}})) {
        m_upgrade->setTouchable(true);
        return;
    }
    slideThrough(
        {addLabel(*this, kRisen, LanguageHelper::T("TITLE_LV_UP"), centred(kRisenSize, ink::kName))});
    // Redraws for the new title while the button is still locked; a further rise has to wait for
    // onDone.
    updateDisplay();
    playOnce(*m_light, {.folder = kFire, .symbol = "title_change", .at = kLogoPos, .onDone = [this, reply] {
                            m_upgrade->setTouchable(true);
                            showFirstReward(reply["reward"]);
                        }});
}

void TitlePanel::showFirstReward(const Value& reward) {
    std::vector<GoodsItemData> goods = GoodsInfoPanel::convertToArr(reward);
    // Nothing opens for an empty reward, or when the panel is already off the stage.
    if (goods.empty() || !stage()) // Leaving the screen ends the animation, too.
        return;
    if (!m_firstReward) {
        m_firstReward = make<GoodsInfoPanel>();
        m_firstReward->type = GoodsInfoPanel::Type::TitleFirstReward;
        m_firstReward->onClose = whileAlive([this] { m_firstReward->hide(); });
        m_firstReward->onCloseAndGuide = whileAlive([this] { onCloseAndGuide(); });
        // Show runs only when the pop-up is made; later rewards refill it and call show.
        m_firstReward->Show();
    }
    m_firstReward->updateData(std::move(goods));
    m_firstReward->show();
}

} // namespace client::title
