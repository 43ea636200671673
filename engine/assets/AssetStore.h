#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Atlas.h"
#include "engine/base/Living.h"
#include "engine/base/Value.h"

namespace engine {

class BitmapFont;
class SoundData;

// Loads files and keeps them by name. Files are told apart by their content and extension: a picture with
// an XML description of the same name becomes an atlas, one with a ".fnt" a bitmap font. Fonts go to
// `BitmapFonts` and stay there until somebody removes them.
class AssetStore final : public Living {
public:
    struct File {
        std::string path;      // Of `Files`: the stored copy before the shipped one.
        std::string name = {}; // The base name when empty.
    };
    using Progress = std::function<void(double share)>; // Ends at exactly 1.
    using Done = std::function<void()>;

    explicit AssetStore(std::string name);
    ~AssetStore() override;

    // Reads and decodes elsewhere. Missing or damaged files are traced and skipped; `done` comes in any case,
    // inside this call only when there is nothing to read.
    void load(std::vector<File> files, Done done, Progress progress = {});
    bool isLoading() const;

    // A stand-alone picture first, then a region of any atlas.
    Ref<Texture> texture(std::string_view name) const;
    // No regions, but also the whole picture of the atlas of this name.
    Ref<Texture> picture(std::string_view name) const;
    Ref<Atlas> atlas(std::string_view name) const;
    Ref<SoundData> sound(std::string_view name) const;
    const Xml* xml(std::string_view name) const; // An atlas's description under the atlas's name.
    Value json(std::string_view name) const;
    const std::string* bytes(std::string_view name) const;

    void remove(std::string_view name); // Assets of every kind. What is on the screen stays there.
    // Drops all names, and silences loads that still run.
    void purge();

protected:
    void takeApart() override;

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
