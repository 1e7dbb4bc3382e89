#include "backend/login/TitleScene.h"

#include "engine/platform/Platform.h"

void TitleScene::OnWake() {
    for (const Part<Rect>& layer : _layers) _places.push_back(layer->AnchoredPosition());
    for (const Part<Image>& pool : _pools) _light.push_back(pool->colour.a);
    OnUpdate();
}

void TitleScene::OnUpdate() {
    constexpr float kPeriod = 1280;  // after which the layers repeat
    _seconds += Time::unscaledDelta;
    // It is drawn for 1280 x 720 and grows with a wider window.
    GetObject().SetScale(Platform::Get().CanvasSize().x / kPeriod);

    // As if somebody breathed behind the camera: what is near moves more.
    constexpr float kWay = 4, kWind = 7;  // units; units a second
    const float eye = std::sin(_seconds * 0.31f) - 1;
    for (size_t i = 0; i < _layers.size(); ++i)
        _layers[i]->SetAnchoredPosition(_places[i] + Vec2{kWay * float(i) * eye, 0});
    _clouds->SetAnchoredPosition({-std::fmod(_seconds * kWind, kPeriod), 0});

    const float light = _fire->Light();
    for (size_t i = 0; i < _pools.size(); ++i) _pools[i]->colour.a = _light[i] * light;
    // Dusk, warmer and colder with the fire.
    for (const Part<PuppetView>& camper : _campers) camper->colour = {0.94f * light, 0.8f * light, 0.88f};
}
