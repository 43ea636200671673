#pragma once

#include <string>

#include "client/components/CardHeadPortrait.h"

namespace client::cardHelp {

// One place in the album: the head of a card that the player has met, or a blank.
class Item final : public engine::Container {
public:
    Item();

    void updateData(std::string sourceId); // Empty for a card that he has not met.
    const std::string& getData() const { return m_sourceId; }

private:
    std::string m_sourceId;
    Ref<engine::Image> m_ground;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
};

} // namespace client::cardHelp
