/*
 * Names what a summon can draw: monster, weapon or pet.
 */
#pragma once
#include "engine/data/Record.h"

ENUM(GachaCategory, No, Monster, Weapon, Pet)
