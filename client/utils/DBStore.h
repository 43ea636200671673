#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/files/Files.h"

namespace client {

// The client's files: what it stored itself lies over what came with the program, under the same relative
// paths. Reads answer later, writes are done at once. `FilePathEnum` names the files.
class DBStore {
public:
    // Calls back once, with the empty text for a file that is nowhere or can't be read.
    using Text = std::function<void(const std::string& text)>;
    static void GetDB(std::string_view path, Text callback);

    // False when nothing was written: the old file is then untouched. `onSaved` hears the outcome in any
    // case, a moment later. `repeats`: how often a failed write is tried again before that.
    using Saved = std::function<void(bool isSaved)>;
    static bool SaveDB(std::string_view path, std::string_view text, Saved onSaved = {}, int repeats = 0);

    // Where a file lies. The index answers without asking the disk; it knows what `FindAllPaths` found.
    struct File {
        std::string path;
        engine::Files::Place place = engine::Files::Place::Shipped;
        bool exists() const;
        std::string nativePath() const; // Empty when there is no such file.
    };
    static void FindAllPaths();
    static File GetFile(std::string_view path); // For pictures: from the index, else the shipped file.
    static std::optional<File> GetFileFromCache(std::string_view path);
    static File OldGetFile(std::string_view path); // Asks the disk, and tells the index.

    // {"lastaccount", "accounts": [{"account", "password", "parmas"}]}, oldest first, at most 5. Passwords
    // and parameters (which may hold a token) lie in the protected store, never in the file.
    static void GetAccountData(std::function<void(const Value& memory)> callback);
    static void SaveLastLoginAccount(std::string account, std::string password, Value params = {});
};

} // namespace client
