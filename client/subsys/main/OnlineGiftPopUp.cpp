/*
 * Drives the dialog around OnlineGift: open shows the goods of the next gift, the dialog's button
 * leads to claim, and onClaimed deals with the reply. A success hides the dialog for the reward
 * animation and loads the following gift into it; a refusal because the time is not up corrects
 * the clock and opens the dialog afresh. Both panels are made on first use and kept.
 */
#include "client/subsys/main/OnlineGiftPopUp.h"

#include "client/components/Say.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "client/subsys/goodsPanels/type1/AnimRewardPanel.h"
#include "client/subsys/main/OnlineGift.h"
#include "client/utils/LanguageHelper.h"

namespace client::main {

using goodsPanels::type::GoodsInfoPanel;
using goodsPanels::type1::AnimRewardPanel;

OnlineGiftPopUp::OnlineGiftPopUp(Ref<TimeGiftItem> clock) : m_clock(std::move(clock)) {}

OnlineGiftPopUp::~OnlineGiftPopUp() = default;

void OnlineGiftPopUp::open() {
    if (!m_panel)
        build();
    const Value gift = OnlineGift::next();
    if (gift.isNull())
        return m_panel->hide();
    const std::vector<GoodsItemData> goods = GoodsInfoPanel::convertToArr(gift["reward"]);
    if (goods.empty()) {
        say::alert("NO_REWARD");
        m_panel->hide();
        return;
    }
    m_panel->updateData(goods);
    // Read from the running clock, not from the gift, whose laveTime is as old as the server's
    // last word on it.
    m_panel->setBtnTouchable(m_clock->leaveTime() <= 0);
    m_panel->setVisible(true);
    m_panel->show();
}

void OnlineGiftPopUp::build() {
    m_panel = make<GoodsInfoPanel>();
    m_panel->type = GoodsInfoPanel::Type::OnlineReward;
    m_panel->onClose = whileAlive([this] { m_panel->hide(); });
    m_panel->onGetReward = whileAlive([this] { claim(); });
    m_panel->Show();
}

void OnlineGiftPopUp::claim() {
    OnlineGift::claim(whileAlive([this](const Value& reply) { onClaimed(reply); }));
}

void OnlineGiftPopUp::onClaimed(const Value& reply) {
    const bool isClaimed = isDone(reply);
    if (!isClaimed && reply["r"] != Codes::ERR_TASK_NOT_FINISH) {
        say::alert(LanguageHelper::GetError(reply["r"]));
        return;
    }
    const Value& next = reply["info"];
    // Done before open, which reads the clock to decide whether the button can be tapped.
    m_clock->resetTime(next["laveTime"].toReal());
    if (!isClaimed)
        return open();
    if (!m_rewards) {
        m_rewards = make<AnimRewardPanel>();
        m_rewards->onComplete = whileAlive([this] {
            // Asked for when the animation ends, as this callback is set once and serves later
            // claims too.
            const bool wasLast = GoodsInfoPanel::convertToArr(OnlineGift::next()["reward"]).empty();
            wasLast ? m_panel->hide() : m_panel->setVisible(true);
        });
    }
    m_panel->setVisible(false); // Until the celebration is over.
    m_rewards->updateData(AnimRewardPanel::convertToArr(reply["reward"]));
    m_panel->updateData(GoodsInfoPanel::convertToArr(next["reward"]));
}

void OnlineGiftPopUp::onDispose() {
    if (m_panel)
        m_panel->dispose();
    if (m_rewards)
        m_rewards->dispose();
}

} // namespace client::main
