/*
 * Puts members and enemies on the lobby's stage as animated figures. Init loads the figure once
 * and keeps it at later calls; a load that fails leaves it null, and whatever plays or places the
 * figure checks for that. A member needs Init before ChangeMotion, which also writes to the point
 * handed over there. What he says is shown apart from his motion, so the two can change
 * independently.
 */
#include "modes/coop/lobby/CoopFigures.h"

#include "core/util/ColorUtil.h"
#include "data/UserRecords.h"
#include "data/UnitUtility.h"
#include "engine/base/Text.h"
#include "engine/render/Texture.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/coop/session/CoopDefine.h"
#include "modes/coop/session/CoopUtility.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(CoopUnit, buttonInfo, labelName, readySprite, figureParent, stampObj, stampIcon, labelStamp)
FIELDS(CoopEnemy, figureParent)

static constexpr int CHARA_DEPTH_BASE = 40;
using Motions = eSkeletonBinaryAnimationId;

static void Prepare(UnitSkeletonController& figure, int index)
{
    figure.sceneObject->SetLocalScale(CoopDefine::COOP_SD_SCALE);
    // A lower index gets the greater depth: 0 gives 40, 2 gives 38.
    figure.SetDepth(CHARA_DEPTH_BASE - index);
    figure.LoadAnimationIDImmediately(Motions::COMMON_BATTLE);
    figure.LoadAnimationIDImmediately(Motions::BATTLE);
}

// Falls and fades away.
static void Die(Ref<UnitSkeletonController> figure)
{
    if (!figure)
        return;
    figure->PlayAnime(eSkeletonCharacterAnimeId::DIE, false);
    // The motion and the fade run together; the figure is switched off only when the fade has
    // ended.
    figure->FadeOut(1, Bind(figure, [figure] { figure->SetActive(false); }));
}

static bool IsOwn(int viewerId) { return viewerId == UserData::Instance()->UserInfo->ViewerId; }

void CoopUnit::Wake()
{
    FindManagers();
    buttonInfo->onClick = {Bind(this, [this] {   // the chat may be asking something right now
        CoopUtility::WaitForApiTaskEnd(Bind(this, [this] { Dialogs::OpenUserInfoDialog(viewMgr, viewerId, true); }));
    })};
    stampObj->SetActive(false);
}

void CoopUnit::Init(const PartyUserInfo& member, Vector3 position, Ref<UISprite> point, int index)
{
    // Set first, because IsOwn is asked about it for the colour, the figure and the info button.
    viewerId = member.ViewerId;
    labelName->SetText(member.UserName);
    labelName->SetEffectColor(ColorUtil::Color(IsOwn(viewerId) ? eColor::COOP_LOBBY_HOST : eColor::BLUE_BUTTON_EFFECT));
    if (!unitSkeletonController)
        LoadFigure(member.FavoriteUnit);
    InitPos(position, point, index);
    ShowInfo(false);
}

void CoopUnit::LoadFigure(const NodeFavoriteUnitInfo& unit)
{
    constexpr float APPEAR_SECONDS = 0.4f;
    unitSkeletonController = UnitSkeletonController::LoadCreateImmidiateByNodeUnitInfo(
        eSkeletonType::SD_NORMAL, unit, figureParent, nullptr, !IsOwn(viewerId));
    if (!unitSkeletonController)
        return;
    // Index 0 is only a start: Init calls InitPos right after, which sets the depth for the real
    // index.
    Prepare(*unitSkeletonController, 0);
    unitSkeletonController->FadeIn(APPEAR_SECONDS);
}

void CoopUnit::InitPos(Vector3 position, Ref<UISprite> point, int index)
{
    sceneObject->SetLocalPosition(position);
    questPoint = point;
    if (unitSkeletonController)
        unitSkeletonController->SetDepth(CHARA_DEPTH_BASE - index);
}

void CoopUnit::ShowInfo(bool showInfo, bool isInterval)
{
    // (true) shows all three, the button only for other members; (false, true) shows the name
    // alone; (false) hides everything.
    labelName->SetActive(showInfo || isInterval);
    readySprite->SetActive(showInfo);
    buttonInfo->SetActive(showInfo && !IsOwn(viewerId));
}

void CoopUnit::ShowStamp(const LobbyChatDetail& said)
{
    bool isStamp = said.MessageType == eCoopChatMessageType::STAMP;
    stampIcon->SetActive(isStamp);
    labelStamp->SetActive(!isStamp);
    if (isStamp)
        stampIcon->SetMainTexture(ResourceIcons::LoadStampImmediately(ParseInt(said.Message).value_or(0)));
    else
        labelStamp->SetText(said.Message);
    // This stays set, so HideChatObject and ShowChatObject can take the last words away and bring
    // them back.
    hasSpoken = true;
    ShowChatObject();
}

void CoopUnit::ShowChatObject() { stampObj->SetActive(hasSpoken); }
void CoopUnit::HideChatObject() { stampObj->SetActive(false); }

void CoopUnit::ChangeReady(bool isReadied) { readySprite->SetSpriteName(isReadied ? "prepare" : "icon_in_preparation"); }

// One that goes on isn't begun anew.
void CoopUnit::ChangeMotion(Motion next, bool loop)
{
    // The point changes before the return, so it is right even when the figure is missing or
    // already in that motion.
    questPoint->SetSpriteName(next == Motion::IDLE_NO_WEAPON ? CoopDefine::POINT_NORMAL_SPRITE_NAME
                                                             : CoopDefine::POINT_STANBY_SPRITE_NAME);
    if (!unitSkeletonController || next == motion)
        return;
    motion = next;
    // A routine still waiting from an earlier COOP_STAND_BY would otherwise put IDLE_STAND_BY over
    // the new motion as soon as that ends.
    StopRoutine(standingBy);
    unitSkeletonController->PlayAnime(next, loop);
    if (next == Motion::COOP_STAND_BY)
        standingBy = StartRoutine(StandByAfterMotion());
}

// Leads from COOP_STAND_BY over into the looping IDLE_STAND_BY. The field motion keeps the first
// value, so asking for COOP_STAND_BY again doesn't restart it. The figure is checked after each
// wait, as it may be gone by then.
Routine CoopUnit::StandByAfterMotion()
{
    while (unitSkeletonController && unitSkeletonController->IsPlayAnime())
        co_await NextFrame();
    if (unitSkeletonController)
        unitSkeletonController->PlayAnime(Motion::IDLE_STAND_BY, true);
}

void CoopUnit::ChangeMotionDie() { Die(unitSkeletonController); }

void CoopEnemy::Init(int unitId, Vector3 position, int index)
{
    sceneObject->SetLocalPosition(position);
    if (!unitSkeletonController)
        unitSkeletonController = UnitSkeletonController::LoadCreateImmidiate(
            eSkeletonType::SD_NORMAL, UnitUtility::GetUnitResourceId(unitId), 0, figureParent);
    if (unitSkeletonController)
        Prepare(*unitSkeletonController, index);
}

void CoopEnemy::ChangeMotion(Motion motion, bool loop)
{
    // Unlike CoopUnit this remembers no motion, so each call reaches PlayAnime, even for the one
    // that is running.
    if (unitSkeletonController)
        unitSkeletonController->PlayAnime(motion, loop);
}

void CoopEnemy::ChangeMotionDie() { Die(unitSkeletonController); }
