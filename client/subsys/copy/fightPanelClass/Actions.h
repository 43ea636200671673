#pragma once

#include "client/subsys/copy/utils/GridPoint.h"

namespace client::copy {

enum class ActionEnum { ROLL = 1, CHOOSE_DIRCTION, STAND, MONSTER_DONE, EVENT_DONE, CUSTOM_ROLL };

// One thing that the player did on the board, in the form in which the server checks it.
class ActionBase {
public:
    Value GetVailFormat() const { return m_format.copy(); }

protected:
    ActionBase(ActionEnum type, const Value& argument)
        : m_format(Value::object({{"t", static_cast<int>(type)}, {"a", argument}})) {}

    Value m_format;
};

struct RollAction final : ActionBase {
    explicit RollAction(int face) : ActionBase(ActionEnum::ROLL, face) {}
};

struct CustomRollAction final : ActionBase {
    explicit CustomRollAction(int face) : ActionBase(ActionEnum::CUSTOM_ROLL, face) {}
};

struct ChooseDirctionAction final : ActionBase {
    explicit ChooseDirctionAction(GridPoint direction)
        : ActionBase(ActionEnum::CHOOSE_DIRCTION, direction.tile()) {}
};

struct StandAction final : ActionBase {
    StandAction(GridPoint point, bool isActive) : ActionBase(ActionEnum::STAND, isActive) {
        m_format.set("p", point.tile());
    }
};

// `choices` is {dialog id: its answers}. A monster keeps adding to its own, so the log takes a copy.
struct MonsterDoneAction final : ActionBase {
    MonsterDoneAction(GridPoint point, const Value& choices)
        : ActionBase(ActionEnum::MONSTER_DONE, Value::object({{"p", point.tile()}, {"d", choices.copy()}})) {}
};

struct EventDoneAction final : ActionBase {
    EventDoneAction(GridPoint point, std::string_view activeStr, const Value& choices)
        : ActionBase(ActionEnum::EVENT_DONE,
                     Value::object({{"p", point.tile()}, {"d", choices}, {"i", activeStr}})) {}
};

} // namespace client::copy
