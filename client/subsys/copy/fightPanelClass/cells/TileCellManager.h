#pragma once

#include <functional>
#include <map>

#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"

namespace client::copy {

// Which class handles which type of cell.
class TileCellManager final {
public:
    using CellClass = std::function<Ref<TileCellBase>(const Value& source)>;

    // For the whole run of the program. The tutorial puts a class of its own in:
    // `MAPPER()[CellTypes::MONSTER] = classOf<StrongGuideMonsterTileCell>`.
    static std::map<int, CellClass>& MAPPER();
    template <class Cell>
    static Ref<TileCellBase> classOf(const Value& source) {
        return make<Cell>(source);
    }

    static Ref<TileCellBase> Create(const Value& source); // A type without a class does nothing.
};

} // namespace client::copy
