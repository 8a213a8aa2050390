// What comes with the motions for items: effects, sounds and words; and what the mascot leaves behind her.
#include "engine/audio/SoundSource.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacter.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomItemManager.h"
#include "resource/EffectManager.h"
#include "rules/UnitSkin.h"
#include "sound/SoundManager.h"

Ref<RoomItemBase> RoomCharacter::UseItem() const { return RoomItemManager::Instance()->GetRoomItem(useItemIndex); }

void RoomCharacter::PlayItemAnime(const std::string& animeName, eRoomAnimeTiming animeTiming,
                                  RoomDefine::DirType itemDir, int itemVoiceId)
{
    // Kept for execItemEffectPlay, which needs the direction when the motion sends its events.
    itemAnimeDir = itemDir;
    skeleton->PlayItemAnime(animeName, false);
    // A voice of -1 means no words, and an unknown one finds none; openSpeakingBalloon accepts
    // both as null.
    openSpeakingBalloon(itemVoiceId == -1 ? nullptr : itemCommentData.FetchComment(itemVoiceId));
    if (animeTiming != eRoomAnimeTiming::OUT)
        return;
    // On the way out the effects may finish their loop. They leave the list now, and the callback
    // given in execItemEffectPlay returns them when they are done.
    for (Ref<RoomEffect> effect : refItemEffect)
        if (effect)
            effect->EndLoop();
    refItemEffect.Clear();
}

// A motion that repeats asks again for what still plays.
void RoomCharacter::execItemEffectPlay(const SkeletonAnimation::Event& event)
{
    if (!RoomUtil::CheckIsEffectEvent(event.name))
        return;
    // Both number and name must agree: effect 5 under another event name is started beside the one
    // that plays.
    for (Ref<RoomEffect> effect : refItemEffect)
        if (effect && effect->EffectId == event.number && effect->CurrentAnimeName == event.name)
            return;
    Ref<RoomEffect> effect = RoomEffectManager::Instance()->GetItemEffectData(event.number, baseDepth);
    if (!effect)
        return;
    effect->PlayItemEffect(event.name, itemAnimeDir, baseDepth, event.value > 0, *skeleton, Bind(this, [this, effect] {
        refItemEffect.Remove(effect);   // somebody else may need it now
        RoomEffectManager::Instance()->EffectReturnToResource(effect);
    }));
    refItemEffect.Add(effect);
}

// Unlike the end of a motion, this waits for nothing: the effects are switched off and returned at
// once.
void RoomCharacter::ClearItemEffect()
{
    for (Ref<RoomEffect> effect : refItemEffect)
        if (effect) {
            effect->UseOff();
            RoomEffectManager::Instance()->EffectReturnToResource(effect);
        }
    refItemEffect.Clear();
}

void RoomCharacter::PlayItemSe(const std::string& cueSheetName, int cueSheetNameHash, const std::string& cueName)
{
    // The sheet is registered before the sound asks for it.
    RoomResourceManager::Instance()->RegisterForPlayItemSe(cueSheetNameHash, cueSheetName);
    SoundManager::Instance()->PlaySeByOuterSource(itemSeSource, false, cueSheetName, cueName);
}

void RoomCharacter::StopItemSe() { itemSeSource->Stop(); }

void RoomCharacter::StartTrail()
{
    trailEffect = EffectManager::Instance()->Play(eEffectId::ROOM_CHARA_TRAIL,
                                                  UnitUtility::GetSkinId(unitId, unitSkinNo), sceneObject->Position(),
                                                  NowDepth());
    // Without the effect trailEffect stays null, and the other trail methods do nothing.
    if (!trailEffect)
        return;
    // As a child it goes wherever she goes, and the bone update ties it to the bone named
    // BONE_TRAIL_NAME.
    trailEffect->sceneObject->SetParentWithChangeLayer(sceneObject, true);
    boneUpdateTrailEffect = AddBoneUpdate(trailEffect->sceneObject, BONE_TRAIL_NAME);
}

void RoomCharacter::PlayTrailEffect()
{
    if (trailEffect)
        trailEffect->Play(trailEffect->sceneObject->Position(), NowDepth() - 1);
}

void RoomCharacter::StopTrailEffect()
{
    if (trailEffect && trailEffect->IsPlay())
        trailEffect->Stop();
}

void RoomCharacter::CleanupTrailEffect()
{
    if (!trailEffect)
        return;
    trailEffect->LoopStop();
    // Handed back to the effect manager, so that it can run out after her object has been
    // destroyed.
    trailEffect->sceneObject->SetParent(EffectManager::Instance()->sceneObject);
    trailEffect = nullptr;
    // Set in StartTrail together with trailEffect, so the check above covers it as well.
    RemoveBoneUpdate(*boneUpdateTrailEffect);
    boneUpdateTrailEffect.reset();
}
