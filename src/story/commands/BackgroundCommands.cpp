/*
 * Changes, colours, moves, splits, blurs and zooms the story's background by turning the script's
 * text arguments into numbers and handing them to the scene or the camera's blur. Commands that
 * the story waits for hold the touch first and pass Completion() to the movement as its end; the
 * others complete at once, while their effect may still run. Times are divided by TimeScale(), so
 * a faster story shortens them. The command objects outlive a run, and some keep what they showed
 * last or the fade they started.
 */
#include "story/commands/BackgroundCommands.h"

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "story/commands/StoryCommands.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryScene.h"
#include "ui/effect/BlurOptimized.h"
#include "ui/screen/LayerDefine.h"
#include "ui/util/FadeUtil.h"

#include <algorithm>

using namespace AdvDefine;

static constexpr float PAN_FPS = 30;   // moves of pictures count their frames so

void StoryCommandBackground::ExecCommand()
{
    static constexpr int ID_LENGTH = 6;
    storyManager->ReleaseMovieStayCommandAction();
    auto id = ParseInt(args[0]);
    // "12345" parses as a number but has only five characters, so the picture and bgId stay as
    // they were. The command completes all the same, or the story would stop here.
    if (id && args[0].size() == ID_LENGTH) {
        bgId = *id;
        auto type = static_cast<eStoryBackgroundType>(Int(1));
        // The third argument sizes one axis: the width of a HORIZONTAL picture or the height of a
        // VERTICAL one. The other axis has its constant, and so have both for a different type.
        storyManager->StoryScene->ChangeBackground(
            bgId, type == eStoryBackgroundType::HORIZONTAL ? Int(2, HORIZONTAL_BACKGROUND_WIDTH) : BACKGROUND_WIDTH,
            type == eStoryBackgroundType::VERTICAL ? Int(2, VERTICAL_BACKGROUND_HEIGHT) : BACKGROUND_HEIGHT);
        storyManager->BgType = StoryHistoryInformation::eBackgroundType::BACK_GROUND;
    }
    OnCompleteCommand();
}

Color StoryCommandBackgroundColor::GetBackgroundColor(const List<std::string>& args)
{
    // A fourth argument is passed over here, though ExecCommand takes it as the alpha.
    auto part = [&](int position) { return FloatOf(args, position) / COLOR_RATE; };
    return {part(0), part(1), part(2), 1};
}

void StoryCommandBackgroundColor::ExecCommand()
{
    // The members keep the numbers as the script gives them, for the getters; the division happens
    // on the way to the scene. The alpha is on a scale up to 1 already and is not divided.
    red = Float(0);
    green = Float(1);
    blue = Float(2);
    alpha = Float(3, 1);
    storyManager->StoryScene->ChangeColorBackground({red / COLOR_RATE, green / COLOR_RATE, blue / COLOR_RATE, alpha});
    storyManager->BgType = StoryHistoryInformation::eBackgroundType::BACK_GROUND_COLOR;
    OnCompleteCommand();
}

namespace {

// "shake_anime": the background moves by itself, until number 0 ends it.
class StoryCommandBackgroundAnimation final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // The number is filled into the animation's name even when it is 0; what ends the movement
        // is the flag beside it.
        storyManager->StoryScene->PlayBackgroundAnimation(Format(STORY_COMMAND_BACKGROUND_ANIMATION_HEADER, Int(0)),
                                                          Int(0) != 0);
        OnCompleteCommand();
    }
};

class StoryCommandBackgroundBlur final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        bool isOn = Int(0) == 1;
        // Without a third argument the blur goes to its default size, or to 0 when it is switched
        // off. A larger size than the maximum is cut down to it.
        float size = std::min(Float(2, isOn ? BACKGROUND_DEFAULT_BLUR_SIZE : 0), BACKGROUND_MAX_BLUR_SIZE);
        Ref<BlurOptimized> blur = StoryFindHelper::Instance()->BgCameraBlur();
        Component& host = Stage().Host();
        // An older fade would go on writing blurSize against the new one, and an older fade out
        // would switch the effect off at its end. The new fade sets out from the size reached so
        // far.
        host.StopRoutine(fade);
        if (isOn)
            blur->SetEnabled(true);
        // The effect is switched off by the end of the fade out and not before, so that the
        // shrinking blur can still be seen.
        fade = host.StartRoutine(FadeUtil::Fade(
            blur->blurSize, size, Float(1) / TimeScale(), Bind(blur, [blur](float now) { blur->blurSize = now; }),
            isOn ? Action<>() : Action<>(Bind(blur, [blur] { blur->SetEnabled(false); }))));
        OnCompleteCommand();
    }

private:
    // The fade started last, kept for the next run to stop.
    Routine fade;
};

class StoryCommandBackgroundPan final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        // An argument of 60 frames gives 2 seconds, and 1 at double speed. The default is in
        // seconds already and skips the division by PAN_FPS.
        float seconds = Has(2) ? Float(2) / PAN_FPS : BACKGROUND_PAN_TWEEN_DURATION;
        storyManager->StoryScene->SlideBackGroundVertical(Float(0), Float(1), seconds / TimeScale(), Completion());
    }
};

// "bg_pan_slide": sideways; the story waits for it only at wish.
class StoryCommandBackgroundPanX final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        float seconds = (Has(1) ? Float(1) / PAN_FPS : BACKGROUND_PAN_TWEEN_DURATION) / TimeScale();
        bool isWaiting = Int(2) == 1;
        if (isWaiting)
            HoldTouch();
        // The command completes on one of two ways, by the end of the slide or right below. A
        // callback given in both cases would complete it twice.
        storyManager->StoryScene->SlideBackGroundHorizontal(Float(0), seconds, isWaiting ? Completion() : nullptr);
        if (!isWaiting)
            OnCompleteCommand();
    }
};

// "split": another background beside a slanting line
class StoryCommandBackgroundSplit final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        storyManager->StoryScene->Splitbackground(Int(0), Float(1));
        OnCompleteCommand();
    }
};

class StoryCommandBackgroundSplitSlide final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // Without arguments the split background is merely switched on. Nothing moves, so no touch
        // is held and no end awaited.
        if (args.IsEmpty()) {
            storyManager->StoryScene->SetEnableSplitBackground(true);
            return OnCompleteCommand();
        }
        HoldTouch();
        // Of the six arguments the third is the time, in frames: 30 at double speed make half a
        // second.
        storyManager->StoryScene->SlideSplitBackground(Float(0), Float(1), Float(2) / TimeScale() / PAN_FPS, Float(3),
                                                       Float(4), Float(5), Completion());
    }
};

// "bg_zoom", over some frames
class StoryCommandBgCameraZoom : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        // This is a division of whole numbers: 1 frame at double speed would give 0, so one frame
        // is the least.
        storyManager->StoryScene->BgCameraZoom(ZoomRate(), std::max(1, Int(1) / TimeScale()), Completion());
    }

protected:
    float ZoomRate() const
    {
        // StoryCommandCameraZoom chooses the layer by this rate too, so it judges by the clamped
        // value that the zoom really uses.
        return std::clamp(Float(0), STORY_COMMAND_BGCAMERA_ZOOM_MIN_RATE, STORY_COMMAND_BGCAMERA_ZOOM_MAX_RATE);
    }
};

// "camera_zoom": together with the character in the middle, whom the background's camera draws meanwhile.
class StoryCommandCameraZoom final : public StoryCommandBgCameraZoom {
public:
    void ExecCommand() override
    {
        // The character changes layers before the zoom starts, so that he grows with the
        // background from its first frame.
        if (ZoomRate() > 1)
            MoveToLayer(LayerDefine::LAYER_ADVENTURE);
        StoryCommandBgCameraZoom::ExecCommand();
    }

    void OnCompleteCommand() override
    {
        // He goes back when a zoom to exactly 1 is over. After a rate of 1.5 he stays on the other
        // layer until a later command brings 1. The rate is read from args again, so they must
        // still be those of this run.
        if (ZoomRate() == 1)
            MoveToLayer(LayerDefine::LAYER_UI);
        StoryCommandBase::OnCompleteCommand();
    }

private:
    void MoveToLayer(int layer)
    {
        if (Ref<StoryCharacter> character = Stage().GetCharacterWithPos("C"))
            character->sceneObject->ChangeChildObjectLayer(layer);
    }
};

}

const StoryCommandClasses& BackgroundCommands()
{
    // Built at the first call and shared by all later ones.
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandBackground),      STORY_COMMAND(StoryCommandBackgroundColor),
        STORY_COMMAND(StoryCommandBackgroundPan),   STORY_COMMAND(StoryCommandBgCameraZoom),
        STORY_COMMAND(StoryCommandBackgroundSplit), STORY_COMMAND(StoryCommandCameraZoom),
        STORY_COMMAND(StoryCommandBackgroundSplitSlide), STORY_COMMAND(StoryCommandBackgroundAnimation),
        STORY_COMMAND(StoryCommandBackgroundPanX),  STORY_COMMAND(StoryCommandBackgroundBlur)};
    return classes;
}
