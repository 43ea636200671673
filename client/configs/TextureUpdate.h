#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"
#include "client/configs/UpdateBar.h"
#include "client/utils/TextureDownloads.h"
#include "engine/net/Http.h"

namespace client {

// Fetches what has changed in the texture pack, goes on where the last try stopped, and shows the new files.
class TextureUpdate final {
public:
    explicit TextureUpdate(UpdateBar& bar) : m_bar(bar) {}

    // Ends in `ConfigManager::complete`, or in a box after which the player may enter again.
    void start();
    bool isRunning() const { return m_isRunning; }

    using Pictures = std::vector<TextureDownloads::Picture>;
    // What is new or different in the current list of files. Files that only the stored one names stay.
    static Pictures changes(const Value& stored, const Value& current);

private:
    void onManifest(const engine::HttpReply& reply);
    void compare(const Value& stored, const Value& current);
    void resume(const std::string& process);
    void onProgress(std::size_t left, std::int64_t loaded, std::int64_t total);
    void onStuck(bool isDiskFull);
    void goOnWithout();
    void onFetched();
    void fail();
    void finish();

    UpdateBar& m_bar;
    std::string m_tag;
    std::string m_manifest;
    Pictures m_changes;
    bool m_isRunning = false;
};

} // namespace client
