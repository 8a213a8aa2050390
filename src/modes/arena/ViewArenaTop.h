// The first screen of an arena: where the player stands, whom he may fight, and the way from a tap to the battle. The
// opponent waits while he chooses his party. What the two arenas do in their own way stands in ViewNormalArenaTop and
// ViewGrandArenaTop.
#pragma once

#include "core/time/TimeUtil.h"
#include "data/ArenaParameters.h"
#include "modes/arena/PartsOpponentInfoPlate.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsArenaOwnInfo;
class PartsRankingEmblem;
enum class eCampaignCategory : int;
enum class ePartyType : int;
enum class eSystemId : int;
enum class eTutorialId : int;
enum class eUrlId : int;

class ViewArenaTop : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

protected:
    // The codes of refusals that a screen answers itself. In the grand arena all but the first are 2100 more.
    enum eResultCode {
        RC_EXEC_COUNT_LEFT_ERROR = 1014,
        RC_ARENA_IN_BATTLE_ERROR = 1201,
        RC_ARENA_RANK_DIFF_ERROR = 1202,
        RC_ARENA_BATTLE_VIEWER_ID_ERROR = 1204,
        RC_ARENA_SEARCH_CACHE_DELETED_ERROR = 1212,
        RC_ARENA_LOCK_TIME_OUT_ERROR = 1213,
    };

    struct Kind {
        bool isGrand;
        eViewId view;
        eSystemId shop;
        eTutorialId tutorial;
        eUrlId help;
        eCampaignCategory challengeNum, coolTime;
        List<ePartyType> attackParties;
    };
    virtual const Kind& Arena() const = 0;
    virtual ArenaParametersBase& Parameters() const = 0;
    virtual const ArenaStanding& Standing() const = 0;
    virtual int MaxBattleNumber() const = 0;
    virtual int Coins() const = 0;
    virtual List<RankingInfo> Opponents() const = 0;

    // Each queues its request.
    virtual void AskInfo() = 0;
    virtual void AskSearch() = 0;
    virtual void AskApply(const RankingInfo& opponent) = 0;
    virtual void AskCancel(int viewerId) = 0;
    virtual void AskStart(const std::string& token, int viewerId) = 0;
    virtual void AskTimeReward(Action<const InventoryInfo&, int> callback) = 0;

    virtual void OpenPartyEdit(Action<> decide, Action<> cancel) = 0;
    virtual void OpenDefenceEdit() = 0;
    virtual void OpenChallengeReset(Action<> onReset, Action<int> onRefused) = 0;
    virtual void OpenIntervalCancel(Action<> onCancelled) = 0;

    // What the device remembers of this arena
    virtual bool IsTutorialSeen() const = 0;
    virtual void SetTutorialSeen() = 0;
    virtual bool IsYesterdayTold() const = 0;
    virtual void SetYesterdayTold() = 0;
    virtual bool IsNewRecord() const = 0;
    virtual void SetNewRecord(bool isNew) = 0;
    virtual bool& IsVictory() const = 0;

private:
    void Begin();
    void SetUpButtons();
    void UpdateArenaView();
    void Refresh();
    void SetPlayerStatus();
    void ShowTimeReward(int count, bool isMax);
    void UpdateNewRecordFlag();
    void SetChallengeCount();
    void OnIntervalTick(const TimeUtil::TimeLeftParam& left);
    void UpdateEnemyPlate();
    bool HasRisen() const;   // to a rank that brings a reward
    int HighestRank() const;
    void TellDefence();
    void TellRise();
    void OpenTutorial(bool isDefenceTold);
    void OnTimeReward();

    // From the tap to the battle (ViewArenaChallenge.cpp)
    void OnClickOpponent(int index);
    void Apply(int index);
    void RequestApply();
    void RequestStart();
    void RequestCancel();
    void OnRefused(int code);
    void OpenRankChanged();
    void Reload();
    RankingInfo Selected() const { return Opponents()[Parameters().SelectedEnemyIndex]; }
    int CodeOf(eResultCode code) const;

    Ref<PartsRankingEmblem> rankingEmblem;
    Ref<PartsArenaOwnInfo> own;
    Ref<CustomUILabel> lastCount, intervalTime;
    Ref<CustomUILabel> timeReward, receivableReward;
    Ref<SceneObject> receivableRewardMax;   // it is full
    Ref<CustomUIButton> receiptButton;
    Ref<CustomUILabel> arenaCoin;
    Ref<CustomUIButton> detailButton, battleHistoryButton, defenseUnitButton, shopButton, reloadButton, helpButton,
        tutorialButton;
    List<Ref<PartsOpponentInfoPlate>> opponentPlates;
    Ref<SceneObject> nobodyLabel;   // no opponent is there

    Routine intervalIE;
    bool intervalFlag = false;   // he has to wait before the next fight
};
