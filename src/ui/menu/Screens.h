#pragma once
#include "ui/Screens.h"
