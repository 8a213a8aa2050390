/*
 * Shows the outcome of a vote: the first three of a group on a podium, with tabs for the groups,
 * voices on touch and a dialog with the ranking. StartView asks the server for the ranking, SetUp
 * builds the view from the answer, and the reveal begins after the fade-in. A group not yet seen
 * gets the whole animation, a seen one its end state. currentTabIndex picks the group,
 * isPlayAnimation holds back touches and tab changes while the reveal runs, and speaker tells
 * whose voice and lips have to be stopped.
 */
#include "outgame/vote/ViewCharacterVoteResult.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/VoteRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "network/ApiManager.h"
#include "outgame/vote/PartsVoteAnimatorFunction.h"
#include "outgame/vote/VoteDialogs.h"
#include "outgame/vote/VoteRequests.h"
#include "outgame/vote/VoteUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitGrowth.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"
#include "ui/widget/TouchManager.h"
#include "ui/widget/TouchObject.h"

#include <algorithm>

FIELDS_ON(ViewBase, ViewCharacterVoteResult, rankingFirstCharacter, rankingSecondCharacter, rankingThirdCharacter,
          labelRankingFirstName, labelRankingSecondName, labelRankingThirdName, firstTouchObject, secondTouchObject,
          thirdTouchObject, resultDetailButton, rarityButtonTab, labelNoticePeriodText, voteResultAnimator,
          effectUpperObj, effectBottomObj)

using enum VoteDefine::eVotePeriodType;

static constexpr int NOBODY = -1;
static constexpr char LIPSYNC_ID_NAME[] = "001";

void ViewCharacterVoteResult::Init()
{
    // The index into places is the order on the podium, the number bound to a touch and the one a
    // voice is played with.
    places = {{rankingFirstCharacter, labelRankingFirstName, firstTouchObject},
              {rankingSecondCharacter, labelRankingSecondName, secondTouchObject},
              {rankingThirdCharacter, labelRankingThirdName, thirdTouchObject}};
}

void ViewCharacterVoteResult::StartView()
{
    voteResultAnimator->SetViewCallback(Bind(this, &ViewCharacterVoteResult::endAnimationCallback));
    voteResultAnimator->Init(Bind(this, &ViewCharacterVoteResult::SetCelebrating, true));   // for the first place
    voteResultAnimator->SetAudioPlayback(Bind(this, &ViewCharacterVoteResult::audioPlaybackCall));
    voteResultAnimator->StopAnimation();
    voteId = VoteUtility::GetInSessionVoteId(UserData::Instance()->NowUnixTime(), ALL);
    // No vote is in session. The view isn't started then, since callbackStartView comes at the end
    // of SetUp.
    if (voteId == 0)
        return VoteUtility::OpenVotePeriodEndInfoDialog(CLOSE);
    VoteUtility::CheckAndOpenningViewing();
    apiMgr->AddVoteTopPostParam({voteId});
    apiMgr->Exec(Bind(this, &ViewCharacterVoteResult::SetUp));
}

void ViewCharacterVoteResult::SetUp()
{
    Shared<VoteRanking> ranking = UserData::Instance()->VoteRanking;
    if (!ranking)   // he is early
        return VoteUtility::OpenVotePeriodEndInfoDialog(CLOSE);
    CreateUnitList(*ranking);
    rarityButtonTab->SetTabButtonCallback(Bind(this, &ViewCharacterVoteResult::onClickChangeRarity));
    for (int tab = 0; tab < VoteUtility::GROUPS; tab++)
        rarityButtonTab->SetTabLabel(tab, VoteUtility::GetRarityText(VoteUtility::GetConvertToRarity(tab)));
    rarityButtonTab->SetSelectedTab(currentTabIndex);
    resultDetailButton->onClick = {Bind(this, &ViewCharacterVoteResult::onClickResultDetail)};
    for (int place = 0; place < PLACES; place++)
        touchMgr->AddTouch(places[place].touch->Collider(),
                           Bind(this, &ViewCharacterVoteResult::onTouchCharacter, place));
    labelNoticePeriodText->SetText(VoteUtility::GetVotePeriodLabelText(voteId, RESULT));
    headerInstance->SetTitleText(ConstText::Format(eTextId::CHARACTER_VOTE_RESULT_TITLE, voteId));
    // Hidden until FinishFadeIn, so that the podium isn't seen before its reveal.
    ShowStage(false);
    SetUpCharacters();
    callbackStartView();
}

void ViewCharacterVoteResult::CreateUnitList(const VoteRanking& ranking)
{
    voteUnitData.Clear();
    // All groups go into one list; the ranking dialog picks its rarity from it. A unit that
    // masterUnitData lacks is left out.
    for (const List<VoteRank>* group : {&ranking.Rarity3, &ranking.Rarity2, &ranking.Rarity1})
        for (const VoteRank& entry : *group)
            if (auto unit = masterDataMgr->masterUnitData->Get(entry.UnitId))
                voteUnitData.Add({entry.UnitId, unit->Rarity, unit->UnitName,
                                  UnitUtility::GetUnitMaxRarity(entry.UnitId), VoteDefine::eVoteStatus::END_VOTE,
                                  entry.Rank, entry.Ratio});
}

const List<VoteRank>& ViewCharacterVoteResult::CurrentGroup() const
{
    const VoteRanking& ranking = *UserData::Instance()->VoteRanking;
    return currentTabIndex == 0 ? ranking.Rarity1 : currentTabIndex == 1 ? ranking.Rarity2 : ranking.Rarity3;
}

// The first three, also when two of them share a rank.
void ViewCharacterVoteResult::SetUpCharacters()
{
    List<VoteRank> winners = CurrentGroup();
    // Taken out before the places are filled, so that a missing unit leaves no gap and
    // SetUpCharacter can read the name without a check.
    winners.RemoveAll([this](const VoteRank& entry) { return !masterDataMgr->masterUnitData->Get(entry.UnitId); });
    // Places go by order and not by the rank's number: ranks 3, 1, 1 become 1, 1, 3 and fill all
    // three.
    winners.Sort([](const VoteRank& a, const VoteRank& b) { return a.Rank < b.Rank; });
    for (int place = 0; place < PLACES; place++) {
        // With two winners the third place gets 0, which hides its name and its touch area.
        places[place].unitId = place < winners.Count() ? winners[place].UnitId : 0;
        SetUpCharacter(places[place]);
    }
}

// Figures are as high as their eyes want it, which lets children float.
static void StandOnGround(UiSkeletonController& figure)
{
    // The mesh has to be up to date before its corners are measured.
    figure.UpdateMesh();
    const std::vector<Vertex>& corners = figure.SkeletonMeshGenerator().vertices;
    auto lowest = std::ranges::min_element(corners, {}, [](const Vertex& corner) { return corner.position.y; });
    // The lowest corner comes to lie at height 0: at -120 and a scale of 0.5 the figure moves to
    // 60. A mesh without corners leaves it where it is.
    if (lowest != corners.end())
        figure.sceneObject->SetLocalPosY(-lowest->position.y * figure.sceneObject->LocalScale().y);
}

void ViewCharacterVoteResult::SetUpCharacter(Place& place)
{
    using enum eSkeletonCharacterAnimeId;
    // Dropped first, because the returns below would otherwise leave the former unit's player in
    // place.
    place.lipSync = nullptr;
    place.figure->SetUnloadTypeToNone();   // of who stood there
    place.figure->SetUpUiSkeletonCharacter(place.unitId, FacialCharacter::DEFAULT_FACE_ID, true, false,
                                           eSkeletonType::SD_FULL_UI);
    place.touch->SetActive(place.unitId != 0);
    place.name->SetActive(place.unitId != 0);
    Ref<UiSkeletonController> figure = place.figure->UiUnitSkeleton();
    if (place.unitId == 0)
        return;
    place.name->SetText(masterDataMgr->masterUnitData->Get(place.unitId)->UnitName);
    if (!figure)
        return;
    StandOnGround(*figure);
    figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, STORY_EYE_OPEN, true);
    figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, STORY_MOUTH_IDLE, true);
    int charaId = UnitUtility::GetCharaId(place.unitId);
    auto times = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(eResourceId::LIPSYNC_OTHERS_VOTE_RESULT,
                                                                         charaId, false);
    // Without lip sync data the figure still stands and speaks, but its lips stay idle.
    if (!times)
        return;
    place.lipSync = MakeShared<LipSyncPlayer>();
    place.lipSync->SetLipSyncData(this, place.unitId, figure, {LipSyncName(place.unitId)}, times,
                                  Bind(this, &ViewCharacterVoteResult::lipSyncEnd));
}

std::string ViewCharacterVoteResult::LipSyncName(int unitId)
{
    // The id is filled up to four digits: 57 gives 0057001. SetLipSyncData and PlayLipSync both
    // get the name from here and have to agree on it.
    return Format("{0:D4}{1}", UnitUtility::GetCharaId(unitId), LIPSYNC_ID_NAME);
}

// The reveal

void ViewCharacterVoteResult::FinishFadeIn()
{
    ViewBase::FinishFadeIn();
    if (!voteUnitData.IsEmpty())
        checkAndStartAnimation();
}

void ViewCharacterVoteResult::ShowStage(bool isShown)
{
    // Scaled to nothing and not switched off, so that the animation can still get to its end event
    // while unseen. A change of tab waits for that event.
    voteResultAnimator->sceneObject->SetLocalScale(isShown ? Vector3(1, 1, 1) : Vector3(0, 0, 1));
}

bool ViewCharacterVoteResult::HasSeenReveal() const
{
    // What has been seen is kept by vote and by group, so each tab has a reveal of its own.
    auto seen = VoteUtility::LoadResultAnimationViewingData(voteId);
    return currentTabIndex == 0 ? seen.IsRarity1 : currentTabIndex == 1 ? seen.IsRarity2 : seen.IsRarity3;
}

void ViewCharacterVoteResult::checkAndStartAnimation()
{
    for (const Place& place : places)
        BlinkLater(place);
    bool hasSeen = HasSeenReveal();
    // Settled at the first group shown and left alone by later tabs. UNSET lets KeepCueSheet hand
    // over one sheet; NO_NEED keeps it from doing so.
    if (cueSheetIgnoreState == eCueSheetIgnoreState::NONE)
        cueSheetIgnoreState = hasSeen ? eCueSheetIgnoreState::UNSET : eCueSheetIgnoreState::NO_NEED;
    if (!hasSeen) {
        StartRoutine(StartReveal());
        return;
    }
    effectUpperObj->SetActive(true);
    effectBottomObj->SetActive(true);
    ShowStage(true);
    SetCelebrating(true);
}

void ViewCharacterVoteResult::SetCelebrating(bool isOn)
{
    for (Ref<ParticleSystem> confetti : effectUpperObj->GetComponentsInChildren<ParticleSystem>(true))
        isOn ? confetti->Play() : confetti->Stop();
}

// It counts as seen when it begins.
Routine ViewCharacterVoteResult::StartReveal()
{
    // Touches are blocked for this one frame: a tab pressed then would find isPlayAnimation still
    // false and not wait for the reveal.
    TouchBlock block;
    co_await NextFrame();
    block.Lift();
    isPlayAnimation = true;
    SetCelebrating(false);
    ShowStage(true);
    SceneObject& stage = *voteResultAnimator->Animator()->sceneObject;
    stage.SetActive(false);
    stage.SetActive(true);
    voteResultAnimator->StartAnimation();
    // Saved by rarity, so a return to this tab skips the reveal, even if this one is cut short.
    VoteUtility::SaveResultAnimationViewingData(voteId, VoteUtility::GetConvertToRarity(currentTabIndex));
}

// Collects the sounds of the reveal, each id once, so that a change of tab can silence them.
void ViewCharacterVoteResult::audioPlaybackCall(AudioPlayback playback)
{
    for (const AudioPlayback& known : sePlaybackList)
        if (known.PlaybackId == playback.PlaybackId)
            return;
    sePlaybackList.Add(playback);
}

void ViewCharacterVoteResult::endAnimationCallback()
{
    // ChangeGroup waits for this, whether the animation ran through or was sent to its end.
    isPlayAnimation = false;
    sePlaybackList.Clear();
}

static bool IsHeard(const AudioPlayback& playback)
{
    return !playback.IsError && playback.Status() == AudioPlayback::State::Playing;
}

void ViewCharacterVoteResult::onClickChangeRarity(int selectIndex)
{
    currentTabIndex = selectIndex;
    ShowStage(false);
    if (isPlayAnimation) {
        for (const AudioPlayback& playback : sePlaybackList)
            if (IsHeard(playback))
                soundMgr->StopSe(playback);
        sePlaybackList.Clear();
        voteResultAnimator->CallEndAnimation();
    }
    stopCharaVoice();
    StopRoutine(change);   // to a group that he has left already
    change = StartRoutine(ChangeGroup());
}

Routine ViewCharacterVoteResult::ChangeGroup()
{
    // The old reveal has to be over first, or its end would clear isPlayAnimation for the new one.
    while (isPlayAnimation)
        co_await NextFrame();
    SetUpCharacters();
    checkAndStartAnimation();
}

void ViewCharacterVoteResult::onClickResultDetail()
{
    Dialogs::OpenDialogCharacterVoteRanking(voteUnitData, VoteUtility::GetConvertToRarity(currentTabIndex));
}

// What they say

void ViewCharacterVoteResult::BlinkLater(const Place& place)
{
    // Each figure gets a random delay between 1 and 3, so that they don't all blink in step.
    constexpr float EYE_ANIMATION_RANDOM_START_MIN = 1, EYE_ANIMATION_RANDOM_START_MAX = 3;
    place.figure->RandomStartEyeAnimationPlay(EYE_ANIMATION_RANDOM_START_MIN, EYE_ANIMATION_RANDOM_START_MAX, *this,
                                              true);
}

void ViewCharacterVoteResult::onTouchCharacter(int index)
{
    if (isPlayAnimation || dialogMgr->IsOpen())
        return;
    // Comes before speaker is overwritten, as it still needs to know who was speaking. Thus one
    // figure speaks at a time.
    stopCharaVoice();
    speaker = index;
    const Place& place = places[index];
    if (place.lipSync)
        place.lipSync->PlayLipSync(LipSyncName(place.unitId));
    auto names = SoundTables::GetVoiceCueParam(eVoiceType::VOTE_RESULT);
    int charaId = UnitUtility::GetCharaId(place.unitId);
    std::string cueSheet = Format(names.CueSheetNameFormat, charaId);
    KeepCueSheet(cueSheet);
    // The place's index goes along, so that stopCharaVoice can name the same one through speaker.
    voicePlayBack = soundMgr->PlayVoice(cueSheet, Format(names.CueNameFormat, charaId), index);
}

void ViewCharacterVoteResult::KeepCueSheet(const std::string& cueSheet)
{
    // UNSET turns to SET with the first voice, so just one sheet is handed over however many
    // figures are touched.
    if (cueSheetIgnoreState != eCueSheetIgnoreState::UNSET)
        return;
    viewMgr->AddIgnoreRemoveCueSheet(cueSheet);
    cueSheetIgnoreState = eCueSheetIgnoreState::SET;
}

void ViewCharacterVoteResult::stopCharaVoice()
{
    if (speaker != NOBODY && IsHeard(voicePlayBack))
        soundMgr->StopVoice(0, speaker);
    // Called even when the voice has already run out, since lips and blinking may still have to be
    // set right.
    lipSyncEnd();
}

void ViewCharacterVoteResult::lipSyncEnd()
{
    // Cleared before anything is stopped: should StopLipsync call back here, it finds nobody and
    // returns.
    int spoke = std::exchange(speaker, NOBODY);
    if (spoke == NOBODY)
        return;
    if (places[spoke].lipSync)
        places[spoke].lipSync->StopLipsync();
    BlinkLater(places[spoke]);
}

// Leaving

void ViewCharacterVoteResult::NotifyChangeView() { voteResultAnimator->StopAnimation(); }

void ViewCharacterVoteResult::FinishView()
{
    stopCharaVoice();
    for (const Place& place : places)
        place.figure->SetUnloadTypeToNone();
    callbackFinishView();
}
