#include "story/player/StoryPlayer.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "sound/SoundManager.h"
#include "story/commands/SoundCommands.h"
#include "story/commands/TextCommands.h"
#include "story/scene/AdvDefine.h"

using enum CommandNumber;

StoryPlayer::StoryPlayer() = default;
StoryPlayer::~StoryPlayer() = default;

namespace {

class EndedStory final : public Component {
public:
    std::unique_ptr<StoryPlayer> player;
};

}

void StoryPlayer::DestroyAfterFrame(std::unique_ptr<StoryPlayer> player)
{
    if (!player)
        return;
    auto object = SceneObject::Create("EndedStory");
    object->AddComponent<EndedStory>()->player = std::move(player);
    object->Destroy();
}

void StoryPlayer::Init()
{
    CommandDictionary.Clear();
    PlayingStory = false;
    StorySkipDialogParams = {};
    StartInsertStoryIndex = EndInsertStoryIndex = 0;
    IsWindowVisible = true;
}

// One that goes on in the middle keeps what was read.
void StoryPlayer::StartStory()
{
    if (currentCommandIndex != 0)
        return;
    ExecCommandLogList.Clear();
    historyInfoDictionary.Clear();
}

void StoryPlayer::onExit()
{
    IsEndStory = true;
    PlayingStory = false;
    currentCommandIndex = 0;
    auto sound = SoundManager::Instance();
    sound->StopStory();
    sound->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, 0);
    sound->SetStorySeEffect(AdvDefine::SE_EFFECT_COMMAND_AISAC_REVERB, 0);
}

void StoryPlayer::ReturnPrevScene()
{
    VoiceCueSheetName.clear();
    InsertStoryVoiceCueSheetName.clear();
    returnDelegate();
}

void StoryPlayer::SetArrowIconVisible(bool isVisible)
{
    if (arrowIcon)
        arrowIcon->SetEnabled(isVisible);
}

void StoryPlayer::SetTextFrameVisible(bool isVisible) { textFrame->SetActive(isVisible); }

// Commands

StoryCommandBase& StoryPlayer::Handler(const std::string& word)
{
    Shared<StoryCommandBase>* handler = CommandDictionary.TryGet(word);
    if (!handler)
        throw std::runtime_error("this story player doesn't know the word '" + word + "'");
    return **handler;
}

void StoryPlayer::addCommandClass(const std::string& commandName)
{
    int index = dataConfig.GetCommandIndex(commandName);
    Shared<StoryCommandBase> handler = CreateStoryCommand(dataConfig.GetCommandClassName(index));
    if (!handler)
        return;
    PrepareHandler(*handler);
    RegisterCommand(commandName, handler);
}

void StoryPlayer::RegisterCommand(const std::string& word, const Shared<StoryCommandBase>& handler)
{
    handler->SetCallback(completed);
    CommandDictionary.Add(word, handler);
}

void StoryPlayer::Run(const CommandStruct& row, int index)
{
    StoryCommandBase& handler = Handler(row.Name);
    handler.InitParam(row.Name, row.Args, index);
    if (!handler.IsSetCommandCompleteAction())
        handler.SetCallback(completed);
    ExecHandler(handler);
}

void StoryPlayer::RunAside(const std::string& word, const List<std::string>& args, int index)
{
    StoryCommandBase& handler = Handler(word);
    handler.SetCallback(nullptr);
    handler.InitParam(word, args, index);
    ExecHandler(handler);
    handler.SetCallback(completed);
}

void StoryPlayer::ExecCurrentCommand()
{
    if (PlayingStory)
        execCommand(currentCommandIndex);
}

void StoryPlayer::ExecNextCommand()
{
    if (IsTapTaken())
        return;
    SetArrowIconVisible(false);
    currentCommandIndex++;
    ExecCurrentCommand();
}

bool StoryPlayer::IsTapTaken() const
{
    for (const TouchDelegate& isTaken : List(touchDelegateList))   // they come and go meanwhile
        if (isTaken())
            return true;
    return false;
}

void StoryPlayer::CompleteExecCommand(int index)
{
    if (index == currentCommandIndex)
        ExecNextCommand();
}

void StoryPlayer::GotoTag(int tagId) { currentCommandIndex = tagDictionary.Get(tagId, currentCommandIndex); }

std::string StoryPlayer::GetCurrentCommandName() const
{
    return IsInList(currentCommandIndex) ? storyCommandList[currentCommandIndex].Name : "";
}

std::string StoryPlayer::GetNextCommandName() const
{
    return IsInList(currentCommandIndex + 1) ? storyCommandList[currentCommandIndex + 1].Name : "";
}

std::string StoryPlayer::GetPrevCommandName() const
{
    return currentCommandIndex > 0 ? storyCommandList[currentCommandIndex - 1].Name : "Not Command";
}

bool StoryPlayer::IsTypeWriting()
{
    return CommandDictionary.Count() > 0 && Command<StoryCommandPrint>("print")->IsTypeWriting();
}

bool StoryPlayer::IsVoicePlay() { return Command<StoryCommandVo>("vo")->IsVoicePlaying(); }

bool StoryPlayer::CheckPrintBetweenCommand(int printIndex, const List<std::string>& words) const
{
    for (int i = printIndex - 1; i >= 0; i--) {
        if (storyCommandList[i].Name == "print")
            return false;
        if (words.Contains(storyCommandList[i].Name))
            return true;
    }
    return false;
}

bool StoryPlayer::CheckFeedPage()
{
    if (!IsInList(currentCommandIndex))
        return false;
    const CommandStruct& row = storyCommandList[currentCommandIndex];
    switch (row.Number) {
    case BLACK_OUT:
    case BLACK_IN:
    case WHITE_OUT:
    case WHITE_IN:
        return false;
    default:
        if (IsTypeWriting())
            return true;
    }
    switch (row.Number) {
    case OUT_FLOAT:
    case JUMP:
    case POP:
    case NOD:
        return true;
    case WAIT:
        return IsWaitWithinPage();
    default:
        return false;
    }
}

// Between two pieces of one page's text
bool StoryPlayer::IsWaitWithinPage() const
{
    bool isTextAhead = false;
    for (int i = currentCommandIndex + 1; i < storyCommandList.Count() && !isTextAhead; i++) {
        CommandNumber number = storyCommandList[i].Number;
        if (number == TOUCH || number == CHOICE || number == CHANGE || number == BUSTUP)
            return false;
        isTextAhead = number == PRINT;
    }
    for (int i = currentCommandIndex - 1; i >= 1; i--) {
        if (storyCommandList[i].Number == TOUCH)
            return false;
        if (storyCommandList[i].Number == PRINT)
            break;
    }
    return isTextAhead;
}

// Back log

void StoryPlayer::saveLog(int index, bool isTutorial)
{
    if (!allLogDictionary.ContainsKey(index) || !ExecCommandLogList.AddIfNoContains(index))
        return;
    bool isPage = index == storyCommandList.Count() - 1 || storyCommandList[index].Number == PRINT;
    if (!isPage || historyInfoDictionary.ContainsKey(index))
        return;
    StoryHistoryInformation page;
    if (isTutorial)
        page.SetupStage(Stage());
    else
        page.SetupCurrentInfo();
    historyInfoDictionary.Add(index, page);
}

// Sounds around the scene

void StoryPlayer::AllStopPlayingEnv(bool isStop, float fadeTime)
{
    for (const auto& [cueName, channel] : playingEnvDic)
        SoundManager::Instance()->PauseEnv(isStop, channel, fadeTime);
}

void StoryPlayer::UpdateVolumeAllPlayingEnv(float volume)
{
    for (const auto& [cueName, channel] : playingEnvDic)
        SoundManager::Instance()->UpdateEnvChannelVolume(volume, channel, 0);
}

void StoryPlayer::TransitionEnvVolumeChange(bool isTransitionStart, int commandTimeScale)
{
    float seconds = AdvDefine::TRANSITION_COMMAND_ENV_VOLUE_FADE_TIME / static_cast<float>(commandTimeScale);
    for (const auto& [cueName, channel] : playingEnvDic)
        SoundManager::Instance()->UpdateEnvChannelVolume(isTransitionStart ? 0 : 1, channel, seconds);
}

// Fades

void StoryPlayer::ObjectFadeIn(Ref<SceneObject> object, float fadeTime, Action<> callback)
{
    ObjectFade(object, 0, 1, fadeTime, std::move(callback));
}

void StoryPlayer::ObjectFadeOut(Ref<SceneObject> object, float fadeTime, Action<> callback)
{
    ObjectFade(object, 1, 0, fadeTime, std::move(callback));
}

void StoryPlayer::ObjectFade(Ref<SceneObject> object, float from, float to, float fadeTime, Action<> callback)
{
    if (auto widget = object->GetComponent<UIWidget>())
        widget->SetAlpha(from);
    if (!object->IsActive()) {
        callback();
        return;
    }
    Ref<TweenAlpha> fade = object->GetComponent<TweenAlpha>();
    bool isUnderWay = fade && fade->IsEnabled() && fade->from == from && fade->to == to;   // and ends with this one now
    if (!isUnderWay) {
        fade = object->AddComponent<TweenAlpha>();
        fade->from = from;
        fade->to = to;
        fade->duration = fadeTime;
        fade->animationCurve = AnimationCurve::EaseInOut(0, 0, 1, 1);
    }
    fade->SetOnFinished(Bind(object, [fade, callback] {
        SceneObject::Destroy(*fade);
        callback();
    }));
}
