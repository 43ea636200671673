#pragma once

#include <functional>
#include <string_view>

namespace client {

// The start of the program: the services that everything needs, then the first pictures while the server is
// asked, then the game.
class Qel final {
public:
    static Qel& instance();
    void start();

private:
    void createServices();
    void showFirstSplash();
    void showSecondSplash();
    void startGame();
};

} // namespace client
