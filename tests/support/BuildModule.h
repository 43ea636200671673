#pragma once

#include <string>
#include <string_view>

// Compiles this code into `file`, which the program can load.
void buildModule(const std::string& file, std::string_view code);
