/*
 * Keeps the characters of the shown floor in step with its party and gives them turns at choosing
 * what to do. The wanted units are compared with characterList: whoever is in both stays, the
 * others are deleted, and those still missing are created on cells drawn from the free ones. The
 * map data is told with WaitOff which cells are taken and with WaitOn when one is given up, so it
 * has to follow each change of the list. The mascot depends on items in the house instead of the
 * party. Create must come before any drawing of actions or poses, since it loads their weights.
 */
#include "modes/room/character/RoomCharacterManager.h"

#include "core/util/Random.h"
#include "data/DeckRecords.h"
#include "data/TutorialDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomCharacterPersonality.h"
#include "engine/base/Format.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/AssetHandle.h"
#include "resource/ResourceManager.h"
#include "rules/RoomUtil.h"
#include "rules/UnitSkin.h"
#include "sound/SoundManager.h"

using eCharaState = RoomObjectBase::eState;
using RoomDefine::VUDIRE_UNIT_ID;
using TutorialDefine::RoomTutorialStep3F;

static int VudireSkinId() { return UnitUtility::GetSkinId(VUDIRE_UNIT_ID, 0); }

// Steps are compared as numbers, and the step itself counts as past: a saved value equal to END
// already gives true for END.
static bool IsTutorialPast(RoomTutorialStep3F step)
{
    return SaveDataManager::Instance()->RoomTutorialStep3F() >= static_cast<int>(step);
}

// The upper bound is left out, so a length of 10 gives 0 to 9. Nothing is checked here: an item or
// another character may already be on the cell.
static RoomPos AnyCell()
{
    int x = Random::Global().Int(0, RoomDefine::MAP_DATA_LENGTH);
    return {x, Random::Global().Int(0, RoomDefine::MAP_DATA_LENGTH)};
}

// Each goes to one only.
static RoomPos getCharacterPos(List<RoomPos>& freeCells)
{
    // Only the mascot gets here with an empty list, since the party is created only while cells
    // are left.
    if (freeCells.IsEmpty())
        return AnyCell();
    // With three cells left this draws 0, 1 or 2; the drawn one is taken out, and the next caller
    // chooses between two.
    int drawn = Random::Global().Int(0, freeCells.Count());
    RoomPos cell = freeCells[drawn];
    freeCells.RemoveAt(drawn);
    return cell;
}

void RoomCharacterManager::Create()
{
    // Loaded once and kept for later floors. Init must run before the first draw, as it prepares
    // the look-up by nature.
    if (!charaAiData) {
        charaAiData =
            ResourceManager::Instance()->LoadResourceImmediately<RoomCharacterAIData>(eResourceId::ROOM_CHARAAI_DATA);
        charaAiData->Init();
    }
    changeCharacter(CollectCharacterList(), {});
}

List<UnitDataForView> RoomCharacterManager::CollectCharacterList()
{
    List<UnitDataForView> units;
    auto all = RoomAllDataManager::Instance();
    // FloorID counts from 1, the decks from 0: floor 2 is decks[1] or the party type one after
    // ROOM_GROUND_FLOOR.
    int floor = all->FloorID - 1;
    if (all->IsOtherRoom()) {
        const auto& decks = all->OtherUserInfo->DeckListForClient;
        // Somebody else may have fewer decks than this floor needs; the list is then empty and no
        // party appears.
        if (floor < decks.Count())
            for (const Shared<UnitDataForView>& unit : decks[floor]->DeckDataForView)
                if (unit->Id != 0)
                    units.Add(*unit);
        return units;
    }
    auto user = UserData::Instance();
    for (int unitId : user->FindPartyUnitIdArray(ePartyType(static_cast<int>(ePartyType::ROOM_GROUND_FLOOR) + floor)))
        if (const auto* own = user->UnitParameterDictionary.TryGet(unitId)) {
            const UnitData& unit = *(*own)->UniqueData;
            // Own units are copied into the type that another player's room delivers, so that the
            // code after this needn't tell the two apart.
            units.Add({.Id = unit.Id,
                       .UnitLevel = unit.UnitLevel,
                       .UnitRarity = unit.UnitRarity,
                       .PromotionLevel = static_cast<int>(unit.PromotionLevel),
                       .SkinData = unit.SkinData,
                       .UniqueEquipSlot = unit.UniqueEquipSlot});
        }
    return units;
}

// runAI passes over anybody who isn't in WaitAI, so nobody gets a turn before this state is
// reached.
void RoomCharacterManager::Starting()
{
    ForEachAllAsc([](RoomCharacter& chara) { chara.ChangeWaitAI(); });
}

// The list stays filled, so the next Create compares against these characters.
void RoomCharacterManager::Finish()
{
    ForEachAllAsc([](RoomCharacter& chara) {
        chara.ForceWaitAI(true);
        chara.Reset();
    });
}

// The mascot isn't forced back to waiting when the party is exchanged, though anything she does
// together with others still ends.
void RoomCharacterManager::ReCreateForExecPartyEdit() { changeCharacter(CollectCharacterList(), {VUDIRE_UNIT_ID}); }

void RoomCharacterManager::Update()
{
    RestTrailsWhileViewMoves();
    runAI();
}

// They lie where the mascot has been, as the screen was then.
void RoomCharacterManager::RestTrailsWhileViewMoves()
{
    Ref<SceneObject> room = RoomResourceManager::Instance()->MapGameObj();
    Vector3 place = room->LocalPosition(), zoom = room->LocalScale();
    // Moving means different from the frame before. If the room goes from x 0 to x 1 and then
    // rests, the first frame stops the trails and the next one starts them again.
    bool isMoving = place != viewPlace || zoom != viewZoom;
    viewPlace = place;
    viewZoom = zoom;
    // Trails are touched only when movement begins or ends, not in each frame between.
    if (isMoving == isViewMoving)
        return;
    isViewMoving = isMoving;
    isMoving ? StopCharaTrailEffect() : PlayCharaTrailEffect();
}

// One in each frame chooses what to do.
void RoomCharacterManager::runAI()
{
    // A change that is already pending rules him out too, or RunAction would decide over it. The
    // order of the list decides who is asked first, and a true CheckEscapeItem passes the turn on.
    for (Ref<RoomCharacter> chara : characterList)
        if (chara->State() == eCharaState::WaitAI && chara->NextState() == eCharaState::WaitAI &&
            !chara->CheckEscapeItem())
            return chara->RunAction();
}

// The same unit in another skin is somebody else here; IsUnitId is the one that ignores the skin.
Ref<RoomCharacter> RoomCharacterManager::Find(int unitId, int unitSkinNo) const
{
    for (Ref<RoomCharacter> chara : characterList)
        if (chara->UnitId() == unitId && chara->UnitSkinNo() == unitSkinNo)
            return chara;
    return nullptr;
}

bool RoomCharacterManager::IsUnitId(int unitId) const
{
    for (Ref<RoomCharacter> chara : characterList)
        if (chara->UnitId() == unitId)
            return true;
    return false;
}

Ref<RoomCharacter> RoomCharacterManager::GetTouchedCharacter(Vector2 place) const
{
    Ref<RoomCharacter> nearest;
    // The greater depth is in front. With equal depths the earlier in the list wins: of 3, 7 and 7
    // it is the first 7.
    for (Ref<RoomCharacter> chara : characterList)
        if (chara->IsTouched(place) && (!nearest || chara->NowDepth() > nearest->NowDepth()))
            nearest = chara;
    return nearest;
}

// The action must not take anybody out of the list: without number 1, number 2 would move into its
// place and be passed over.
void RoomCharacterManager::ForEachAllAsc(const std::function<void(RoomCharacter&)>& action) const
{
    for (int i = 0; i < characterList.Count(); i++)
        action(*characterList[i]);
}

void RoomCharacterManager::OpenLikeBalloon()
{
    ForEachAllAsc([](RoomCharacter& chara) { chara.OpenLikeBalloon(); });
}

void RoomCharacterManager::CloseBalloonAllChara()
{
    ForEachAllAsc([](RoomCharacter& chara) { chara.CloseBalloon(true); });
}

void RoomCharacterManager::ForceWaitAIAllChara(bool balloonReset) { forceWaitAIAllChara({}, balloonReset); }

void RoomCharacterManager::forceWaitAIAllChara(const List<int>& ignoredUnitIds, bool balloonReset)
{
    // What they do together ends for all, even for the ignored ones, who merely keep their own
    // state.
    EndEvents();
    ForEachAllAsc([&](RoomCharacter& chara) {
        if (!ignoredUnitIds.Contains(chara.UnitId()))
            ForceWaitAI(chara, balloonReset);
    });
}

void RoomCharacterManager::ForceWaitAI(RoomCharacter& character, bool balloonReset)
{
    character.ForceWaitAI(true);
    if (balloonReset)
        character.CloseBalloon(false);
}

void RoomCharacterManager::ToggleRender(bool active)
{
    RoomResourceManager::Instance()->CharaMgrObj()->SetActive(active);
    ForceWaitAIAllChara(true);
    PlayCharaTrailEffect();
}

void RoomCharacterManager::PlayCharaTrailEffect()
{
    ForEachAllAsc([](RoomCharacter& chara) { chara.PlayTrailEffect(); });
}

void RoomCharacterManager::StopCharaTrailEffect()
{
    ForEachAllAsc([](RoomCharacter& chara) { chara.StopTrailEffect(); });
}

bool RoomCharacterManager::IsPlayCharaVoice() const
{
    for (Ref<RoomCharacter> chara : characterList)
        if (chara->IsPlayingVoice())
            return true;
    return false;
}

// Those who stay go on where they are.
void RoomCharacterManager::changeCharacter(const List<UnitDataForView>& newCharaList,
                                           const List<int>& ignoreForceWaitAIUnitIDList)
{
    auto all = RoomAllDataManager::Instance();
    EndEvents();
    // Starts as everybody who is wanted and loses those already here. With units 10 and 11 present
    // and 11 and 12 wanted, 10 is deleted, 11 stays and only 12 is left to create.
    List<UnitDataForView> missing = newCharaList;
    // Backwards, because deleteCharacter shortens the list: only places that have been dealt with
    // move up.
    for (int i = characterList.Count() - 1; i >= 0; i--) {
        RoomCharacter& chara = *characterList[i];
        int unitId = chara.UnitId();
        if (!ignoreForceWaitAIUnitIDList.Contains(unitId))
            chara.ForceWaitAI(true);
        // She isn't judged by the party. When she doesn't belong on this floor she goes on to the
        // search below, and is deleted if that finds no match.
        if (unitId == VUDIRE_UNIT_ID && all->IsAppearVudire()) {
            RoomMapDataManager::Instance()->WaitOff(chara.Pos);   // the floor may be a new one
            continue;
        }
        // The skin must match as well, so a change of skin deletes the old character and creates a
        // new one.
        int count = missing.RemoveAll([&](const UnitDataForView& unit) {
            return unit.Id == unitId &&
                   UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Sd) == chara.UnitSkinNo();
        });
        if (count == 0)
            deleteCharacter(unitId, chara.UnitSkinNo());
        else
            RoomMapDataManager::Instance()->WaitOff(chara.Pos);
    }
    createCharacter(missing);
    // Asked for after creating, when the newcomers already hold what they need.
    ResourceManager::Instance()->KickUnloadUnusedAssets();
    // The newcomers are put to waiting too. Balloons are left alone.
    forceWaitAIAllChara(ignoreForceWaitAIUnitIDList, false);
    // Last of all, because the forced waiting above would take her out of the tutorial state
    // again.
    if (!all->IsOtherRoom() && !IsTutorialPast(RoomTutorialStep3F::END) && findVudire())
        findVudire()->ChangeTutorial();
}

// When the floor is too full, the last of the party stay away.
void RoomCharacterManager::createCharacter(const List<UnitDataForView>& createCharacterList)
{
    List<RoomPos> freeCells = RoomMapDataManager::Instance()->SearchNoSetItemPosList();
    // The search leaves out cells with items only, so the cells of those who stayed have to be
    // taken away here.
    for (Ref<RoomCharacter> chara : characterList)
        freeCells.Remove(chara->Pos);
    bool isOther = RoomAllDataManager::Instance()->IsOtherRoom();
    for (const UnitDataForView& unit : createCharacterList)
        if (!freeCells.IsEmpty())
            createCharacter(unit.Id, UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Sd, isOther),
                            RoomSkeletonController::UnitDataForViewToSkinId(unit), getCharacterPos(freeCells));
    bool isShown = IsTutorialPast(RoomTutorialStep3F::START_SHOW_RELEASE_DIALOG);
    createVudire(isShown ? RoomDefine::TUTORIAL_VUDIRE_POS : getCharacterPos(freeCells));
}

// It must be active while it is built.
void RoomCharacterManager::createCharacter(int unitId, int unitSkinNo, int unitSkinId, RoomPos cell)
{
    Ref<SceneObject> root = RoomResourceManager::Instance()->CharaMgrObj();
    bool isShown = root->IsActiveSelf();
    root->SetActive(true);
    // The nature belongs to the character, not to the single unit, hence GetCharaId. Without an
    // entry he gets DEF.
    auto nature = MasterDataManager::Instance()->masterRoomCharacterPersonality->Get(UnitUtility::GetCharaId(unitId));
    // If the skeleton can't be loaded nobody joins the list and the cell isn't marked as taken.
    if (auto skeleton = RoomSkeletonController::LoadCreateImmidiateBySkinId(unitSkinId, root)) {
        auto chara = skeleton->sceneObject->AddComponent<RoomCharacter>();
        chara->Create(skeleton, unitId, unitSkinNo,
                      nature ? eRoomPersonality(nature->characterPersonality) : eRoomPersonality::DEF);
        chara->SetPosFloor(cell);
        RoomMapDataManager::Instance()->WaitOff(cell);
        characterList.Add(chara);
    }
    // Put back as it was, so that newcomers stay hidden while the others are.
    root->SetActive(isShown);
}

void RoomCharacterManager::createVudire(RoomPos pos)
{
    auto all = RoomAllDataManager::Instance();
    // This runs with each change of the party, so findVudire is what keeps her from coming twice.
    if (!RoomUtil::IsRoom3FContentReleased(UserData::Instance()->NowUnixTime()) || !all->IsAppearVudire() ||
        !all->IsSetVudireItemNowHouse() || findVudire())
        return;
    // Skin number 1 is what findVudire looks for; with another number she would never be found
    // again. An invalid place means any cell.
    createCharacter(VUDIRE_UNIT_ID, 1, VudireSkinId(), pos.IsInvalid() ? AnyCell() : pos);
    ResourceManager::Instance()->SetUnloadType(eBundleId::ROOM_SKELETONUNIT, VudireSkinId(), eUnloadType::Common);
}

// Gives up the cell and the place in the list, but leaves the object alive: DisappearVudire still
// needs it for her exit.
void RoomCharacterManager::deleteCharacterList(int unitId, int unitSkinNo)
{
    Ref<RoomCharacter> chara = Find(unitId, unitSkinNo);
    if (!chara)
        return;
    chara->LeaveEvents();
    RoomMapDataManager::Instance()->WaitOn(chara->Pos);
    characterList.Remove(chara);
}

void RoomCharacterManager::deleteCharacter(int unitId, int unitSkinNo)
{
    // Looked up first, since after the next line Find no longer knows him.
    Ref<RoomCharacter> chara = Find(unitId, unitSkinNo);
    deleteCharacterList(unitId, unitSkinNo);
    if (chara)
        DeleteCharacterObject(*chara);
}

void RoomCharacterManager::DeleteCharacterObject(RoomCharacter& chara)
{
    // The trail hangs on the character's object and would be destroyed with it, so it is detached
    // first.
    chara.CleanupTrailEffect();
    // The mascot's skeleton was given the Common unload type in createVudire and isn't unloaded
    // with her.
    if (chara.UnitId() != VUDIRE_UNIT_ID)
        chara.UnloadSkeletonResource();
    SoundManager::Instance()->RemoveCueSheet(Format(SoundTables::VOICE_ROOM_CUESHEET_FORMAT, chara.UnitId()));
    chara.sceneObject->Destroy();
}

void RoomCharacterManager::AppearVudire()
{
    if (Ref<RoomItemBase> item = RoomControllerBaseSingleton::Instance()->SelectItem())
        AppearVudire(item->GetAppearVudirePos());
}

void RoomCharacterManager::AppearVudire(RoomPos appearPos)
{
    auto all = RoomAllDataManager::Instance();
    if (findVudire() || !all->IsSetVudireItemNowHouse())
        return;
    // Comes before createVudire, which refuses unless IsAppearVudire holds.
    all->UpdateMyApperVudireFloorID();
    createVudire(appearPos);
    // Asked again, because createVudire may have refused or the skeleton may have failed to load.
    if (findVudire())
        findVudire()->ChangeAppearNow();
}

void RoomCharacterManager::DisappearVudire()
{
    auto all = RoomAllDataManager::Instance();
    if (all->IsSetVudireItemNowHouse())
        return;
    all->InitMyAppearVudireFloorID();
    Ref<RoomCharacter> vudire = findVudire();
    if (!vudire || vudire->State() == eCharaState::Disapper)
        return;
    // Off the list before her exit begins, so she gets no more turns or touches, and a new item
    // can already bring her back.
    deleteCharacterList(VUDIRE_UNIT_ID, vudire->UnitSkinNo());
    // While the characters are hidden nobody would see her go, so the object is destroyed at once.
    if (RoomResourceManager::Instance()->CharaMgrObj()->IsActiveSelf())
        vudire->ChangeDisapperNow();
    else
        DeleteCharacterObject(*vudire);
}

void RoomCharacterManager::ChangeVudireStateWaitAI()
{
    if (Ref<RoomCharacter> vudire = findVudire())
        vudire->ChangeWaitAI();
}
