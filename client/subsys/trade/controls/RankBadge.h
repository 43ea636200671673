#pragma once

#include "client/components/TextureTextField.h"

namespace client::trade {

// A place in a ranking, around its own position: on a medal for the first three.
class RankBadge final : public engine::Container {
public:
    RankBadge();
    void setRank(int rank);

private:
    Ref<engine::Image> m_medal;
    Ref<TextureTextField> m_number;
};

} // namespace client::trade
