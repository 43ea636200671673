#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "server/Basics.h"
#include "server/Player.h"
#include "server/Tables.h"

namespace server {

// A card array by the names of its places. It writes to the very array that it was given.
class OwnedCard {
public:
    static constexpr int kEquipmentSlots = 6;
    static constexpr int kFirstLevelLimit = 30;
    static constexpr int kMostBreaks = 10;
    static constexpr int kMostLevelsABreak = 7;

    struct Training {
        int str = 0;
        int intelligence = 0;
        int com = 0;
    };

    explicit OwnedCard(Value array) : m_array(std::move(array)) {}
    static OwnedCard fresh(std::string_view owner, std::string_view source); // Without an owner: a monster.

    const Value& array() const { return m_array; } // As clients read it.
    std::string id() const { return m_array[kId].toText(); }
    std::string source() const { return m_array[kSource].toText(); }
    Value row(const Tables& tables) const { return tables["ci"][source()]; }

    int exp() const { return m_array[kExp].toInt(); }
    void setExp(int exp) { m_array.set(kExp, exp); }
    int level(const Tables& tables) const;      // No higher than the limit.
    int levelOfExp(const Tables& tables) const; // By its experience alone; may be above the limit.
    int expOfLevel(const Tables& tables, int level) const;
    void growTo(const Tables& tables, int level); // Adds the breaks that this needs.

    int star() const { return m_array[kStar].toInt(); }
    void setStar(int star) { m_array.set(kStar, star); }

    std::vector<int> breaks() const; // The levels that each has opened, 1 to 7; the first one first.
    void setBreaks(const std::vector<int>& breaks);
    int packedBreaks() const { return m_array[kBreaks].toInt(); } // As clients read them.
    int levelLimit() const;

    Training training() const { return trainingAt(kTraining); }
    void setTraining(Training training) { setTrainingAt(kTraining, training); }

    std::string worn(int slot) const; // The source id; empty for nothing.
    void wear(int slot, std::string_view id);
    // Full sets of equipment that it has used up. Its row of "NIAN" is this plus one.
    int stage() const { return m_array[kStage].toInt(); }
    void setStage(int stage) { m_array.set(kStage, stage); }

private:
    static constexpr int kId = 0, kSource = 1, kExp = 2, kStar = 3, kBreaks = 4, kTraining = 5, kUnsaved = 6,
                         kEquipment = 7, kStage = 8;

    Training trainingAt(int place) const;
    void setTrainingAt(int place, Training training);

    Value m_array;
};

// The player's card. Both refuse when there is none, and neither takes the other's kind of id.
OwnedCard cardOf(Player& player, std::string_view id);
OwnedCard cardOfSource(Player& player, std::string_view source);

} // namespace server
