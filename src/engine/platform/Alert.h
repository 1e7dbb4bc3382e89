#pragma once
#include <string>

// A last word to somebody who may have no terminal: a plain box of the desktop. Without a display, nothing.
void ShowAlert(const std::string& title, const std::string& text);
