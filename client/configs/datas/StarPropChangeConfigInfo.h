#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What a star level adds to the factors of a card's figures.
struct StarPropChangeConfigInfo final : Record {
    using Record::Record;

    double com1 = realOrZero(row[0][1]);
    double str1 = realOrZero(row[1][1]);
    double int1 = realOrZero(row[2][1]);
    double skill1 = realOrZero(row[3][1]); // Added to the skill rate itself.
};

} // namespace client
