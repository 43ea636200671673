#include "client/components/KSprite_SL.h"

namespace client {

KSprite_SL::KSprite_SL(int width, int height) {
    setLimitSize(width, height);
}

void KSprite_SL::setLimitSize(int width, int height) {
    setReportedSize(width, height);
}

void KSprite_SL::takeApart() {
    Container::takeApart();
    setLimitSize();
}

} // namespace client
