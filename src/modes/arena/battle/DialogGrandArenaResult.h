// How a fight in the grand arena has ended: a title, and a plate for each of the three parties with what became of it.
#pragma once

#include "ui/dialog/DialogBase.h"

class AnimationBase;
class Animator;
class CustomUIButton;
class PartsGrandArenaResultPlate;
class UIPanel;
enum class eBattleResult : int;

class DialogGrandArenaResult final : public DialogBase {
public:
    struct GrandArenaResultInfo {
        eBattleResult Result{-1};   // -1: it wasn't fought
        List<int> PartyMember;
    };
    void Initialize(bool isVictory, const List<GrandArenaResultInfo>& battles);
    void OnBackKey() override {}   // the button leads on
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;

private:
    Routine Present();
    void OnNext();
    void SetUpPost(const List<GrandArenaResultInfo>& battles);

    List<Ref<PartsGrandArenaResultPlate>> resultPlates;
    Ref<UIPanel> dialogNode;   // all but the title, which comes first and stays behind
    Ref<Animator> dialogAnimator;
    Ref<SceneObject> titleParent;
    Ref<CustomUIButton> nextButton, postToClanChatButton;

    bool isVictory = false;
    Ref<AnimationBase> title;
};

namespace Dialogs {

void OpenGrandArenaResult();   // of the fight that is over

}
