#pragma once

#include <string>

#include "client/components/LayoutStageText.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::entry {

// Where a new player types a name. The input field lies above all boxes, so it is hidden while a box is open,
// and a plain text stands in for it.
class NameInput final : public engine::Container {
public:
    NameInput();
    ~NameInput() override;

    const std::string& text() const { return m_field->text(); }
    void setText(std::string text);
    // Puts the field on a stage; null takes it off.
    void SetStage(engine::Container* stage);

protected:
    void onDispose() override;

private:
    void update();

    Ref<LayoutStageText> m_field;
    Ref<engine::TextField> m_standIn;
    bool m_isOnStage = false;
};

} // namespace client::entry
