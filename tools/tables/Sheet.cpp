#include "tables/Sheet.h"

#include <algorithm>
#include <charconv>

#include "tables/Formula.h"

namespace {

// Cells may stand in quotes, with "" for a quote; quoted cells may hold commas and line breaks.
std::vector<Sheet::Row> Split(const std::string& text) {
    std::vector<Sheet::Row> rows;
    Sheet::Row row{1, {""}};
    bool quoted = false;
    int line = 1;
    const auto endRow = [&] {
        if (row.cells.size() > 1 || !row.cells[0].empty()) rows.push_back(row);
        row = {line, {""}};
    };
    for (size_t i = text.starts_with("\xEF\xBB\xBF") ? 3 : 0; i < text.size(); ++i) {
        const char c = text[i];
        if (c == '\n') ++line;
        if (c == '"') {
            if (quoted && i + 1 < text.size() && text[i + 1] == '"')
                row.cells.back() += text[++i];
            else
                quoted = !quoted;
        } else if (quoted)
            row.cells.back() += c;
        else if (c == ',')
            row.cells.emplace_back();
        else if (c == '\n')
            endRow();
        else if (c != '\r')
            row.cells.back() += c;
    }
    endRow();
    return rows;
}

// "0..99" is a row a number.
bool IsSpan(const std::string& cell, int& first, int& last) {
    const size_t dots = cell.find("..");
    if (dots == std::string::npos) return false;
    const char *start = cell.data(), *end = start + cell.size();
    return std::from_chars(start, start + dots, first).ptr == start + dots &&
           std::from_chars(start + dots + 2, end, last).ptr == end;
}

std::string Text(double value) {
    char digits[32];
    const bool isWhole = value == std::trunc(value) && std::abs(value) < 1e15;
    const auto end = isWhole ? std::to_chars(digits, std::end(digits), static_cast<int64_t>(value))
                             : std::to_chars(digits, std::end(digits), static_cast<float>(value));
    return {digits, end.ptr};
}

std::string WorkOut(const std::string& cell, const Curves& names, std::string& fault) {
    std::string text;
    size_t at = 0;
    for (size_t open; (open = cell.find('{', at)) != std::string::npos;) {
        const size_t close = cell.find('}', open);
        if (close == std::string::npos) {
            fault = "a brace is not closed";
            return text;
        }
        text += cell.substr(at, open - at) +
                Text(Evaluate(std::string_view(cell).substr(open + 1, close - open - 1), names, fault));
        at = close + 1;
    }
    return text + cell.substr(at);
}

}  // namespace

Sheet::Sheet(std::string name, const std::string& text, const Curves& curves, Faults& faults) : file(std::move(name)) {
    std::vector<Row> written = Split(text);
    if (written.empty()) return;
    head = written[0].cells;
    written.erase(written.begin());

    if (head.size() >= 2 && head[0] == "column" && head[1] == "value") {
        Row row{1, {}};
        head.clear();
        for (Row& column : written) {
            column.cells.resize(2);
            head.push_back(column.cells[0]);
            row.cells.push_back(column.cells[1]);
        }
        written = {row};
    }

    Curves names = curves;
    for (Row& row : written) {
        if (row.cells.size() != head.size()) {
            faults.push_back(Place(row) + std::to_string(row.cells.size()) + " cells instead of " +
                             std::to_string(head.size()));
            continue;
        }
        int first = 0, last = 0;
        const bool isSpan = IsSpan(row.cells[0], first, last);
        for (int n = first; n <= last; ++n) {
            Row made{row.line, {}};
            names["n"] = n;
            std::string fault;
            for (const std::string& cell : row.cells) made.cells.push_back(WorkOut(cell, names, fault));
            if (isSpan) made.cells[0] = std::to_string(n);
            if (!fault.empty()) {
                faults.push_back(Place(row) + fault);
                break;
            }
            rows.push_back(std::move(made));
        }
    }
}

int Sheet::Column(std::string_view name) const {
    const auto at = std::ranges::find(head, name);
    return at == head.end() ? -1 : static_cast<int>(at - head.begin());
}
