#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/subsys/upgrade/RingSlot.h"

namespace client::upgrade {

// A material, with how much of it is held and needed; it is marked when the player is short of it.
class HeadType1 : public RingSlot {
public:
    enum class Type { SUIT, SOUL, TRAIN, FRAG };
    static constexpr int kUnknownNeed =
        -1; // An empty suit slot with a need of 0 says that nothing is needed.

    explicit HeadType1(Type type = Type::SUIT);

    void updateData(std::string sourceId, int needCount, int heldCount);
    void updateDisplay();
    void setSuitTxt(bool showsName); // Shows the item's name, not the word for any suit item.
    void setCoverVisible(bool isVisible) { m_head->setCoverVisible(isVisible); } // Under the counts.
    void setCardHead(std::string_view id);

    int count() const { return m_needCount; }
    int maxCount() const { return m_count; } // What is held.
    bool isEnough() const { return m_needCount <= m_count; }
    const std::string& sourceId() const { return m_sourceId; }
    std::string itemName() const;

private:
    Type m_type;
    std::string m_sourceId;
    int m_needCount = kUnknownNeed;
    int m_count = 0;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::Image> m_cover; // Of the empty frame.
    Ref<engine::Image> m_shortMark;
    Ref<engine::Image> m_noCostMark;
    Ref<engine::Image> m_suitLabel;
    Ref<engine::Container> m_namePlate;
    Ref<engine::TextField> m_name;
};

// The training items.
class HeadType2 final : public HeadType1 {
public:
    HeadType2() : HeadType1(Type::TRAIN) {}
};

} // namespace client::upgrade
