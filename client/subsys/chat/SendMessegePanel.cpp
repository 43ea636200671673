/*
 * Sets up the world channel: its base settings, the count of beetles and the box for buying them
 * automatically. Before a line is sent, `whyNotSend` checks the count and the box, and `autoBuy`
 * gives the box's state. `noteFor` words the server's refusals. The count on show follows the user
 * record through `USER_INFO_CHANGE`.
 */
#include "client/subsys/chat/SendMessegePanel.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/subsys/chat/ChatLines.h"
#include "client/utils/LanguageHelper.h"

namespace client::chat {

namespace {

constexpr engine::Point kBeetlesPos{14, 783};
constexpr engine::Point kAutoBuyPos{124, 844};
constexpr engine::Point kBoxPos{4, 6};
constexpr double kBoxScale = 1.4;
constexpr engine::Rectangle kAutoBuyWords{0, 0, 390, 48}; // The text also covers the box, and takes its taps.

} // namespace

SendMessegePanel::SendMessegePanel()
    : Channel({.id = "0",
               .lineOf = worldLine,
               .logHeight = 590,
               .inputLeft = 124,
               .onSent = [] { UserInfoManager::s_user()->count(&UserInfo::beetle, -1); }}),
      m_beetles(add<BeetleTip>(kBeetlesPos)) {
    const auto showBeetles = [this] { m_beetles->setCount(UserInfoManager::s_user()->beetle); };
    // The event reports only changes, so the first figure is set here.
    showBeetles();
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive(showBeetles));
    const auto line = add<GameButton>(kAutoBuyPos);
    line->setName("autoBuy");
    m_autoBuy = line->add<CheckBox_SL>(kBoxPos);
    m_autoBuy->setScale(kBoxScale);
    // The box leaves taps to the row, whose click handler flips it.
    m_autoBuy->setTouchable(false);
    m_autoBuy->setSelected(true);
    addLabel(*line, kAutoBuyWords, LanguageHelper::T("CHAT_AUTO_BUY_BETTLE"),
             outlined(22, ink::kPlain, engine::HAlign::Right))
        ->setTouchable(true);
    line->onClick(whileAlive([this] { m_autoBuy->setSelected(!m_autoBuy->selected()); }));
}

std::string_view SendMessegePanel::whyNotSend() const {
    // With no beetles the line is refused only while the box is off; with the box on it goes out,
    // and the server is asked to buy.
    return UserInfoManager::s_user()->beetle < 1 && !m_autoBuy->selected() ? "CHAT_ERR_9003" : "";
}

ChatModule::AutoBuy SendMessegePanel::autoBuy() const {
    return m_autoBuy->selected() ? ChatModule::AutoBuy::Yes : ChatModule::AutoBuy::No;
}

std::string_view SendMessegePanel::noteFor(std::string_view code) const {
    // The server can still refuse after `whyNotSend` let the line pass; the player then reads the
    // same words.
    if (code == Codes::ERR_NOT_ENOUGH_ITEM)
        return "CHAT_ERR_9003";
    return code == Codes::ERR_NOT_ENOUGH_GOLDPOINT ? "ERR_7004" : "";
}

} // namespace client::chat
