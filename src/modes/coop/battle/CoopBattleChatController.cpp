/*
 * Fills the member plates in battle order, shows stamps over the battle and passes other messages
 * on to the banner. Init has to come first: it takes over the order of viewer ids, and a member's
 * index there picks both his plate and his stamp object. The places of the stamps come from one
 * random generator that starts from the battle's seed, so they match between devices only while
 * each draws the same numbers in the same order.
 */
#include "modes/coop/battle/CoopBattleChatController.h"

#include "modes/coop/battle/InBattleStamp.h"
#include "modes/coop/battle/UserCoopStatusObject.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"

FIELDS(CoopBattleChatController, coopStatusObjs, chatText, chatObject, coopUserObject)

void CoopBattleChatController::Init(bool isCoop)
{
    chatObject->SetActive(isCoop);
    coopUserObject->SetActive(isCoop);
    if (!isCoop)
        return;
    orderList = CoopTempData::Instance()->BattleOrderViewerIdList;
    for (int i = 0; i < coopStatusObjs.Count(); i++)
        ShowMember(i);
    initStamp();
}

void CoopBattleChatController::ShowMember(int place)
{
    constexpr int ABSENT_USER_UNIT_ID = 1;
    auto coop = CoopTempData::Instance();
    // A place beyond the order never reaches orderList[place]: with two members, plate 2 gets an
    // empty PartyUserInfo and shows the placeholder unit without a name.
    const Ref<UserCoopStatusObject>& plate = coopStatusObjs[place];
    plate->FinishAppeal();
    PartyUserInfo member = place < orderList.Count() ? coop->GetPartyUserInfo(orderList[place]) : PartyUserInfo();
    if (!member.IsInitialized)
        return plate->Init({.UnitId = ABSENT_USER_UNIT_ID, .SkinData = {}}, "", false, false, false);
    plate->Init(member.FavoriteUnit, member.UserName, coop->IsAllUnitDied(member.ViewerId),
                member.ViewerId == UserData::Instance()->UserInfo->ViewerId,
                member.ViewerId == coop->CoopBattle->PlayingViewerId);
}

// Everybody sees a stamp at the same place.
void CoopBattleChatController::initStamp()
{
    auto coop = CoopTempData::Instance();
    auto resources = ResourceManager::Instance();
    // Bounded by both counts because a stamp needs a viewer id and a plate at the same index.
    // IndicateChatText relies on stampList having that index too.
    for (int i = 0; i < std::min(orderList.Count(), coopStatusObjs.Count()); i++) {
        auto stamp = resources->InstantiateAndGetComponent<InBattleStamp>(eResourceId::IN_BATTLE_STAMP, sceneObject);
        stamp->Init(coop->GetPartyUserInfo(orderList[i]).UserName,
                    orderList[i] == UserData::Instance()->UserInfo->ViewerId, coopStatusObjs[i]);
        stampList.Add(stamp);
    }
    // The three fixed words keep the state from being all zero even with a seed of 0; an xorshift
    // generator would then yield nothing but zeros.
    xorShiftRandom = {static_cast<uint32_t>(std::abs(coop->CoopBattle->Seed)), 362436069, 521288629, 88675123};
}

void CoopBattleChatController::IndicateChatText(int viewerId, eTypeChatText type, const std::string& message,
                                                int stampId)
{
    // Stamps are shown for the player himself as well, the other types only for somebody else. A
    // sender who isn't in the order is ignored.
    if (type == eTypeChatText::CHAT) {
        int place = orderList.IndexOf(viewerId);
        if (place >= 0 && place < stampList.Count())
            StartRoutine(dispStamp(stampList[place], stampId));
    } else if (type != eTypeChatText::INVALID_VALUE && viewerId != UserData::Instance()->UserInfo->ViewerId) {
        chatText->Indicate(viewerId, type, message, stampId);
    }
}

// The last one of the same member has to go first.
Routine CoopBattleChatController::dispStamp(Ref<InBattleStamp> stamp, int stampId)
{
    constexpr int CHAT_DEPTH_DIFF = 3;
    if (stamp->IsStampActive())
        stamp->Hide();
    // The member's one stamp object is used again, so it has to be gone before it moves. The place
    // is drawn only after this wait.
    while (stamp->IsStampActive())
        co_await NextFrame();
    stamp->sceneObject->SetLocalPosition(getRandomPos());
    stamp->LoadAndDispStamp(stampId, depth);
    depth += CHAT_DEPTH_DIFF;
}

// In the upper part of the screen, to the left or to the right of its middle
Vector3 CoopBattleChatController::getRandomPos()
{
    constexpr float FIRST_BOUND_LEFT_OFFSET = 200, FIRST_BOUND_BOTTOM_OFFSET = 460, SECOND_BOUND_RIGHT_OFFSET = 174,
                    SECOND_BOUND_BOTTOM_OFFSET = 335, BOUND_TOP_OFFSET = 200;
    Vector2 half = ViewManager::Instance()->ActiveScreenSizeInUIRoot() * 0.5f;
    // The origin is the middle of the screen. At 1280 x 720 half is (640, 360), so the first area
    // spans x -440 to 0 and y 100 to 160, the second x 0 to 466 and y -25 to 160.
    const Rect BOUNDS[] = {
        {FIRST_BOUND_LEFT_OFFSET - half.x, FIRST_BOUND_BOTTOM_OFFSET - half.y, half.x - FIRST_BOUND_LEFT_OFFSET,
         2 * half.y - BOUND_TOP_OFFSET - FIRST_BOUND_BOTTOM_OFFSET},
        {0, SECOND_BOUND_BOTTOM_OFFSET - half.y, half.x - SECOND_BOUND_RIGHT_OFFSET,
         2 * half.y - BOUND_TOP_OFFSET - SECOND_BOUND_BOTTOM_OFFSET},
    };
    // The area is drawn first, then x, then y. Another order would put the stamp elsewhere from
    // the same seed.
    const Rect& bounds = BOUNDS[xorShiftRandom.Next() % std::size(BOUNDS)];
    float x = RandomBetween(bounds.x, bounds.x + bounds.width);
    return {x, RandomBetween(bounds.y, bounds.y + bounds.height), 0};
}

float CoopBattleChatController::RandomBetween(float min, float max)
{
    constexpr float BOUND_ACCURACY = 1000;
    // Works in whole thousandths: -440 to 0 becomes -440000 to 0, and the result lies between -440
    // and -0.001, so max itself is never drawn. An empty range gives min and uses up no random
    // number.
    auto low = static_cast<int64_t>(min * BOUND_ACCURACY), high = static_cast<int64_t>(max * BOUND_ACCURACY);
    int64_t way = high > low ? xorShiftRandom.Next() % (high - low) : 0;
    return static_cast<float>(low + way) / BOUND_ACCURACY;
}

Vector3 CoopBattleChatController::GetTargetPlayerIconPos(int viewerId) const
{
    int place = orderList.IndexOf(viewerId);
    return place >= 0 && place < coopStatusObjs.Count() ? coopStatusObjs[place]->GetIconPos() : Vector3();
}
