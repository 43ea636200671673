#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Basics.h"
#include "engine/base/Living.h"

namespace client::goodsPanels::type1 {

// One thing that is celebrated.
struct Type1ItemData {
    std::string icon; // The thing's id.
    std::string name; // With its number.
};

// Celebrates what the player has got, one thing after the other, each until the next tap.
class AnimRewardPanel final : public engine::Living {
public:
    static std::vector<Type1ItemData> convertToArr(const Value& goods);

    void updateData(std::vector<Type1ItemData> things); // Starts at once.

    std::function<void()> onComplete;

private:
    void playNext();

    std::vector<Type1ItemData> m_things;
    std::size_t m_next = 0;
};

} // namespace client::goodsPanels::type1
