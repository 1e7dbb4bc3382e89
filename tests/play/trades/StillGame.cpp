#include "StillGame.h"

#include "program/PlayScript.h"
#include "services/Services.h"

namespace fs = std::filesystem;

// Another device is new, but for the games account that the player has there, too.
static fs::path FolderOfDevice(const fs::path& folder, const std::string& device) {
    if (device.empty()) return folder;
    const fs::path other = folder / "devices" / device;
    fs::create_directories(other);
    if (fs::exists(folder / "qa")) fs::create_directories(other / "qa");
    fs::copy(folder / "platform.json", other / "platform.json", fs::copy_options::skip_existing);
    return other;
}

StillGame::StillGame(const fs::path& folder, const std::string& date, const std::string& device)
    : Game({.data = FolderOfDevice(folder, device), .services = folder, .date = date}) {
    restsFight = true;
}

bool StillGame::Frame() {
    if (_outageEnds > 0 && GetPlatform().Seconds() >= _outageEnds) EndOutage();
    return Game::Frame();
}

bool StillGame::Try(const std::string& steps) { return PlayScript(steps).Run(*this, "/dev/null"); }

void StillGame::Do(const std::string& steps) {
    if (!Try(steps)) throw std::runtime_error("a step can't be done of: " + steps);
}

void StillGame::BeginOutage(double seconds) {
    Services::Get().network.reachable = false;
    _outageEnds = GetPlatform().Seconds() + seconds;
}

void StillGame::EndOutage() {
    Services::Get().network.reachable = true;
    _outageEnds = 0;
}

std::string StillGame::Date() { return ToIsoText(FromUnixMilliseconds(GetPlatform().UtcMicroseconds() / 1000)); }
