#pragma once

#include "client/components/GameButton.h"
#include "engine/text/TextField.h"

namespace client::trade {

class NoteControl;

// The guild's notice, running through a banner of 620 by 52. The leader taps it to write a new one.
class NotePanel final : public GameButton {
public:
    NotePanel();
    ~NotePanel() override;

    void AlterNote(std::string text);

protected:
    void onDispose() override;

private:
    void advance();
    void edit();

    Ref<engine::TextField> m_text;
    Ref<NoteControl> m_editor;
};

} // namespace client::trade
