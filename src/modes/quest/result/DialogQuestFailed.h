// After a defeat: one of the losers stands there and says so, a picture tells how to grow stronger, and a button leads
// there. Another one leads back to where the battle began.
#pragma once

#include "ui/dialog/DialogBase.h"
#include "ui/figure/LipSyncPlayer.h"

class AnimatorFunction;
class CustomUIButton;
class CustomUILabel;
class DefeatAnimation;
class FacialCharacter;
class UIGrid;
class UITexture;
enum class eBattleCategory : int;

class DialogQuestFailed final : public DialogBase {
public:
    void Initialize(eBattleCategory category, int unitId, Func<int> playLoseVoice);
    void OnBackKey() override {}   // the buttons lead on
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;

private:
    void ShowTips();
    Routine PlayLoseVoice(float delay);
    void WaitForOthers();
    void OnClickInternalNextButton();
    void OnClickNextButton() const;
    void OnClickUnitListButton() const;
    void OnClickDamageReportButton() const;

    Ref<DefeatAnimation> resultText;
    Ref<AnimatorFunction> animator;   // tells when the sign has come down
    Ref<CustomUIButton> internalNextButton;   // of a shared battle
    Ref<FacialCharacter> facialCharacter;
    Ref<SceneObject> tipsPanel;
    Ref<UITexture> tipsTexture;
    Ref<CustomUIButton> nextButton, unitListButton, damageReportButton, savePartyButton, postToClanChatButton;
    Ref<CustomUILabel> nextButtonLabel, unitListButtonLabel;
    Ref<UIGrid> additionalButtonGrid;

    eBattleCategory battleCategory{};
    int loserUnitId = 0;
    Func<int> speak;
    LipSyncPlayer lipSync;
    int currentTipsImageId = 0;
};

namespace Dialogs {

// The callback lets the unit say its line, and answers which one that was.
void OpenQuestFailed(eBattleCategory category, int unitId, Func<int> playLoseVoice);

}
