#pragma once

#include <functional>
#include <optional>

#include "client/components/GameButton.h"
#include "client/components/PanelBase_SL.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/fight/PKResultInfo.h"

namespace client::fight {

class ExpGroup;
class RewardGrid;

// After a battle: victory or defeat, stars, experience, coins and goods, one after the other. Used once:
// set `onCloseCallBack`, call `ShowData` and `Show`, and put it on the message layer. `endBattle` does that.
class PKResultPanel : public PanelBase_SL {
public:
    PKResultPanel();
    ~PKResultPanel() override;

    // Puts the goods into the player's stores; the screen does this by itself, once.
    static void credit(const PKResultInfo& info);

    virtual void ShowData(const PKResultInfo& info, int stars = 0); // Shows it when the view is built.
    // Closes at once: the callback runs, then the player's held changes are applied.
    virtual void onClose();

    std::function<void()> onCloseCallBack;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    virtual void onClickClose(); // Hides the battle as well.
    virtual void showBtns();
    virtual void onCloseBtnShow();         // Now automatic play closes, and a tap that misses `RewardGrid`.
    virtual int firstLevel(int exp) const; // The level shown before the bar runs.
    void onDispose() override;

    void showLevel(int level);

    Ref<GameButton> p_closeBtn;
    Ref<TextureTextField> p_levelText;
    int p_getinlevel = 0;

private:
    void fill(const PKResultInfo& info, int stars);
    void showGain(int row, std::string_view label, int amount, std::function<void()> then);
    void showRewards(const PKResultInfo& info);
    void creditOnce();

    Ref<engine::Atlas> m_atlas;
    Ref<ExpGroup> m_expGroup;
    Ref<RewardGrid> m_grid;
    std::optional<PKResultInfo> m_owed; // The reward, until it is credited.
    bool m_isCreated = false;
    bool m_isClosed = false;
};

} // namespace client::fight
