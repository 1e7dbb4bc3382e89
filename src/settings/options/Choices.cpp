/*
 * Keeps a pool of toggle plates that grows to the longest list of labels, and marks one plate as
 * picked.
 */
#include "settings/options/Choices.h"

#include "engine/templates/Template.h"
#include "engine/widgets/Text.h"

void Choices::SetOptions(const std::vector<std::string>& labels) {
    while (_plates.size() < labels.size()) {
        Toggle& plate = Template::Get("Choice").Make(&GetObject()).Get<Toggle>();
        // The index is taken before push_back, so the first plate gets 0.
        plate.changed.Add(this, [this, index = int(_plates.size())](bool) {
            Select(index);
            chosen.Raise(index);
        });
        _plates.push_back(&plate);
    }
    // After five labels, a list of three hides plates 3 and 4 for later use.
    for (size_t i = 0; i < _plates.size(); ++i) {
        Object& plate = _plates[i]->GetObject();
        plate.SetActive(i < labels.size());
        if (i < labels.size()) plate.FindInChildren<Text>()->text = labels[i];
    }
}

void Choices::Select(int index) {
    for (int i = 0; i < std::ssize(_plates); ++i) _plates[i]->SetSilently(i == index);
}
