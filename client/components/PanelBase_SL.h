#pragma once

#include <any>
#include <deque>
#include <functional>
#include <vector>

#include "client/components/KSprite_SL.h"
#include "client/managers/GameAssetManager.h"

namespace client {

class GameButton;

// The life of a screen or of a pop-up with assets of its own: `Show` loads what the panel declares, with the
// game layer locked, and only then lets it build its view in `onShow`.
class PanelBase_SL : public KSprite_SL {
public:
    using Assets = client::Assets;

    explicit PanelBase_SL(int width = -1, int height = -1);
    ~PanelBase_SL() override;

    // May be called again while the panel exists: the whole sequence repeats. `info` is what the caller
    // passes on; a panel that takes some names its type in its own header.
    virtual void Show(const std::any& info = {});
    virtual void Hide();
    // The player goes elsewhere, or closes the game: `go` takes him there. A screen that has something to
    // save does so first, and calls `go` afterwards, whatever comes of it.
    virtual void beforeLeaving(std::function<void()> go) { go(); }

    int priority() const { return m_priority; } // -1: a bar that stays for the whole run.
    void setPriority(int priority) { m_priority = priority; }
    bool isShow() const { return m_isShow; }       // True once the first show is complete.
    bool isLoading() const { return m_isLoading; } // Its assets are on their way.
    void setOnClosePanelHandle(std::function<void(PanelBase_SL&)> handle);
    std::function<void()> onShowComplete; // After every completed show.

protected:
    // The files that the panel needs: "texture/…" paths; an atlas is its picture and its XML.
    virtual Assets createNeedSkinInfos();
    // Runs in every show, once the files are there: build once, refresh each time.
    virtual void onShow() {}
    // Shows the figures of the player's goods and cards anew: they have turned out to be others. Comes at any
    // moment, also twice, and never undoes what he has arranged or what is under way; but what he has chosen
    // and no longer has must go.
    virtual void refresh() {}
    virtual void OnClose();
    virtual void startLoadSkins();
    // A panel that cannot show: takes the cover away and opens the mail screen.
    void onShowFailed();
    void onSkinsLoadComplete();
    void onSkinsReady();
    // Closes, and goes home.
    void onClickCloseBtn();
    // A button that does so, for a panel to place.
    virtual Ref<GameButton> createCloseBtn();

    // Keeps a call for `doCreatedCall`, which runs it when the view has been built.
    void doWhenCreated(std::function<void()> call);
    void doCreatedCall();

    void takeApart() override;

private:
    std::function<void(PanelBase_SL&)> m_onClose;
    std::deque<std::function<void()>> m_waitingCalls;
    int m_priority = 0;
    bool m_isShow = false;
    bool m_isLoading = false;
};

} // namespace client
