/*
 * Hashes a text with SHA-256 crypt under a fixed salt, so that equal texts give equal digests.
 */
#include "services/Digest.h"

#include <crypt.h>

#include <cstring>
#include <memory>
#include <stdexcept>

std::string DigestOf(const std::string& text) {
    const auto room = std::make_unique<crypt_data>();
    const char* digest = crypt_r(text.c_str(), "$5$rounds=1000$wildpact$", room.get());
    // A failed crypt_r gives null or a text without a '$'; both end in the throw.
    const char* end = digest ? std::strrchr(digest, '$') : nullptr;
    if (!end) throw std::runtime_error("this system has no SHA-256");
    return end;
}
