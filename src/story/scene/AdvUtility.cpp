/*
 * Picks and applies what depends on who stands where: the text window's frame, the speaker's sign,
 * the clipping of the characters and their offset when scaled. It also splits the names of music
 * into sheet and cue, and starts and skips moves. The names of the normal text window are the one
 * state kept between calls; the other functions work on what they are given or on the managers.
 */
#include "story/scene/AdvUtility.h"

#include "core/util/Random.h"
#include "engine/base/Text.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenPosition.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"
#include "story/player/StoryManager.h"
#include "story/scene/StoryCharacter.h"

using namespace AdvDefine;

namespace {

// A frame of the text window: its picture, its size, and whether it is mirrored. Frames show to whom they belong.
struct Frame {
    std::string sprite;
    int width, height;
    bool isMirrored = false;
};

const std::string NORMAL_NO_SPEECHOPTION_NAME = "adv_bg_speech_1_0";
// Right and half right use the pictures of left and half left again, which is why FrameFor has
// them mirrored.
const List<std::string> NORMAL_NAMES{"adv_bg_speech_1_3", "adv_bg_speech_1_1", "adv_bg_speech_1_2", "adv_bg_speech_1_1",
                                     "adv_bg_speech_1_2"};

// Shared by all text windows: a change lasts until ChangeNormalTextwindowSpriteName is called
// again.
struct NormalFrames {
    std::string noSpeechoption = NORMAL_NO_SPEECHOPTION_NAME;
    List<std::string> byPosition = NORMAL_NAMES;
    bool isFlip = true;
} normalFrames;

// The position is an index into lists of five, so it must be below five; a negative one means
// nobody. FEELING looks the same for everybody. Types other than FEELING and EMPHASIS get the
// normal frame.
Frame FrameFor(eWindowType type, int position)
{
    static const List<std::string> EMPHASIS_NAMES{"adv_bg_speech_3_3", "adv_bg_speech_3_1", "adv_bg_speech_3_2",
                                                  "adv_bg_speech_3_1", "adv_bg_speech_3_4"};
    bool isNobody = position < 0;
    switch (type) {
    case eWindowType::FEELING:
        return {"adv_bg_speech_2", 914, 194};
    case eWindowType::EMPHASIS:
        if (isNobody)
            return {"adv_bg_speech_3", 926, 180};
        // Only the right one is mirrored, because half right has a picture of its own here. The
        // frame of half left is 20 taller than the rest.
        return {EMPHASIS_NAMES[position], 926, position == CHARA_ID_LC ? 240 : 220, position == CHARA_ID_R};
    default:
        if (isNobody)
            return {normalFrames.noSpeechoption, 882, 144};
        return {normalFrames.byPosition[position], 882, 196, position == CHARA_ID_R || position == CHARA_ID_RC};
    }
}

}

void AdvUtility::ChangeNormalTextwindowSpriteName(const std::string& noSpeechoption, const List<std::string>& byPosition,
                                                  bool isFlip)
{
    // Each argument falls back by itself: a call with a name but an empty list changes just the
    // frame for nobody. A list that is given needs five names in the order of the slots.
    normalFrames.noSpeechoption = noSpeechoption.empty() ? NORMAL_NO_SPEECHOPTION_NAME : noSpeechoption;
    normalFrames.byPosition = byPosition.IsEmpty() ? NORMAL_NAMES : byPosition;
    normalFrames.isFlip = isFlip;
}

void AdvUtility::ChangeTextFrameSprite(eWindowType type, UISprite& sprite, int posIndex)
{
    Frame frame = FrameFor(type, posIndex);
    sprite.SetSpriteName(frame.sprite);
    sprite.SetSize(frame.width, frame.height);
    // Pictures drawn for each side need no turning. That holds for the normal window alone, so
    // isFlip has no say in the two special ones.
    bool hasOwnSides = type != eWindowType::FEELING && type != eWindowType::EMPHASIS && !normalFrames.isFlip;
    if (!hasOwnSides)
        sprite.sceneObject->SetLocalRotation(Quaternion::Euler({0, frame.isMirrored ? 180.0f : 0.0f, 0}));
}

// The signs run parallel to the characters, so there must be at least as many of them. A character
// is found by its scene object's name, which is the unit's id as text. The old sign is hidden
// first, so a unit that stands nowhere leaves none in its place.
void AdvUtility::DispSpeechOption(int talkUnitId, Ref<UISprite>& current, const List<Ref<UISprite>>& signs,
                                  const List<Ref<StoryCharacter>>& characters)
{
    HideSpeechOption(current);
    for (int i = 0; i < characters.Count(); i++)
        if (characters[i]->sceneObject->name == std::to_string(talkUnitId)) {
            current = signs[i];
            current->SetActive(true);
        }
}

void AdvUtility::HideSpeechOption(const Ref<UISprite>& current)
{
    // Null as long as no sign has been shown.
    if (current)
        current->SetActive(false);
}

void AdvUtility::SetCharacterSoftClipMask(const List<Ref<StoryCharacter>>& characters)
{
    int shownCount = 0;
    // An id of 0 marks an empty slot. Each comparison adds 0 or 1.
    for (const Ref<StoryCharacter>& character : characters)
        shownCount += character->UnitId() != 0;
    // Goes over the empty slots too, and also switches the clipping off again when only one
    // character is left.
    for (const Ref<StoryCharacter>& character : characters)
        character->ClipPanel()->SetClipping(shownCount > 1);
}

AdvUtility::BgmCue AdvUtility::SetCueSheetAndCueName(const std::string& bgmName)
{
    static const std::string HEADER = STORY_COMMAND_BGM_CUE_SHEET_HEADER;
    // "bgm_M61_04" becomes "M61_04" with the underscore at 3; adding the 4 letters of the header
    // gives 7, and so "bgm_M61". "bgm_M06" has no second underscore and is its own sheet.
    size_t end = ReplaceAll(bgmName, HEADER, "").find('_');
    return {end == std::string::npos ? bgmName : bgmName.substr(0, end + HEADER.size()), bgmName};
}

void AdvUtility::MovieDesignatedBGMChange()
{
    Ref<StoryManager> manager = StoryManager::Instance();
    if (!manager->IsMovieSkip)
        return;
    // Takes the first channel whose cue is a part of its sheet, such as bgm_M61_04, and plays the
    // cue named like the sheet there. The return also keeps the loop from going on over a
    // dictionary that Set has just changed.
    for (auto [channel, playback] : manager->BgmAudioPlayBackDic)
        if (BgmCue cue = SetCueSheetAndCueName(playback.CueName); cue.cueSheet != cue.cueName) {
            const std::string& sheet = playback.CueSheetName;
            manager->BgmAudioPlayBackDic.Set(channel, SoundManager::Instance()->PlayBGM(sheet, sheet, 0, channel));
            return;
        }
}

float AdvUtility::GetScaleCommandOffsetY(UnitDefine::eCharacterHeightNumber height, float scale)
{
    // By height, for scales of 1.1 to 1.5
    static constexpr float OFFSETS[][5] = {
        {48, 105, 160, 205, 260}, {48, 96, 144, 192, 240}, {48, 80, 125, 165, 200}, {48, 110, 180, 230, 280}};
    if (height == UnitDefine::eCharacterHeightNumber::INVALID || scale <= 1)
        return 0;
    // Rounds up to the next tenth: 1.25 gives 13 and column 2, which is 144 for MIDDLE. Scales
    // above 1.5 stay in the last column.
    int column = static_cast<int>(std::ceil(scale * 10)) - 11;
    return OFFSETS[static_cast<int>(height) - 1][std::clamp(column, 0, 4)];
}

void AdvUtility::RandomStartEyeAnimationWaitTime(Ref<StoryCharacter> character, Component& timerBehaviour)
{
    if (character->IsEyeClose)
        return;
    // The upper limit is itself drawn anew for each call, from 2.5 to 5 seconds.
    float longest = Random::Global().Float(CHARACTER_FADEIN_START_EYE_ANIMATION_WAITMAX_LOW,
                                           CHARACTER_FADEIN_START_EYE_ANIMATION_WAITMAX_HIGH);
    character->RandomStartEyeAnimationPlay(CHARACTER_FADEIN_START_EYE_ANIMATION_START_MIN_TIME, longest, timerBehaviour,
                                           true);
}

Ref<TweenPosition> AdvUtility::StartMove(const Ref<SceneObject>& object, Vector3 from, Vector3 to, float seconds,
                                         TweenMethod method, Action<> onEnd)
{
    // BeginTween is told only the end, so the start has to be set on the object before it.
    object->SetLocalPosition(from);
    Ref<TweenPosition> move = BeginTween<TweenPosition>(object, seconds, to);
    move->method = method;
    // The tween goes before onEnd is called, so onEnd can start the next move on the same object
    // without meeting the old one. Both are captured by value because StartMove has long returned
    // by then.
    move->SetOnFinished(Bind(move, [move, onEnd] {
        SceneObject::Destroy(*move);
        onEnd();
    }));
    return move;
}

void AdvUtility::SkipMove(const Ref<SceneObject>& object)
{
    Ref<TweenPosition> move = object->GetComponent<TweenPosition>();
    if (!move || move->duration == 0)
        return;
    // Puts the object at its end; without this it would stay where the tween had brought it.
    move->Sample(1);
    SceneObject::Destroy(*move);
}
