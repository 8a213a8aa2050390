#include "outgame/home/PartsHomeCharacter.h"

#include "data/player/UserData.h"
#include "engine/particle/ParticleSystem.h"
#include "outgame/home/LivingPicture.h"
#include "outgame/home/PartsCommentPanel.h"
#include "outgame/home/PartsPlaceName.h"
#include "outgame/party/ePartyType.h"
#include "resource/ResourceId.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/MathUtil.h"
#include "unit/UnitParameter.h"
#include "unit/UnitSkin.h"

FIELDS(PartsHomeCharacter, partsCommentPanel, Optional(changeParticle), placePlate)

PartsHomeCharacter::CharacterInfo::CharacterInfo(int unitId)
    : UnitId(unitId), StillId(UnitUtility::GetSkinId(unitId, 3)), IsRarity3OrMore(false)
{
    if (const Shared<UnitParameter>* unit = UserData::Instance()->UnitParameterDictionary.TryGet(unitId))
        IsRarity3OrMore = (*unit)->UniqueData->UnitRarity > 2;
}

void PartsHomeCharacter::Init(Action<CharacterInfo> onUpdateCharacter)
{
    FindManagers();
    partsBackground = viewMgr->CurPartsBackGround();
    onUpdateCharacterCallback = std::move(onUpdateCharacter);
    partsCommentPanel->SetOnClickCallback(Bind(this, &PartsHomeCharacter::UpdateCommentAndIndexByTimer));
    UpdateParty(true);
}

void PartsHomeCharacter::UpdateParty(bool fadeExec)
{
    auto make = [](int unitId) { return CharacterInfo(unitId); };
    UserData::Instance()->FindPartyUnitIdList(ePartyType::FAVORITE, charaInfoList, make);
    nowCharaIndex = 0;
    partsCommentPanel->SetActive(!charaInfoList.IsEmpty());
    placePlate->SetActive(false);
    if (!charaInfoList.IsEmpty())
        updateCharacter(fadeExec, false);
}

void PartsHomeCharacter::OnClickUpdateCharacter(int addIndex)
{
    if (charaInfoList.IsEmpty())
        return;
    blockLayerMgr->SetBlockCommonSub(true);
    StartRoutine(StepCharacter(addIndex));
}

Routine PartsHomeCharacter::StepCharacter(int addIndex)
{
    co_await EndOfFrame();
    nowCharaIndex = MathUtil::Wrap(nowCharaIndex + addIndex, 0, charaInfoList.Count());
    updateCharacter(false, true);
}

void PartsHomeCharacter::updateCharacter(bool fadeExec, bool playChangeParticle)
{
    const CharacterInfo& info = charaInfoList[nowCharaIndex];
    onUpdateCharacterCallback(info);
    initSelectCommenIndex();
    blockLayerMgr->SetBlockCommonSub(true);
    StartRoutine(ShowStill(info, fadeExec, playChangeParticle));
}

// On arrival the screen is still covered, or busy coming in: then it waits for a calm moment.
Routine PartsHomeCharacter::ShowStill(CharacterInfo info, bool fadeExec, bool playChangeParticle)
{
    bool isOther = partsBackground->LoadBgTextureLoadOnly(eResourceId::UNIT_STILL, info.StillId, false);
    if (fadeExec)
        co_await WaitNormalProcess();
    blockLayerMgr->SetBlockCommonSub(false);
    partsBackground->BlackBG()->SetActive(true);   // is seen while the pictures blend
    if (isOther)
        partsBackground->ExecBgCrossFade(info.StillId, true, false);
    partsBackground->FitBGStillUnit();
    partsBackground->SetEffectScale();
    Breathe(true);
    updateCommentContents(!fadeExec);
    if (playChangeParticle && changeParticle) {
        changeParticle->Clear();
        changeParticle->Play();
    }
    co_await Seconds(2 * PartsBackGround::BG_FADE_DURATION);
    if (info.UnitId == nowSelectUnitId())
        partsBackground->BlackBG()->SetActive(false);   // the picture hides all of it
}

void PartsHomeCharacter::Breathe(bool alive) const
{
    if (Ref<LivingPicture> picture = partsBackground->CurUITexture()->GetComponent<LivingPicture>())
        picture->SetAlive(alive);
}

void PartsHomeCharacter::ChangeRotateMode(bool isRotate)
{
    partsBackground->SetIsBgEffectValid(!isRotate);
    if (isRotate)
        partsBackground->FitBGStillUnitRotation();
    else
        partsBackground->FitBGStillUnit();
}

void PartsHomeCharacter::StartPlaceNameAnimation() { placePlate->StartAnimation(); }

void PartsHomeCharacter::OnFinishView()
{
    if (!partsBackground)
        return;
    Breathe(false);
    partsBackground->BlackBG()->SetActive(true);
}
