#include "content/bake/Recipe.h"

namespace content {
namespace {

// What the dice of the creation screen draws from. Given name, dot and family name stay within six
// characters.
const Recipe kRecipe{[](Plan& plan) {
    for (const char* file : {"name_firstname.json", "name_secondname.json"})
        plan.copy(Plan::assetFile(std::string("texture/create_user/") + file),
                  std::string("recipes/names/") + file);
}};

} // namespace
} // namespace content
