#pragma once

namespace client::fight {

// After a lost fight: a box that leads to the growth of cards, or to the team.
void adviseAfterLoss();

} // namespace client::fight
