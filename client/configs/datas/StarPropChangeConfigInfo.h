#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What a star level adds to the factors of a card's figures.
struct StarPropChangeConfigInfo final : Record {
    using Record::Record;

    double com1 = row[0][1].toReal();
    double str1 = row[1][1].toReal();
    double int1 = row[2][1].toReal();
    double skill1 = row[3][1].toReal(); // Added to the skill rate itself.
};

} // namespace client
