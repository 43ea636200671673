#pragma once

#include <array>
#include <string>

#include "client/components/PanelBase_SL.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/subsys/superBeetle/BeetleTextField.h"

namespace client::superBeetle {

// The banner above everything, on which the "NO_SUPER_BEETLE" notices run by, one at a time. It lives as long
// as the run, and takes no touches.
class SuperBeetlePanel final : public PanelBase_SL {
public:
    // Shows the player's own line after the present one. The copy that the server sends is left out.
    void showOwnMsg(std::string_view name, std::string_view text);

protected:
    void onShow() override;

private:
    enum Kind { kNormal, kGuildFight, kGameMaster, kKindCount };
    static Kind kindOf(const Value& entry);

    void repeatShow();
    void showMsg(const Value& entry);
    void comeDown(const Value& entry);
    void leave(const Value& entry);
    void finish(const Value& entry);

    Ref<engine::Container> m_banner;
    Ref<engine::DisplayObject> m_plainGround; // In place of an animation that can't be had.
    std::array<Ref<AnimationSprite>, kKindCount> m_animations;
    Ref<BeetleTextField> m_strip;
    bool m_isBusy = false;
};

} // namespace client::superBeetle
