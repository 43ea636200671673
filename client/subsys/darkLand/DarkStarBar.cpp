/*
 * Shows a row of stars by switching the visibility of pictures made once in the constructor, with
 * dark sockets beneath them on request.
 */
#include "client/subsys/darkLand/DarkStarBar.h"

#include "client/subsys/darkLand/Atlas.h"

namespace client::darkLand {

namespace {

struct Look {
    std::string_view star;
    double step;
};
// Indexed by `Type`, so the rows must keep its order; the assertion below only checks their
// number.
constexpr Look kLooks[] = {{"star", 23}, {"star2", 33}};
static_assert(std::size(kLooks) == static_cast<int>(DarkStarBar::Type::InPopUp) + 1);

} // namespace

DarkStarBar::DarkStarBar(Type type) : m_sockets(add<engine::Container>({})) {
    const Look& look = kLooks[static_cast<int>(type)];
    for (int i = 0; i < kMostStars; ++i) {
        m_sockets->add<engine::Image>({i * look.step, 0}, kDark["starBg1"]);
        m_stars[i] = add<engine::Image>({i * look.step, 0}, kDark[look.star]);
    }
    m_sockets->setVisible(false);
    setTouchable(false);
    update(0);
}

void DarkStarBar::update(int count, Sockets sockets) {
    // Sockets stay once shown: a later `Sockets::No` does not hide them.
    if (sockets == Sockets::Yes)
        m_sockets->setVisible(true);
    // A count of 2 shows the first two; one above 3 shows all.
    for (int i = 0; i < kMostStars; ++i)
        m_stars[i]->setVisible(i < count);
}

} // namespace client::darkLand
