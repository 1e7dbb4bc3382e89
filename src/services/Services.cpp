/*
 * Keeps the one running set of services in a file-local pointer, which Set fills or replaces and
 * Get requires, and writes a backend error out as one line.
 */
#include "services/Services.h"

#include <cassert>

static std::unique_ptr<Services> current;

Services& Services::Get() {
    assert(current && "Services::Set comes first");
    return *current;
}

bool Services::AreRunning() { return current != nullptr; }

void Services::Set(std::unique_ptr<Services> services) { current = std::move(services); }

std::string BackendError::Text() const {
    std::string text = path + ": " + message + " (" + std::to_string(code) + ", HTTP " + std::to_string(httpCode);
    if (!httpStatus.empty()) text += " " + httpStatus;
    return text + ")";
}
