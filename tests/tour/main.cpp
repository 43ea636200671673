// See tools/tour.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "client/managers/LayerManager.h"
#include "client/subsys/superBeetle/SuperBeetlePanel.h"
#include "tests/tour/Stops.h"

namespace client {
namespace {

const std::string kFolder = "build/tour/";
constexpr std::string_view kAboutBanner = "-banner"; // In the name of a stop.
constexpr double kSettleSeconds = 1.5;               // Entry effects and late pictures.

struct Request {
    enum class Deed { SavePictures, List, Reach };
    Deed deed = Deed::SavePictures;
    engine::Size window{640, 960};
    std::vector<std::string> names; // Of stops, or keys; none: everything. Only stops are reached.

    // INN chooses both INN and INN-menu for pictures and lists. With --reach it chooses only a
    // stop with exactly that name.
    bool wants(const Stops::Stop& stop) const {
        return names.empty() || std::ranges::any_of(names, [&](const std::string& name) {
                   return name == stop.name || (name == stop.key() && deed != Deed::Reach);
               });
    }
};

Request readRequest(int count, char** words) {
    Request request;
    for (int i = 1; i < count; ++i) {
        // As the last word, without a size after it, --window falls through and is taken for a
        // name.
        if (std::string_view(words[i]) == "--window" && i + 1 < count) {
            char* rest = nullptr;
            request.window.width = std::strtod(words[++i], &rest);
            // For 800x600 the first strtod() stops at the x, and adding the comparison steps over
            // it. For a plain 800 nothing is left to read, and the height becomes 0.
            request.window.height = std::strtod(rest + (*rest == 'x'), nullptr);
        } else if (std::string_view(words[i]) == "--list") {
            request.deed = Request::Deed::List;
        } else if (std::string_view(words[i]) == "--reach") {
            request.deed = Request::Deed::Reach;
        } else {
            request.names.emplace_back(words[i]);
        }
    }
    return request;
}

class Tour {
public:
    explicit Tour(Request request) : m_request(std::move(request)) {}

    // Returns the number of failed stops, or 1 when no stop was wanted, so that a mistyped name
    // doesn't pass for success.
    int take(const Stops& stops) {
        std::filesystem::create_directories(kFolder);
        int failures = 0;
        int wanted = 0;
        for (const Stops::Stop& stop : stops.all()) {
            if (!m_request.wants(stop))
                continue;
            ++wanted;
            if (m_request.deed == Request::Deed::List)
                std::puts(stop.name.c_str());
            else if (!visit(stop))
                ++failures;
        }
        if (wanted == 0)
            std::fputs("No screen and no stop is called so.\n", stderr);
        return wanted == 0 ? 1 : failures;
    }

private:
    bool visit(const Stops::Stop& stop) {
        std::printf("%-24s ", stop.name.c_str()); // Said first: it may bring the program down.
        // The line has no newline yet, so without the flush it could be lost in the buffer if the
        // program crashes.
        std::fflush(stdout);
        PlayDriver::Result result = reach(stop);
        m_player->pass(kSettleSeconds);
        const std::string file = kFolder + stop.name + ".png";
        // Turns saving on for a failed stop even with --reach. This doesn't leak into later stops,
        // because the player is dropped below after a failure.
        m_player->savesPictures |= !result || !m_player->errors.empty(); // What is wrong may be seen there.
        savePicture(stop, file);
        // Checked after the picture is taken, so errors that arise up to then also count against
        // the stop.
        if (result && m_player->errors.empty()) {
            std::puts(m_player->savesPictures ? file.c_str() : "reached");
            return true;
        }
        std::printf("FAILED (%s) %s\n", file.c_str(), result.message());
        for (const std::string& error : m_player->errors)
            std::printf("    %s\n", error.c_str());
        // Makes reach() start a new client for the next stop, so these errors aren't reported
        // again there.
        m_player = nullptr;
        return false;
    }

    // Hides the banner, which could cover the screen's title.
    void savePicture(const Stops::Stop& stop, const std::string& file) {
        const Ref<superBeetle::SuperBeetlePanel> banner = m_player->find<superBeetle::SuperBeetlePanel>();
        if (banner)
            banner->setVisible(stop.name.find(kAboutBanner) != std::string::npos);
        m_player->savePicture(file);
        if (banner)
            banner->setVisible(true);
    }

    PlayDriver::Result reach(const Stops::Stop& stop) {
        // A new client is started when an earlier stop has left something open.
        const bool isFree = m_player && m_isHome && m_player->app().gameClock().isRunning() &&
                            LayerManager::instance().messageParent->childCount() == 0 &&
                            !m_player->find<superBeetle::SuperBeetlePanel>();
        const bool isPlain = stop.name == stop.key(); // The screen as a new player finds it.
        if (stop.isAtStart || isPlain || !isFree) {
            // Without this line make_unique() would build the new player before the assignment
            // destroys the old one.
            m_player = nullptr; // Two programs can't run at once.
            m_player = std::make_unique<PlayDriver>(m_request.window);
            m_player->savesPictures = m_request.deed == Request::Deed::SavePictures;
            m_player->givesTips = false;
            m_isHome = !stop.isAtStart;
            PlayDriver::Result result = m_player->start();
            // Each step runs only if the one before it succeeded. A failed result goes back to
            // visit(), which still has a player to take the picture from.
            if (result && m_isHome)
                result = m_player->arriveHome();
            if (result && m_isHome)
                result = m_player->closeNotices();
            if (!result)
                return result;
        }
        return stop.visit(*m_player);
    }

    Request m_request;
    std::unique_ptr<PlayDriver> m_player;
    bool m_isHome = false;
};

} // namespace
} // namespace client

int main(int count, char** words) {
    // The count of failures is reduced to 0 or 1, because an exit status keeps only its low eight
    // bits on many systems: 256 failures would look like none.
    return client::Tour(client::readRequest(count, words)).take(client::Stops::gather()) == 0 ? 0 : 1;
}
