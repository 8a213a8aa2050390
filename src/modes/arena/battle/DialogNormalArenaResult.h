// A lost battle of the arena: who has fought, what everybody has done, and the way back. With nothing on it, it only
// darkens what lies behind while a defeat in the grand arena is told.
#pragma once

#include "ui/dialog/DialogBase.h"

class Animator;
class BattleManager;
class CustomUIButton;
class UnitIcon;

class DialogNormalArenaResult final : public DialogBase {
public:
    void InitializeArena(BattleManager& battle);
    void InitializeBackOnly();
    void OnBackKey() override {}   // the button leads on
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;

private:
    void OnNext();

    Ref<Animator> dialogAnimator;
    List<Ref<SceneObject>> unitIconParent;   // one for each place of a party
    Ref<CustomUIButton> nextButton, reportButton, savePartyButton, postToClanChatButton;

    List<Ref<UnitIcon>> unitIcons;
    bool isBackOnly = false;
};

namespace Dialogs {

void OpenNormalArenaResult(BattleManager& battle);
void OpenArenaResultBack();

}
