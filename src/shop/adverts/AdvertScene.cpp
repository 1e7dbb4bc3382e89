#include "shop/adverts/AdvertScene.h"

#include "engine/routines/Tween.h"
#include "engine/text/Localisation.h"
#include "foundation/utils/ZO_Utils.h"
#include "services/Services.h"
#include "ui/widgets/ItemLooks.h"

void AdvertScene::OnEnable() {
    _length = Services::Get().adverts->SecondsLeft();
    _shownSeconds = -1;
    OnUpdate();
    IEPlay();
}

void AdvertScene::OnUpdate() {
    const double left = Services::Get().adverts->SecondsLeft();
    _bar->Set(_length - left, _length);
    const int seconds = int(std::ceil(left));
    if (std::exchange(_shownSeconds, seconds) != seconds)
        _textSeconds->text = Localisation::Translate("Shop/str_AdvertLeft", seconds);
}

Routine AdvertScene::IEPlay() {
    constexpr float kEntrance = 1, kWings = 760, kPlace = 190;
    static constexpr const char* kMoves[] = {"attack_01", "skill_01", "attack_02"};
    std::vector<int> cast = data_MonsterInfo::FindBySAndSSRating();
    std::vector<int> tips{1, 2, 3, 4, 5};
    ZO_Utils::Shuffle(cast);
    ZO_Utils::Shuffle(tips);
    const float moveSeconds = (float(_length) / _regions.size() - kEntrance) / std::size(kMoves);
    Rect& place = *_monster->GetObject().FindRect();

    for (size_t act = 0; act < _regions.size() && act < cast.size(); ++act) {
        Introduce(act, cast[act], tips[act]);
        _hunter->puppet.Play("idle", Loop::Yes);
        _monster->puppet.Play("run", Loop::Yes);
        place.SetAnchoredPosition({kWings, place.AnchoredPosition().y});
        Tween::AnchoredX(place, kPlace, kEntrance).Unscaled();
        co_await UnscaledSeconds(kEntrance);
        for (const char* move : kMoves) {
            _monster->puppet.Play(move, Loop::No);
            co_await UnscaledSeconds(moveSeconds / 2);
            _hunter->puppet.Play(move, Loop::No);
            _monster->puppet.Flinch();
            co_await UnscaledSeconds(moveSeconds / 2);
        }
    }
}

void AdvertScene::Introduce(size_t act, int monsterId, int tip) {
    const data_MonsterInfo& monster = *data_MonsterInfo::Find(monsterId);
    for (size_t i = 0; i < _regions.size(); ++i) _regions[i]->SetActive(i == act);
    _monster->puppet.Wear(monster.monsterRes);
    _rating->sprite = ItemLooks::GetRatingImageName(monster.rating);
    _textName->text = Localisation::Translate(monster.nameAlias);
    _textSkill->text = Localisation::Translate(monster.skillAlias);
    _textTip->text = Localisation::Translate(Format("Tip/str_Notice_{0:00}", tip));
}
