// After a victory: what everybody has gained, then what was found, and from there on to the next adventure.
#pragma once

#include "ui/dialog/DialogBase.h"

class BattleManager;
class PartsArenaWin;
class PartsCoopWin;
class PartsDungeonWin;
class PartsQuestReplayResult;
class PartsQuestResultFormer;
class PartsQuestResultLater;
enum class eBattleCategory : int;
enum class eBattleResult : int;

class DialogQuestResultWin final : public DialogBase {
public:
    void Initialize(BattleManager& battle);
    void InitializeArena(BattleManager& battle);
    void InitializeCoop(BattleManager& battle);
    void InitializeDungeon();
    void InitializeReplay(eBattleResult result);   // of a battle that was only watched
    void OnBackKey() override {}   // the buttons lead on
    void Fields(FieldList& list) override;

protected:
    void startShow() override;

private:
    void HidePages();
    void OnNext();
    void OnExitResult();
    void OnNextCoop();
    void CreateLater();   // the second page: then it is filled, and shown
    void ShowLater();
    void LeaveTower();

    Ref<PartsQuestResultFormer> partsFormer;
    Ref<PartsQuestReplayResult> partsReplay;
    Ref<PartsArenaWin> partsArena;
    Ref<PartsCoopWin> partsCoop;
    Ref<PartsDungeonWin> partsDungeon;
    Ref<SceneObject> partsLaterParent;
    Ref<PartsQuestResultLater> partsLater;
    eBattleCategory battleCategory{};
    bool isCheerful = true;
    Action<> onShow;   // the first page begins
};
