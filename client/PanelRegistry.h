#pragma once

#include <map>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/PanelInfo.h"

namespace client {

// Which class shows which screen. Each folder below `subsys/` says so for its own, in a file of this name and
// form, which the build finds by itself:
//
//     // client/subsys/inn/Screens.cpp
//     #include "client/MenuBtnEnum.h"
//     #include "client/PanelRegistry.h"
//     #include "client/subsys/inn/InnPanel.h"
//
//     namespace client::inn {
//     void registerScreens(PanelRegistry& screens) {
//         screens.panel<InnPanel>(MenuBtnEnum::INN);
//     }
//     } // namespace client::inn
class PanelRegistry final {
public:
    PanelRegistry();

    // An unknown key throws.
    template <class Panel>
    void panel(std::string_view key) {
        entry(key).panelClass = [] { return make<Panel>(); };
    }
    // The classes that the tutorial uses in place of the screen's own.
    template <class Panel>
    void strongGuidePanel(std::string_view key) {
        entry(key).strongGuidePanelClass = [] { return make<Panel>(); };
    }
    template <class Panel>
    void weakGuidePanel(std::string_view key) {
        entry(key).weakGuidePanelClass = [] { return make<Panel>(); };
    }

    const PanelInfo* find(std::string_view key) const; // Null for an unknown key.
    PanelInfo& entry(std::string_view key);            // An unknown key throws.
    const std::map<std::string, PanelInfo, std::less<>>& all() const { return m_entries; }

private:
    std::map<std::string, PanelInfo, std::less<>> m_entries;
};

// Calls the function of every folder. Written by the build.
void registerAllScreens(PanelRegistry& screens);

} // namespace client
