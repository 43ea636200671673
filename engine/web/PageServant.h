#pragma once

namespace engine {

// What the process of a page does: it gives up its rights, then answers what it is asked through this socket
// until the other end is closed.
[[noreturn]] void servePage(int socket);

// From now on this process can open no file and no connection, do nothing to other processes, and take half a
// gigabyte more memory at most.
void giveUpRights();

} // namespace engine
