#pragma once

#include <string>
#include <vector>

#include "content/bake/Recipe.h"

namespace content {

// All jobs of all recipes, each with the fingerprint of everything that its result depends on.
struct PlannedJob {
    Job job;
    std::string stamp;
};
std::vector<PlannedJob> planAll();

// Makes what has changed since the last time, side by side, and removes what no recipe makes any more.
// False when a recipe failed; its reason is on the error output.
[[nodiscard]] bool bakeAll(const std::string& shippedFolder, std::vector<PlannedJob> jobs);

// The list of all textures with their digests, by which a later texture pack finds what it must fetch.
void writeTextureList(const std::string& shippedFolder);

// Frames, buttons and icons of the kit: the sheet "kit".
std::vector<Picture> paintGallery();
std::vector<Picture> paintFigures(); // The sheet "figures".

// Pictures of the jobs whose name contains one of the words, side by side on a PNG: to look at them.
// "login:btn" means the parts of "login" with "btn" in their name.
void writeSheet(const std::string& file, const std::vector<std::string>& words, std::vector<PlannedJob> jobs);

} // namespace content
