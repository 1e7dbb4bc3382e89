#pragma once
#include "services/BackendService.h"

// A call that the service refuses. Thrown inside the call's transaction, which it undoes; it never leaves the backend.
struct Refusal {
    BackendError error;
};

[[noreturn]] inline void Refuse(BackendError::Code code, std::string message) {
    const int http = code == BackendError::kNotSignedIn || code == BackendError::kLoginReplaced ? 401
                     : code == BackendError::kMaintenance                                       ? 503
                                                                                                : 400;
    throw Refusal{{.code = code, .httpCode = http, .message = std::move(message)}};
}

// The details name the parameter, so that a caller can tell a wrong password from a wrong name.
[[noreturn]] inline void RefuseParameter(const std::string& name, const std::string& why) {
    throw Refusal{{.code = BackendError::kInvalidParameter,
                   .httpCode = 400,
                   .message = "Invalid input parameters",
                   .details = {{name, {why}}}}};
}
