/*
 * Reads a cell from its source and runs act() at the first stop, setting istrigged beforehand so
 * that a repeated call returns at once.
 */
#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"

namespace client::copy {

// parmas is declared before level, so it is already filled when level reads it.
TileCellBase::TileCellBase(const Value& source)
    : point(GridPoint::read(source["p"])),
      type(source["t"].toInt()),
      parmas(source["a"]),
      level(parmas["level"].isTrue() ? parmas["level"].toText() : "3") {}

void TileCellBase::Execute(const CellVisit& visit) {
    if (std::exchange(istrigged, true))
        return;
    act(visit);
    visit.complete();
}

} // namespace client::copy
