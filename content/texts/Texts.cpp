#include "content/texts/Texts.h"

#include <stdexcept>

#include "content/bake/Recipe.h"
#include "content/bake/Sources.h"
#include "engine/base/Text.h"
#include "engine/base/TextTemplate.h"

namespace content {
namespace {

// Texts until the server has sent its own, and for what those lack; one file a part of the game, in the order
// of their names.
std::string languageFile() {
    std::string text;
    for (const std::string& file : sourceFiles("texts/language"))
        text += engine::replaceAll(withFigures(Plan::source(file)), "\n", "\r\n");
    return text;
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string language = languageFile();
    plan.file(
        "language", [language] { return language; }, language);
    plan.copy("server.json", "texts/server.json");
}};

} // namespace

std::string withFigures(std::string_view text) {
    const engine::Result<std::string> filled = engine::fillTemplate(text, Plan::source);
    if (!filled)
        throw std::runtime_error(filled.reason());
    return *filled;
}

} // namespace content
