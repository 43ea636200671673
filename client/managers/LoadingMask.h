#pragma once

#include <map>
#include <string>

#include "client/Basics.h"
#include "engine/text/TextField.h"

namespace client {

class AnimationSprite;

// Keeps the player's finger away while the client waits for something, and shows that it does.
class LoadingMask final : public engine::Living {
public:
    explicit LoadingMask(engine::Container& layer);
    ~LoadingMask() override;
    void load(); // Loads the animation. The mask can't be shown before that has ended.

    // Counts the calls for each flag. The mask is up while there is any, with the message of the first call.
    void add(const std::string& message, std::string_view flag);
    void remove(std::string_view flag);
    void removeAll();
    void setText(const std::string& message);
    // While a box is open, the player must be able to answer it. The box blocks everything else by itself.
    void setBoxOpen(bool isOpen);

private:
    void show(const std::string& message);
    void hide();

    engine::Container& m_layer;
    Ref<AnimationSprite> m_animation; // Null when it can't be had: the mask works without.
    Ref<engine::TextField> m_text;
    std::map<std::string, int, std::less<>> m_counts;
    bool m_isReady = false;
    bool m_isBoxOpen = false;
};

} // namespace client
