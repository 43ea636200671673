#pragma once

#include <string_view>

#include "content/kit/Canvas.h"

namespace content {

// One of the giants that rise from the sea for the whole island to hunt.
struct Beast {
    std::string_view card;
    void (*paintBody)(Canvas&); // The middle of the face is at 0; a card's water begins 150 below it.
    double headScale;           // How large it stands in a head, so that its face fits.
};

// Null for the cards of people.
const Beast* findBeast(std::string_view card);

void paintCard(Canvas& canvas, const Beast& beast, int quality);
void paintHead(Canvas& canvas, const Beast& beast, int quality);

} // namespace content
