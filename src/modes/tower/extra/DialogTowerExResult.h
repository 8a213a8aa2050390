// How the three parties have fared on an extra floor: what each has left of the enemies, and the parties themselves.
// After a first victory a second page shows the rewards.
#pragma once

#include "ui/dialog/DialogBase.h"

class AnimationBase;
class Animator;
class BattleManager;
class CustomUIButton;
class PartsQuestResultLater;
class PartsTowerExResultPlate;
class UIPanel;
enum class eBattleResult : int;

class DialogTowerExResult final : public DialogBase {
public:
    struct TowerExResultInfo {
        eBattleResult Result{-1};   // -1: it didn't have to fight
        List<int> PartyMember;
    };
    void Initialize(bool isVictory, const List<TowerExResultInfo>& parties, bool isFirst,
                    Ref<BattleManager> lastBattle);
    void OnBackKey() override {}   // the buttons lead on
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;

private:
    Routine Present();
    void onClickNextFormer();
    void onExit();

    List<Ref<PartsTowerExResultPlate>> resultPlates;
    Ref<UIPanel> dialogFormerNode;   // the first page, but for its title
    Ref<Animator> dialogFormerAnimator;
    Ref<SceneObject> titleParent, partsLaterParent;
    Ref<CustomUIButton> nextButton, postToClanChatButton;

    bool isVictory = false;
    Ref<BattleManager> battle;   // its winners are still on the field
    Ref<AnimationBase> title;
    Ref<PartsQuestResultLater> partsLater;
};

namespace Dialogs {

// Of the battles that are over; the last one's winners leave with the first page.
void OpenTowerExResult(bool isVictory, int finalPartyIndex, bool isFirst, Ref<BattleManager> lastBattle = nullptr);

}
