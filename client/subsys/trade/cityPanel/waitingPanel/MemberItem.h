#pragma once

#include <string>

#include "client/components/CardHeadPortrait.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// The place of one member in the waiting room.
class MemberItem final : public engine::Container {
public:
    MemberItem();

    void updateData(const Value& member); // Null empties it.
    const std::string& memberName() const { return m_name->text(); }

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
};

} // namespace client::trade::cityPanel
