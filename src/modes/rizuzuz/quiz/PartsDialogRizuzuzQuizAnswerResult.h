// Somebody says whether the answer was right. A tap then ends the quiz, or lets the player think again.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/animator/ClipEvent.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "ui/figure/LipSyncPlayer.h"
#include "ui/screen/BlockLayerManager.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class FacialCharacter;

class PartsDialogRizuzuzQuizAnswerResult final : public Component, public ClipReceiver, private ManagerReferences {
public:
    void Init(bool isCorrect, Action<> resetCallback);
    void Fields(FieldList& list) override;

private:
    static constexpr int UNIT_ID = 101401;   // who says it

    bool OnClipEvent(const ClipEvent& event) override;
    void Play();
    void ChangeFace(int faceId);
    void OnTap();
    Routine CloseAnimation();

    Ref<FacialCharacter> facialCharacter;
    Ref<CustomUILabel> mainLabel, nameLabel;
    Ref<Animator> animator;
    Ref<CustomUIButton> bgButton;

    bool isCorrect = false;
    Action<> resetCallback;
    LipSyncPlayer lipSyncPlayer;
    Shared<TouchBlock> untilSaid;   // nobody is interrupted
};
