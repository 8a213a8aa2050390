// One party's part in the fight for an extra floor. The bar is the enemies' life: gold is what this party has taken
// of it, red what it has left to the next one.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UIProgressBar;
class UnitIcon;
enum class eBattleResult : int;

class PartsTowerExResultPlate final : public Component {
public:
    void Initialize(int party, eBattleResult result, const List<int>& members);
    void ShowLife();   // it sinks before the player's eyes
    void Fields(FieldList& list) override;

private:
    void ShowParty(const List<int>& members);
    void SetUpSaving(int party, const List<int>& members);
    Routine Sink();

    List<Ref<SceneObject>> unitIconParent;   // one for each place
    Ref<SceneObject> life;
    Ref<UIProgressBar> lifeBefore, lifeLeft;
    Ref<CustomUILabel> lifeLabel;
    Ref<SceneObject> winObject, absentLabel;
    Ref<CustomUIButton> damageRankButton, myPartySaveButton;

    List<Ref<UnitIcon>> unitIcons;
    float before = 1, left = 1;
    bool hasFought = false, isWinner = false;
};
