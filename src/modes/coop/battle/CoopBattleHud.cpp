/*
 * Runs the co-op overlay of a battle from Begin to End. Begin keeps the battle, prepares the
 * plates and creates the stamp chat, whose incoming stamps go to the chat controller; the skill
 * messages go there too. Update measures how long the battle has been held up and shows the
 * waiting sign. The stamp chat may move under the result dialog at the end, so it is destroyed
 * explicitly and not left to its parent.
 */
#include "modes/coop/battle/CoopBattleHud.h"

#include "battle/BattleManager.h"
#include "engine/scene/World.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/coop/battle/CoopBattleChatController.h"
#include "modes/coop/battle/CoopBattleProcessor.h"
#include "modes/coop/chat/PartsCoopStampChat.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/SocketIOManager.h"
#include "player/UserData.h"
#include "resource/EffectObject.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogBase.h"

FIELDS(CoopBattleHud, chat, chatParent, waiting, myTurnNotice, supportSkillOn)

static int OwnViewerId() { return UserData::Instance()->UserInfo->ViewerId; }

void CoopBattleHud::Begin(BattleManager& battle)
{
    battleManager = &battle;
    SetActive(true);
    waiting->SetActive(false);
    myTurnNotice->SetActive(false);
    supportSkillOn->Init();
    chat->Init(true);
    stampChat = ResourceManager::Instance()->InstantiateAndGetComponent<PartsCoopStampChat>(
        eResourceId::PARTS_COOP_STAMP_CHAT, chatParent);
    stampChat->Initialize();
    // Has to follow the instantiation above, or the stamp chat's objects would keep the layer they
    // were made with.
    sceneObject->ChangeChildObjectLayer(sceneObject->layer);   // the new ones, too
    stampChat->OnReceiveChat = Bind(chat, [chat = chat](int viewerId, int stampId) {
        chat->IndicateChatText(viewerId, eTypeChatText::CHAT, "", stampId);
    });
    // Needs a battle whose processor is already the co-op one, as Of gives null for others.
    CoopBattleProcessor::Of(battle)->onNewSession = Bind(stampChat, &PartsCoopStampChat::SetOnReceiveChat);
}

// A short pause while all agree on something is no news. Who is away himself waits for nobody.
void CoopBattleHud::Update()
{
    constexpr float PATIENCE = 0.5f;
    if (!battleManager)
        return;
    // The pause for a union burst's cut-in is part of the show and doesn't count as waiting.
    bool isPaused = battleManager->IsPauseFrameCount && !battleManager->unionBursts.IsPlayCutin();
    bool isHeld = battleManager->coop.IsHeld() || (isPaused && battleManager->GameState == eBattleGameState::PLAY);
    bool isAway = CoopTempData::Instance()->IsInResume || !SocketIOManager::Instance();
    // Counts real time, whatever the battle's speed. One frame without a hold starts it again: two
    // holds of 0.3 s with a gap between them never show the sign.
    heldTime = isHeld && !isAway ? heldTime + World::Current().UnscaledDeltaTime() : 0;
    waiting->SetActive(heldTime > PATIENCE);
}

bool CoopBattleHud::ShowsTurn() const
{
    auto coop = CoopTempData::Instance();
    const List<int>& order = coop->BattleOrderViewerIdList;
    // False only for the opening member in the first wave. With the order 11, 12, wave 1 gives
    // false while 11 plays and true while 12 does; wave 2 gives true for both.
    return coop->CurrentWaveNum > 1 || order.IsEmpty() || order[0] != coop->CoopBattle->PlayingViewerId;
}

void CoopBattleHud::DispMyTurn()
{
    if (CoopTempData::Instance()->CoopBattle->PlayingViewerId != OwnViewerId())
        return;
    myTurnNotice->SetActive(true);
    myTurnNotice->ResetToBeginning();
    myTurnNotice->PlayForward();
    StartRoutine(HideTurn());
}

Routine CoopBattleHud::HideTurn()
{
    constexpr float SHOWN = 3, FADING = 0.2f;
    co_await Seconds(SHOWN);
    // Set only after the wait, so that the notice fades out at this pace without changing the
    // fade-in that is already running.
    myTurnNotice->duration = FADING;
    myTurnNotice->PlayReverse();
}

void CoopBattleHud::ShowUnionBurst()
{
    chat->IndicateChatText(CoopTempData::Instance()->CoopBattle->PlayingViewerId, eTypeChatText::SKILL);
}

// The player's own tap has shown it.
void CoopBattleHud::ShowSupportSkill(int viewerId)
{
    if (viewerId != OwnViewerId())
        supportSkillOn->Play(chat->GetTargetPlayerIconPos(viewerId));
    chat->IndicateChatText(viewerId, eTypeChatText::SKILL);
}

void CoopBattleHud::ResumeCoopChat()
{
    // May be called when there is no HUD or no stamp chat yet; then nothing happens.
    if (Ref<CoopBattleHud> hud = Instance(); hud && hud->stampChat)
        hud->stampChat->SetOnReceiveChat();
}

void CoopBattleHud::MoveStampChat(const DialogBase& result)
{
    constexpr int ABOVE_RESULT = 60;
    if (!stampChat)
        return;
    stampChat->sceneObject->SetParentWithChangeLayer(result.sceneObject, false);
    // Sorted relative to the dialog: a result at depth 100 puts the chat at 160.
    stampChat->SetSortOrder(result.Depth() + ABOVE_RESULT);
    ResumeCoopChat();
}

void CoopBattleHud::End()
{
    if (stampChat)
        stampChat->sceneObject->Destroy();
    chat->Init(false);
}

// Dialogs are kept for the next battle.
void CoopBattleHud::OnDestroy()
{
    // After MoveStampChat the chat hangs under the dialog and wouldn't go down with this object.
    if (stampChat)
        stampChat->sceneObject->Destroy();
    SingletonComponent::OnDestroy();
}
