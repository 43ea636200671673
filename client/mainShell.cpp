/*
 * Finds the program's folders, runs the newest module and exits with its result.
 */
#include "client/QelUpdate.h"

int main() {
    return client::runNewestModule(client::ProgramFolders::find());
}
