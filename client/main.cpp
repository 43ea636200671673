/*
 * Runs the program for the player and exits with its result.
 */
#include "client/Program.h"

int main() {
    return client::runProgram(client::StartedBy::Player);
}
