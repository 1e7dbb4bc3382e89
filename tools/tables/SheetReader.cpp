/*
 * Answers the calls of Visit from CSV sheets, moving inward from table to row to cell. At the root
 * Field opens a table, then BeginRecord, BeginList or BeginMap starts on its rows and NextItem
 * chooses one. Within a row Field chooses the column that the value calls read through Cell. The
 * End calls step back out, so they must match the calls that began. Faults go to the caller's list
 * and the reading goes on.
 */
#include "tables/SheetReader.h"

#include <algorithm>
#include <charconv>
#include <sstream>

#include "engine/data/WholeFile.h"

struct NamedCurve {
    std::string name;
    double value = 0;
    FIELDS(name, value)
};

SheetReader::SheetReader(std::string folder, Faults& faults) : _folder(std::move(folder)), _faults(faults) {
    // Curves come first because Open hands them to each sheet; their own table is read while there
    // are none yet.
    for (const NamedCurve& curve : ReadTable<NamedCurve>("curves")) _curves[curve.name] = curve.value;
}

const Sheet* SheetReader::Open(const std::string& name) {
    const std::string file = name + ".csv", text = ReadWholeFile(_folder + "/" + file).value_or("");
    if (text.empty()) _faults.push_back(file + ": the table is missing");
    // A second opening keeps the sheet already stored, and map entries don't move, so pointers to
    // sheets stay valid.
    return &_sheets.emplace(name, Sheet(file, text, _curves, _faults)).first->second;
}

// Counts the index down over matching rows: with the first cells a, b, a, key a and index 1 give
// the third row.
std::string SheetReader::Place(const std::string& table, size_t index, const std::string& key) const {
    const Sheet& sheet = _sheets.at(table);
    for (const Sheet::Row& row : sheet.rows)
        if ((key.empty() || row.cells[0] == key) && index-- == 0) return sheet.Place(row);
    return sheet.file + ": ";
}

void SheetReader::Fault(const std::string& what) {
    _faults.push_back(_sheet->Place(*_row) + _sheet->head[_column] + ": " + what);
}

const std::string& SheetReader::Cell() const { return _inList ? _items[_nextItem - 1] : _row->cells[_column]; }

void SheetReader::Value(bool& value) {
    const std::string& cell = Cell();
    value = cell == "yes";
    if (!value && !cell.empty() && cell != "no") Fault("\"" + cell + "\" is neither yes nor no");
}

template <class T>
void SheetReader::Number(T& value) {
    const std::string& cell = Cell();
    value = 0;
    if (cell.empty()) return;
    const char* end = cell.data() + cell.size();
    const auto read = std::from_chars(cell.data(), end, value);
    // For 12x from_chars reads 12 and stops at the x without an error, so the end is checked too.
    if (read.ec != std::errc() || read.ptr != end)
        Fault("\"" + cell + "\" is no " + (std::is_integral_v<T> ? "whole number" : "number"));
}

void SheetReader::Enum(int32_t& value, const EnumNames* names) {
    const std::string& cell = Cell();
    const std::optional<int32_t> known = names->Find(cell);
    if (known)
        value = *known;
    else if (cell.empty() && !names->Name(0).empty())
        value = 0;
    else
        Fault("\"" + cell + "\" is no " + names->Type());
}

bool SheetReader::BeginRecord() {
    if (!_sheet || _row) return true;  // the root, or a row that the list around it chose
    _next = 0;
    return NextItem();  // a table of one row, or the row of a key
}

bool SheetReader::Field(std::string_view name) {
    if (!_sheet) {
        if (_skipped.contains(std::string(name))) return false;
        _sheet = Open(std::string(name));
        return true;
    }
    _known.insert(name);
    _column = _sheet->Column(name);
    // _next is 1 only at the sheet's first row, so a missing column is reported once, not for
    // every row.
    if (_column < 0 && _next == 1)
        _faults.push_back(_sheet->file + ": the column " + std::string(name) + " is missing");
    return _column >= 0;
}

void SheetReader::EndField() {
    if (_column >= 0)
        _column = -1;
    else {
        _sheet = nullptr;
        _row = nullptr;
        _key.reset();
    }
}

void SheetReader::EndRecord() {
    if (!_sheet) return;
    for (const std::string& name : _sheet->head)
        if (_next == 1 && name != "note" && !_known.contains(name))
            _faults.push_back(_sheet->file + ": no such column: " + name);
    _known.clear();
    _row = nullptr;
}

bool SheetReader::BeginList() {
    // Without a column the list is the sheet's rows, otherwise the words of one cell.
    if (_column < 0) {
        _next = 0;
        return true;
    }
    std::istringstream words(Cell());
    _items.clear();
    for (std::string word; words >> word;) _items.push_back(word);
    _nextItem = 0;
    return _inList = true;
}

bool SheetReader::NextItem() {
    if (_inList) return _nextItem++ < _items.size();
    while (_next < _sheet->rows.size()) {
        _row = &_sheet->rows[_next++];
        if (!_key || _row->cells[0] == *_key) return true;
    }
    _row = nullptr;
    return false;
}

void SheetReader::EndList() { _inList = false; }

bool SheetReader::BeginMap() {
    // Rows of one key may stand apart: a, b, a gives the keys a, b.
    for (const Sheet::Row& row : _sheet->rows)
        if (std::ranges::find(_keys, row.cells[0]) == _keys.end()) _keys.push_back(row.cells[0]);
    _nextKey = 0;
    return true;
}

bool SheetReader::NextKey(std::string& key) {
    if (_nextKey == _keys.size()) return false;
    _key = key = _keys[_nextKey++];
    return true;
}
