#pragma once
#include <optional>
#include <string>
#include <string_view>

// Long texts as short ones of plain letters: bzip2 in Base64, with the length ahead.
class Zipper {
public:
    static constexpr size_t kMaxLength = 64 << 20;  // a damaged or hostile text can't ask for more memory

    static std::string ZipString(std::string_view sBuffer);
    // None when the text is damaged or longer than kMaxLength.
    static std::optional<std::string> UnzipString(std::string_view compbytes);
};
