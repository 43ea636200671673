/*
 * Asks for a guild's name, checks the player's level and means, and sends the request. confirm
 * runs the local checks in order and stops at the first that fails; found sends the name and
 * handles the reply. Both the level and the price come from the set-up configuration through term.
 */
#include "client/subsys/trade/controls/CreateTradeControl.h"

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/configs/TradeConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/controls/SearchTradeControl.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Size kSize{500, 320};
constexpr engine::Rectangle kCost{60, 88, 270, 40};
constexpr engine::Point kDiamondMiddle{354, 108};
constexpr engine::Point kInputPos{90, 148};
constexpr engine::Size kInputSize{320, 54};

int term(std::string_view key) {
    return TradeConfigManager::instance().getSetUpConfig()[key].toInt();
}

} // namespace

CreateTradeControl::CreateTradeControl() : FormDialog(kSize, "TRADE_CREATE") {
    addLabel(*this, kCost, LanguageHelper::T("TRADE_CREATE_COST") + std::to_string(term("paygold")),
             outlined(24, ink::kPlain, engine::HAlign::Right));
    addCentred(*this, kDiamondMiddle, kCommon["diamond_icon"]);
    m_input = add<InputField>(kInputPos, InputField::Form{.size = kInputSize,
                                                          .maxChars = kLongestGuildName,
                                                          .prompt = LanguageHelper::T("TRADE_NAME_PROMPT"),
                                                          .fontSize = 27,
                                                          .align = engine::HAlign::Center});
}

void CreateTradeControl::show() {
    m_input->setText({});
    open();
}

void CreateTradeControl::confirm() {
    const UserInfo& user = *UserInfoManager::s_user();
    // A missing name leaves the dialog open so that the player can type one. The two checks below
    // close it first, as nothing typed here could help.
    if (m_input->text().empty()) {
        say::tip("TRADE_INPUT_NAME");
    } else if (user.level() < term("lv")) {
        close();
        say::alert("ERROR_CODE_NOT_ENOUGH_LEVEL");
    } else if (user.paygold() < term("paygold")) {
        close();
        say::offerRecharge("NO_ENOUGH_GOLDGAME_POINT");
    } else {
        found(m_input->text());
    }
}

void CreateTradeControl::found(const std::string& name) {
    // Closes the dialog whatever the reply says, but reports to onCreate just when isDone holds.
    const auto end = whileAlive([this](const Value& reply) {
        close();
        if (isDone(reply))
            tell(onCreate);
    });
    // The outer callback is not bound to the dialog's life, while end is. If the dialog has gone
    // before the reply, end does nothing, yet the player still gets the tip about the new guild.
    TradeModule::instance().CreateTrade(name, [end](const Value& reply) {
        end(reply);
        if (succeeded(reply))
            say::tip("TRADE_CREATE_SUCESS");
    });
}

} // namespace client::trade
