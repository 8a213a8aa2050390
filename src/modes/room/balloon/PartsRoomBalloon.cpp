/*
 * Drives one balloon from its first word to its return to the pool. A Show method turns on either
 * the speaking or the like half, fills it and has Follow tie it to a character's bone, but leaves
 * the balloon's own object for the caller to activate. LateUpdate then keeps it in step with that
 * character. Close cuts the tie and leads to Finish, at once or after FadeOut, where everything is
 * put back for the next use before the callback runs.
 */
#include "modes/room/balloon/PartsRoomBalloon.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacter.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRoomBalloon, balloonPanel, speakingObj, speakingBalloon, speakingText, emotionBalloon, emotionIcon,
       balloonScaleTween, balloonPositionTween, balloonAlphaTween, likeObj, likeRankText, likeRemainingExpText,
       likeGaugeSlide, loveMaxSprite)

static constexpr const char* EMOTION_BALLOON_DEFAULT_SPRITE_NAME = "balloon_emotion";
static constexpr const char* EMOTION_BALLOON_CHAT_SPRITE_NAME = "balloon_emotion_square";
static constexpr int BALLOON_OFFSET = 30;   // its frame above and below the words
static constexpr int LIKE_GAUGE_MAX_WIDTH = 114;
static constexpr int BALLOON_ORDER = 6700;
static constexpr float LIKE_ORDER_PER_DEPTH = 0.3f;

void PartsRoomBalloon::SetAllBalloonActive(bool value)
{
    SetActive(value);
    if (!value)
        Unfollow();
}

int PartsRoomBalloon::Height() const
{
    // A like balloon counts as 0 high, since nothing is being said.
    if (!SpeakingActive())
        return 0;
    for (const Ref<UISprite>& balloon : {emotionBalloon, speakingBalloon})
        if (balloon->sceneObject->IsActiveSelf())
            return balloon->Height();
    return 0;
}

void PartsRoomBalloon::ShowSpeakingText(const std::string& text, Ref<RoomCharacter> character)
{
    // The frame's height comes from the label, so the new text has to be set first: words 40 high
    // get a frame of 70.
    ShowSpeech(true);
    speakingText->SetText(text);
    speakingBalloon->SetHeight(speakingText->Height() + BALLOON_OFFSET);
    Follow(character);
}

void PartsRoomBalloon::ShowEmotionIcon(int emotionId, Ref<RoomCharacter> character, eEmotionBalloonType balloonType)
{
    ShowSpeech(false);
    emotionBalloon->SetSpriteName(balloonType == eEmotionBalloonType::Chat ? EMOTION_BALLOON_CHAT_SPRITE_NAME
                                                                           : EMOTION_BALLOON_DEFAULT_SPRITE_NAME);
    emotionIcon->SetMainTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(
        eResourceId::ROOM_EMOTION_ICON, emotionId, false));
    Follow(character);
}

void PartsRoomBalloon::ShowSpeech(bool isText)
{
    speakingObj->SetActive(true);
    likeObj->SetActive(false);
    speakingBalloon->SetActive(isText);
    speakingText->SetActive(isText);
    emotionBalloon->SetActive(!isText);
    emotionIcon->SetActive(!isText);
    // The balloon is used many times, so its tweens may still stand at their end; without the
    // reset they would have nothing left to play.
    for (Ref<UITweener> tween : {Ref<UITweener>(balloonScaleTween), Ref<UITweener>(balloonPositionTween)}) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void PartsRoomBalloon::ShowLikeBalloon(int currentLike, int maxLike, int likeRank, bool isLoveRankMax,
                                       Ref<RoomCharacter> character)
{
    speakingObj->SetActive(false);
    likeObj->SetActive(true);
    SetLikeParameter(currentLike, maxLike, likeRank, isLoveRankMax);
    Follow(character);
}

void PartsRoomBalloon::SetLikeParameter(int currentLike, int maxLike, int likeRank, bool isLoveRankMax)
{
    // With 30 of 120 the part is 0.25, and 28.5 rounds to an even 28 wide. With 150 of 120 it
    // would be 142, so it is cut to 114.
    float part = maxLike > 0 ? static_cast<float>(currentLike) / maxLike : 1;   // the last rank may need nothing
    likeGaugeSlide->SetWidth(
        std::min(LIKE_GAUGE_MAX_WIDTH, static_cast<int>(std::nearbyint(part * LIKE_GAUGE_MAX_WIDTH))));
    likeRankText->SetTextNum(likeRank);
    // 30 of 120 leaves 90 to go; anything beyond the maximum shows 0 rather than a negative
    // number.
    likeRemainingExpText->SetText(eTextId::LEVEL_REMAINING_EXP, std::max(0, maxLike - currentLike));
    likeRemainingExpText->SetActive(!isLoveRankMax);
    loveMaxSprite->SetActive(isLoveRankMax);
}

void PartsRoomBalloon::SetSpeakingDepth(int addDepth) { balloonPanel->SetSortingOrder(BALLOON_ORDER + addDepth); }

// Like balloons are sorted by their character's depth, not by age. Depth 100 gives 6730; fractions
// are cut off, so depth 4 gives 6701.
void PartsRoomBalloon::SetLikeDepth(int charaDepth)
{
    balloonPanel->SetSortingOrder(BALLOON_ORDER + static_cast<int>(charaDepth * LIKE_ORDER_PER_DEPTH));
}

void PartsRoomBalloon::Follow(Ref<RoomCharacter> character)
{
    // With nobody to follow, LateUpdate leaves the scale as the lender has set it.
    roomCharacter = character;
    if (character)
        boneUpdate = character->AddBoneUpdate(sceneObject, BALLOON_NODE_NAME);
}

void PartsRoomBalloon::Unfollow()
{
    // This runs twice on the way out, from Close and again from Finish; clearing both members
    // makes the second run do nothing.
    if (roomCharacter && boneUpdate)
        roomCharacter->RemoveBoneUpdate(*boneUpdate);
    boneUpdate.reset();
    roomCharacter = nullptr;
}

// Whoever walks to the left is mirrored; his words aren't.
void PartsRoomBalloon::LateUpdate()
{
    if (!roomCharacter)
        return;
    // The balloon hangs beneath the character, so the two scales multiply: -1 times -1 is 1, and
    // the words read the right way round.
    Vector3 scale = roomCharacter->sceneObject->LocalScale();
    sceneObject->SetLocalScale({scale.x, scale.y, 1});
    if (LikeActive())
        SetLikeDepth(roomCharacter->BaseDepth());
}

void PartsRoomBalloon::Close(float showDuration, bool isAlphaFade, Action<> closeFinishCallback)
{
    // Only a second fade is turned away. A close without a fade still gets through and cuts a
    // running one short.
    if (isExecClose && isAlphaFade)
        return;
    isExecClose = true;
    // Off the owner, the balloon survives if the owner is destroyed during the fade, and it no
    // longer needs a scale to undo the mirroring.
    sceneObject->SetParent(RoomResourceManager::Instance()->BalloonMgrObj());
    sceneObject->SetLocalScale({1, 1, 1});
    Unfollow();
    // A fade that is cut short ends here, and its callback is dropped with it, so Finish runs
    // once.
    StopRoutine(fade);
    // Only speech and emotions fade; a like balloon closes at once even when a fade is asked for.
    if (isAlphaFade && SpeakingActive())
        fade = StartRoutine(FadeOut(showDuration, std::move(closeFinishCallback)));
    else
        Finish(closeFinishCallback);
}

Routine PartsRoomBalloon::FadeOut(float showDuration, Action<> closeFinishCallback)
{
    // The balloon stays fully visible for this time, and the alpha tween's own length comes on
    // top.
    if (showDuration > 0)
        co_await Seconds(showDuration);
    balloonAlphaTween->PlayForward();
    co_await Seconds(balloonAlphaTween->duration);
    Finish(closeFinishCallback);
}

void PartsRoomBalloon::Finish(const Action<>& closeFinishCallback)
{
    likeObj->SetActive(false);
    speakingObj->SetActive(false);
    SetAllBalloonActive(false);
    speakingObj->SetLocalScale({1, 1, 1});
    // The fade has left the balloon transparent, so the tween goes back to its start or the next
    // words would be invisible.
    balloonAlphaTween->ResetToBeginning();
    balloonAlphaTween->SetEnabled(false);
    // Cleared before the callback, which thus finds the balloon free to be lent again.
    isExecClose = false;
    closeFinishCallback();
}
