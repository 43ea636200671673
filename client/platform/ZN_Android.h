#pragma once

#include "client/platform/BasePlatform.h"

namespace client {

// The edition of one publishing channel: its login gives the account, its payment sells the diamonds.
class ZN_Android final : public BasePlatform {
public:
    void Init() override;
    void OnClickEnterGameBtn(std::function<void()> proceed) override;
    void ShowEnterPlan(OnLoginData callback) override;
    void ShowLoginPlan(const std::string& lastAccount, const Value& memory, OnLoginData callback) override;
    void forgetLogin() override { m_loginInfo = {}; }
    void PayGoods(const std::string& goodsId, double price, OnPaid done) override;

private:
    void onChannelLogin(const Value& login);
    void onAccount(const Value& reply, const std::string& token);
    void deliverLogin();

    std::function<void()> m_onclickLoginBtnCallback; // Waits for the channel's login.
    OnLoginData m_callBack;
    Value m_loginInfo; // The game's account; null before the channel's login.
    std::string m_token;
};

} // namespace client
