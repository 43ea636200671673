#pragma once

#include <string>
#include <vector>

#include "client/utils/data/CardInfo.h"

namespace client::selectCardPanel {

// One entry of a list of cards: an owned card, or just an id (a soul, an experience card, a fragment).
class CardItemData final : public engine::RefCounted {
public:
    explicit CardItemData(Ref<CardInfo> card);
    explicit CardItemData(std::string sourceId) : m_sourceId(std::move(sourceId)) {}

    bool isRavik() const { return m_sourceId.empty(); } // It holds an owned card.
    const std::string& sourceId() const { return m_sourceId; }
    const std::string& actualSourceId() const { return isRavik() ? m_card->sourceID : m_sourceId; }
    // Never null: an id stands for a fresh card of its kind.
    const Ref<CardInfo>& cardInfo() const;
    int level() const; // What its experience gives, even above its level limit.
    int leadership() const;
    int feedExp() const;

    bool isRefine() const { return m_isRefine; } // It was in the trial meeting when the entry was made.
    // An owned card whose record could not be had: it looks like a new card, and no command can name it.
    bool lacksRecord() const { return isRavik() && m_card->id == "0"; }
    Ref<CardItemData> clone() const;

    bool isSelected = false;
    bool isLocked = false;
    bool hasLeader = false; // What its row shows.
    bool hasExp = false;
    bool hasEquip = false;
    bool preview = false; // It was in the battle team when the entry was made.
    std::string num;      // How many fragments; empty for everything else.

private:
    std::string m_sourceId;
    mutable Ref<CardInfo> m_card;
    bool m_isRefine = false;
    // Keeps the level, as sorting asks for it many times, and each time the whole table would be searched.
    mutable int m_levelExp = 0;
    mutable int m_level = 1;
};

using CardItemDatas = std::vector<Ref<CardItemData>>;

// One kind of card fragment in the bag.
struct FragItemData final : engine::RefCounted {
    const std::string& actualSourceId() const { return sourceId; }

    std::string sourceId;
    int num = 0;
    int sellPrice = 0;
    bool isSelected = false;
    bool isLocked = false;
    bool hasLeader = false;
    bool hasExp = false;
};

} // namespace client::selectCardPanel
