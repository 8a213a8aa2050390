/*
 * Shows a character's picture and runs the buttons around it. Show resets the state for a
 * character, and every change of picture then goes through ShowLook, which picks the material and
 * refreshes the buttons. The two voice handlers note the cue sheets they caused to be loaded, and
 * GiveBackVoices removes these from the sound manager; Show does that first, before it turns to
 * the next character.
 */
#include "outgame/profile/PartsUnitPortrait.h"

#include "engine/render/Material.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UITexture.h"
#include "outgame/character/CharacterDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/UnitSkin.h"
#include "sound/SoundManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsUnitPortrait, unitTexture, buttonObjectGrid, switchThumbnailButton, rotateButton, fullDispButton,
       playVoiceButton, playBirthDayVoiceButton)

void PartsUnitPortrait::Wake()
{
    FindManagers();
    // Switches between two looks only. A character first shown at a rarity between 1 and
    // SKIN_CHANGE_RARITY comes back as 1 after two presses, not at her first rarity.
    switchThumbnailButton->onClick = {Bind(this, [this] {
        ShowLook(currentDispRarity < UnitDefine::SKIN_CHANGE_RARITY ? UnitDefine::SKIN_CHANGE_RARITY : 1);
    })};
    rotateButton->onClick = {Bind(this, &PartsUnitPortrait::OpenView, true)};
    fullDispButton->onClick = {Bind(this, &PartsUnitPortrait::OpenView, false)};
    playVoiceButton->onClick = {Bind(this, &PartsUnitPortrait::onClickVoice)};
    playBirthDayVoiceButton->onClick = {Bind(this, &PartsUnitPortrait::onClickBirthDayVoice)};
}

void PartsUnitPortrait::Show(int id, int rarity, bool hasTwoLooks, bool hasVoice)
{
    GiveBackVoices();
    unitId = id;
    // Has to be cleared before ShowLook, which would otherwise load the other-world picture of the
    // character before.
    realityUnitId = 0;
    hasOtherLook = hasTwoLooks;
    isVoiced = hasVoice;
    playVoiceIndex = 0;
    switchThumbnailButton->SetActive(hasOtherLook);
    playVoiceButton->SetActive(hasVoice);
    ShowLook(rarity);
}

void PartsUnitPortrait::ShowLook(int rarity)
{
    currentDispRarity = rarity;
    constexpr auto MASK = eResourceId::UNIT_PROFILE_STRAIGHT_ALPHA;
    // The other-world picture doesn't depend on the rarity. The rarity is kept all the same, so
    // ShowReality(0) brings back the look that was there before.
    unitTexture->SetMaterial(realityUnitId ? UnitUtility::LoadRealityProfileMaterial(realityUnitId, MASK)
                                           : UnitUtility::LoadUnitProfileThumbnailMaterial(unitId, rarity, MASK));
    UpdateBirthDayVoice();
}

void PartsUnitPortrait::ShowReality(int newRealityUnitId)
{
    realityUnitId = newRealityUnitId;
    switchThumbnailButton->SetActive(hasOtherLook && !realityUnitId);
    ShowLook(currentDispRarity);
}

void PartsUnitPortrait::UpdateBirthDayVoice()
{
    playBirthDayVoiceButton->SetActive(isVoiced && UserData::Instance()->IsBirthDayVoiceEnable() &&
                                       UnitUtility::IsBirthDayVoiceEnable(unitId));
    // Comes after the buttons have been shown or hidden. Show and ShowReality set theirs before
    // they call ShowLook, so one pass here places them all.
    buttonObjectGrid->Reposition();
}

void PartsUnitPortrait::OpenView(bool isRotate)
{
    Dialogs::OpenCharacterView(realityUnitId ? realityUnitId : unitId, currentDispRarity, realityUnitId, isRotate);
}

void PartsUnitPortrait::onClickVoice()
{
    // The index for the next press is known only in the callback, which stores it even after an
    // error. The cue sheet is noted only if playing succeeded, and only once however often it is
    // heard.
    UnitUtility::PlayCharaDetailVoiceWithCheckDataExist(
        unitId, currentDispRarity, playVoiceIndex, Bind(this, [this](const AudioPlayback& playback, int nextIndex) {
            if (!playback.IsError && !playback.CueSheetName.empty())
                cueSheetNames.AddIfNoContains(playback.CueSheetName);
            playVoiceIndex = nextIndex;
        }));
}

void PartsUnitPortrait::onClickBirthDayVoice()
{
    // Uses the current voice index but doesn't move it on, so the ordinary voices continue where
    // they were.
    std::string cueSheet =
        UnitUtility::PlayCharaBirthDayVoiceWithCheckDataExist(unitId, currentDispRarity, playVoiceIndex);
    if (!cueSheet.empty())
        cueSheetNames.AddIfNoContains(cueSheet);
}

void PartsUnitPortrait::GiveBackVoices()
{
    for (const std::string& name : cueSheetNames)
        soundMgr->RemoveCueSheet(name);
    cueSheetNames.Clear();
}
