#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/subsys/bag/IPanel.h"

namespace client::bag {

// A row of the bag: a head and a name. It is named "row:ID", its head "head:ID".
class BaseListItem : public engine::Container {
public:
    static constexpr double kHeight = 108;

    CardHeadPortrait& CardInfoTouchObject() const { return *m_head; }

protected:
    BaseListItem();

    void setHead(const std::string& id, std::string name, engine::Color color = engine::kWhite);
    void showEntry(const CardItemData& entry); // A card with its growth, or a soul.
    void setSelectedSignVisible(bool isVisible) { m_sign->setVisible(isVisible); }
    // For rows that can be chosen. The toggle takes no touches: the whole row does.
    void showToggle(bool isOn);
    void showPrice(std::int64_t coins);

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_note;
    Ref<TextureTextField> m_level;
    Ref<TextureTextField> m_stars;
    Ref<engine::Image> m_sign;
    Ref<engine::Image> m_toggle;
    Ref<engine::TextField> m_price;
};

} // namespace client::bag
