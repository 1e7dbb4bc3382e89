#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/tables/Equipment.h"
#include "ui/widgets/Spark.h"
#include "ui/widgets/UITovik.h"

// The picture of the weapon screen: the selected blade above the anvil, and the hunter who tries it.
class WeaponForge : public Component {
    COMPONENT(WeaponForge, Component)

public:
    Part<UITovik> _uITovik;
    Part<Image> _blade, _rating, _stars;
    Part<Text> _textName;
    Part<Object> _sparks;
    Part<Spark> _spark;
    FIELDS(_uITovik, _blade, _rating, _stars, _textName, _sparks, _spark)

    void Show(const data_WeaponInfo& weaponInfo, bool own);
    void OnPlayEnchantEffect();

    void OnUpdate() override;
    void OnDisable() override { _sparks->SetActive(false); }
};
