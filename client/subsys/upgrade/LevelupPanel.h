/*
 * Declares the level-up page as a base for the tutorial: the virtual hooks can be overridden,
 * while the page's own flow stays private. The final overrides pass the base page's events on to
 * these hooks. The feed and the running flag are the shared state from which `canStart` and the
 * button locks follow.
 */
#pragma once

#include "client/subsys/upgrade/FeedRing.h"
#include "client/subsys/upgrade/LevelProgressBar.h"
#include "client/subsys/upgrade/NumberLabel.h"
#include "client/subsys/upgrade/PowerLabel.h"
#include "client/subsys/upgrade/TargetPage.h"
#include "engine/text/TextField.h"

namespace client::upgrade {

// The tab on which a card gains levels by being fed with other cards, souls and experience cards.
class LevelupPanel : public TargetPage {
public:
    LevelupPanel();

    void show() override;
    // Coins are left out here; they are checked when the button is tapped.
    bool canStart() const {
        return !m_isRunning && target() && !m_feed.empty() && !p_roleTable->isCardLvMax();
    }

protected:
    // For the tutorial. Both pickers also call the hooks that `TargetPage::makePicker` connects.
    virtual void roleTableSelectHandler() {}
    virtual void roleUpdateDataCompleteHandler() {}
    virtual void roleItemSelectStateChangeHandler(CardItem&) {}
    virtual void selectHelpCardHandler(); // Opens the feed's picker.
    virtual void helpItemUpdateDataCompleteHandler() {}
    virtual void helpItemSelectStateChangeHandler(CardItem&) {}
    virtual void onSelectCardPanelClose() {}
    virtual void confirmLevelup() {} // The checks have passed.
    // An override has to see that `done` is called, since a running page is freed again only after
    // a reply.
    virtual void LevelupServer(const std::string& cardId, const Value& feed, OnReply done);
    virtual void confirmLevelupComplete() {} // The bar has come to rest.

    void onDispose() override;

    const Ref<SortFields> p_roleSortField = p_sortField;
    // Initialised before the constructor's body, which hands it to the feed's picker.
    const Ref<SortFields> p_helpSortField =
        SortFields::of({"islock<", "isselected>", "isexp>", "quality>", "star>"});

private:
    void startSelectCard() final { roleTableSelectHandler(); }
    void updateDataCompleteHandler() final { roleUpdateDataCompleteHandler(); }
    void itemSelectStateChangeHandler(CardItem& row) final { roleItemSelectStateChangeHandler(row); }
    void hideSelectCardPanel() final { onSelectCardPanelClose(); }
    bool isRunning() const final { return m_isRunning; }
    // A card that is to be eaten can't be chosen as the target.
    selectCardPanel::SourceIds lockedTargets() const final { return idsOf(m_feed); }
    void onSelectRoleCardConfirm(const Ref<CardInfo>& card) final;

    void buildFigures();
    void onHelpCardChange(const Feed& feed);
    void autoSelectHelpCardHandler();
    void showFigures();
    void chageBtnLockStatus();
    void startHandler();
    void onReply(const Value& reply);
    void finish();

    // Replaced in `onHelpCardChange` alone, so that ring and figures follow it.
    Feed m_feed;
    // Set from the request until a failed reply or the end of the bar's run.
    bool m_isRunning = false;
    Ref<CardPicker> m_feedPicker;
    Ref<FeedRing> m_ring;
    Ref<LevelProgressBar> m_bar;
    Ref<PowerLabel> m_power;
    Ref<NumberLabel> m_feedExp;
    Ref<NumberLabel> m_neededExp;
    Ref<NumberLabel> m_cost;
    Ref<engine::TextField> m_limitNote;
    Ref<GameButton> m_start;
    Ref<GameButton> m_auto;
    Ref<LevelupAnimLayer> m_animLayer;
};

} // namespace client::upgrade
