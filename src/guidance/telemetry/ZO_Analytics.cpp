#include "guidance/telemetry/ZO_Analytics.h"

#include "services/Services.h"

void ZO_Analytics::InitializeAnalytics(std::function<void()> onAvailable) {
    Services::Get().analytics->CheckDependencies([onAvailable = std::move(onAvailable)](bool available) {
        if (!available) return;
        Services::Get().analytics->SetCollectionEnabled(true);
        SetUserProperty("sign_up_method", "Google");
        if (onAvailable) onAvailable();
    });
}

void ZO_Analytics::SetUserProperty(const std::string& name, const std::string& value) {
    Services::Get().analytics->SetUserProperty(name, value);
}

void ZO_Analytics::LogEvent(const std::string& name, const AnalyticsService::Parameters& parameters) {
    Services::Get().analytics->LogEvent(name, parameters);
}
