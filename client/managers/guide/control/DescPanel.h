#pragma once

#include "client/components/CardView.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

#include <functional>
#include <string>
#include <string_view>

namespace client::guide {

// Explains one thing, in a card's words. Any tap closes it.
class DescPanel final : public engine::Container {
public:
    DescPanel();

    void setCard(std::string_view cardId) { m_card->setSouceId(cardId, CardView::Extras::None); }
    void setName(std::string text) { m_name->setText(std::move(text)); }
    void setContent(std::string text) { m_content->setText(std::move(text)); }

    void addToStage();
    void removeToStage();
    void closeHandler(); // Does nothing when it is closed already.

    std::function<void()> onClose;

private:
    Ref<CardView> m_card;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_content;
    engine::ListenerId m_touches = 0;
};

} // namespace client::guide
