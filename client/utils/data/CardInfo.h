#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "client/configs/datas/CardConfigInfo.h"

namespace client {

// One card as the server describes it: whose it is, how far it has grown, and what it wears. The player's
// own cards are one record each, shared by all screens; see `CardInfoManager`.
class CardInfo final : public engine::RefCounted {
public:
    CardInfo(); // An empty card, of no kind.
    // The card array: [id, source id, exp, star, breaks, training, unsaved training, equipment, equipment
    // colour - 1, army, largest army]. [0, source id, 0, 0, 0] is enough for a card that is only shown.
    // Throws when the card table has no such card.
    explicit CardInfo(const Value& card) { Format(card); }

    void Format(const Value& card);
    void FormatBreakValue(int breakValue); // -1 leaves the breaks as they are.
    Value ToArray() const;
    Ref<CardInfo> Clone() const; // Outside the cache.
    bool isRaised() const;       // Whether the player has put anything into it.

    void setEquips(Value equips) { this->equips = std::move(equips); }
    void addEquip(int slot, std::string_view equipSourceId) { equips.set(slot, equipSourceId); }

    struct Training {
        int str = 0;
        int intelligence = 0;
        int com = 0;
    };
    // From "3|4|5"; anything else is no training.
    static Training GetTraninArray(const Value& text);
    void SetTrain(const Value& text);
    void SetNewTrain(const Value& text);

    const std::string& name() const { return statusConfig->name; }
    std::string skin() const; // Path of the card's picture.

    static constexpr int starLimit = 5;
    static constexpr int equipColorLimit = 10;

    std::string id;       // Of this very card; commands name it.
    std::string sourceID; // Of its kind; the key in the card table and in the bag.
    int exp = 0;
    int starLv = 0;
    std::vector<int> breaks; // 1 to 7 each; the newest is the last.
    int lvLimit = 30;
    int train_str = 0;
    int train_int = 0;
    int train_com = 0;
    int train_new_str = 0; // Offered by the last training, not yet taken.
    int train_new_int = 0;
    int train_new_com = 0;
    Value equips; // Equipment source id by slot; empty values between.
    int equipColor = 0;
    Ref<CardConfigInfo> statusConfig; // The row of the card table.
    Value cardInfoArgs;               // The array that it was built from.

private:
    void readEquips(const Value& worn);

    int m_breakValue = 0;
};

} // namespace client
