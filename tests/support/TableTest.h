#pragma once

#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "engine/base/Run.h"

namespace client {

// Tests of table readers: a fresh run, and tables as the server writes them.
class TableTest : public testing::Test {
protected:
    static engine::Value json(std::string_view text) { return *engine::parseJson(text); }

    engine::Run run;
};

} // namespace client
