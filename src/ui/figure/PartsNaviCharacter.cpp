/*
 * Shows the navigator with a bubble or a voice button, fades him in and out, and lets him speak.
 * Load takes a comment and puts up an invisible figure; SlideIn makes it visible, and PlayVoice
 * joins the sound with lips and faces. From SlideIn to SlideOut he counts as staying, and in that
 * time Load and Unload leave the figure alone. The comment is what Load, ShowComment and PlayVoice
 * share.
 */
#include "ui/figure/PartsNaviCharacter.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterNaviComment.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/ui/UIAnchor.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/figure/PartsNaviCharacterCommentPanel.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsNaviCharacter, mainObject, facialCharacter, commentPanel, voicePlayButton, Optional(anchor))

namespace {

// What the voices and the times of a screen are called. A cue of 0: the comment's own.
struct NaviVoice {
    eViewId view;
    const char* word;
    eResourceId lipSync = eResourceId::NONE;
    int cue = 0;
};

constexpr int STORY_CHARACTER_VOICE_ID = 2, STORY_GUILD_VOICE_ID = 3;

// A view without a row has no voice. Several views may share a word, and with it the voices, while
// a cue given here goes before the comment's own.
constexpr NaviVoice NAVI_VOICES[] = {
    {eViewId::NORMAL_ARENA_TOP, "arena"},
    {eViewId::QUEST_TOP, "quest"},
    {eViewId::QUEST_SPECIAL, "training", eResourceId::LIPSYNC_OTHERS_TRAINING},
    {eViewId::QUEST_SPECIAL_LEVEL, "training", eResourceId::LIPSYNC_OTHERS_TRAINING},
    {eViewId::QUEST_UNIQUE_EQUIP, "uniqueepuipmentquest", eResourceId::LIPSYNC_OTHERS_UNIQUE_EQUIPMENT_QUEST},
    {eViewId::COOP_TOP, "coop", eResourceId::LIPSYNC_OTHERS_COOP},
    {eViewId::MENU_JEWEL_STORE, "jewelstore", eResourceId::LIPSYNC_OTHERS_JEWELSTORE},
    {eViewId::MENU_ALBUM_TOP, "album", eResourceId::LIPSYNC_OTHERS_ALBUM},
    {eViewId::MENU_ALBUM_PEOPLE, "album", eResourceId::LIPSYNC_OTHERS_ALBUM},
    {eViewId::STORY_TOP, "adv"},
    {eViewId::STORY_MAIN_TOP, "adv"},
    {eViewId::STORY_MAIN_DETAIL, "adv"},
    {eViewId::STORY_CHARACTER_TOP, "adv", eResourceId::NONE, STORY_CHARACTER_VOICE_ID},
    {eViewId::STORY_CHARACTER_DETAIL, "adv", eResourceId::NONE, STORY_CHARACTER_VOICE_ID},
    {eViewId::STORY_GUILD_TOP, "adv", eResourceId::NONE, STORY_GUILD_VOICE_ID},
    {eViewId::STORY_GUILD_DETAIL, "adv", eResourceId::NONE, STORY_GUILD_VOICE_ID},
    {eViewId::CLAN_JOIN, "clan", eResourceId::LIPSYNC_OTHERS_CLAN},
    {eViewId::CLAN_BATTLE_SUBJUGATION_INFO, "clanbattlereport", eResourceId::LIPSYNC_OTHERS_CLANBATTLE},
    {eViewId::CLAN_BATTLE_MYLOG, "clanbattlemylog", eResourceId::LIPSYNC_OTHERS_CLANBATTLE},
    {eViewId::SHOP, "shop", eResourceId::LIPSYNC_OTHERS_SHOP},
    {eViewId::MISSION, "mission", eResourceId::LIPSYNC_OTHERS_MISSION},
    {eViewId::RIZUZUZ_TOP, "storyeventtop", eResourceId::LIPSYNC_OTHERS_STORY_EVENT_TOP},
    {eViewId::RIZUZUZ_MISSION, "storyeventmission", eResourceId::LIPSYNC_OTHERS_STORY_EVENT_MISSION},
    {eViewId::RIZUZUZ_GACHA, "storyeventgacha", eResourceId::LIPSYNC_OTHERS_STORY_EVENT_GACHA},
    {eViewId::JUKEBOX_TOP, "jukebox", eResourceId::LIPSYNC_OTHERS_JUKEBOX},
    {eViewId::JUKEBOX_CHANGE_LIST, "jukebox", eResourceId::LIPSYNC_OTHERS_JUKEBOX},
    {eViewId::JUKEBOX_PURCHAES_LIST, "jukebox", eResourceId::LIPSYNC_OTHERS_JUKEBOX},
    {eViewId::MINIGAME_PCT, "pctresult", eResourceId::LIPSYNC_OTHERS_PCT_RESULT},
    {eViewId::CHARACTER_VOTE_TOP, "vote", eResourceId::LIPSYNC_OTHERS_VOTE_NAVI},
};

const NaviVoice* FindNaviVoice(eViewId view)
{
    for (const NaviVoice& voice : NAVI_VOICES)
        if (voice.view == view)
            return &voice;
    return nullptr;
}

}

void PartsNaviCharacter::Init()
{
    FindManagers();
    // Both ways to hear him again go through the view manager, because PlayVoice needs the view
    // and none is kept here.
    Action<> speakAgain = Bind(viewMgr, &ViewManager::PlayNaviVoice);
    commentPanel->SetOnClickCallback(speakAgain);
    voicePlayButton->onClick = {speakAgain};
    voicePlayButton->SetActive(false);
    mainObject->SetActive(false);
}

void PartsNaviCharacter::Load(Ref<const Master::NaviComment> comment)
{
    // Taken over even while he stays, so that his next voice and face are those of the new
    // comment, though his place and bubble remain. Null only forgets who is there; the figure
    // itself goes with Unload.
    commentData = comment;
    if (!comment) {
        unitId = 0;
        whereType = eComment::NONE;
        return;
    }
    if (isStaying)
        return;
    whereType = static_cast<eComment>(comment->where_type);
    if (comment->unitId != 0)
        mainObject->SetActive(true);
    mainObject->SetLocalPosition({static_cast<float>(comment->pos_x), static_cast<float>(comment->pos_y), 0});
    // A comment of type NONE counts as unit 0, which clears the figure.
    unitId = whereType == eComment::NONE ? 0 : comment->unitId;
    facialCharacter->SetUpUiSkeletonCharacterRegistCommon(unitId);
    // Needs whereType and unitId from above: they choose the width and the text.
    ShowComment();
    if (whereType == eComment::MINIGAME_PCT && facialCharacter->UiUnitSkeleton())
        facialCharacter->UiUnitSkeleton()->SetDepth(-3);   // behind the cakes
    // Stays invisible until SlideIn fades him in.
    facialCharacter->SetAlpha(0);
}

// Empty words hide the bubble. In the default case they also bring the voice button: a MISSION
// comment without a description shows the button and no bubble, one with a description the bubble
// and no button.
void PartsNaviCharacter::ShowComment()
{
    constexpr int DEFAULT_WIDTH = 332, SHOP_WIDTH = 278;
    bool isNarrow =
        whereType == eComment::SHOP || whereType == eComment::JUKEBOX_CHANGE || whereType == eComment::JUKEBOX_BUY;
    commentPanel->SetSpeechPanelWidth(isNarrow ? SHOP_WIDTH : DEFAULT_WIDTH);

    std::string name = commentData->unitName, words = commentData->description;
    switch (whereType) {
    case eComment::NONE:
    case eComment::MINIGAME_PCT:
    case eComment::CHARA_STORY_NUM_SELECT:
        words = "";
        break;
    case eComment::GUILD_STORY_NUM_SELECT:   // he introduces himself
        // If the unit isn't in the master data, the comment's own name and words remain.
        if (auto unit = masterDataMgr->masterUnitData->Get(unitId)) {
            name = unit->UnitName;
            words = unit->Comment;
        }
        break;
    default:
        isEnabledVoicePlayButton = words.empty();
        // While hidden, only the wish for the button is noted; Hide(false) shows it later.
        voicePlayButton->SetActive(isEnabledVoicePlayButton && !isHide);
    }
    commentPanel->SetData(name, words);
    commentPanel->SetActive(!words.empty());
}

void PartsNaviCharacter::Unload()
{
    // SlideOut has to come before, as only that ends the staying; otherwise nothing is freed here.
    if (isStaying)
        return;
    facialCharacter->Unload();
    mainObject->SetActive(false);   // the figure that is gone can't end its fade
}

void PartsNaviCharacter::SlideIn()
{
    constexpr float charaFadeInTime = 0.15f;
    auto figure = facialCharacter->UiUnitSkeleton();
    if (!figure || isHide)
        return;
    mainObject->SetActive(true);
    // Set at the start of the fade, so that the end of an earlier fade-out finds him staying and
    // doesn't switch him off.
    isStaying = true;
    // The line's name is read when the fade has ended, so a line loaded in the meantime is the one
    // that plays.
    figure->FadeIn(charaFadeInTime, Bind(this, [this] { lipSync.PlayLipSync(lipsyncVoice); }));
}

void PartsNaviCharacter::SlideOut()
{
    constexpr float charaFadeOutTime = 0.15f;
    auto figure = facialCharacter->UiUnitSkeleton();
    if (!figure)
        return;
    stopLipsyncData();
    // A face change that is still waiting belongs to the line that ends here.
    facialCharacter->StopFaceChange();
    isStaying = false;
    figure->FadeOut(charaFadeOutTime, Bind(this, [this] {
                        // He may have slid in again during the 0.15 seconds; the object must then
                        // stay active.
                        if (!isStaying)
                            mainObject->SetActive(false);
                    }));
}

// Doesn't touch isStaying or the voice. As long as he is hidden, SlideIn does nothing.
void PartsNaviCharacter::Hide(bool hide)
{
    isHide = hide;
    mainObject->SetActive(!hide);
    facialCharacter->SetAlpha(hide ? 0 : 1);
    voicePlayButton->SetActive(!hide && isEnabledVoicePlayButton);
}

void PartsNaviCharacter::SetScale(float scale)
{
    // Works on the loaded figure itself, so it has no effect before Load has put one up. The same
    // holds for SetGlobalPosition.
    if (auto figure = facialCharacter->UiUnitSkeleton())
        figure->sceneObject->SetLocalScale({scale, scale, scale});
}

void PartsNaviCharacter::SetGlobalPosition(Vector3 position)
{
    if (auto figure = facialCharacter->UiUnitSkeleton())
        figure->sceneObject->SetPosition(position);
}

void PartsNaviCharacter::AddLocalPositionY(float addY) { facialCharacter->AddLocalPositionY(addY); }

void PartsNaviCharacter::SetEnableAnchor(bool enable)
{
    if (anchor)
        anchor->SetEnabled(enable);
}

AudioPlayback PartsNaviCharacter::PlayVoice(eViewId view)
{
    const NaviVoice* voice = FindNaviVoice(view);
    if (!commentData || !voice)
        return AudioPlayback::Error(SoundGroup::Voice);
    // On this screen the voices belong to the event, so its id takes the unit's place in the names
    // and as the index of the lip data.
    bool isOfEvent = view == eViewId::RIZUZUZ_TOP;
    int speaker = isOfEvent ? TempData::Instance()->RizuzuzTemp.SelectedEventId : unitId;
    int cue = voice->cue != 0 ? voice->cue : commentData->voice_id;
    auto names = SoundTables::GetVoiceCueParam(isOfEvent ? eVoiceType::EVENT_NAVI : eVoiceType::NAVI);
    AudioPlayback playback = soundMgr->PlayVoice(Format(names.CueSheetNameFormat, speaker),
                                                 Format(names.CueNameFormat, speaker, voice->word, cue));
    // The line's name is the speaker with six digits and the cue with three: speaker 100401 and
    // cue 2 give 100401002. It must match voice_id in the data, or the mouth stays still.
    if (voice->lipSync != eResourceId::NONE)
        loadLipsync(voice->lipSync, isOfEvent ? speaker : UnitUtility::GetCharaId(unitId),
                    Format("{0:D6}{1:D3}", speaker, cue));
    lipSync.PlayLipSync(lipsyncVoice);
    // Has to come before ChangeFaceLater, because setting a face cancels a change that is waiting.
    // With a time of 0 or less this face remains.
    facialCharacter->SetFaceUiSkeletonUnit(unitId, commentData->face_type);
    if (commentData->change_face_time > 0)
        facialCharacter->ChangeFaceLater(static_cast<float>(commentData->change_face_time),
                                         commentData->change_face_type);
    return playback;
}

void PartsNaviCharacter::loadLipsync(eResourceId id, int index, const std::string& voiceName)
{
    // Kept so that stopLipsyncData gives back exactly the resource that was loaded here.
    loadLipsyncId = id;
    loadLipsyncIndex = index;
    lipsyncVoice = voiceName;
    auto data = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(id, index, false);
    lipSync.SetLipSyncData(this, unitId, facialCharacter->UiUnitSkeleton(), {voiceName}, data);
}

void PartsNaviCharacter::stopLipsyncData()
{
    // NONE marks that nothing is loaded, so a second call, such as SlideOut after StopLipsync,
    // doesn't unload twice.
    if (loadLipsyncId == eResourceId::NONE || unitId == 0)
        return;
    resourceMgr->UnloadResourceId(loadLipsyncId, loadLipsyncIndex);
    loadLipsyncId = eResourceId::NONE;
    // Otherwise a fade-in that ends later could start the stopped line again.
    lipsyncVoice.clear();
    // The player has its own copy of the times, so the data may be unloaded before the mouth is
    // shut.
    lipSync.StopLipsync();
}
