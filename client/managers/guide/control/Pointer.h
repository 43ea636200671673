#pragma once

#include "client/Basics.h"
#include "engine/base/Tween.h"
#include "engine/display/Container.h"

#include <string_view>

namespace client::guide {

// A picture that bobs up and down in its own axes while it is on the stage.
class Bobbing : public engine::Container {
protected:
    Bobbing(std::string_view picture, double reach);

private:
    Ref<engine::Tween> m_bob;
};

// The hand. Unturned it points upwards.
class Pointer final : public Bobbing {
public:
    Pointer() : Bobbing("pointer", 10) { setTouchable(false); }
};

// Says that a tap brings the next line.
class DialogBoxIcon final : public Bobbing {
public:
    DialogBoxIcon() : Bobbing("btn", 5) {}
};

} // namespace client::guide
