/*
 * Keeps keys and values in two parallel vectors, where the same index in both makes a pair; every
 * change must therefore touch both alike. Keys are found by a search from the front, which needs
 * only equality but grows with the list. Access by key goes through IndexOf: Place turns a miss
 * into an exception, while TryGetValue and Set handle it themselves.
 */
#pragma once
#include <ostream>
#include <sstream>
#include <stdexcept>

#include "engine/Common.h"

// A small map that keeps the order in which its keys came.
template <class K, class V>
class KeyValueList {
public:
    KeyValueList() = default;
    // The keys must already be distinct: only the lengths are compared, and IndexOf reaches just
    // the first of two equal keys.
    KeyValueList(std::vector<K> keys, std::vector<V> values) : keyList(std::move(keys)), valList(std::move(values)) {
        if (keyList.size() != valList.size()) throw std::invalid_argument("as many keys as values are needed");
    }

    // Unlike std::map, reading an unknown key throws and adds nothing.
    const V& operator[](const K& key) const { return valList[Place(key)]; }
    // Writes a known key in its place, a new one at the end.
    void Set(const K& key, V value) {
        if (const int at = IndexOf(key); at >= 0)
            valList[at] = std::move(value);
        else
            Insert(Count(), key, std::move(value));
    }
    bool TryGetValue(const K& key, V& value) const {
        const int at = IndexOf(key);
        // A miss overwrites value with V{}, so a default put there beforehand is lost.
        value = at >= 0 ? valList[at] : V{};
        return at >= 0;
    }

    void Insert(int index, const K& key, V value) {
        if (ContainsKey(key)) throw std::invalid_argument("Cannot insert duplicate key.");
        // An index equal to Count() is allowed and appends, which Set relies on.
        if (index < 0 || index > Count()) throw std::out_of_range("no such place in the list");
        keyList.insert(keyList.begin() + index, key);
        valList.insert(valList.begin() + index, std::move(value));
    }
    void Remove(const K& key) { RemoveAt(Place(key)); }
    void RemoveAt(int index) {
        // Called for its range check alone: at() throws before either vector is changed, also for
        // -1, which becomes a huge unsigned index.
        GetAt(index);
        keyList.erase(keyList.begin() + index);
        valList.erase(valList.begin() + index);
    }
    void Clear() {
        keyList.clear();
        valList.clear();
    }
    void AddRange(const KeyValueList& other) {
        // Known keys keep their place and take the new value: [a:1, b:2] with [b:5, c:3] becomes
        // [a:1, b:5, c:3].
        for (int i = 0; i < other.Count(); ++i) Set(other.keyList[i], other.valList[i]);
    }

    const V& GetAt(int index) const { return valList.at(index); }
    void SetAt(int index, V value) { valList.at(index) = std::move(value); }
    int IndexOf(const K& key) const {
        const auto found = std::ranges::find(keyList, key);
        return found == keyList.end() ? -1 : int(found - keyList.begin());
    }
    bool ContainsKey(const K& key) const { return IndexOf(key) >= 0; }
    bool Contains(const V& value) const { return std::ranges::find(valList, value) != valList.end(); }
    int Count() const { return int(keyList.size()); }
    const std::vector<K>& Keys() const { return keyList; }
    const std::vector<V>& Values() const { return valList; }

    std::string ToString() const {  // "[gold:3, gems:5]"
        std::ostringstream out;
        for (int i = 0; i < Count(); ++i) out << (i ? ", " : "[") << keyList[i] << ':' << valList[i];
        return Count() ? out.str() + "]" : "[]";
    }

private:
    int Place(const K& key) const {
        if (const int at = IndexOf(key); at >= 0) return at;
        throw std::out_of_range("key not found");
    }

    std::vector<K> keyList;
    std::vector<V> valList;
};
