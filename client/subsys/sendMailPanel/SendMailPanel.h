#pragma once

#include <functional>
#include <string>

#include "client/components/InputField.h"
#include "client/components/PanelBase_SL.h"
#include "engine/text/TextField.h"

namespace client::sendMailPanel {

// Opens a letter to this player over any screen. `onClosed` is not called when the screen goes.
void writeTo(const std::string& name, std::function<void()> onClosed = {});

// The pop-up in which a mail is written to a player who is already chosen. The text survives hiding.
class SendMailPanel final : public PanelBase_SL {
public:
    using Then = std::function<void()>;

    void initData(const std::string& name); // Needs the view: see `onInitComplete`.
    void show(Then onGrown = {});
    void hide(Then onGone = {});
    void clear();

    Then onInitComplete;
    Then onClose;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

private:
    void build();
    void send();
    void onSent(const Value& reply);

    Ref<engine::TextField> m_recipient;
    Ref<InputField> m_text;
};

} // namespace client::sendMailPanel
