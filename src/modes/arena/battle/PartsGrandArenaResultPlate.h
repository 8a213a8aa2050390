// One battle of a fight in the grand arena: the party, whether it has won, and what everybody has done.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class UnitIcon;
enum class eBattleResult : int;

class PartsGrandArenaResultPlate final : public Component {
public:
    void Initialize(int battleNo, eBattleResult result, const List<int>& party);
    void ShowMark();   // nothing for a battle that wasn't fought
    void Fields(FieldList& list) override;

private:
    void SaveParty(int battleNo, const List<int>& party) const;

    Ref<SceneObject> winOrLose;              // where the mark hangs
    List<Ref<SceneObject>> unitIconParent;   // one for each place of a party
    Ref<CustomUIButton> damageRankButton, myPartySaveButton;

    Ref<SceneObject> mark;
    List<Ref<UnitIcon>> unitIcons;
};
