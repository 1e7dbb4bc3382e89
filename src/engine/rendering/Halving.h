#pragma once
#include "engine/drawing/Page.h"

constexpr int kPageSizes = 3;  // of a page that has smaller ones: whole, half and quarter. DrawList chooses

// The same part of the page at half its size. What lies beyond the patch counts as clear.
Page::Patch Halved(const Page::Patch& from);
