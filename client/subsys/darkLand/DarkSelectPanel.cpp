/*
 * Shows one dark battle and passes the player's choice on through three callbacks. The constructor
 * builds every label and button once, with empty texts; `updateData` then fills them for an id and
 * may be called again for another. The buttons read `m_id` when they are tapped, not when they are
 * built, so they always speak of the battle set last. Stars decide whether sweeping is open.
 */
#include "client/subsys/darkLand/DarkSelectPanel.h"

#include "client/components/Labels.h"
#include "client/configs/DarkCopyConfigManager.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/native/AneManager.h"
#include "client/native/AneType.h"
#include "client/subsys/darkLand/Atlas.h"
#include "client/subsys/darkLand/Tickets.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::darkLand {

namespace {

// The rectangles and points below are measured inside this box.
constexpr engine::Size kBox{565, 527};

struct Picture {
    std::string_view name;
    engine::Point position;
};
constexpr Picture kPictures[] = {
    {"select/bg", {19, 78}},     {"select/btn2", {24, 18}},  {"select/line", {36, 158}},
    {"select/label", {30, 166}}, {"select/line", {36, 334}}, {"select/enegy", {40, 344}},
    {"wipeTicket", {40, 392}},
};
constexpr engine::Rectangle kTitle{56, 22, 256, 42};
constexpr engine::Point kStarsPos{396, 28};
constexpr engine::Rectangle kDescription{36, 92, 495, 62};
constexpr engine::Point kDropsPos{30, 208};
constexpr engine::Rectangle kEnergy{88, 346, 200, 36};
constexpr engine::Rectangle kTickets{88, 394, 200, 36};
constexpr engine::Rectangle kVipTickets{300, 394, 228, 36};
constexpr engine::Rectangle kWipeHint{300, 346, 228, 36};
constexpr engine::Point kChallengePos{111, 460};
constexpr engine::Point kClosePos{520, -10};

// `name` is set on the button itself, `caption` is the picture on it, and `count` is the number of
// sweeps it asks for.
struct WipeButton {
    std::string_view name, caption;
    engine::Point position;
    int count;
};
constexpr WipeButton kWipeButtons[] = {
    {"sweep", "select/wipe_btn", {233, 460}, 1},
    {"sweepTen", "select/wipe10", {355, 460}, DarkSelectPanel::kManySweeps},
};

std::string labelled(std::string_view label, int number) {
    return LanguageHelper::T(label) + std::to_string(number);
}

} // namespace

DarkSelectPanel::DarkSelectPanel() {
    // With the pivot in the middle, whoever places the panel gives the position of its centre.
    setPivot({kBox.width / 2, kBox.height / 2});
    addChild(Frame::frameBg(kBox.width, kBox.height));
    for (const Picture& picture : kPictures)
        add<engine::Image>(picture.position, kDark[picture.name]);
    m_title = addLabel(*this, kTitle, "", centred(25));
    m_stars = add<DarkStarBar>(kStarsPos, DarkStarBar::Type::InPopUp);
    m_description = chart::addDescription(*this, kDescription);
    m_drops = add<chart::DropRow>(kDropsPos);
    // `updateData` writes to the labels made here and to the wipe buttons made next, so both must
    // exist before its first call.
    buildCosts();
    buildButtons();
}

void DarkSelectPanel::updateData(const std::string& id) {
    DarkProgressManager& progress = DarkProgressManager::instance();
    m_id = id;
    m_tickets->setText(labelled("扫荡券：", ticketsInBag()));
    m_vipTickets->setText(labelled("VIP每日赠送：", progress.vipTicket));
    const Ref<DarkBattleConfigInfo> battle = DarkCopyConfigManager::instance().getBattleInfoByID(id);
    // For an id without a battle, the id and both ticket lines are already new, while the other
    // fields keep what they showed.
    if (!battle)
        return;
    // Battles of type 0 share one title; others show their own name.
    m_title->setText(battle->battleType == 0 ? LanguageHelper::T("支线副本") : battle->name);
    m_description->setText(chart::descriptionOf(*battle));
    m_energy->setText(labelled("消耗体力：", battle->enegy));
    m_drops->show(*battle);
    const int stars = progress.getCopyStar(id);
    m_stars->update(stars);
    // The hint and the buttons are two sides of one rule: with 2 stars the hint shows and sweeping
    // is locked, with 3 the hint goes and both buttons open.
    m_wipeHint->setVisible(stars < DarkStarBar::kMostStars);
    for (const Ref<ImageButton>& button : m_wipeButtons)
        button->setTouchable(stars == DarkStarBar::kMostStars);
}

void DarkSelectPanel::buildCosts() {
    // The vip tickets and the hint stand at the right, quieter and smaller than the costs.
    const engine::TextStyle aside = outlined(20, ink::kQuiet, engine::HAlign::Right);
    m_energy = addLabel(*this, kEnergy, "", outlined(22));
    m_tickets = addLabel(*this, kTickets, "", outlined(22));
    m_vipTickets = addLabel(*this, kVipTickets, "", aside);
    m_wipeHint = addLabel(*this, kWipeHint, LanguageHelper::T("DARK_WIPE_NEEDS_STARS"), aside);
}

void DarkSelectPanel::buildButtons() {
    auto challenge = add<ImageButton>(kChallengePos, kDark["select/btn"], nullptr, kDark["select/cha_btn"]);
    challenge->setName("challenge");
    challenge->onClick(whileAlive([this] {
        AneManager::instance().ane().trigger(AneType::MAP_START, m_id);
        // The handler gets a copy of the id, so its text stays valid even if the handler gives
        // this panel another battle and `m_id` changes.
        tell(onChallenge, std::string(m_id));
    }));
    // Both buttons differ only in their table row; `count` is captured by value for each.
    for (const WipeButton& wipe : kWipeButtons) {
        auto button =
            add<ImageButton>(wipe.position, kDark["select/btn_plain"], nullptr, kDark[wipe.caption]);
        button->setDisabledTexture(kDark["select/btn_dis"]);
        button->setName(std::string(wipe.name));
        button->onClick(whileAlive([this, count = wipe.count] { tell(onWipe, std::string(m_id), count); }));
        // Kept so that `updateData` can lock and open them.
        m_wipeButtons.push_back(button);
    }
    auto close = add<GameButton>(kClosePos, kDark["close_btn"]);
    close->setName("closeBattle");
    close->onClick(whileAlive([this] {
        // The panel leaves the message boxes first, so the screen hears of the close when that is
        // done.
        MessageBoxManager::instance().RemoveObject(*this);
        tell(onClose);
    }));
}

} // namespace client::darkLand
