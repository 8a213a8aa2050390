/*
 * Fills a panel that presents one unit: names, stars, picture, five values, position, comment and
 * skills, with buttons for its voice, its trial story, its other look and its other forms. The
 * SetData overloads choose the buttons and keep the callbacks; each leads to ShowUnit, which
 * stores the unit in unitDataOne, starts the voices from the first again and lets setUnitData
 * write the labels. The click handlers work from unitDataOne, so a SetData has to come before any
 * click. Texts and skills come from the master data, and the values are calculated from the unit
 * passed in.
 */
#include "outgame/character/PartsCharacterDetail.h"

#include "battle/SkillUtility.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/UnitStatus.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "sound/AudioPlayback.h"
#include "story/StoryReading.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

// alertLabel may be absent from a layout, which is why ShowUnit tests it; the other fields are
// used without a test.
FIELDS(CharaDetailUnitSkillInfo, iconButton, skillIcon, skillTypeIcon)
FIELDS(PartsCharacterDetail, switchThumbnailButton, classChangeButton, unitNameLabel, characterVoiceNameLabel,
       unitPositionPlate, rarityStars, trialStoryViewingButton, playCharacterVoiceButton, thumbUnitProfileTexture,
       Optional(alertLabel), hpLabel, atkLabel, matLabel, defLabel, mdefLabel, serifuLabel, skillInfos)

static int FirstStoryOf(int unitId)
{
    // Leaves three digits for the number of the story: a character ID of 1001 gives 1001 * 1000 +
    // 1 = 1001001.
    constexpr int CREATE_STORY_ID_ADD_DIGIT = 1000;
    return UnitUtility::GetCharaId(unitId) * CREATE_STORY_ID_ADD_DIGIT + 1;
}

// slotIndex is the place in the row, from 0 to 3, and picks the sprite for the kind of skill; the
// slot inside skillInfo isn't used here. A skill without a master entry gets an empty icon, so
// that the one from an earlier unit doesn't stay.
void CharaDetailUnitSkillInfo::SetSkillData(const SkillLevelInfo& skillInfo, int slotIndex)
{
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillInfo.SkillId);
    skillIcon->SetMainTexture(skill ? ResourceManager::Instance()->LoadResourceImmediately<Texture>(
                                          eResourceId::ICON_SKILL_TEXTURE, skill->icon_type)
                                    : nullptr);
    skillTypeIcon->SetSpriteName(SkillUtility::GetSkillTextIconSpriteName(slotIndex));
}

void CharaDetailUnitSkillInfo::ShowSkills(const List<Ref<CharaDetailUnitSkillInfo>>& places, Shared<UnitData> unit)
{
    auto skills = MasterDataManager::Instance()->masterUnitSkillData->Get(unit->Id);
    // Without an entry the places are left untouched.
    if (!skills)
        return;
    // In the order of eSkillType, because the index of a place picks its ID: place 2,
    // MAIN_SKILL_2, gets MainSkillIds[1]. With four IDs here, places must not hold more than four.
    const int ids[] = {skills->union_burst, skills->MainSkillIds[0], skills->MainSkillIds[1], skills->ExSkillIds[0]};
    for (int type = 0; type < places.Count(); type++) {
        // Counted within one kind of skill: the second main skill is slot 1, and the other three
        // are each the first of their kind, slot 0.
        int slot = PartsCharacterDetail::eSkillType(type) == PartsCharacterDetail::eSkillType::MAIN_SKILL_2 ? 1 : 0;
        // An ID of 0 stands for a skill that the unit doesn't have, and hides its place.
        places[type]->SetActive(ids[type] != 0);
        places[type]->SetSkillData({ids[type], unit->UnitLevel, slot}, type);
        auto button = places[type]->IconButton();
        // The click comes long after the loop, so the ID and the unit are captured by value; a
        // reference into ids would dangle by then.
        button->onClick = {Bind(button, [button, id = ids[type], unit] {
            if (!TutorialState::IsStartTutorial())
                Dialogs::OpenDialogPopUpNotHaveUnitSkill(*button, id, *unit, nullptr);
        })};
    }
}

// Also the base for the next overload. Forgetting the forms and hiding both switch buttons undoes
// what an earlier call for several forms has set up.
void PartsCharacterDetail::SetData(Shared<UnitData> unitData, bool trialStoryEnable,
                                   Action<const std::string&> cueSheetName)
{
    recommendUnitData.Clear();
    cueSheetNameCallback = std::move(cueSheetName);
    ShowUnit(unitData);
    trialStoryViewingButton->SetActive(trialStoryEnable);
    switchThumbnailButton->SetActive(false);
    classChangeButton->SetActive(false);
}

void PartsCharacterDetail::SetData(Shared<UnitData> unitData, Action<const std::string&> cueSheetName,
                                   Action<> playBeforeVoice)
{
    bool hasStory(masterDataMgr->masterStoryDetail->Get(FirstStoryOf(unitData->Id)));
    // Has to come before the lines below, since it hides switchThumbnailButton, which is shown
    // again here.
    SetData(unitData, hasStory, std::move(cueSheetName));
    playBeforeVoiceCallback = std::move(playBeforeVoice);
    switchThumbnail = nullptr;
    switchThumbnailButton->SetActive(true);
    switchThumbnailButton->onClick = {Bind(this, &PartsCharacterDetail::onClickSwitchThumbnail)};
}

// forms must hold at least one entry, as the first is shown at once. The units are built by
// GetUnitMaxParam, so the panel tells what each form can reach, not what the player has.
void PartsCharacterDetail::SetData(const List<RecommendUnit>& forms, Action<const std::string&> cueSheetName,
                                   int thumbnailRarity, Action<int, int> onSwitchThumbnail)
{
    recommendUnitData = forms;
    selectClassIndex = 0;
    cueSheetNameCallback = std::move(cueSheetName);
    switchThumbnail = std::move(onSwitchThumbnail);
    ShowUnit(UnitUtility::GetUnitMaxParam(forms[0].UnitId));
    // After ShowUnit, which sets the picture by the unit's own rarity and would overwrite this
    // choice.
    if (thumbnailRarity)
        SetThumbnail(thumbnailRarity);
    trialStoryViewingButton->SetActive(false);
    switchThumbnailButton->SetActive(true);
    switchThumbnailButton->onClick = {Bind(this, &PartsCharacterDetail::onClickSwitchThumbnail)};
    classChangeButton->SetActive(forms.Count() > 1);
    classChangeButton->onClick = {Bind(this, &PartsCharacterDetail::onClickClassChange)};
}

// Reads the ID from unitDataOne, which must therefore be set before. The rarity is kept so that
// the next switch knows which look is on show; the stars and values don't change with it.
void PartsCharacterDetail::SetThumbnail(int rarity)
{
    currentDispRarity = rarity;
    thumbUnitProfileTexture->SetMaterial(UnitUtility::LoadUnitProfileThumbnailMaterial(
        unitDataOne->Id, rarity, eResourceId::UNIT_PROFILE_STRAIGHT_ALPHA));
}

void PartsCharacterDetail::onClickSwitchThumbnail()
{
    // Goes back and forth between two looks. If SKIN_CHANGE_RARITY were 3, a picture for 1 or 2
    // would turn to 3, and one for 3 or more to 1.
    SetThumbnail(currentDispRarity < UnitDefine::SKIN_CHANGE_RARITY ? UnitDefine::SKIN_CHANGE_RARITY : 1);
    switchThumbnail(UnitUtility::GetCharaId(unitDataOne->Id), currentDispRarity);
}

void PartsCharacterDetail::onClickClassChange()
{
    // Wraps around: with three forms the index runs 0, 1, 2, 0. ShowUnit then resets the picture
    // to the rarity of the new form, whatever look was chosen before.
    selectClassIndex = (selectClassIndex + 1) % recommendUnitData.Count();
    ShowUnit(UnitUtility::GetUnitMaxParam(recommendUnitData[selectClassIndex].UnitId));
}

void PartsCharacterDetail::ShowUnit(Shared<UnitData> unitData)
{
    // Stored before setUnitData, because SetThumbnail and ShowSkills, which that calls, read
    // unitDataOne and not the parameter.
    unitDataOne = unitData;
    playVoiceIndex = 0;
    setUnitData(*unitData);
    playCharacterVoiceButton->onClick = {Bind(this, &PartsCharacterDetail::onClickVoice)};
    trialStoryViewingButton->onClick = {Bind(this, &PartsCharacterDetail::onClickTrialStoryButton)};
    if (alertLabel) {
        // A unit without promotion entries is announced with rank 1.
        auto highest = masterDataMgr->masterUnitPromotion->GetMaxUnitPromotion(unitData->Id);
        alertLabel->SetText(eTextId::MAX_STATUS_ANNOUNCE, highest ? highest->promotion_level : 1,
                            masterDataMgr->masterExperienceUnit->LevelMax());
    }
}

static int ValueOf(const UnitData& unit, eParamType type)
{
    return UnitUtility::CalcParameterNotHaveUnit(type, unit.Id, unit.UnitLevel, unit.UnitRarity, unit.PromotionLevel);
}

// The unit must exist in masterUnitData, whose entry is used unchecked below. The profile may be
// missing; the two name labels then keep their text.
void PartsCharacterDetail::setUnitData(const UnitData& unit)
{
    auto master = masterDataMgr->masterUnitData->Get(unit.Id);
    if (auto profile = masterDataMgr->masterUnitProfile->Get(unit.Id)) {
        unitNameLabel->SetText(profile->unit_name);
        characterVoiceNameLabel->SetText(profile->voice);
    }
    rarityStars->SetStars(unit.UnitRarity, PartsStarControl::SPRITE_COMMON_STAR_ON_NAME,
                          PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    SetThumbnail(unit.UnitRarity);

    auto show = [&unit](Ref<CustomUILabel> label, eParamType type) { label->SetTextCurrency(ValueOf(unit, type)); };
    show(hpLabel, eParamType::HP);
    show(atkLabel, eParamType::ATK);
    show(matLabel, eParamType::MAGIC_ATK);
    show(defLabel, eParamType::DEF);
    show(mdefLabel, eParamType::MAGIC_DEF);

    unitPositionPlate->SetPosition(UnitUtility::GetUnitPosType(static_cast<float>(master->SearchAreaWidth)));
    serifuLabel->SetText(TextUtil::ReplaceNewLine(master->Comment));
    // Takes the shared unit instead of the reference, since the skill buttons hold on to it for
    // their clicks.
    CharaDetailUnitSkillInfo::ShowSkills(skillInfos, unitDataOne);
}

void PartsCharacterDetail::onClickVoice()
{
    playBeforeVoiceCallback();
    UnitUtility::PlayCharaDetailVoiceWithCheckDataExist(unitDataOne->Id, unitDataOne->UnitRarity, playVoiceIndex,
                                                        Bind(this, &PartsCharacterDetail::OnVoice));
}

// Reports a cue sheet only when the voice has played and names one, so the receiver never notes a
// sheet that failed. The index moves on in either case, and the next tap asks for the next voice.
void PartsCharacterDetail::OnVoice(AudioPlayback playback, int nextIndex)
{
    if (!playback.IsError && !playback.CueSheetName.empty())
        cueSheetNameCallback(playback.CueSheetName);
    playVoiceIndex = nextIndex;
}

void PartsCharacterDetail::onClickTrialStoryButton()
{
    int storyId = FirstStoryOf(unitDataOne->Id);
    auto story = masterDataMgr->masterStoryDetail->Get(storyId);
    // The story is held back if it has a predecessor that the player hasn't viewed. When that
    // predecessor has no master entry, there is no title to name in the message, and the story
    // opens.
    if (story && story->pre_story_id > 0 && !UserData::Instance()->CheckStoryIsAlreadyViewing(story->pre_story_id))
        if (auto before = masterDataMgr->masterStoryDetail->Get(story->pre_story_id)) {
            dialogMgr->OpenSubmit(ConstText::Name(eTextId::STORY_LOCK_HEADER),
                                  Format(ConstText::Name(eTextId::STORY_LOCK_VIEW_STORY), before->title),
                                  {.label = DialogSubmit::eButtonLabel::CLOSE});
            return;
        }
    TempData::Instance()->SelectStoryID = storyId;
    // Has to be read now: after ChangeView the current view would be another one.
    TempData::Instance()->StoryTemp.ReturnViewId = viewMgr->CurrentViewId();
    StoryUtility::OpenDownloadDialog(Bind(viewMgr, [] {
        // These flags wait for the callback, so that they change together with the view and not
        // while the dialog is still open.
        TempData::Instance()->StoryTemp.IsTrialStory = true;
        TempData::Instance()->IsStoryViewing = false;   // so it stays unread
        ViewManager::Instance()->ChangeView(eViewId::STORY_ADVENTURE);
    }));
}
