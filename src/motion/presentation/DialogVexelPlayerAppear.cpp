// How a character comes, after a draw or alone: who he is, what he says, and what he becomes if he was there.
#include "core/text/TextUtil.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "engine/base/Format.h"
#include "motion/presentation/CharacterMovie.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxText.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieUtility.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

// Chooses the presentation in which a character arrives, fills in his lines and his stones, and
// runs the taps, the movie and the voice that go with it. ChooseAppearType comes first and leaves
// its findings in the VexelPlayInfo, from which the later steps read. What happens after a delay
// is kept in gachaTimers, so StopGachaMovie can call it off together with the movie. The flag
// isSkip makes taps and late timers do nothing, and a playedGachaMovieId of 0 means that there is
// no movie to start or unload.
static constexpr char CHARA_GET_STONE_LABEL[] = "get_stone", GACHA_MOVIE_ADJUSTMENT_LABEL[] = "adjustment";

// By his stars, and whether there is a movie of him
VexelType DialogVexelPlayer::ChooseAppearType(VexelPlayInfo& info)
{
    using enum VexelType;
    // Loaded before any of the returns, so every type gets it. It can be missing, and the later
    // steps check for that.
    info.commentData = ResourceManager::Instance()->LoadResourceImmediately<LipSyncOthersData>(
        eResourceId::LIPSYNC_OTHERS_GACHA, UnitUtility::GetCharaId(info.unitId), false);
    // One star gives GACHA_APPEAR_01, any other number below the limit GACHA_APPEAR_02. From the
    // limit on, a movie comes before the plain entrance.
    if (info.rarity < UnitDefine::SKIN_CHANGE_RARITY)
        return info.rarity == 1 ? GACHA_APPEAR_01 : GACHA_APPEAR_02;
    if (CharacterMovie::Exists(info.unitId)) {
        // With a movie, pattern tells BeginCharacterMovie whether to loop it. Without one, the
        // same field carries the effect type from the master data, so it must be read together
        // with the type that is returned.
        info.pattern = info.isHaveUnit ? CharacterMovie::REPEAT : 0;
        return info.isHaveUnit ? GACHA_MOVIE_REPEAT : GACHA_MOVIE_APPEAR;
    }
    info.pattern = MasterDataManager::Instance()->masterUnlockUnitCondition->GetEffectType(info.unitId);
    return GACHA_APPEAR_03;
}

// The last of these lines that the character has. Who says nothing has no bubble.
static void ShowComment(VexelPlayer& player, const List<std::string>& voices, const Ref<LipSyncOthersData>& comments)
{
    std::string lines;
    // Each hit replaces the one before: if the first two of three voices have a record, the second
    // one's lines are shown. Without comment data the text stays empty and the bubble is hidden.
    for (const std::string& voice : voices)
        if (const auto* record = comments ? comments->GetRecord(voice) : nullptr)
            lines = TextUtil::ReplaceNewLine(record->lines);
    if (Ref<VxText> text = player.GetText("TXT_CharaComment_00"))
        text->SetText(lines);
    if (Ref<VxObject> bubble = player.Find<VxObject>("OBJ_bubble"))
        bubble->SetVisible(!lines.empty());
}

void DialogVexelPlayer::InitializeCharaAppear(PlayData& data)
{
    const VexelPlayInfo& info = *data.playInfo;
    List<std::string> voices;
    // A voice is named by the skin in six digits and its number in three: skin 100111 and number 1
    // give "100111001". The skin depends on the stars as well as on the unit.
    if (data.controller)
        voices = data.controller->NameVoices(SoundInfo::SoundType::GACHA, [&](int number) {
            return Format("{0:D6}{1:D3}", UnitUtility::GetSkinId(info.unitId, info.rarity), number);
        });
    // Comes before the return below, so the bubble is hidden for a character without data too.
    ShowComment(*data.player, voices, info.commentData);
    if (!info.commentData)
        return;
    // Without a delay the label plays straight through. The action only goes into the list here;
    // it works because SettingActions passes the list to the player afterwards.
    if (info.commentData->GetParams(GachaParamKey::FLASH_LABEL_DELAY) > 0)
        RegisterAction(
            {loadFlashIndex, GACHA_MOVIE_ADJUSTMENT_LABEL, Bind(this, &DialogVexelPlayer::MotionSuspendResume)}, true);
    using enum VexelType;
    // Lips are moved only in the types that show him as a figure, and only if his skeleton is
    // there.
    bool hasFigure =
        data.info->type == GACHA_APPEAR_01 || data.info->type == GACHA_APPEAR_02 || data.info->type == MEMORY_PIECE;
    if (hasFigure && data.skeleton)
        data.controller->SetupLipSync(data.skeleton, voices, info.commentData);
}

// Who was there already turns into stones, as many as the number says.
void DialogVexelPlayer::SwitchAppearAnimation()
{
    const VexelPlayInfo& info = *currentPlayData.playInfo;
    // Somebody new keeps the course that the template gives.
    if (!info.isHaveUnit)
        return;
    VxRoot& root = *currentPlayData.player->Root();
    root.RootMotion()->SetResetModeType(VxResetModeTypes::None);
    // The label now playing isn't cut short; the stones follow when it is over.
    root.RootMotion()->SetNextLabel(CHARA_GET_STONE_LABEL);
    // With 15 stones, place 1 shows 1 and place 0 shows 5. With 8, both values are 8, place 0 is
    // hidden and place 1 alone shows the 8.
    bool hasTwoDigits = info.stoneCount >= 10;
    int last = info.stoneCount % 10, leading = hasTwoDigits ? info.stoneCount / 10 % 10 : last;
    for (int digit : {0, 1}) {   // the second one leads
        Ref<VxObject> place = currentPlayData.player->Find<VxObject>(Format("OBJ_count_{0}", digit));
        if (!place)
            continue;
        if (digit == 0 && !hasTwoDigits)
            place->SetVisible(false);
        // The digit itself is a label of the motions under its place, such as "num_5".
        for (const Ref<VxMotion>& number : root.Find<VxMotion>(*place->GameObject())) {
            number->SetResetModeType(VxResetModeTypes::None);
            number->SetMotionPlay(Format("num_{0}", digit == 0 ? last : leading));
        }
    }
}

void DialogVexelPlayer::SetButtonDelegate()
{
    using enum VexelType;
    void (DialogVexelPlayer::*action)() = nullptr;
    // Types that aren't listed keep whatever the button does already.
    switch (currentPlayData.info->type) {
    case GACHA_POSTER:
        action = &DialogVexelPlayer::OnClickBoard;
        break;
    case GACHA_APPEAR_01:
    case GACHA_APPEAR_02:
        action = &DialogVexelPlayer::OnClickCharaAppear;
        break;
    case GACHA_APPEAR_03:
    case GACHA_MOVIE_APPEAR:
    case GACHA_MOVIE_REPEAT:
        action = &DialogVexelPlayer::OnClickCharaAppear03;
        break;
    default:
        return;
    }
    // Assigned, not added, so an earlier handler is replaced. Because the button is no longer
    // empty, Update doesn't add TouchAction to it.
    curUiButton->onClick = {Bind(this, action)};
}

void DialogVexelPlayer::OnClickCharaAppear()
{
    if (!currentPlayData.isLoaded || !currentPlayData.player || isSkip)
        return;
    std::string label = currentPlayData.player->GetCurrentLabel();
    // While he is still being revealed, a tap jumps ahead to the label that waits; once there, a
    // tap moves on. In labels not named here a tap does nothing. The "se0" labels jump in the same
    // way, but without the name plate's sound.
    if (label == "get_new" || label == CHARA_GET_STONE_LABEL || label.starts_with("kirakira")) {
        GotoWait();
        soundMgr->PlaySe(eSE::SYS_NAME_PLATE_APPEAR);
    } else if (label.starts_with("se0")) {
        GotoWait();
    } else if (label.starts_with("wait") && !onClickCharaSkip) {
        PlayNextMotion();
    }
}

// These entrances can't be hurried: a tap counts only at a label that waits.
void DialogVexelPlayer::OnClickCharaAppear03()
{
    if (currentPlayData.isLoaded && currentPlayData.player && !isSkip &&
        currentPlayData.player->GetCurrentLabel().starts_with("wait"))
        PlayNextMotion();
}

// The last picture is seen once to its end, or a hurried second tap would take it away. His chips don't come, they are
// there.
void DialogVexelPlayer::GotoWait()
{
    // The search begins at the current label and goes forward only. If nothing waits from here on,
    // the tap changes nothing.
    std::string label = FindNextLabel("wait");
    if (label.empty())
        return;
    // Until the callback of Play clears this, OnClickCharaAppear ignores taps on the waiting
    // label.
    onClickCharaSkip = true;
    currentPlayData.player->Play(label, Bind(this, [this] { onClickCharaSkip = false; }));
    currentPlayData.player->SetObjectMotion("MOT_chips", "there");
    soundMgr->PlaySe(eSE::SYS_WINDOW_CLOSE);
}

void DialogVexelPlayer::GachaTimer(float seconds, void (DialogVexelPlayer::*action)())
{
    // Kept in the list so that StopGachaMovie can stop it before it fires.
    gachaTimers.Add(StartRoutine(Timer(seconds, Bind(this, action))));
}

void DialogVexelPlayer::PlayCharacterMovie()
{
    if (playedGachaMovieId)
        GachaTimer(currentPlayData.playInfo->movieDelay, &DialogVexelPlayer::BeginCharacterMovie);
}

void DialogVexelPlayer::BeginCharacterMovie()
{
    // Checked again because the timer has let time pass: the player may have skipped, or the
    // presentation may be gone.
    if (isSkip || !currentPlayData.playInfo)
        return;
    constexpr eMovieType TYPE = eMovieType::CHARACTER;
    const VexelPlayInfo& info = *currentPlayData.playInfo;
    bool isRepeat = info.pattern == CharacterMovie::REPEAT;
    // Somebody new speaks, through the callback given here. The repeated movie gets none, so it
    // loops in silence until StopGachaMovie unloads it.
    movieMgr->PlayFadeIn(TYPE, playedGachaMovieId, eMoviePlayType::NORMAL,
                         isRepeat ? Action<>() : Bind(this, &DialogVexelPlayer::PlayGachaVoice), nullptr, nullptr,
                         MovieManager::PlayEndType::Destroy, 0, 0, playedGachaMovieIndex);
    if (isRepeat)
        movieMgr->SetLoop(TYPE, playedGachaMovieId, true, playedGachaMovieIndex);
    MovieUtility::FitBG({TYPE, playedGachaMovieId, playedGachaMovieIndex}, false);
    // The same layer as the presentation, so that the two can be sorted against each other.
    movieMgr->SetSortingLayerName(TYPE, playedGachaMovieId, info.layer, playedGachaMovieIndex);
    // Without a collider the movie doesn't catch taps meant for curUiButton.
    movieMgr->SetCollider(TYPE, playedGachaMovieId, false, playedGachaMovieIndex);
}

void DialogVexelPlayer::PlayGachaVoice()
{
    if (isSkip || !currentPlayData.playInfo || !currentPlayData.playInfo->commentData)
        return;
    // The delay counts from the movie's callback, not from the start of the presentation, and each
    // character has his own.
    gachaTimers.Add(StartRoutine(
        Timer(currentPlayData.playInfo->commentData->GetParams(GachaParamKey::VOICE_START_TIME), Bind(this, [this] {
                  // Unit and stars are read when the voice begins, and give the same skin as the
                  // names in InitializeCharaAppear.
                  const VexelPlayInfo& info = *currentPlayData.playInfo;
                  soundMgr->PlayVoiceTwoParam(eVoiceType::GACHA, UnitUtility::GetSkinId(info.unitId, info.rarity), 1);
              }))));
}

void DialogVexelPlayer::StopGachaMovie()
{
    // Timers go before the movie, or one of them could start it again after it was unloaded. Both
    // the list and the id are emptied as they are taken, so a second call does nothing.
    for (const Routine& timer : std::exchange(gachaTimers, {}))
        StopRoutine(timer);
    if (int64_t id = std::exchange(playedGachaMovieId, 0))
        movieMgr->Unload(eMovieType::CHARACTER, id, playedGachaMovieIndex);
}

// He may be there already: this is how he came.
void Dialogs::OpenAlbumGachaAnimation(int unitId, Action<> closeCallback)
{
    // For an unknown unit, or stars outside the range that ChooseAppearType handles, no dialog
    // opens and the caller goes on at once.
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    if (!unit || unit->Rarity < 1 || unit->Rarity > UnitDefine::SKIN_CHANGE_RARITY)
        return closeCallback();
    // isHaveUnit keeps its default of false, which selects the first entrance instead of the
    // repeated movie and keeps SwitchAppearAnimation from showing stones.
    auto info = MakeShared<VexelPlayInfo>();
    info->unitId = unitId;
    info->rarity = unit->Rarity;
    VexelType type = DialogVexelPlayer::ChooseAppearType(*info);
    Ref<DialogVexelPlayer> dialog = OpenVexelPlayer(type, std::move(closeCallback), info);
    // Index 0 is the only presentation here. If one of these is also the last label, its entry is
    // found by RegisterAction and the default EndLabelAction isn't added, so the dialog is simply
    // hidden.
    for (const char* label : {"end1", "end2"})
        dialog->RegistLabelAction({0, label, Bind(dialog, [dialog] { dialog->Hide(); }), VxMotionActionTypes::End});
}
