#pragma once

#include <string>

#include "client/components/PanelBase_SL.h"

namespace client {

// Stands where a screen will be: tells which one, and leads home.
class PlaceholderPanel : public PanelBase_SL {
public:
    explicit PlaceholderPanel(std::string title) : m_title(std::move(title)) {}

protected:
    void onShow() override;

private:
    void leave();

    std::string m_title;
};

} // namespace client
