#pragma once
#include "engine/Common.h"

// Lets others look into a map without changing it. The map stays its maker's and has to outlive this view.
template <class TKey, class TValue>
class ReadOnlyDictionary {
public:
    explicit ReadOnlyDictionary(const std::map<TKey, TValue>& dictionary) : _dictionary(&dictionary) {}

    const TValue& operator[](const TKey& key) const { return _dictionary->at(key); }
    bool ContainsKey(const TKey& key) const { return _dictionary->contains(key); }
    bool TryGetValue(const TKey& key, TValue& value) const {
        const auto found = _dictionary->find(key);
        value = found == _dictionary->end() ? TValue{} : found->second;
        return found != _dictionary->end();
    }
    int Count() const { return int(_dictionary->size()); }
    auto begin() const { return _dictionary->begin(); }
    auto end() const { return _dictionary->end(); }

private:
    const std::map<TKey, TValue>* _dictionary;
};
