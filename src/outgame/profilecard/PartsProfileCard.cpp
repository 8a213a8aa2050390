/*
 * Holds the drawing that the kinds of card share: labels, the design with its colours and
 * positions, and the character, either as a moving figure or as a still picture. The derived cards
 * decide when to draw and call in here from the actions on their settings. A character is drawn
 * once both its id and its state are known, and the figure is released when the card is destroyed.
 */
#include "outgame/profilecard/PartsProfileCard.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterProfileCardDesign.h"
#include "engine/render/Material.h"
#include "engine/scene/Template.h"
#include "engine/ui/UITexture.h"
#include "outgame/profilecard/ProfileSetting.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsProfileCard, frameTexture, previewFrameTexture, facialCharacter, stillTexture, profileLabels, captions, figureSide,
       textSide)

void PartsProfileCard::setLabel(eLabelKind kind, int param, bool disp)
{
    // The test comes before disp, so with -1 not even the hyphen for a hidden value is written.
    if (param != -1)
        setLabel(kind, std::to_string(param), disp);
}

void PartsProfileCard::setLabel(eLabelKind kind, const std::string& text, bool disp)
{
    int index = static_cast<int>(kind);
    // A card may have fewer labels than there are kinds, or leave a place empty; such a kind is
    // skipped without a word.
    if (index < profileLabels.Count() && profileLabels[index])
        profileLabels[index]->SetText(disp ? text : ConstText::Name(eTextId::HYPHEN));
}

// "#2c4693"
static Color ColorOf(const std::string& code)
{
    Color color;
    SetFromText(*TypeOf<Color>(), &color, code);
    return color;
}

void PartsProfileCard::ShowDesign(int baseId, eResourceId background, eResourceId frame)
{
    auto resources = ResourceManager::Instance();
    // The names mislead a little: the background goes into frameTexture, and the frame into
    // previewFrameTexture.
    frameTexture->SetMainTexture(resources->LoadResourceImmediately<Texture>(background, baseId));
    previewFrameTexture->SetMainTexture(resources->LoadResourceImmediately<Texture>(frame, baseId));
    auto design = MasterDataManager::Instance()->masterProfileCardDesign->Get(baseId);
    // For an id without master data the pictures have changed already, but positions and colours
    // stay those of the design before.
    if (!design)
        return;
    figureSide->SetLocalPosX(static_cast<float>(design->figure_x));
    textSide->SetLocalPosX(static_cast<float>(design->text_x));
    for (const Ref<CustomUILabel>& label : profileLabels)
        label->SetColor(ColorOf(design->text_color));
    for (const Ref<CustomUILabel>& caption : captions)
        caption->SetColor(ColorOf(design->caption_color));
    // Has to follow the loop over all labels, which has just given the name the ordinary text
    // colour.
    profileLabels[0]->SetColor(ColorOf(design->name_color));
    profileLabels[0]->SetEffectColor(ColorOf(design->name_outline));
}

// While the first setting is taken over there is a character for a moment, but not yet how it is shown.
void PartsProfileCard::ShowCharacter(const ProfileSetting& setting)
{
    int unitId = setting.GetLayoutStatus(ProfileSetting::eLayout::CHARA),
        state = setting.GetLayoutStatus(ProfileSetting::eLayout::SKIN);
    // State 0 means SKIN isn't set yet. The action for SKIN calls this again with both values, so
    // the character is drawn then.
    if (state == 0)
        return;
    // Any state other than CHARA counts as the still picture. Exactly one of the two pieces is
    // active afterwards.
    bool isStill = state != int(ProfileSetting::eState::CHARA);
    stillTexture->SetActive(isStill);
    facialCharacter->SetActive(!isStill);
    // The still is the one for SKIN_CHANGE_RARITY, whatever the stars of the player's own unit.
    if (isStill)
        stillTexture->SetMaterial(UnitUtility::LoadUnitProfileThumbnailMaterial(
            unitId, UnitDefine::SKIN_CHANGE_RARITY, eResourceId::UNIT_MY_PROFILE_CARD_MASK_ALPHA));
    else
        ComeAlive(unitId);
}

void PartsProfileCard::ComeAlive(int unitId)
{
    facialCharacter->SetUpUiSkeletonCharacterRegistCommon(unitId);
    // The skeleton can be missing after the set-up; the mouth then isn't started, and SetBlinking
    // makes the same check for the eyes.
    if (auto figure = facialCharacter->UiUnitSkeleton())
        figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_MOUTH_IDLE,
                          true);
    SetBlinking(true);
}

void PartsProfileCard::SetBlinking(bool on)
{
    using enum eSkeletonCharacterAnimeId;
    // Eyes and mouth play on separate tracks, so switching the eyes leaves the mouth moving. Off
    // means a looped animation with open eyes, not a stopped one.
    if (auto figure = facialCharacter->UiUnitSkeleton())
        figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, on ? STORY_EYE_IDLE : STORY_EYE_OPEN, true);
}

// The character was kept for other screens, too; nobody else gives it back.
void PartsProfileCard::OnDestroy()
{
    // A card may be destroyed without a character assigned to it.
    if (!facialCharacter)
        return;
    facialCharacter->SetUnloadTypeToNone();
    facialCharacter->Unload();
}
