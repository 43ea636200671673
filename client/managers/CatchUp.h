#pragma once

#include <functional>
#include <string>
#include <vector>

// A batch that has failed may have been carried out all the same. Before the next screen, the client's goods,
// cards and team are brought in step with the server again.
namespace client::catchUp {

void doubt(const std::vector<std::string>& commands);
// Calls back at once when nothing is in doubt, otherwise after one more try, even if that has failed.
void then(std::function<void()> done);

} // namespace client::catchUp
