#include "backend/BackendBridge.h"

#include "foundation/app/GameplayEventHub.h"
#include "guidance/telemetry/ZO_Analytics.h"
#include "services/Services.h"

Wait BackendBridge::Announced(BackendApiMethods method) {
    return Until([method, login = _login, before = _successes[method]] {
        return login == _login && _successes[method] != before;
    });
}

void BackendBridge::BackendErrorCallback(const BackendError& error) { ReportError(error, BackendApiMethods::Generic); }

OnBackendError BackendBridge::CommonFailure() { return ForThisLogin(BackendErrorCallback); }

void BackendBridge::AskRepeatedly(std::function<void(OnBackendError)> ask, OnBackendError failed, int triesLeft) {
    ask(ForThisLogin([=](const BackendError& error) {
        if (error.code == BackendError::kNoAnswer && triesLeft > 1) return AskRepeatedly(ask, failed, triesLeft - 1);
        failed(error);
    }));
}

void BackendBridge::ReportError(const BackendError& error, BackendApiMethods method) {
    std::string text = "[ERR] " + error.path + " \n " + error.Text() + " ";
    if (!error.details.empty()) {
        text += '\n';
        for (const std::string& message : error.details.begin()->second) text += message + " ";
    }
    SendCustomEvent(CustomEventTypes::Client_BackendError, JsonObject("error", text));
    ZO_Analytics::LogEvent("error_backend_packet", {{"error_log", text}});

    CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveNetworkBusy);
    CanvasHub::RaiseGameplayEvent(GameplayEventType::LeaveLoadingBusy);
    RaiseCallbackError(error.message, method);
}

bool BackendBridge::VerifyErrorFreeCloudScriptResult(const FunctionReply& reply, BackendApiMethods method) {
    if (!reply.error) return true;
    if (OnBackendCallbackError.IsEmpty()) return false;

    std::string text = reply.functionName + ": ERROR: [" + reply.error->name + "] -- " + reply.error->message;
    RaiseCallbackError(text, method);
    for (const std::string& log : reply.logs) text += "\n" + log;
    SendCustomEvent(CustomEventTypes::Client_CloudScriptError, JsonObject("CloudScriptError", text));
    ZO_Analytics::LogEvent("error_cloud_script", {{"error_log", text}});
    return false;
}

void BackendBridge::SendCustomEvent(CustomEventTypes type, const std::string& body) {
    Services::Get().backend->WritePlayerEvent(std::string(NameOf(type)), body);
}
