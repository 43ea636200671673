#pragma once

#include <functional>

#include "client/subsys/selectCardPanel/SelectCardPanel.h"

namespace client::selectCardPanel {

// A screen's way to the picker, one for each mediator: fetches the pop-up, fills, shows and closes it.
//
//     m_picker = make<CardPicker>(make<CardMediator>(), SortFields::forTargets());
//     m_picker->open({.cardType = CardType::Cards, .selected = {id}},
//                    whileAlive([this](const Choice& choice) { … }));
//
// Dispose it with its screen.
class CardPicker final : public engine::Living {
public:
    using OnConfirm = std::function<void(const Choice& choice)>;

    CardPicker(Ref<CardMediator> mediator, Ref<SortFields> order);

    // `onConfirm` comes at most once, when the picker has begun to close; the choice may be empty.
    void open(Picking picking, OnConfirm onConfirm);
    void close();
    bool isOpen() const;

    CardMediator& mediator() const { return *m_mediator; }

    // For the tutorial, whose pointer follows the picker. Changes of rows are told by the mediator instead.
    std::function<void()> onShow;
    std::function<void()> onShowComplete;
    std::function<void()> onHide;
    std::function<void()> onHideComplete;
    std::function<void()> onUpdateDataComplete; // The rows are built, at every opening.

protected:
    void onDispose() override;

private:
    Ref<CardMediator> m_mediator;
    Ref<SelectCardPanel> m_panel;
    Picking m_picking;
};

} // namespace client::selectCardPanel
