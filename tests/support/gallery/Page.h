#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/app/App.h"
#include "engine/assets/AssetStore.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Container.h"

namespace gallery {

using engine::Ref;

// A page of the gallery: labelled places in rows, each with one thing in one of its forms.
class Page {
public:
    Page(engine::App& app, engine::AssetStore& art);
    ~Page();

    // The next free place; what is put into it starts at its top left.
    engine::Container& place(std::string_view caption, engine::Size size);
    template <class T, class... Args>
    Ref<T> show(std::string_view caption, engine::Size size, Args&&... args) {
        return place(caption, size).add<T>({}, std::forward<Args>(args)...);
    }
    void newRow();

    // From the baked atlases; a missing one ends the program, as nothing could be judged.
    Ref<engine::Texture> picture(std::string_view name) const;
    // The store, with these files in it by their paths.
    engine::AssetStore& load(const std::vector<std::string>& paths);

    // As if a finger touched the object and stayed. Several objects can be pressed at once.
    static void press(engine::DisplayObject& object);
    void run(double seconds);
    // What has been drawn, down to the last row.
    engine::Bitmap print();

private:
    engine::App& m_app;
    engine::AssetStore& m_art;
    Ref<engine::Container> m_root;
    engine::Point m_next;
    double m_rowHeight = 0;
};

// What a page shows; the name is its file's.
struct Exhibit {
    std::string name;
    std::function<void(Page& page)> build;
};

std::vector<Exhibit> controlExhibits();
std::vector<Exhibit> pictureExhibits();
std::vector<Exhibit> textExhibits();
// One for each baked animation and particle effect.
std::vector<Exhibit> motionExhibits();
// The client's own controls, with the assets and tables of the game.
std::vector<Exhibit> toolkitExhibits();
// What many screens are put together from.
std::vector<Exhibit> sharedExhibits();
// Lists that no screen has.
std::vector<Exhibit> oldListExhibits();

} // namespace gallery
