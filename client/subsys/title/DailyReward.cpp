/*
 * Runs the player's daily title gift: a button that wakes when the server says a gift is waiting,
 * a pop-up that shows it, and the claim. checkReward must be called from outside first, as the
 * button starts untouchable. A click asks for the contents, show keeps them in m_reward for the
 * later claim, and setWaiting keeps button, light and pop-up in step.
 */
#include "client/subsys/title/DailyReward.h"

#include "client/components/Crediting.h"
#include "client/components/Say.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/Reminders.h"
#include "client/module/TitleModule.h"
#include "client/subsys/title/Atlas.h"

namespace client::title {

using goodsPanels::type::GoodsInfoPanel;

namespace {

constexpr std::string_view kPreview = "-1";
constexpr std::string_view kClaim = "1";
constexpr engine::Point kLightPos{0, -6};

} // namespace

DailyReward::DailyReward()
    : m_button(add<ImageButton>({}, kTitle["reward_btn1"])),
      m_light(add<LoopingLight>(kLightPos, "texture/animations/title/reward", "fuli")) {
    m_button->setName("dailyReward");
    m_button->setPivotToCenter();
    m_button->setDisabledTexture(kTitle["reward_btn2"]);
    m_button->setTouchable(false);
    m_button->onClick(whileAlive([this] { preview(); }));
}

void DailyReward::checkReward() {
    TitleModule::instance().checkRewardExist(whileAlive([this](const Value& reply) {
        // A failed reply leaves the button and the light as they were.
        if (succeeded(reply))
            setWaiting(reply["isReward"] == "1");
    }));
}

void DailyReward::setWaiting(bool isWaiting) {
    m_button->setTouchable(isWaiting);
    m_light->setLit(isWaiting);
    if (m_popUp && !isWaiting)
        m_popUp->hide();
}

void DailyReward::onDispose() {
    // The pop-up is made on its own, not added as a child, so it is disposed of by hand.
    if (m_popUp)
        m_popUp->dispose();
}

void DailyReward::preview() {
    TitleModule::instance().getReward(kPreview, whileAlive([this](const Value& reply) {
                                          if (succeeded(reply))
                                              show(reply["reward"]);
                                      }));
}

void DailyReward::show(const Value& reward) {
    std::vector<GoodsItemData> goods = GoodsInfoPanel::convertToArr(reward);
    if (goods.empty()) {
        say::alert("NO_REWARD");
        return;
    }
    if (!m_popUp) {
        m_popUp = make<GoodsInfoPanel>();
        m_popUp->type = GoodsInfoPanel::Type::TitleReward;
        m_popUp->onClose = whileAlive([this] { m_popUp->hide(); });
        m_popUp->onGetReward = whileAlive([this] { claim(); });
        m_popUp->Show();
    }
    m_reward = reward;
    m_popUp->setBtnTouchable(m_button->isTouchable());
    m_popUp->updateData(std::move(goods));
    m_popUp->show();
    reminders::clear(reminders::kTitleReward);
}

void DailyReward::claim() {
    // credit holds a copy of the reward and nothing of this object, so it does not need the button
    // to live until the reply; show touches members, hence whileAlive.
    auto credit = [reward = m_reward](const Value&) { GoodsHelper::getGoods(reward); };
    auto show = whileAlive([this](const Value& reply) {
        if (!succeeded(reply))
            return;
        say::tip("GET_REWAR");
        // Puts the light out and hides the pop-up at once; checkReward then lets the server have
        // the last word.
        setWaiting(false);
        checkReward();
    });
    TitleModule::instance().getReward(kClaim, settling(credit, show));
}

} // namespace client::title
