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
    switchThumbnailButton->onClick = {Bind(this, [this] {
        ShowLook(currentDispRarity < UnitDefine::SKIN_CHANGE_RARITY ? UnitDefine::SKIN_CHANGE_RARITY : 1);
    })};
    rotateButton->onClick = {Bind(this, &PartsUnitPortrait::OpenView, true)};
    fullDispButton->onClick = {Bind(this, &PartsUnitPortrait::OpenView, false)};
    playVoiceButton->onClick = {Bind(this, &PartsUnitPortrait::onClickVoice)};
    playBirthDayVoiceButton->onClick = {Bind(this, &PartsUnitPortrait::onClickBirthDayVoice)};
}

void PartsUnitPortrait::Show(int id, int rarity, bool hasOtherLook, bool hasVoice)
{
    GiveBackVoices();
    unitId = id;
    isVoiced = hasVoice;
    playVoiceIndex = 0;
    switchThumbnailButton->SetActive(hasOtherLook);
    playVoiceButton->SetActive(hasVoice);
    ShowLook(rarity);
}

void PartsUnitPortrait::ShowLook(int rarity)
{
    currentDispRarity = rarity;
    unitTexture->SetMaterial(
        UnitUtility::LoadUnitProfileThumbnailMaterial(unitId, rarity, eResourceId::UNIT_PROFILE_STRAIGHT_ALPHA));
    UpdateBirthDayVoice();
}

void PartsUnitPortrait::UpdateBirthDayVoice()
{
    playBirthDayVoiceButton->SetActive(isVoiced && UserData::Instance()->IsBirthDayVoiceEnable() &&
                                       UnitUtility::IsBirthDayVoiceEnable(unitId));
    buttonObjectGrid->Reposition();
}

void PartsUnitPortrait::OpenView(bool isRotate)
{
    Dialogs::OpenCharacterView(unitId, currentDispRarity, false, isRotate);
}

void PartsUnitPortrait::onClickVoice()
{
    UnitUtility::PlayCharaDetailVoiceWithCheckDataExist(
        unitId, currentDispRarity, playVoiceIndex, Bind(this, [this](const AudioPlayback& playback, int nextIndex) {
            if (!playback.IsError && !playback.CueSheetName.empty())
                cueSheetNames.AddIfNoContains(playback.CueSheetName);
            playVoiceIndex = nextIndex;
        }));
}

void PartsUnitPortrait::onClickBirthDayVoice()
{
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
