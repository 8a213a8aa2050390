/*
 * Handles what a character does without leaving his cell: a drawn pose, a spoken or shown comment,
 * and the reaction to a gift. Each state starts its motion in Init and polls in Update until
 * motion, voice, time or effect is over. Speaking by himself and answering a tap share Speak and
 * Update, and differ in the trigger and in TurnsToOthers.
 */
#include "modes/room/character/RoomStateCharaAnswer.h"

#include "core/util/Random.h"
#include "engine/base/Format.h"
#include "engine/scene/World.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"

using Anime = eSkeletonCharacterAnimeId;

void RoomStateCharaAnimation::Init()
{
    int pose = RoomCharacterManager::Instance()->LotAnimation(charaIns.Personality());
    // The drawn number is an offset: 2 gives the value two after ROOM_POSE01. The poses must
    // therefore stay consecutive in the enum.
    charaIns.PlayAnime(static_cast<Anime>(static_cast<int>(Anime::ROOM_POSE01) + pose), charaIns.AnimePersonality(),
                       false);
}

void RoomStateCharaAnimation::Update()
{
    if (!charaIns.RunAIEvent() && !charaIns.IsAnime())
        charaIns.ChangeWaitAI();
}

void RoomStateCharaVoice::Speak(eRoomCharaCommentTrigger trigger)
{
    waitTime = WAIT_TIME;
    charaIns.PlayAnime(Anime::ROOM_SMILE01, charaIns.AnimePersonality(), false);
    charaIns.EntryAnime(Anime::ROOM_IDOL, charaIns.AnimePersonality(), true, 0.0f);
    if (Random::Global().Int(0, 2) == 1)
        charaIns.OpenSpeakingBalloon(trigger);
    else
        charaIns.OpenEmotionIcon(trigger);
}

void RoomStateCharaVoice::Update()
{
    waitTime -= World::Current().DeltaTime();
    // TurnsToOthers stands last because it may start an event, which must not happen before voice
    // and time are over.
    if (charaIns.IsPlayingVoice() || waitTime > 0 || TurnsToOthers())
        return;
    charaIns.CloseBalloon(true);
    charaIns.ChangeWaitAIWithInitEvent();
}

bool RoomStateCharaTouch::TurnsToOthers()
{
    // As long as the touch is still his current event nothing else is run, and Update ends it in
    // the normal way.
    return !charaIns.IsNowEvent(RoomObjectBase::eAIEvent::Touch) && charaIns.RunAIEvent();
}

void RoomStateCharaGivePresent::Init()
{
    constexpr int EFFECT_DEPTH = 7500;
    // The block lasts until After lifts it, however the state is left.
    BlockLayerManager::Instance()->SetBlockCommonSub(true);
    charaIns.PlayAnimeNoOverlap(Anime::ROOM_SMILE02, charaIns.AnimePersonality(), false);
    SoundManager::Instance()->PlaySe(eSE::ROOM_SEND_GIFT);
    roomEffect = RoomEffectManager::Instance()->GetEffectData(RoomDefine::eEffectID::GiveHeart, EFFECT_DEPTH);
    // The gift works without an effect too: Update then waits for his motion alone.
    if (!roomEffect)
        return;
    roomEffect->sceneObject->SetLocalPosition(charaIns.sceneObject->LocalPosition());
    // The effect's animations are named with two digits from zero: a type of value 3 plays "02".
    roomEffect->PlayAnime(Format("{0:D2}", static_cast<int>(givePresentType) - 1));
}

void RoomStateCharaGivePresent::Update()
{
    if (!charaIns.IsAnime() && !(roomEffect && roomEffect->IsUse()))
        charaIns.ChangeToGiveEndPresentState();
}

void RoomStateCharaGivePresent::After() { BlockLayerManager::Instance()->SetBlockCommonSub(false); }
