// The winners of a vote on their podium, a group behind each tab. Whoever sees a group for the first time sees them
// step into the light. A tap lets one speak.
#pragma once

#include "outgame/vote/VoteUnitData.h"
#include "sound/AudioPlayback.h"
#include "ui/figure/LipSyncPlayer.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class FacialCharacter;
class PartsVoteAnimatorFunction;
class TabObject;
class TouchObject;
struct VoteRank;
struct VoteRanking;

class ViewCharacterVoteResult final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void NotifyChangeView() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    static constexpr int PLACES = 3;
    struct Place {
        Ref<FacialCharacter> figure;
        Ref<CustomUILabel> name;
        Ref<TouchObject> touch;
        int unitId = 0;   // 0: nobody stands there
        Shared<LipSyncPlayer> lipSync = nullptr;
    };

    void Init() override;
    void SetUp();
    void CreateUnitList(const VoteRanking& ranking);
    const List<VoteRank>& CurrentGroup() const;
    void SetUpCharacters();   // those of the current group
    void SetUpCharacter(Place& place);

    void onClickChangeRarity(int selectIndex);
    Routine ChangeGroup();
    void onClickResultDetail();

    // The reveal
    bool HasSeenReveal() const;
    void checkAndStartAnimation();
    Routine StartReveal();
    void endAnimationCallback();
    void audioPlaybackCall(AudioPlayback playback);
    void ShowStage(bool isShown);
    void SetCelebrating(bool isOn);

    // What they say
    void onTouchCharacter(int index);   // from the first place on
    void stopCharaVoice();
    void lipSyncEnd();
    void BlinkLater(const Place& place);
    static std::string LipSyncName(int unitId);
    void KeepCueSheet(const std::string& cueSheet);

    Ref<FacialCharacter> rankingFirstCharacter, rankingSecondCharacter, rankingThirdCharacter;
    Ref<CustomUILabel> labelRankingFirstName, labelRankingSecondName, labelRankingThirdName;
    Ref<TouchObject> firstTouchObject, secondTouchObject, thirdTouchObject;
    Ref<CustomUIButton> resultDetailButton;
    Ref<TabObject> rarityButtonTab;
    Ref<CustomUILabel> labelNoticePeriodText;
    Ref<PartsVoteAnimatorFunction> voteResultAnimator;
    Ref<SceneObject> effectUpperObj, effectBottomObj;

    List<Place> places;   // the same, from the first one on

    int speaker = -1;   // the place of who speaks
    AudioPlayback voicePlayBack;

    int voteId = 0;
    int currentTabIndex = 0;
    List<VoteUnitData> voteUnitData;
    bool isPlayAnimation = false;
    Routine change;
    List<AudioPlayback> sePlaybackList;   // of the reveal

    // A screen that opens without a reveal keeps the voice that is heard first: see
    // ViewManager::AddIgnoreRemoveCueSheet.
    enum class eCueSheetIgnoreState { NONE, NO_NEED, UNSET, SET } cueSheetIgnoreState{};
};
