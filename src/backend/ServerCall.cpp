/*
 * Sends a server function call and sorts its outcome into a CallEnd. Silence sends the same call
 * again under the same id until the tries run out.
 */
#include "backend/ServerCall.h"

#include <random>

#include "backend/BackendBridge.h"
#include "services/Services.h"

std::string ServerCall::NewId() {
    static std::random_device random;
    // Widened before the shift, or the first draw's 32 bits would be lost.
    return std::to_string(uint64_t(random()) << 32 | random());
}

void ServerCall::Try(int triesLeft, OnEnd ended) const {
    const auto answered = [ended](const FunctionReply& reply) {
        if (!BackendBridge::VerifyErrorFreeCloudScriptResult(reply)) return ended(CallEnd::Refused, {});
        ended(reply.result ? CallEnd::Well : CallEnd::Empty, reply.result.value_or(""));
    };
    // Holds a copy of the call, as the answer may come after the original is gone.
    const auto failed = [call = *this, triesLeft, ended](const BackendError& error) {
        const bool isLost = error.code == BackendError::kNoAnswer;
        if (isLost && triesLeft > 1) return call.Try(triesLeft - 1, ended);
        ended(isLost ? CallEnd::Unanswered : CallEnd::Failed, {});
        BackendBridge::BackendErrorCallback(error);
    };
    Services::Get().backend->ExecuteFunction(name, arguments, id, BackendBridge::ForThisLogin(answered),
                                             BackendBridge::ForThisLogin(failed));
}
