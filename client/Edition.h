#pragma once

#include <string>
#include <string_view>

namespace client {

// The version of the program that runs. A module carries it in its bytes, see `versionOfModule`.
inline constexpr std::string_view kVersion = "0.9.997";
// The texture pack that ships with the program.
inline constexpr std::string_view kShippedTextures =
    "textureAndroid_texture_9e1ac30bd495e1ecadb8048c4ec392dc";
// The name by which every server knows the pack that ships, whatever is in it.
inline constexpr std::string_view kFirstTextures = "textureAndroid_texture_2299173cc6f79e4dfb7a4f913aebc18f";

// What differs from one edition of the client to the next. The program fills it before anything else runs.
struct Edition {
    static Edition& instance();
    // Reads "edition.json" of the shipped folder. Settings that the file leaves out keep their values.
    void read();
    // Where the program's own code lies when the shell starts it.
    std::string modulePath() const { return "PLATFORM_" + platform + ".module"; }

    std::string platform = "ZN";          // The publishing channel, as the server knows it.
    std::string packageVersion{kVersion}; // Of the installed package; an update may be newer.
    std::string textureFolder; // Root of the compressed pictures; empty: plain pictures under "texture/".
    std::string contentServer; // Address of updates and help pages, ending in "/".
    std::string publicKey;     // PEM. Checks modules and packages; without it none is accepted.
    std::string channelKey;    // The key by which the publishing channel knows this edition.
    std::string replayMarker = "|qzwtup|"; // A gift code that begins with this replays a battle.
    // A finger-guess game's key is its id and this word. The server derives the turns with the same word.
    std::string guessWord = "Vormek";
    bool isIos = false;
    // A keyboard on the screen covers its lower half: text fields there lift the view.
    bool hasSoftKeyboard = true;
};

} // namespace client
