#pragma once
#include <set>

#include "engine/data/Record.h"
#include "tables/Sheet.h"

// Fills records from sheets: each field of the root is a table and has its file, each field of a row a column.
// Enumerations are written by name, lists with blanks between the items. In a map, a row's first cell is its key.
class SheetReader final : public FieldVisitor {
public:
    SheetReader(std::string folder, Faults& faults);

    // One table that isn't stored the way it is written.
    template <class Row>
    std::vector<Row> ReadTable(const std::string& name) {
        std::vector<Row> rows;
        _sheet = Open(name);
        Visit(*this, rows);
        _sheet = nullptr;
        return rows;
    }
    void Skip(const std::string& table) { _skipped.insert(table); }

    // The place of a row, for faults found later. Rows of a map are counted within their key.
    std::string Place(const std::string& table, size_t row, const std::string& key = {}) const;

    bool Reads() const override { return true; }
    void Value(bool& value) override;
    void Value(int32_t& value) override { Number(value); }
    void Value(uint32_t& value) override { Number(value); }
    void Value(int64_t& value) override { Number(value); }
    void Value(uint64_t& value) override { Number(value); }
    void Value(float& value) override { Number(value); }
    void Value(double& value) override { Number(value); }
    void Value(std::string& value) override { value = Cell(); }
    void Enum(int32_t& value, const EnumNames* names) override;
    bool BeginRecord() override;
    bool Field(std::string_view name) override;
    void EndField() override;
    void EndRecord() override;
    bool BeginList() override;
    bool NextItem() override;
    void EndList() override;
    bool BeginMap() override;
    bool NextKey(std::string& key) override;
    void EndMap() override { _keys.clear(); }
    bool Maybe(bool) override { return true; }

private:
    const Sheet* Open(const std::string& name);
    const std::string& Cell() const;
    void Fault(const std::string& what);
    template <class T>
    void Number(T& value);

    std::string _folder;
    Faults& _faults;
    Curves _curves;
    std::map<std::string, Sheet> _sheets;
    std::set<std::string> _skipped;

    // Where the reader stands: no sheet at the root, no row between the rows, no column between the cells.
    const Sheet* _sheet = nullptr;
    const Sheet::Row* _row = nullptr;
    int _column = -1;
    size_t _next = 0;                 // the row after the present one
    std::optional<std::string> _key;  // in a map, only rows with this first cell count
    std::vector<std::string> _keys, _items;
    size_t _nextKey = 0, _nextItem = 0;
    bool _inList = false;
    std::set<std::string_view> _known;  // columns asked for
};
