#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::card {

// One row below a card: a skill, or the card's story.
class SkillItem final : public engine::Container {
public:
    explicit SkillItem(std::string label);

    // Without a name the description moves up beside the label.
    void setSkill(std::string name, std::string description);
    void setRioText(std::string text);
    void setCondition(bool isShown, int cardColor = 0);

private:
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_note; // The trigger rate, or what unlocks the skill.
    Ref<engine::TextField> m_description;
};

// The captions in the left column.
void addRowLabel(engine::Container& row, std::string label);

} // namespace client::card
