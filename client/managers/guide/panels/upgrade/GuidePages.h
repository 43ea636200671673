#pragma once

#include "client/module/Command.h"
#include "client/subsys/selectCardPanel/CardItem.h"
#include "client/subsys/upgrade/BreakPanel.h"
#include "client/subsys/upgrade/LevelupPanel.h"
#include "client/subsys/upgrade/StarupPanel.h"
#include "client/subsys/upgrade/TrainPanel.h"
#include "client/utils/Hooks.h"

#include <functional>
#include <string>
#include <string_view>

namespace client::guide {

// The pages of card growth as the tutorial needs them, with hooks for each moment of the player's action. In
// a lesson they put the right card on top and, except for fragments, send the tutorial's command; otherwise
// they work as usual.

enum class PageMode { Normal, Tutorial, Fragment };

// The moments of picking the card that a page works on.
struct TargetHooks {
    std::function<void()> onRecorded; // The server has carried out the lesson's command; the effect follows.
    std::function<void()> onSelectCard;
    std::function<void()> onSelectCardPanelShow;
    std::function<void()> onUpdateDataComplete;
    std::function<void()> onSelectCardPanelShowComplete;
    std::function<void(selectCardPanel::CardItem& row)> onItemSelectStateChange;
    std::function<void()> onSelectCardPanelHide;
    std::function<void()> onSelectCardPanelHideComplete;

    void forgetHooks() { *this = {}; }
};

template <class Page>
class TellingPage : public Page, public TargetHooks {
public:
    const upgrade::RoleTable& roleTable() const { return *this->p_roleTable; }

protected:
    void showSelectCardPanel() override { tell(onSelectCardPanelShow); }
    void onSelectCardPanelShown() override { tell(onSelectCardPanelShowComplete); }
    void onSelectCardPanelHidden() override { tell(onSelectCardPanelHideComplete); }

    PageMode p_mode = PageMode::Normal;
};

// For the pages with one picker.
template <class Page>
class TellingTargetPage : public TellingPage<Page> {
protected:
    void startSelectCard() override { tell(this->onSelectCard); }
    void updateDataCompleteHandler() override { tell(this->onUpdateDataComplete); }
    void itemSelectStateChangeHandler(selectCardPanel::CardItem& row) override {
        tell(this->onItemSelectStateChange, row);
    }
    void hideSelectCardPanel() override { tell(this->onSelectCardPanelHide); }
};

// Both pickers call the same hooks; `onSelectCard` and `onSelectHelpCard` tell which one opens.
class StrongLevelupPanel final : public TellingPage<upgrade::LevelupPanel> {
public:
    static constexpr std::string_view helpCardId = "21000005";

    void setNamespace(PageMode mode);

    std::function<void()> onSelectHelpCard;
    std::function<void()> onLevelupStart;
    std::function<void()> onLevelupComplete;

protected:
    void roleTableSelectHandler() override { tell(onSelectCard); }
    void roleUpdateDataCompleteHandler() override { tell(onUpdateDataComplete); }
    void roleItemSelectStateChangeHandler(CardItem& row) override { tell(onItemSelectStateChange, row); }
    void selectHelpCardHandler() override;
    void helpItemUpdateDataCompleteHandler() override { tell(onUpdateDataComplete); }
    void helpItemSelectStateChangeHandler(CardItem& row) override { tell(onItemSelectStateChange, row); }
    void onSelectCardPanelClose() override { tell(onSelectCardPanelHide); }
    void confirmLevelup() override { tell(onLevelupStart); }
    void LevelupServer(const std::string& cardId, const Value& feed, OnReply done) override;
    void confirmLevelupComplete() override { tell(onLevelupComplete); }
};

class StrongStarupPanel final : public TellingTargetPage<upgrade::StarupPanel> {
public:
    void setNamespace(PageMode mode);

    std::function<void()> onShowCardPanel;
    std::function<void()> onStarupStart;
    std::function<void()> onStarupComplete;

protected:
    void onCardPanelShow() override { tell(onShowCardPanel); }
    void confirmStart() override { tell(onStarupStart); }
    void starupServer(const std::string& cardId, int safeCards, OnReply done) override;
    void startupCompleteHandler() override { tell(onStarupComplete); }
};

class StrongBreakPanel final : public TellingTargetPage<upgrade::BreakPanel> {
public:
    static constexpr std::string_view breakCountKey = "UPGRADE.breakOnce";

    void setNamespace(PageMode mode);

    int breakCount = 0; // Breaks made in the lesson, undone ones included.
    std::function<void()> onBreakStart;
    std::function<void()> onBreakComplete;
    std::function<void()> onUnbreakStart;
    std::function<void()> onUnbreakComplete;

protected:
    void breakServer(const std::string& cardId, OnReply done) override;
    void confirmBreak() override { tell(onBreakStart); }
    void breakCompleteHandler() override;
    void confirmUnbreak() override { tell(onUnbreakStart); }
    void unbreakCompleteHandler() override { tell(onUnbreakComplete); }
};

class WeakTrainPanel final : public upgrade::TrainPanel {
public:
    std::function<void()> onSelectCard;
    std::function<void()> onConfirmSelectCard;
    std::function<void()> onTrainStart;

protected:
    void onRoleTableSelected() override { tell(onSelectCard); }
    void onConfirmSelectedCard() override { tell(onConfirmSelectCard); }
    void onStartTarin() override { tell(onTrainStart); }
};

} // namespace client::guide
