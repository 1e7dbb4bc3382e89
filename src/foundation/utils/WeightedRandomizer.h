#pragma once
#include <random>
#include <stdexcept>

#include "engine/Common.h"

// Where a draw takes its chance from.
class IRandomizationProvider {
public:
    virtual ~IRandomizationProvider() = default;
    virtual double NextRandomValue() = 0;
};

// The game's own random numbers, from 0 to 1, both included.
class EngineRandomizationProvider final : public IRandomizationProvider {
public:
    double NextRandomValue() override;
};

// The standard library's, from 0 to 1 without the 1; seeded from the clock.
class SystemRandomizationProvider final : public IRandomizationProvider {
public:
    SystemRandomizationProvider();
    double NextRandomValue() override { return std::uniform_real_distribution<>()(rand); }

private:
    std::mt19937_64 rand;
};

template <class T>
struct WeightedChance {
    T Value;
    double Weight;
    double AdjustedWeight = 0;  // with all weights before it
};

// Draws one of several values, each as often as its weight says. The weights should add up to 1.
template <class T>
class WeightedRandomizer {
public:
    std::shared_ptr<IRandomizationProvider> Provider;  // the engine's when there is none

    void AddOrUpdateWeight(const T& value, double weight) {
        if (weight == 0) throw std::invalid_argument("weighted value cannot have a 0% chance.");
        adjusted = false;
        if (const auto known = Find(value); known != weights.end())
            known->Weight = weight;
        else
            weights.push_back({value, weight});
    }

    void RemoveWeight(const T& value) {
        const auto known = Find(value);
        if (known == weights.end()) return;
        weights.erase(known);
        adjusted = false;
    }

    void ClearWeights() {
        weights.clear();
        adjusted = false;
    }

    void CalculateAdjustedWeights() {
        std::ranges::stable_sort(weights, {}, &WeightedChance<T>::Weight);
        double sum = 0;
        for (auto& chance : weights) chance.AdjustedWeight = sum += chance.Weight;
        adjusted = true;
    }

    // A draw above the sum of all weights, which rounding makes possible, goes to the last value.
    T GetNext() {
        if (weights.empty()) throw std::logic_error("nothing to draw from");
        if (!Provider) Provider = std::make_shared<EngineRandomizationProvider>();
        if (!adjusted) CalculateAdjustedWeights();
        const double drawn = Provider->NextRandomValue();
        const auto found =
            std::ranges::find_if(weights, [=](const auto& chance) { return chance.AdjustedWeight >= drawn; });
        return found == weights.end() ? weights.back().Value : found->Value;
    }

private:
    auto Find(const T& value) { return std::ranges::find(weights, value, &WeightedChance<T>::Value); }

    std::vector<WeightedChance<T>> weights;
    bool adjusted = false;
};
