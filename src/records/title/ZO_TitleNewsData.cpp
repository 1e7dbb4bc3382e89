/*
 * Joins the body's lines, each expanded by itself, with a line break or two spaces after each, the
 * last included.
 */
#include "records/title/ZO_TitleNewsData.h"

#include "engine/text/Localisation.h"

std::string ZO_TitleNewsData::GetBodyString() const {
    std::string text;
    for (const std::string& line : bodyList) text += Localisation::Expand(line) + "\n";
    return text;
}

std::string ZO_TitleNewsData::GetBodyStringLine() const {
    std::string text;
    for (const std::string& line : bodyList) text += Localisation::Expand(line) + "  ";
    return text;
}
