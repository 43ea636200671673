/*
 * Shows a player's profile in a pop-up, with buttons to write, follow, unfollow and remove a fan.
 * The first onShow() builds the views and then tells onInitComplete; only from then on can
 * setData() fill them, either directly or through showDataFromAllData(), which asks the server by
 * name. The follow and fan buttons send m_id with their requests. A good reply switches the
 * buttons, lets them rest for a moment and tells the owner through the matching callback.
 */
#include "client/subsys/playerPanel/PlayerPanel.h"

#include "client/components/Dialog.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/MessageBoxManager.h"
#include "client/module/FriendModule.h"
#include "client/module/PlayerModule.h"
#include "client/net/Codes.h"
#include "client/subsys/playerPanel/Badges.h"
#include "client/subsys/playerPanel/TeamPager.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::playerPanel {

namespace {

constexpr engine::Size kSize{570, 680};
constexpr engine::Rectangle kNamePlace{135, 24, 300, 46};
constexpr engine::Point kTitlePos{205, 74};
constexpr engine::Point kVipPos{380, 84};
constexpr engine::Rectangle kLevelPlace{50, 136, 190, 46};
constexpr engine::Rectangle kFightPlace{256, 136, 264, 46};
constexpr double kFigureInset = 16;
constexpr engine::Point kTeamPos{0, 190};
constexpr engine::Point kClosePos{526, -6};
constexpr engine::Point kWriteMiddle{200, 612};
constexpr engine::Point kFollowMiddle{370, 612};
constexpr engine::Point kRemoveFanMiddle{540, 612};
constexpr double kShiftForThree = -85;
constexpr double kDoubleTapSeconds = 0.4;

Ref<engine::TextField> addFigure(engine::Container& parent, const engine::Rectangle& place,
                                 std::string_view caption) {
    addGround(parent, place, Ground::Hollow);
    // Caption and figure share this box, inset at both ends: a place at 50 with width 190 gives 66
    // and 158.
    const engine::Rectangle inside{place.x + kFigureInset, place.y, place.width - 2 * kFigureInset,
                                   place.height};
    addLabel(parent, inside, LanguageHelper::T(caption), outlined(22, ink::kQuiet));
    return addLabel(parent, inside, "", outlined(26, ink::kName, engine::HAlign::Right));
}

} // namespace

PlayerPanel::PlayerPanel() = default;
PlayerPanel::~PlayerPanel() = default;

void PlayerPanel::showDataFromAllData(const std::string& name, Then onFilled, Then onFailed) {
    // The callbacks are copied into the reply handler, as the answer may come after this call has
    // returned.
    auto onReply = [this, onFilled, onFailed](const Value& reply) {
        if (!isDone(reply))
            return say::alert(LanguageHelper::GetError(reply["r"]), onFailed);
        setData(PlayerPanelData(reply["info"]));
        tell(onFilled);
    };
    PlayerModule::instance().GetPlayerInfo(name, whileAlive(onReply));
}

void PlayerPanel::setData(const PlayerPanelData& player) {
    // Kept for the requests of the buttons, so it must belong to the player shown.
    m_id = player.id;
    // These views exist only after build(), so the panel must have been shown once before.
    m_team->setTeam(player.teamData);
    m_name->setText(player.name);
    m_level->setText(std::to_string(player.level));
    m_title->setTitle(player.title);
    m_vip->setTexture(vipBadge(player.vip));
    m_fight->setText(std::to_string(player.fight));
    setIsFollow(player.isFollow);
    setIsFollowed(player.isFollowed);
}

void PlayerPanel::show(Then onGrown) {
    // A second call while the panel is up does nothing, and its onGrown is dropped.
    if (MessageBoxManager::instance().isShowing(*this))
        return;
    // Undoes hide(), which blocks touches while the panel goes away.
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this, {.onDone = std::move(onGrown)});
}

void PlayerPanel::hide(Then onGone) {
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this, {.onDone = std::move(onGone)});
}

void PlayerPanel::clear() {
    // Cuts the ties to the owner; onDispose() relies on this too.
    onInitComplete = onClose = nullptr;
    onSend = onAttention = onClearAttention = onClearFan = nullptr;
}

Assets PlayerPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/player_panel/player_panel"});
}

void PlayerPanel::onShow() {
    // m_name doubles as the sign that build() has run; onInitComplete is told at each show, not
    // just the first.
    if (!m_name)
        build();
    tell(onInitComplete);
}

void PlayerPanel::onDispose() {
    clear();
}

void PlayerPanel::build() {
    addChild(Frame::frame4());
    // With the pivot in the middle, at 285, 340, scaling and placing go by the panel's centre.
    setPivot({kSize.width / 2, kSize.height / 2});
    m_team = add<TeamPager>(kTeamPos, kSize.width);
    m_name = addLabel(*this, kNamePlace, "", centred(32, ink::kName));
    m_title = add<TitleBadge>(kTitlePos);
    m_vip = add<engine::Image>(kVipPos, vipBadge(0));
    m_level = addFigure(*this, kLevelPlace, "PLAYER_LEVEL");
    m_fight = addFigure(*this, kFightPlace, "PLAYER_POWER");
    buildButtons();
    const auto close = add<GameButton>(kClosePos, kCommon["close"]);
    close->setName("closePlayer");
    close->onClick(whileAlive([this] { tell(onClose); }));
}

void PlayerPanel::buildButtons() {
    using enum Dialog::Purpose;
    m_buttons = add<engine::Container>({});
    addTextButton(*m_buttons, kWriteMiddle, Plain, "PLAYER_WRITE")->onClick(whileAlive([this] {
        // Read at the tap, so it is the name last set by setData().
        tell(onSend, m_name->text());
    }));
    m_follow = addTextButton(*m_buttons, kFollowMiddle, Accept, "PLAYER_FOLLOW");
    m_follow->onClick(whileAlive([this] {
        FriendModule::instance().Attention(m_id,
                                           whileAlive([this](const Value& reply) { onFollowReply(reply); }));
    }));
    // Lies in the same place as the follow button; setIsFollow() shows just one of the two.
    m_unfollow = addTextButton(*m_buttons, kFollowMiddle, Quiet, "PLAYER_UNFOLLOW");
    m_unfollow->onClick(whileAlive([this] {
        FriendModule::instance().clearAttention(
            m_id, whileAlive([this](const Value& reply) { onUnfollowReply(reply); }));
    }));
    m_removeFan = addTextButton(*m_buttons, kRemoveFanMiddle, Quiet, "PLAYER_REMOVE_FAN");
    m_removeFan->onClick(whileAlive([this] {
        FriendModule::instance().clearFan(
            m_id, whileAlive([this](const Value& reply) { onRemoveFanReply(reply); }));
    }));
}

void PlayerPanel::setIsFollow(bool isFollow) {
    m_follow->setVisible(!isFollow);
    m_unfollow->setVisible(isFollow);
}

void PlayerPanel::setIsFollowed(bool isFollowed) {
    m_removeFan->setVisible(isFollowed);
    // Two buttons stand at 200 and 370, around the middle 285; shifted by -85, three stand at 115,
    // 285 and 455, again around it.
    m_buttons->setX(isFollowed ? kShiftForThree : 0);
}

// Another button now lies under the finger, and must not take the second half of a double tap.
void PlayerPanel::restButtons() {
    m_buttons->setTouchable(false);
    later(*this, kDoubleTapSeconds, [this] { m_buttons->setTouchable(true); });
}

void PlayerPanel::onFollowReply(const Value& reply) {
    if (!tellFollowing(reply))
        return;
    // The buttons change only after a good reply, so a failed request leaves them as they were.
    setIsFollow(true);
    restButtons();
    tell(onAttention, m_id);
}

void PlayerPanel::onUnfollowReply(const Value& reply) {
    if (!succeeded(reply, {{Codes::ERR_NOT_FOLLOW, Tell::Tip}}))
        return;
    say::tip("FRIEND_CANCEL");
    setIsFollow(false);
    restButtons();
    tell(onClearAttention, m_id);
}

void PlayerPanel::onRemoveFanReply(const Value& reply) {
    if (!succeeded(reply, {{Codes::ERR_NOT_FOLLOWED, Tell::Tip}}))
        return;
    say::tip("FRIEND_FAN_CANCEL");
    setIsFollowed(false);
    // With the third button gone the other two move right by 85, so they too must rest.
    restButtons();
    tell(onClearFan, m_id);
}

} // namespace client::playerPanel
