#include "client/Program.h"

// What the shell calls in a program module.
extern "C" int startQel() {
    return client::runProgram(client::StartedBy::Shell);
}
