/*
 * Turns a unit's id and rarity into pictures, voices and a coloured rank, and leads to the album
 * screens. GetSkinId chooses the look for the icons of persons, the profile thumbnails and the
 * voices. The two voice functions with a check look at the voice setting first and then hand over
 * to the plain ones, which play without asking. The ways to the albums leave their target in
 * TempData before they change the view. The last function gathers the types of the characters
 * owned for the title's greeting.
 */
#include "ui/unit/UnitPresentation.h"

#include "core/device/QualityManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterCharaIdentity.h"
#include "data/master/unit/MasterUnitComments.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Material.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/PromotionDefine.h"
#include "rules/StoryUtility.h"
#include "rules/UnitSkin.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/setting/PartsDialogSystemSetting.h"
#include "ui/setting/SettingDialogs.h"
#include "ui/widget/CustomUILabel.h"

Ref<Texture> UnitUtility::LoadUnitIconTexture(int unitId, int rarity, bool isShadow)
{
    // Unit 0 and units that aren't persons have no look by rarity, so the id itself names the
    // picture, and isShadow makes no difference to them.
    if (unitId == 0 || !IsPersonUnit(unitId))
        return ResourceManager::LoadIconUnitImmediately(unitId);
    int skin = GetSkinId(unitId, rarity);
    return isShadow ? ResourceManager::LoadIconUnitShadowImmediately(skin) : ResourceManager::LoadIconUnitImmediately(skin);
}

Ref<Texture> UnitUtility::LoadUnitIconTextureWithEnemyColor(int unitId, int enemyColorId)
{
    // The empty picture comes in no colours, so unit 0 takes the ordinary way.
    if (unitId == 0)
        return LoadUnitIconTexture(0);
    return ResourceManager::LoadIconUnitImmediatelyWithEnemyColor(unitId, enemyColorId);
}

Ref<Texture> UnitUtility::LoadUnitProfileThumbnailTexture(int unitId, int rarity)
{
    return ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::UNIT_PROFILE_TEXTURE,
                                                                         GetSkinId(unitId, rarity));
}

Ref<Material> UnitUtility::LoadUnitProfileThumbnailMaterial(int unitId, int rarity)
{
    return LoadUnitProfileThumbnailMaterial(unitId, rarity, eResourceId::UNIT_PROFILE_ALPHA);
}

// Loads the picture's material and has it drawn through the mask. Where there is no such picture,
// null comes back, and the mask isn't loaded at all.
static Ref<Material> LoadMasked(eResourceId picture, int index, eResourceId mask)
{
    auto resources = ResourceManager::Instance();
    auto profile = resources->LoadResourceImmediately<Material>(picture, index);
    if (profile) {
        profile->SetShader(Shader::Find("Halvane/Unlit/Transparent Masked"));
        profile->SetTexture("_Mask", resources->LoadResourceImmediately<Texture>(mask));
    }
    return profile;
}

Ref<Material> UnitUtility::LoadUnitProfileThumbnailMaterial(int unitId, int rarity, eResourceId mask)
{
    return LoadMasked(eResourceId::UNIT_PROFILE_MATERIAL, GetSkinId(unitId, rarity), mask);
}

Ref<Material> UnitUtility::LoadRealityProfileMaterial(int unitId, eResourceId mask)
{
    // Goes by the unit's id alone; there is no choice of a look by rarity here.
    return LoadMasked(eResourceId::UNIT_ACTUAL_UNIT_PROFILE_MATERIAL, unitId, mask);
}

// Plays the line at playIndex and moves the index on in the caller's variable: 0, 1, 2 and then 0
// again. The index is used as it comes, so it has to be from 0 to 2.
AudioPlayback UnitUtility::playCharaDetailVoice(int unitId, int rarity, int& playIndex)
{
    static constexpr eVoiceType VOICES[] = {eVoiceType::GACHA, eVoiceType::DETAIL, eVoiceType::MYPAGE};
    eVoiceType voice = VOICES[playIndex];
    playIndex = (playIndex + 1) % static_cast<int>(std::size(VOICES));
    // Cuts off the line before, so that quick taps don't make the character talk over herself.
    SoundManager::Instance()->StopVoice();
    return SoundManager::Instance()->PlayVoice(GetSkinId(unitId, rarity), voice, 1);
}

// Nothing to hear; but the settings are only a tap away.
static void OfferVoiceSetting()
{
    DialogManager::Instance()->OpenConfirm(
        eDialogSize::Small, ConstText::Name(eTextId::SETTING_CONFIRM),
        ConstText::Name(eTextId::VOICE_DOWNLOAD_SETTING_IS_OFF),
        Bind(DialogManager::Instance(), [] { Dialogs::OpenSystemSettingDialog(eSystemSettingTab::CONFIG); }),
        {.okText = ConstText::Name(eTextId::TO_SETTING), .cancelText = ConstText::Name(eTextId::CLOSE)});
}

// With voices off, the setting is offered and the callback gets an error at once, with the index
// as it was. With the voice on the device, it plays right away. Otherwise the player is asked, and
// only his consent leads on to the download, the voice and the callback, which may thus come much
// later.
void UnitUtility::PlayCharaDetailVoiceWithCheckDataExist(int unitId, int rarity, int playIndex,
                                                         const Action<AudioPlayback, int>& callback)
{
    if (!QualityManager::GetVoiceDataAvailable()) {
        OfferVoiceSetting();
        callback(AudioPlayback::Error(SoundGroup::Voice), playIndex);
        return;
    }
    auto views = ViewManager::Instance();
    // The bool that the download hands over isn't used, which is why the direct call below can
    // pass anything.
    Action<bool> play = Bind(views, [=](bool) {
        // The captured index can't be changed inside the lambda, so a copy is moved on and handed
        // to the callback.
        int next = playIndex;
        AudioPlayback playback = playCharaDetailVoice(unitId, rarity, next);
        callback(playback, next);
    });
    if (DownloadUtil::isCharaCmnVoiceDataDownloaded(unitId)) {
        play(false);
        return;
    }
    DialogManager::Instance()->OpenConfirm(
        ConstText::Name(eTextId::VOICE_DOWNLOAD), ConstText::Name(eTextId::VOICEDATA_DOWNLOAD), Bind(views, [=] {
            views->StartRoutine(DownloadUtil::DownloadCharaCmnVoice({unitId}, play, false));
        }));
}

static MasterRows<Master::UnitComments> BirthDayComments(int unitId)
{
    return MasterDataManager::Instance()->masterUnitComments->GetCommentDataList(unitId, eCommentUseType::BIRTH_DAY);
}

bool UnitUtility::IsBirthDayVoiceEnable(int unitId) { return !BirthDayComments(unitId).IsEmpty(); }

// Plays one of the unit's birthday lines and returns the name of the cue sheet it is in.
std::string UnitUtility::PlayCharaBirthDayVoice(int unitId, int rarity, int playIndex)
{
    auto comments = BirthDayComments(unitId);
    if (comments.IsEmpty())
        return "";
    const VoiceCueParam& formats = SoundManager::GetVoiceCueParam(eVoiceType::BIRTH_DAY);
    // Any index from 0 up will do, as it wraps round: with three lines, index 4 plays the second
    // one. The empty list has to be ruled out before, or this would divide by zero.
    int skinId = GetSkinId(unitId, rarity), voiceId = comments[playIndex % comments.Count()]->voice_id;
    std::string cueSheet = Format(formats.CueSheetNameFormat, skinId);
    SoundManager::Instance()->StopVoice();
    SoundManager::Instance()->PlayVoice(cueSheet, Format(formats.CueNameFormat, skinId, voiceId));
    return cueSheet;
}

// An empty result means that nothing plays, either because voices are off or because the unit has
// no birthday line.
std::string UnitUtility::PlayCharaBirthDayVoiceWithCheckDataExist(int unitId, int rarity, int playIndex)
{
    if (QualityManager::GetVoiceDataAvailable())
        return PlayCharaBirthDayVoice(unitId, rarity, playIndex);
    OfferVoiceSetting();
    return "";
}

void UnitUtility::GotoCharacterAlbum(int unitId)
{
    // Set before the change of view, so that the new screen can find it from the start.
    TempData::Instance()->SelectedUnitId = unitId;
    ViewManager::Instance()->ChangeView(eViewId::CHARACTER_ALBUM);
}

// The album lists characters in three parts. A name that belongs to none leaves the filter as it is.
static void FilterAlbumByName(const std::string& kana)
{
    using enum StoryDefine::CharacterStorySort;
    // A name such as "quill" passes for TAHA alone, so that part becomes the filter.
    for (auto sort : {ASA, TAHA, MAWA})
        if (StoryUtility::FilteringCheckOfCharacterName(kana, sort))
            TempData::Instance()->MemoryListFilterType = static_cast<int>(sort);
}

void UnitUtility::GotoMemoryAlbum(int unitId)
{
    static constexpr int CHARACTER_STORIES = 1;   // the tab
    TempData::Instance()->MemoryListSelectTabType = CHARACTER_STORIES;
    TempData::Instance()->MemoryListTargetCharaId = GetCharaId(unitId);
    // The filter has to fit the target, or the list could leave out the very character it should
    // open at. The unit must be in the master data, as its row is used without a check.
    FilterAlbumByName(MasterDataManager::Instance()->masterUnitData->Get(unitId)->Kana);
    ViewManager::Instance()->ChangeView(eViewId::MENU_ALBUM_STILL_AND_MOVIE);
}

void UnitUtility::SetUnitRankLabel(CustomUILabel& label, int rank, bool insertSpace)
{
    std::string text = ConstText::Name(insertSpace ? eTextId::CHARA_LIST_RANK : eTextId::RANK_ROMAN);
    // Word and number are joined first, so that the rank's colours run over both as one text.
    label.SetText(ColorUtil::EnchantCode(PromotionDefine::GradationOf(rank), text + std::to_string(rank)));
}

// From 100 to 120 is an increment and from 120 to 100 a decrement; an unchanged value is gray.
eDialogTextColor UnitUtility::GetRightTextColor(int64_t previous, int64_t next)
{
    return next > previous   ? eDialogTextColor::Increment
           : next < previous ? eDialogTextColor::Decrement
                             : eDialogTextColor::Gray;
}

// Builds the list anew from the units owned now. Several units can share a type, which is kept
// once, and a unit without an identity in the master data is passed over.
void UnitUtility::SaveOwnedCharaTypesForTitleCall()
{
    List<int> charaTypes;
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary)
        if (auto identity = MasterDataManager::Instance()->masterCharaIdentity->Get(unitId))
            charaTypes.AddIfNoContains(identity->chara_type);
    SaveDataManager::Instance()->SetTitleCallCharaTypeList(charaTypes);
}
