/*
 * Reads grid points from the three forms in which the data writes them, and tests single steps.
 */
#include "client/subsys/copy/utils/GridPoint.h"

#include "engine/base/Text.h"

namespace client::copy {

GridPoint GridPoint::read(const Value& point) {
    // The text becomes a list, so this calls itself just once.
    if (point.isText())
        return read(commaList(point.text()));
    if (point.isObject())
        return {point["x"].toInt(), point["y"].toInt()};
    return {point[0].toInt(), point[1].toInt()};
}

bool GridPoint::isUnitStep() const {
    // Diagonals and standing still do not count.
    return (x == 0 && (y == 1 || y == -1)) || (y == 0 && (x == 1 || x == -1));
}

Value commaList(std::string_view text) {
    Value list = Value::list();
    for (const std::string& part : engine::split(text, ","))
        list.append(part);
    return list;
}

} // namespace client::copy
