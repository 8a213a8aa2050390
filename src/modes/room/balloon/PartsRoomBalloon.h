// One balloon in the room: words, an icon for a mood, or how fond a character is of the player. It follows the "balloon"
// bone of whoever speaks.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "skeleton/SkeletonController.h"

#include <optional>

class CustomUILabel;
class RoomCharacter;
class TweenAlpha;
class TweenPosition;
class TweenScale;
class UIPanel;
class UISprite;
class UITexture;

class PartsRoomBalloon final : public Component {
public:
    enum class eEmotionBalloonType { Default, Chat };
    static constexpr const char* BALLOON_NODE_NAME = "balloon";   // the bone over somebody's head

    bool AllBalloonActive() const { return sceneObject->IsActiveSelf(); }
    void SetAllBalloonActive(bool value);
    bool SpeakingActive() const { return speakingObj->IsActiveSelf(); }
    bool LikeActive() const { return likeObj->IsActiveSelf(); }
    bool IsExecClose() const { return isExecClose; }   // it is on its way out
    int Height() const;                                // of what is said

    void ShowSpeakingText(const std::string& text, Ref<RoomCharacter> character);   // nobody: it stays where it is
    void ShowEmotionIcon(int emotionId, Ref<RoomCharacter> character, eEmotionBalloonType balloonType);
    void ShowLikeBalloon(int currentLike, int maxLike, int likeRank, bool isLoveRankMax, Ref<RoomCharacter> character);
    void SetLikeParameter(int currentLike, int maxLike, int likeRank, bool isLoveRankMax);

    void SetSpeakingDepth(int addDepth);
    void SetLikeDepth(int charaDepth);

    // A fade begins after so many seconds. Asked to fade while it closes already, it doesn't call back.
    void Close(float showDuration, bool isAlphaFade, Action<> closeFinishCallback = nullptr);

    void Fields(FieldList& list) override;

private:
    void LateUpdate() override;
    void ShowSpeech(bool isText);
    void Follow(Ref<RoomCharacter> character);
    void Unfollow();
    Routine FadeOut(float showDuration, Action<> closeFinishCallback);
    void Finish(const Action<>& closeFinishCallback);

    Ref<UIPanel> balloonPanel;
    Ref<SceneObject> speakingObj, likeObj;
    Ref<UISprite> speakingBalloon, emotionBalloon, likeGaugeSlide, loveMaxSprite;
    Ref<CustomUILabel> speakingText, likeRankText, likeRemainingExpText;
    Ref<UITexture> emotionIcon;
    Ref<TweenScale> balloonScaleTween;
    Ref<TweenPosition> balloonPositionTween;
    Ref<TweenAlpha> balloonAlphaTween;

    Ref<RoomCharacter> roomCharacter;
    std::optional<SkeletonControllerBoneUpdate> boneUpdate;
    bool isExecClose = false;
    Routine fade;
};
