#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/utils/data/GoodsItemData.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::summon {

class CardItem;

// Shows what one draw has brought. Only the things themselves take touches.
class SummonViewControl final : public engine::Container {
public:
    void play1(const GoodsItemData& thing);
    void play10(const std::vector<GoodsItemData>& things); // Any number, four to a row.
    void setHint(std::string_view key);                    // Replaces the words that tell how to go on.
    void setThingsAlpha(double alpha) { m_things->setAlpha(alpha); } // The tray stays opaque.

    // For cards, equipment and its fragments.
    std::function<void(const std::string& id, bool isCard)> onItemTouch;

private:
    void addWords();
    void bringIn(CardItem& item, int index, double scale);
    void onTap(CardItem& item);

    Ref<engine::TextField> m_hint;
    Ref<engine::Container> m_things;
};

} // namespace client::summon
