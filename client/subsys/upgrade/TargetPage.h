#pragma once

#include "client/module/Command.h"
#include "client/subsys/selectCardPanel/CardPicker.h"
#include "client/subsys/upgrade/IPanel.h"
#include "client/subsys/upgrade/RoleTable.h"

namespace client::upgrade {

// What the four pages share: a card in the middle, which a tap lets the player choose.
class TargetPage : public IPanel {
public:
    TargetPage();

    void updateData(const Ref<CardInfo>& data) override { p_roleTable->updateData(data); }
    void show() override { onSelectRoleCardConfirm(p_roleTable->heldCard()); }

protected:
    using CardItem = selectCardPanel::CardItem;
    using CardPicker = selectCardPanel::CardPicker;
    using SortFields = selectCardPanel::SortFields;

    static constexpr engine::Point kTargetPos{308, 308};

    // The moments of a picking; the tutorial follows them with its pointer. They come in this order, but for
    // the two about rows: rows are drawn as soon as the picker and the cards are loaded, be that before the
    // picker shows or after. A row that is drawn as chosen counts as a change.
    virtual void startSelectCard() {}
    virtual void showSelectCardPanel() {}
    virtual void updateDataCompleteHandler() {} // The first rows are built.
    virtual void onSelectCardPanelShown() {}
    virtual void itemSelectStateChangeHandler(CardItem&) {}
    virtual void hideSelectCardPanel() {}
    virtual void onSelectCardPanelHidden() {}

    virtual selectCardPanel::SourceIds lockedTargets() const { return {}; }
    virtual void onSelectRoleCardConfirm(const Ref<CardInfo>& card) = 0; // Null when none was chosen.

    const Ref<CardInfo>& target() const { return p_roleTable->cardInfo(); }
    // Makes a picker that calls this page's hooks when it opens and closes.
    Ref<CardPicker> makePicker(Ref<selectCardPanel::CardMediator> mediator, Ref<SortFields> order);
    Ref<GameButton> addAction(engine::Point position, std::string_view picture, std::string name);
    void onDispose() override;

    Ref<engine::Container> p_behind; // For lights under everything else.
    Ref<RoleTable> p_roleTable;
    const Ref<SortFields> p_sortField = SortFields::forTargets();
    Ref<CardPicker> p_selectCardPanel;

private:
    void pickTarget();
};

} // namespace client::upgrade
