#include "records/title/ZO_TitleNewsData.h"

std::string ZO_TitleNewsData::GetBodyString() const {
    std::string text;
    for (const std::string& line : bodyList) text += line + "\n";
    return text;
}

std::string ZO_TitleNewsData::GetBodyStringLine() const {
    std::string text;
    for (const std::string& line : bodyList) text += line + "  ";
    return text;
}
