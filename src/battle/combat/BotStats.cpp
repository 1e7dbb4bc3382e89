/*
 * Keeps current health in line with its maximum, healing and shield.
 */
#include "battle/combat/BotStats.h"

#include <algorithm>

void BotStats::SetMaxHealth(double health) {
    // At 100 of 500, a maximum of 300 leaves 1, not -100.
    currentHealth = std::max(std::min(currentHealth, 1.0), currentHealth + health - maxHealth);
    maxHealth = health;
}

void BotStats::Heal(double health) {
    currentHealth = std::max(currentHealth, std::min(maxHealth, currentHealth + health));
}

void BotStats::GiveShield() {
    isShield = true;
    currentHealth *= 1 + shieldBonus;
}
