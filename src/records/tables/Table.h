#pragma once
#include <algorithm>
#include <cassert>

#include "engine/data/Record.h"

// The rows of one table in file order. Find answers the first row whose key column holds the value, without a scan.
template <auto Key>
class Table;

template <class Row, class K, K Row::*Key>
class Table<Key> : public std::vector<Row> {
public:
    const Row* Find(const K& key) const {
        assert(_index.size() == this->size() && "call BuildIndex after changing a table by hand");
        const auto at = std::lower_bound(_index.begin(), _index.end(), key,
                                         [](const Entry& entry, const K& wanted) { return entry.first < wanted; });
        return at != _index.end() && at->first == key ? this->data() + at->second : nullptr;
    }

    void BuildIndex() {
        _index.clear();
        for (const Row& row : *this) _index.emplace_back(row.*Key, static_cast<uint32_t>(_index.size()));
        std::sort(_index.begin(), _index.end());
    }

private:
    using Entry = std::pair<K, uint32_t>;
    std::vector<Entry> _index;
};

template <auto Key>
void Visit(FieldVisitor& visitor, Table<Key>& table) {
    std::vector<typename Table<Key>::value_type>& rows = table;
    Visit(visitor, rows);
    if (visitor.Reads()) table.BuildIndex();
}

// The first row that matches, in file order; none when no row does.
template <class Row, class Matches>
const Row* FirstRow(const std::vector<Row>& rows, Matches matches) {
    const auto row = std::find_if(rows.begin(), rows.end(), matches);
    return row == rows.end() ? nullptr : &*row;
}
