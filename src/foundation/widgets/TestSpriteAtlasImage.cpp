/*
 * Makes two buttons at the start and ties each to a change of the linked image: one sets another
 * name, the other sets the atlas and then a name.
 */
#include "foundation/widgets/TestSpriteAtlasImage.h"

#include "engine/widgets/Button.h"
#include "foundation/utils/AssetManager.h"

void TestSpriteAtlasImage::OnStart() {
    const auto make = [this](const char* label, float y, std::function<void()> click) {
        Button* button = AssetManager::MakeObject<Button>(AssetManager::Load("Widgets/button"), &GetObject());
        // Without the button's template there is just no button; the other one is still tried.
        if (!button) return;
        button->label->text = label;
        button->GetObject().FindRect()->SetAnchoredPosition({0, y});
        button->clicked.Add(this, std::move(click));
    };
    make("Change SpriteName", 0, [this] { Show(spriteNameInSameAtlas); });
    make("Change Atlas And SpriteName", -70, [this] {
        // SetAtlas looks for the present name in the new atlas at once; Show then sets the name
        // that belongs there.
        image->SetAtlas(otherAtlasPath);
        Show(spriteNameInOtherAtlas);
    });
}

void TestSpriteAtlasImage::Show(const std::string& spriteName) {
    image->SetSpriteName(spriteName);
    // Comes after the name, so that the size is taken from the new picture.
    image->SetNativeSize();
}
