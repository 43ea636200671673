#pragma once

#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/ui/teamBarItem/HpItem.h"
#include "engine/display/Quad.h"

namespace client {
class Card;
class TextureTextField;
} // namespace client

namespace client::copy::teamBarItem {

// One member on the team bar: head, level and health.
class MemberView final : public engine::Container {
public:
    MemberView();
    ~MemberView() override;

    void updateData(const Card& card);
    HpItem& hp() const { return *m_hp; }
    void setWarned(bool isWarned); // A red marker flashes over it.

private:
    Ref<CardHeadPortrait> m_head;
    Ref<TextureTextField> m_level;
    Ref<HpItem> m_hp;
    Ref<engine::Quad> m_warn;
};

} // namespace client::copy::teamBarItem
