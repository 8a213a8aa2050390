/*
 * Plays one motion or a chain of them in a single dialog. Initialize loads the first motion,
 * builds its object and only then shows the dialog; finishShow starts it and begins to load the
 * next one from the queue. PlayNext moves the loaded entry into the current place, builds it and
 * loads the one after it. A PlayData goes through the same steps each time: LoadVexelResource,
 * CreateVexelObject, PlayCurrent. When the dialog has hidden, finishHide destroys the player,
 * gives the noted resources back and runs the callbacks.
 */
#include "motion/presentation/DialogVexelPlayer.h"

#include "engine/base/Format.h"
#include "engine/ui/UIPanel.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogVexelPlayer, curUiButton)

static std::vector<Ref<DialogVexelPlayer>> playedVexel;   // shown, and not yet gone

// "GACHA_APPEAR_02:100701:wait" is there while that unit comes and the label begins so. The end may be left out.
Ref<SceneObject> DialogVexelPlayer::FindForScript(const std::string& name)
{
    for (const Ref<DialogVexelPlayer>& dialog : playedVexel) {
        if (!dialog || dialog->IsProcess() || !dialog->currentPlayData.player)
            continue;
        const PlayData& data = dialog->currentPlayData;
        std::string type = NameOf(data.info->type);
        std::string whole = Format("{0}:{1}:{2}", type, data.playInfo->unitId, data.player->GetCurrentLabel());
        // The name has to cover the whole type, otherwise "GACHA_APPEAR_0" would match several of
        // them. Beyond that a beginning is enough: "GACHA_APPEAR_02:1007" finds unit 100701 at
        // whatever label it is.
        if (name.size() >= type.size() && whole.starts_with(name))
            return dialog->sceneObject;
    }
    return nullptr;
}

bool DialogVexelPlayer::IsPlayed()
{
    // Dialogs that were destroyed leave empty references, which must not count as playing.
    std::erase(playedVexel, nullptr);
    return !playedVexel.empty();
}

// The screen may change while it plays.
void DialogVexelPlayer::onDestroy()
{
    std::erase(playedVexel, Ref<DialogVexelPlayer>(this));
    // A dialog that is destroyed rather than closed tells nobody: whoever waited for its end may
    // have gone with the old screen.
    closeCallback = showCallback = allEndAction = nullptr;
    if (!viewMgr || !soundMgr || !resourceMgr)
        return;   // the game ends
    DestroyPlayData();
    EndSounds();
}

void DialogVexelPlayer::DestroyPlayer()
{
    // The band is taken away only if this dialog has shown it, and only once, however often this
    // runs.
    if (std::exchange(isBandShown, false))
        viewMgr->ShowBand(false);
    StopGachaMovie();
    EndIntroMovie();
    // With a controller the player sits on the object that it holds, so the controller's object is
    // the one to destroy. Without one the player's own object is the whole motion.
    if (currentPlayData.controller)
        currentPlayData.controller->sceneObject->Destroy();
    else if (currentPlayData.player)
        currentPlayData.player->sceneObject->Destroy();
    currentPlayData.controller = nullptr;
    currentPlayData.player = nullptr;
    currentPlayData.skeleton = nullptr;
}

void DialogVexelPlayer::PushNextType(VexelType next, Shared<VexelPlayInfo> info)
{
    // An entry without settings gets the usual ones, since PlayNext reads its delay without
    // asking. Entries play in the order in which they were pushed.
    nextPlayInfo.push({next, info ? info : MakeShared<VexelPlayInfo>()});
}

// Forgets what an earlier chain has left, such as its counters, waiting sounds and label
// callbacks, and sets the collider as the first motion wants it.
void DialogVexelPlayer::StartChain(VexelType first)
{
    setCollider(VexelInfo::Of(first).isCollider);
    loadFlashIndex = playFlashIndex = 0;
    isStartEnd = false;
    queueAudioPlayback = {};
    animationEventCallbackDic.Clear();
}

void DialogVexelPlayer::Initialize(VexelType type, Shared<VexelPlayInfo> playInfo)
{
    StartChain(type);
    // The dialog is shown only after its motion has been loaded and built, so it doesn't open
    // empty while the resource is on its way.
    StartRoutine(LoadVexelResource(false, type, playInfo, Bind(this, [this] {
                                       CreateVexelObject(currentPlayData);
                                       Show();
                                   })));
}

void DialogVexelPlayer::RequestResource(const PlayData& data)
{
    // Only motions with patterns use the index; the others always load 0. The pair is noted
    // because finishHide has to unload exactly what was requested here.
    int64_t index = data.info->isPattern ? data.playInfo->pattern : 0;
    resourceMgr->AddLoadResourceId(data.info->vexelResource, index, nullptr);
    nextPlayInfoForUnload.Add({data.info->vexelResource, index});
}

Routine DialogVexelPlayer::LoadVexelResource(bool isNext, VexelType type, Shared<VexelPlayInfo> playInfo,
                                             Action<> onLoaded)
{
    // Each load needs an object of its own here: after the wait its address tells which entry the
    // load belonged to.
    if (!playInfo)
        playInfo = MakeShared<VexelPlayInfo>();
    // This reference is used only before the wait. Meanwhile PlayNext may move the next entry into
    // the current place, and the reference would then point at another one.
    PlayData& data = isNext ? nextPlayData : currentPlayData;
    data.playInfo = playInfo;
    data.info = &VexelInfo::Of(type);
    data.isLoaded = false;
    vexelType = type;
    RequestResource(data);
    auto isLoaded = MakeShared<bool>(false);
    resourceMgr->StartLoad(Bind(this, [isLoaded] { *isLoaded = true; }));
    while (!*isLoaded)
        co_await NextFrame();
    for (PlayData* loaded : {&currentPlayData, &nextPlayData})   // it may play already, or somebody else be next
        if (loaded->playInfo == playInfo)
            loaded->isLoaded = true;
    onLoaded();
}

// The motion's player, and the controller if it has one.
void DialogVexelPlayer::TakePlayer(PlayData& data, Ref<SceneObject> object)
{
    data.controller = data.info->isCombineAnimation ? object->GetComponent<EffectActionController>() : nullptr;
    Ref<SceneObject> holder = object;
    if (data.controller) {
        data.controller->SetActive(true);
        holder = data.controller->PrefabInfo();
    }
    data.player = holder->GetComponent<VexelPlayer>();
    // A template may come without a player, which is then added, so later code can count on one.
    if (!data.player)
        data.player = holder->AddComponent<VexelPlayer>();
}

// Builds the motion and prepares it completely, but leaves it standing. PlayCurrent starts it
// later, after the dialog has opened or the delay has passed.
void DialogVexelPlayer::CreateVexelObject(PlayData& data)
{
    const VexelPlayInfo& info = *data.playInfo;
    Ref<SceneObject> object = resourceMgr->LoadImmediately(data.info->vexelResource, viewMgr->ExceptUiRoot(),
                                                           data.info->isPattern ? info.pattern : 0);
    if (!object)
        return;   // the missing template was reported; there is nothing to be seen, and the next update closes
    TakePlayer(data, object);
    // An empty layer means that the template keeps its own.
    if (!info.layer.empty()) {
        data.player->isChangeLayerName = true;
        data.player->changeLayerName = info.layer;
        if (data.controller)
            data.controller->SetLayer(info.layer);
    }
    // Zero stands for no wish, and the motion goes just above the dialog's panel: a depth of 40
    // gives 41, and 42 for the particles of a controller.
    int sortOffset = info.sortOffset ? info.sortOffset : CurUIPanel()->Depth() + 1;
    data.player->SetSortOffset(sortOffset);
    if (data.controller)
        data.controller->SetParticleDepth(sortOffset + 1);
    data.player->isOneShot = false;
    data.player->SetVisible(info.drawOnAwake);
    data.player->Stop();
    object->SetLocalScale({info.resizeScale, info.resizeScale, info.resizeScale});
    SettingCommon(data);
    // The band is needed only on screens wider than the base, and only for motions that ask for
    // it. The flag lets DestroyPlayer take it away again.
    if (data.player->Root()->Parameter()->ifWideAspectBandAreaOn && ScreenWrapper::IsLongerThanBaseWidth()) {
        viewMgr->ShowBand(true);
        isBandShown = true;
    }
    InitializeByType(data);
    SettingActions(data);
    // Labels can be looked up only in a motion that is there, so every skip is worked out anew for
    // each motion of the chain.
    for (SkipInfo& skip : skipInfo)
        SetSkipLabel(skip, *data.player->Root()->RootMotion());
    isSkip = onClickCharaSkip = false;
    loadFlashIndex++;
}

// Each part of its motion has a depth of its own, unless the motion was placed elsewhere.
int DialogVexelPlayer::DepthRange() const
{
    constexpr int RANGE_OF_PARTS = 500;
    const auto& info = currentPlayData.playInfo;
    // A motion with a sort offset of its own takes the usual range; one that lies above the panel
    // by default takes 500.
    return info && info->sortOffset ? USUAL_DEPTH_RANGE : RANGE_OF_PARTS;
}

void DialogVexelPlayer::startShow() { playedVexel.push_back(this); }

void DialogVexelPlayer::finishShow()
{
    PlayCurrent();
    // The callback is taken out before it is called, so it runs once even if the dialog finishes
    // opening again.
    std::exchange(showCallback, nullptr)();
    LoadNext();
}

void DialogVexelPlayer::PlayCurrent()
{
    // Without a template there is no player, and neither the start nor its follow-up steps make
    // sense.
    if (!currentPlayData.player)
        return;
    currentPlayData.player->SetVisible(true);
    currentPlayData.player->Play(currentPlayData.info->startMotionName, nullptr);
    AfterStart();
}

// Fills in what only some types show, such as a character or a result. It runs before the motion
// starts, and types that aren't listed need nothing more.
void DialogVexelPlayer::InitializeByType(PlayData& data)
{
    using enum VexelType;
    switch (data.info->type) {
    case RARITY_UP:
        return InitializeRarityUp(data);
    case MEMORY_PIECE:
    case MEMORY_PIECE_STAR03:
    case MEMORY_PIECE_MOVIE:
        return InitializeMemoryPiece(data);
    case DEARLEVELUP01:
    case DEARLEVELUP02:
        return InitializeDearLevelUp(data);
    case DEARLEVELUP_EFFECT01:
    case DEARLEVELUP_EFFECT02:
        return InitializeDearEffect(data);
    case GACHA_POSTER:
        return InitializeGachaPoster(data);
    case GACHA_APPEAR_01:
    case GACHA_APPEAR_02:
    case GACHA_APPEAR_03:
    case GACHA_MOVIE_APPEAR:
        return InitializeCharaAppear(data);
    case NORMAL_GACHA_RESULT:
    case EVENT_RIZUZUZ_GACHA_RESULT:
        return InitializeItemResult(data);
    default:
        return;
    }
}

// These steps need a motion that already runs, so PlayCurrent calls them after Play. The repeating
// movie needs both the change of animation and the movie itself. The buttons are set for every
// type.
void DialogVexelPlayer::AfterStart()
{
    using enum VexelType;
    switch (currentPlayData.info->type) {
    case GACHA_APPEAR_01:
    case GACHA_APPEAR_02:
    case GACHA_APPEAR_03:
        SwitchAppearAnimation();
        break;
    case GACHA_MOVIE_REPEAT:
        SwitchAppearAnimation();
        PlayCharacterMovie();
        break;
    case GACHA_MOVIE_APPEAR:
    case MEMORY_PIECE_MOVIE:
        PlayCharacterMovie();
        break;
    default:
        break;
    }
    SetButtonDelegate();
}

// While one plays, the next one is loaded.
void DialogVexelPlayer::LoadNext()
{
    // Cleared first, so an empty queue leaves no old entry behind that could be taken for the next
    // one.
    nextPlayData = {};
    if (nextPlayInfo.empty())
        return;
    NextPlayInfo next = nextPlayInfo.front();
    nextPlayInfo.pop();
    // The entry leaves the queue when its load begins, not when it plays. Until then nextPlayData
    // is its only place.
    StartRoutine(LoadVexelResource(true, next.type, next.playInfo, nullptr));
}

void DialogVexelPlayer::PlayNext()
{
    // The entry is moved out, so LoadNext below can fill the next place without touching what
    // plays now.
    currentPlayData = std::exchange(nextPlayData, {});
    CreateVexelObject(currentPlayData);   // at once, also when its load was still under way
    currentPlayData.isLoaded = true;
    LoadNext();
    if (currentPlayData.player)
        currentPlayData.player->SetVisible(true);
    // During a delay the motion is already visible but stands still. Its start is kept in a
    // routine of its own.
    if (currentPlayData.playInfo->delay > 0)
        starting = StartRoutine(
            Timer(currentPlayData.playInfo->delay, Bind(this, &DialogVexelPlayer::PlayCurrent)));
    else
        PlayCurrent();
}

void DialogVexelPlayer::startHide()
{
    // The start of a battle vanishes as soon as the dialog begins to hide; other types stay
    // visible until finishHide destroys them.
    if (vexelType == VexelType::BATTLE_START)
        StartRoutine(HidePlayer());
}

Routine DialogVexelPlayer::HidePlayer()
{
    // The dialog may be told to hide before its motion has been built, so this waits for the
    // player.
    while (!currentPlayData.player)
        co_await NextFrame();
    currentPlayData.player->SetVisible(false);
}

void DialogVexelPlayer::finishHide()
{
    bool isKept = IsNotUnloadVexel();
    ClearController();   // before its pictures go
    if (!isKept)
        for (auto [id, index] : nextPlayInfoForUnload)
            resourceMgr->UnloadResourceIdWithAttachedBundle(id, index);
    nextPlayInfoForUnload.Clear();
    if (VxRootManager::Exists())
        VxRootManager::Instance()->OptimizeAll();
    isStartEnd = true;
    // This comes before the callbacks, so IsPlayed no longer counts this dialog when one of them
    // wants to open the next.
    std::erase(playedVexel, Ref<DialogVexelPlayer>(this));
    nextPlayInfo = {};
    nextPlayData = {};
    actionList.Clear();
    skipInfo.Clear();
    gachaResult = nullptr;
    // The callback is copied, because opening a dialog from within it may set closeCallback anew
    // while it still runs.
    Action<> callback = closeCallback;   // it may open the next one
    callback();
    RunItemResultEndAction();   // if no label has done so
    RunAllEndAction();
}

void DialogVexelPlayer::ClearController()
{
    // The handlers go before the player does, so that no late press reaches a motion that has been
    // destroyed.
    if (curUiButton)
        curUiButton->onClick.Clear();
    DestroyPlayer();
    resourceMgr->KickUnloadUnusedAssets();
}

Ref<DialogVexelPlayer> Dialogs::OpenVexelPlayer(VexelType type, Action<> closeCallback, Shared<VexelPlayInfo> playInfo,
                                                Action<> showCallback)
{
    auto dialog = static_cast<DialogVexelPlayer*>(DialogManager::Instance()->Open(eDialogId::VEXEL_PLAYER).Get());
    // Both callbacks are set before Initialize, which may lead to Show. The dialog is returned
    // while its motion may still be loading, and the overloads below use it to add skips and label
    // actions.
    dialog->SetCloseCallback(closeCallback);
    dialog->SetShowCallback(showCallback);
    dialog->Initialize(type, playInfo);
    return dialog;
}

void Dialogs::OpenVexelPlayer(VexelType type, Action<> closeCallback, const DialogVexelPlayer::SkipInfo& skipInfo,
                              Shared<VexelPlayInfo> playInfo)
{
    OpenVexelPlayer(type, closeCallback, playInfo)->SetSkipInfo(skipInfo);
}

void Dialogs::OpenVexelPlayer(VexelType type, Action<> closeCallback, const DialogVexelPlayer::SkipInfo& skipInfo,
                              const DialogVexelPlayer::LabelAction& labelAction, Shared<VexelPlayInfo> playInfo)
{
    Ref<DialogVexelPlayer> dialog = OpenVexelPlayer(type, closeCallback, playInfo);
    dialog->SetSkipInfo(skipInfo);
    dialog->RegistLabelAction(labelAction);
}

void Dialogs::OpenLoginBonusVexel(VexelType type, Action<> closeCallback, int unitId, int faceId,
                                  Action<Ref<DialogVexelPlayer>> fill)
{
    auto dialog = static_cast<DialogVexelPlayer*>(DialogManager::Instance()->Open(eDialogId::VEXEL_PLAYER).Get());
    dialog->SetCloseCallback(closeCallback);
    // The login bonus has its own way of starting, which also takes the unit, the face and a
    // function that fills the dialog.
    dialog->InitializeLoginBonus(type, unitId, faceId, fill);
}

void Dialogs::OpenTreasureBoxRewardAnimation(VexelType type, Action<> onFinished)
{
    OpenVexelPlayer(type, onFinished, {.startSkipLabel = "skip", .endSkipLabel = "", .skipAction = nullptr},
                    {.index = 0, .labelName = "open", .action = onFinished});
}

Ref<DialogVexelPlayer> Dialogs::OpenBattleWin(VexelType type)
{
    auto info = MakeShared<VexelPlayInfo>();
    // A sort offset other than zero replaces the place above the panel: the motion lies at 9000,
    // the particles of a controller at 9001, and DepthRange returns the usual range.
    info->sortOffset = 9000;
    // The motion is scaled evenly in all directions by this ratio, since CreateVexelObject uses
    // one value for the three axes.
    info->resizeScale = ScreenWrapper::GetWideAspectRatioForWideScreen();
    return OpenVexelPlayer(type, nullptr, info);
}
