#pragma once

#include <string>

#include "client/components/LayoutStageText.h"

namespace client::entry {

// Where a new player types a name.
class NameInput final : public engine::Container {
public:
    NameInput();

    const std::string& text() const { return m_field->text(); }
    void setText(std::string text) { m_field->setText(std::move(text)); }

private:
    Ref<LayoutStageText> m_field;
};

} // namespace client::entry
