#pragma once

#include <vector>

#include "server/Basics.h"

namespace server {

// Live objects as they were when a command first asked for them, in case it is refused.
class Undo {
public:
    void keep(const Value& object);
    void restore();
    void forget() { m_kept.clear(); }

private:
    struct Kept {
        Value live;
        Value before;
    };
    std::vector<Kept> m_kept;
};

} // namespace server
