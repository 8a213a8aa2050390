// Small things that the story's screen, the tutorial's dialog and the commands of the scripts share.
#pragma once

#include "data/UnitDefine.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "story/scene/AdvDefine.h"

class Component;
class SceneObject;
class StoryCharacter;
class TweenPosition;
class UISprite;
enum class TweenMethod : int;

namespace AdvUtility {

// An event may have text windows of its own. Without names the usual ones come back.
void ChangeNormalTextwindowSpriteName(const std::string& noSpeechoption = "", const List<std::string>& byPosition = {},
                                      bool isFlip = true);
// The frame for somebody at one of the five places; -1: for nobody of them.
void ChangeTextFrameSprite(AdvDefine::eWindowType type, UISprite& frame, int posIndex);

// The sign of the place at which the unit stands
void DispSpeechOption(int talkUnitId, Ref<UISprite>& current, const List<Ref<UISprite>>& signs,
                      const List<Ref<StoryCharacter>>& characters);
void HideSpeechOption(const Ref<UISprite>& current);

void SetCharacterSoftClipMask(const List<Ref<StoryCharacter>>& characters);   // soft edges as soon as two stand there

struct BgmCue {
    std::string cueSheet, cueName;
};
BgmCue SetCueSheetAndCueName(const std::string& bgmName);   // bgm_M61_04 is a cue of bgm_M61
void MovieDesignatedBGMChange();                            // after a skipped movie its music begins anew

float GetScaleCommandOffsetY(UnitDefine::eCharacterHeightNumber height, float scale);
void RandomStartEyeAnimationWaitTime(Ref<StoryCharacter> character, Component& timerBehaviour);

// Moves that take their tween away at the end. A skipped one jumps there, and nobody is told.
Ref<TweenPosition> StartMove(const Ref<SceneObject>& object, Vector3 from, Vector3 to, float seconds, TweenMethod method,
                             Action<> onEnd);
void SkipMove(const Ref<SceneObject>& object);

constexpr bool IsNextNoticeMovie(int64_t movieId) { return movieId % 100 == AdvDefine::NEXT_NOTICE_MOVIE_KEY_ID; }
constexpr bool IsMainStoryEndingMovie(int64_t movieId)
{
    return movieId % 100 == AdvDefine::MAIN_STORY_ENDING_MOVIE_KEY_ID;
}

}
