#pragma once

#include "client/components/S3ImageProgressBar.h"
#include "client/components/TextureTextField.h"
#include "client/utils/data/CardInfo.h"

namespace client::upgrade {

// A card's level and limit, and how far it has come in that level.
class LevelProgressBar final : public engine::Container {
public:
    LevelProgressBar();

    void updateData(const CardInfo* card); // At once; null shows level 0.
    // Runs from what is shown to this experience, one level after the other.
    void runTo(int exp);
    bool isUpdateing() const { return m_isRunning; }

    void setGrowLv(int exp); // The level blinks between the present one and what this experience gives.
    void removeEffect();

    std::function<void(int gainedExp)> onCustomProgressUpdate;
    std::function<void()> onCustomComplete;

private:
    int levelAt(double exp) const;
    void showLevel(int level);
    void blink(std::size_t step, int preview);

    Ref<TextureTextField> m_level;
    Ref<TextureTextField> m_limit;
    Ref<S3ImageProgressBar> m_bar;
    bool m_hasCard = false;
    bool m_isRunning = false;
};

} // namespace client::upgrade
