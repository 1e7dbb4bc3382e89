#pragma once
#include <span>

#include "battle/scenery/UIBotIcon.h"
#include "engine/widgets/Text.h"

// A member of anybody's team on a small plate: the widget <deckPortrait/>.
class DeckPortrait : public Component {
    COMPONENT(DeckPortrait, Component)

public:
    Part<UIBotIcon> _botIcon;
    Part<Image> _imageRating, _imageTribe, _imageStar;  // the last two only on a large one
    Part<Text> _textLevel, _textPoten;
    FIELDS(_botIcon, _imageRating, _imageTribe, _imageStar, _textLevel, _textPoten)

    // A level or potential of 0 is not written. A monster that the tables don't know hides the plate.
    void UpdateData(int monsterId, int level = 0, int poten = 0);
    void ShowHunter(int costumeId);

    // A plate for each member, in order; the others are hidden. Members have an id, a level and a poten.
    template <class Members>
    static void ShowTeam(std::span<const Part<DeckPortrait>> plates, const Members& members) {
        for (size_t i = 0; i < plates.size(); ++i)
            if (i < members.size())
                plates[i]->UpdateData(members[i].id, members[i].level, members[i].poten);
            else
                plates[i]->GetObject().SetActive(false);
    }
};
