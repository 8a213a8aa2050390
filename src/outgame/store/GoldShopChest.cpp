/*
 * Plays the motion of the chest and stands the favourite character in it. Load prepares the
 * motion, Show starts it and asks for the character, who arrives through a callback, and Open
 * plays one purchase, with a look, a picture and a number for each gift. Either of the two may be
 * missing, so the public methods test player and unitSkeleton before they use them.
 */
#include "outgame/store/GoldShopChest.h"

#include "data/UnitDefine.h"
#include "data/UserRecords.h"
#include "data/eCurrencyId.h"
#include "data/eItemType.h"
#include "engine/base/Format.h"
#include "engine/render/Texture.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxRoot.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardIcons.h"

using Anime = eSkeletonCharacterAnimeId;

static constexpr int REWARD_ITEM_COUNT = 3, REWARD_COUNT_DIGIT = 2;
// The character's height when the motion offers no place for him.
static constexpr float GROUND = -140;
static constexpr char FAVOURITE[] = "OBJ_CharactorPos";

GoldShopChest::eRewardUIType GoldShopChest::GetUIType(eInventoryType inventoryType, int inventoryId)
{
    // The id is read as an item's only after the type has said that it is one. Other goods may
    // carry the same number.
    if (inventoryType != eInventoryType::Item)
        return eRewardUIType::Normal;
    if (ResourceDefine::GetResourceTypeFromItemType(inventoryId) == static_cast<int>(eItemType::Material))
        return eRewardUIType::MemoryPiece;
    return eCurrencyId(inventoryId) == eCurrencyId::MemoryPieceCoin ? eRewardUIType::Special : eRewardUIType::Normal;
}

void GoldShopChest::Load(int sortOrder)
{
    // Kept before anything can fail: without the chest the character stands at this depth.
    depth = sortOrder;
    auto resources = ResourceManager::Instance();
    if (!ResourceManager::IsExistResource(eResourceId::VEXEL_COMBINEANIMATION_MANA_SET))
        return;
    Ref<SceneObject> chest = resources->LoadImmediately(eResourceId::VEXEL_COMBINEANIMATION_MANA_SET, sceneObject);
    player = chest ? chest->GetComponentInChildren<VexelPlayer>() : nullptr;
    if (!player)
        return;
    player->Init();
    player->Root()->sceneObject->SetLocalScale({1, 1, 1});   // it stands among widgets
    player->SetSortOffset(depth);
    player->SetVisible(false);
}

void GoldShopChest::Show()
{
    if (player) {
        player->SetVisible(true);
        player->Play("start", nullptr);
    }
    LoadFavourite();
}

void GoldShopChest::LoadFavourite()
{
    // If the motion or this object in it is missing, place is null, and the character hangs on the
    // component's own object instead.
    Ref<VxObject> place = player ? player->Find<VxObject>(FAVOURITE) : nullptr;
    Ref<SceneObject> parent = place ? place->GameObject() : sceneObject;
    UnitSkeletonController::LoadCreate(eSkeletonType::SD_NORMAL, UserData::Instance()->UserInfo->FavoriteUnitId,
                                       UnitDefine::USER_DATA_RARITY, parent,
                                       Bind(this, [this, place](Ref<UnitSkeletonController> figure) {
                                           // Until this has run, Open skips the jump, and Unload
                                           // has no character to destroy.
                                           unitSkeleton = figure;
                                           figure->sceneObject->InitTransform();
                                           if (!place)
                                               figure->sceneObject->SetLocalPosition({0, GROUND, 0});
                                           figure->SetDepth(place ? place->SortOrder() : depth);
                                           figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::POSING);
                                           figure->PlayAnime(Anime::MANA_IDLE, true);
                                       }));
}

void GoldShopChest::Open(const List<AlchemyInventoryData>& gifts, bool isLast)
{
    // This comes before the test for the motion, so the character jumps even when there is no
    // chest.
    if (unitSkeleton) {
        unitSkeleton->PlayAnime(Anime::MANA_JUMP, false);
        // Only the last opening asks for the idle again; after any other one the next Open starts
        // a new jump.
        if (isLast)
            unitSkeleton->EntryAnime(Anime::MANA_IDLE);
    }
    if (!player)
        return;
    // Takes back what SetSpeed may have changed during an earlier opening.
    SetSpeed(1);
    player->Play("open", nullptr);
    // Slots count from 0, the names in the motion from 01. With two gifts, places 01 and 02 are
    // filled and 03 is hidden, which has to be done each time because an earlier opening may have
    // shown it.
    for (int slot = 0; slot < REWARD_ITEM_COUNT; slot++) {
        Ref<VxObject> place = player->Find<VxObject>(Format("OBJ_frm_item_{0:D2}", slot + 1));
        if (!place)
            continue;
        place->SetVisible(slot < gifts.Count());
        if (slot < gifts.Count())
            ShowGift(slot, gifts[slot]);
    }
}

void GoldShopChest::ShowGift(int slot, const AlchemyInventoryData& gift)
{
    // The value of the enum is the index, so the order must stay the same in both: MemoryPiece is
    // 1 and gives "memopi". A new kind needs a name here too, or the index runs past the end.
    static constexpr const char* KINDS[] = {"skipticket", "memopi", "hiseki"};   // by eRewardUIType
    eRewardUIType type = GetUIType(eInventoryType(gift.Type), gift.Id);
    // The name builds all the others: "memopi" leads to the motion "In_memopi", the object
    // "OBJ_memopi" and the digit places "OBJ_memopi_count_01" and "OBJ_memopi_count_02".
    std::string kind = KINDS[static_cast<int>(type)];
    // Open has already found this place under the same name, so it isn't tested again. Another
    // caller would have to make sure of it, and of player, first.
    Ref<VxObject> place = player->Find<VxObject>(Format("OBJ_frm_item_{0:D2}", slot + 1));
    if (VxMotion* motion = place->ChildMotion())
        motion->SetMotionPlay("In_" + kind);
    Ref<VxObject> shown = player->Root()->Find<VxObject>(*place->GameObject(), "OBJ_" + kind, true);
    if (!shown)
        return;
    Ref<VxPlane> picture = player->Root()->Find<VxPlane>(*shown->GameObject(), "PLN_icon_dummy");
    // A Special gift keeps the picture that the motion brings; the others get the icon of their
    // id.
    if (picture && type != eRewardUIType::Special)
        picture->SetOuterTexture(ResourceDefine::GetRewardIconTexture(gift.Id, eInventoryType(gift.Type)));
    // Received and not Count, so that goods which went to the presents are shown as well.
    ShowNumber(*shown, kind, gift.Received);
}

// The first digit stands at the last place.
void GoldShopChest::ShowNumber(VxObject& kind, const std::string& name, int count)
{
    // 12 puts "1" at place 02 and "2" at place 01. 5 puts "5" at place 02 and hides place 01.
    std::string digits = std::to_string(count);
    for (int i = 0; i < REWARD_COUNT_DIGIT; i++) {
        Ref<VxObject> place = player->Root()->Find<VxObject>(
            *kind.GameObject(), Format("OBJ_{0}_count_{1:D2}", name, REWARD_COUNT_DIGIT - i), true);
        if (!place)
            continue;
        bool isUsed = i < static_cast<int>(digits.size());
        place->SetVisible(isUsed);
        if (VxMotion* motion = isUsed ? place->ChildMotion() : nullptr)
            motion->SetMotionPlay(std::string("num_") + digits[i]);
    }
}

void GoldShopChest::SetSpeed(float speed)
{
    if (player)
        player->Motion()->SetMotionSpeed(speed, true);
}

void GoldShopChest::Unload()
{
    // The character may hang inside the chest's motion, so he goes before it does.
    if (unitSkeleton)
        unitSkeleton->Destroy();
    if (player)
        player->sceneObject->Parent()->Destroy();
    // Cleared so that a later Open or SetSpeed finds nothing and does nothing.
    unitSkeleton = nullptr;
    player = nullptr;
}
