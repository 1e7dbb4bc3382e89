/*
 * Plays one flash effect that is built on first use, kept, and restarted by switching it off and
 * on.
 */
#include "ui/widgets/Spark.h"

#include "engine/templates/Template.h"
#include "ui/widgets/FxUIPowerUP.h"

void Spark::Play() {
    if (!IsRunning()) return;
    if (!_effect) {
        _effect = &Template::Get("Prefabs/UI/Fx_UI_CirclePowerUp").MakeHidden(GetObject());
        // The width is read just once, so resizing the rectangle later does not change the flash.
        const float circle = GetObject().FindRect()->Size().x;
        _effect->Get<FxUIPowerUP>().UpdateData(circle, 100, circle * 1.5f);
    }
    _effect->SetActive(false);
    _effect->SetActive(true);
}

// Or it would flash again when its screen comes back.
void Spark::OnDisable() {
    if (_effect) _effect->SetActive(false);
}
