#pragma once

#include <functional>

#include "client/components/ButtonSprite.h"
#include "client/components/CardHeadPortrait.h"
#include "client/components/TextureLabel.h"
#include "client/subsys/selectCardPanel/CardItemData.h"
#include "client/subsys/selectCardPanel/EquipList.h"

namespace client::selectCardPanel {

// One row of the picker; it shows another entry whenever a page is drawn.
class CardItem final : public ButtonSprite {
public:
    CardItem();

    void updateData(Ref<CardItemData> entry);
    const Ref<CardItemData>& getData() const { return m_entry; }

    bool isSelected() const { return m_isSelected; }
    void setSelected(bool isSelected);
    std::function<void(CardItem& row)> onSelectChanged;

    // Locks the row, not its entry. A locked row takes touches on its head only.
    void setLock(bool isLocked);
    bool getLock() const { return m_lock->isVisible(); }
    void setSelectedSignVisible(bool isVisible) { m_sign->setVisible(isVisible); }

    const engine::DisplayObject& head() const { return *m_headFrame; }

private:
    void showName();
    void showGrowth();
    void showFigure();
    void showEquipment();

    Ref<CardItemData> m_entry;
    Ref<engine::Container> m_body;
    Ref<engine::Image> m_headFrame;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_note;
    Ref<TextureTextField> m_level;
    Ref<TextureTextField> m_stars;
    Ref<TextureLabel> m_figure;
    Ref<EquipList> m_equipment;
    Ref<engine::Image> m_toggle;
    Ref<engine::Image> m_lock;
    Ref<engine::Image> m_sign;
    Ref<engine::Image> m_badge;
    bool m_isSelected = false;
};

} // namespace client::selectCardPanel
