// Skipping the rest of a story: its rows are walked over without being shown, up to the next one that must be.
#include "engine/base/Text.h"
#include "player/TempData.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "story/commands/BackgroundCommands.h"
#include "story/commands/SoundCommands.h"
#include "story/commands/TextCommands.h"
#include "story/player/StoryManager.h"
#include "story/player/StoryMenu.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryScene.h"

using enum CommandNumber;

// What the rows would have left behind
struct StoryManager::SkippedScene {
    StoryHistoryInformation::BGMInfo bgm;
    std::optional<Color> background;
    int affectParam = 0;
};

void StoryManager::SkipStory()
{
    isSkipStory = true;
    storyTemp->IsSkip = true;
    StoryScene->StorySkipTelopCheck();

    SkippedScene scene;
    for (int i = currentCommandIndex; i < storyCommandList.Count(); i++) {
        saveLog(i, false);
        const CommandStruct& row = storyCommandList[i];
        if (row.Number == MOVIE || row.Number == MOVIE_STAY ||
            (row.Number == NAME_EDIT && StoryCommandPlayerNameEdit::IsAsking())) {
            currentCommandIndex = i;
            StopSkip(scene);
            return;
        }
        bool isBattle = row.Number == BATTLE && IsBattleCommand && storyTemp->IsStoryBattle;
        bool isGame = row.Number == MINI_GAME && IsMiniGameCommand;
        if (isBattle || isGame) {   // the skip goes on behind it
            PauseForBattle();
            if (isGame && scene.affectParam > 0)
                TempData::Instance()->AdvChoiceButtonAffectParam = scene.affectParam;
            RunAside(row.Name, row.Args, i);
            return;
        }
        SkipRow(row, scene);
    }
    ExitStory();
}

void StoryManager::SkipRow(const CommandStruct& row, SkippedScene& scene)
{
    const List<std::string>& args = row.Args;
    switch (row.Number) {
    case BGM:
        if (args[0] == AdvDefine::STORY_COMMAND_BGM_STOP_CUE_NAME) {
            int channel = StoryCommandBase::IntOf(args, 2);
            if (const AudioPlayback* playback = BgmAudioPlayBackDic.TryGet(channel))
                soundManager->StopBgm(*playback, Bind(this, [this, channel] { BgmAudioPlayBackDic.Remove(channel); }));
            scene.bgm.Clear();
        } else {
            auto& bgm = scene.bgm;
            bgm.CueName = args[0];
            bgm.FadeInTime = StoryCommandBase::FloatOf(args, 1, bgm.FadeInTime);
            bgm.BgmLoop = StoryCommandBase::IntOf(args, 2, bgm.BgmLoop);
            bgm.PlayingChannel = StoryCommandBase::IntOf(args, 3, bgm.PlayingChannel);
            bgm.PlayingTime = StoryCommandBase::FloatOf(args, 4, bgm.PlayingTime);
            bgm.CrossFade = StoryCommandBase::IntOf(args, 5, bgm.CrossFade);
        }
        break;
    case CHOICE:
        if (scene.affectParam == 0 && TempData::Instance()->AdvChoiceButtonAffectParam == 0)
            scene.affectParam = StoryCommandBase::IntOf(args, 2);
        break;
    case TEXT_SIZE:
        StorySkipChangeTextSizeToMovieCommand = true;
        StorySkipChangeTextSize = StoryCommandBase::IntOf(args, 0, AdvDefine::DEFAULT_FONT_SIZE);
        break;
    case BACKGROUND_COLOR:
        scene.background = StoryCommandBackgroundColor::GetBackgroundColor(args);
        break;
    case SE_PAUSE:
        RunAside(row.Name, args);
        break;
    case ENV_STOP:
        if (!StoryCommandEnvStop::IsStopTargetCueName(args))
            AllStopPlayingEnv(true, 0);
        else if (int channel = StopPlayingEnv(StoryCommandEnvStop::GetCueName(args)); channel != -1)
            soundManager->StopEnv(channel);
        break;
    case SHAKE_DELETE:
        StoryScene->StopLoopShake();
        break;
    case BACKGROUND_SPLIT:
        if (StoryCommandBase::IntOf(args, 0) == 0)
            StoryScene->Splitbackground(0, 0);
        break;
    case AUTO_END:
        if (TutorialState::IsStartTutorial()) {
            soundManager->StopVoice();
            soundManager->StopAllSe();
            soundManager->PauseBgmAll();
        }
        break;
    default:
        break;
    }
}

// What can't be skipped begins with the stage as the skipped rows would have left it.
void StoryManager::StopSkip(const SkippedScene& scene)
{
    storyMenu->CloseMenu();
    soundManager->StopVoice();
    soundManager->StopAllSe();
    soundManager->PauseBgmAll();
    soundManager->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, 0);
    StoryScene->StoryCharacterEndTalkAnimation();
    for (const auto& [id, effect] : StoryPlayEffectDic)
        if (effect)
            effect->Destroy();
    StoryPlayEffectDic.Clear();

    for (const auto& character : StoryScene->GetActiveCharacter(false)) {
        List<std::string> atOnce{std::to_string(character->UnitId()), "0"};
        if (character->FadeState == StoryCharacter::eFadeState::FADEIN)
            RunAside("fadein", atOnce);
        else if (character->FadeState == StoryCharacter::eFadeState::FADEOUT)
            RunAside("fadeout", atOnce);
        character->EmptyPlace();
    }
    if (scene.background) {
        StoryScene->ChangeColorBackground(*scene.background);
        BgType = StoryHistoryInformation::eBackgroundType::BACK_GROUND_COLOR;
    }
    if (!scene.bgm.CueName.empty())
        PlaySkippedBgm(scene.bgm);
    RunAside("change_window", {"1"});
    const CommandStruct& row = storyCommandList[currentCommandIndex];
    StoryScene->HideScreenObject()->SetActive(row.Number != NAME_EDIT);
    isSkipStory = false;
    storyTemp->IsSkip = false;
    Run(row, currentCommandIndex);
}

void StoryManager::PlaySkippedBgm(const StoryHistoryInformation::BGMInfo& bgm)
{
    auto [cueSheet, cueName] = AdvUtility::SetCueSheetAndCueName(bgm.CueName);
    AudioPlayback* playing = BgmAudioPlayBackDic.TryGet(bgm.PlayingChannel);
    if (bgm.CrossFade == 1) {
        BgmAudioPlayBackDic.Set(bgm.PlayingChannel, soundManager->PlayBGMCrossFade(cueSheet, cueName, bgm.FadeInTime));
    } else if (playing && playing->CueSheetName == cueSheet && playing->CueName == cueName) {
        soundManager->PauseBgm(false, bgm.PlayingChannel);
    } else {
        BgmAudioPlayBackDic.Set(bgm.PlayingChannel, soundManager->PlayBGM(cueSheet, cueName, bgm.FadeInTime, bgm.PlayingChannel,
                                                                          bgm.BgmLoop == 1, bgm.PlayingTime));
    }
}

void StoryManager::PauseForBattle()
{
    soundManager->StopVoice();
    soundManager->StopAllSe();
    soundManager->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, 0);
    if (IgnoreStopBgmChannel == AdvDefine::DEFAULT_IGNORE_BGM_CHANNEL)
        soundManager->PauseBgmAll();
    else
        for (const auto& [channel, playback] : BgmAudioPlayBackDic)
            if (channel != IgnoreStopBgmChannel)
                soundManager->PauseBgm(true, channel);
}

void StoryManager::MovieSkipCheckExecutionBgmPause(bool isPause, float fadeTime)
{
    for (const auto& [channel, playback] : BgmAudioPlayBackDic)
        if (channel != FadeStopTargetChannel)
            soundManager->PauseBgm(isPause, channel, fadeTime);
}
