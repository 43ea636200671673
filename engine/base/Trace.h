#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

// A line for the developer, with the milliseconds since the start. Never put a password, token, session
// key or request address in it.
void trace(std::string_view line);

// The same, for errors after which the program can go on; tests and the tour ask for these lines.
void traceError(std::string_view line);

// Receives every line instead of the standard error stream; an empty function restores that.
using TraceSink = std::function<void(std::string_view line, bool isError)>;
void setTraceSink(TraceSink sink);

// Runs a callback of somebody else: what it throws is traced under this name, and we go on.
void guarded(std::string_view where, const std::function<void()>& callback);

} // namespace engine
