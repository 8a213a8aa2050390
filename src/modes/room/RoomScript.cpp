/*
 * Lets a script play in the room with one finger and check what stands there. RunStep takes a verb
 * from the text; for touch and move, ReadPlace turns the rest into a point on the screen, which
 * goes to Input as finger 0. The checks read the items on the floor instead and throw a
 * ScriptError when they don't find what was wanted. AddRoomSteps has to run before a script can
 * use any of this.
 */
#include "modes/room/RoomScript.h"

#include "engine/app/ScriptRunner.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/item/RoomItemFloorProductItem.h"
#include "modes/room/item/RoomItemIconBase.h"
#include "modes/room/item/RoomItemManager.h"
#include "ui/screen/ViewManager.h"

#include <optional>
#include <sstream>

// Lifting names no place, so it happens where the last touch or move went. If ReadPlace throws,
// this keeps its old value.
static Vector2 finger;   // on the screen

// Find compares this text as a whole, so a change of order or spacing here breaks the scripts that
// use it.
static std::string Describe(const RoomItemBase& item)
{
    std::ostringstream text;
    text << item.ItemID() << " " << item.Pos().x << " " << item.Pos().y << " " << NameOf(item.DirType());
    return text.str();
}

// Without a manager the list is empty: printing gives no text, and a search for an item throws.
static List<Ref<RoomItemBase>> AllItems()
{
    List<Ref<RoomItemBase>> items;
    if (auto manager = RoomItemManager::Instance())
        manager->EachUsingItemId([&](RoomItemBase& item) { items.Add(&item); });
    return items;
}

// Uses the room's transform of this moment, so the point is only good until the room moves or
// zooms.
static Vector2 OnScreen(Vector2 inRoom)
{
    Vector3 world = RoomResourceManager::Instance()->MapGameObj()->ToWorld().Point(inRoom);
    return ViewManager::Instance()->CurCamera()->WorldToScreen(world).XY();
}

static Ref<RoomItemBase> ItemOfKind(int itemId)
{
    for (Ref<RoomItemBase> item : AllItems())
        if (item->ItemID() == itemId)
            return item;
    throw ScriptError("no item " + std::to_string(itemId) + " is on this floor");
}

// Others may cover a part of it, and somebody may stand before it.
static Vector2 PlaceOfItem(int itemId)
{
    SceneObject& room = *RoomResourceManager::Instance()->MapGameObj();
    Ref<RoomItemBase> item = ItemOfKind(itemId);
    // The search starts 40 units below the foot and climbs in steps of 6, up to 254 above it. In
    // each row it tries the middle first, then both sides, up to 96 away.
    Vector2 foot = room.ToLocal().Point(item->ItemScalObj()->Position()).XY();
    for (float up = 0; up < 300; up += 6)
        for (float aside : {0, 8, -8, 16, -16, 32, -32, 64, -64, 96, -96}) {
            Vector2 place = foot + Vector2{aside, up - 40}, there = room.ToWorld().Point(place).XY();
            // The managers are asked with the place in the world, but OnScreen wants it in the
            // room, hence the two values.
            if (RoomItemManager::Instance()->GetTouchedItem(there) == item &&
                !RoomCharacterManager::Instance()->GetTouchedCharacter(there))
                return OnScreen(place);
        }
    throw ScriptError("item " + std::to_string(itemId) + " can't be seen");
}

// Its balloon, if it has one
static Vector2 PlaceOfBalloon(int itemId)
{
    Ref<RoomItemBase> item = ItemOfKind(itemId);
    if (item->ItemRootObj()) {
        Vector3 place = item->ItemRootObj()->ToWorld().Point(RoomDefine::BALLOON_ICON_COLLISION_CENTER);
        // The place is only used if the icon answers to a touch there.
        if (item->TouchedIcon(place.XY()))
            return ViewManager::Instance()->CurCamera()->WorldToScreen(place).XY();
    }
    throw ScriptError("item " + std::to_string(itemId) + " has no balloon");
}

// The local position is taken as a place in the room, so characters must hang directly from the
// room object. Unlike with items, nobody checks whether something covers the spot.
static Vector2 PlaceOfUnit(int unitId)
{
    for (Ref<RoomCharacter> chara : RoomCharacterManager::Instance()->CharacterList())
        if (chara->UnitId() == unitId)
            return OnScreen(chara->sceneObject->LocalPosition().XY() + Vector2{0, 50});
    throw ScriptError("unit " + std::to_string(unitId) + " isn't on this floor");
}

static Vector2 ReadPlace(std::istringstream& words)
{
    std::string kind;
    RoomPos pos;
    // The first number is an id for items, balloons and units, and X for cells. If it is missing,
    // the stream fails, the three cases are passed over and the error below tells what is allowed.
    words >> kind >> pos.x;
    if (kind == "item" && words)
        return PlaceOfItem(pos.x);
    if (kind == "balloon" && words)
        return PlaceOfBalloon(pos.x);
    if (kind == "unit" && words)
        return PlaceOfUnit(pos.x);
    words >> pos.y;
    if (!words || (kind != "floor" && kind != "wall"))
        throw ScriptError("where? It takes 'floor X Y', 'wall X Y', 'item ID', 'balloon ID' or 'unit ID'");
    if (kind == "floor")
        return OnScreen(RoomUtil::FloorPosToVec2(pos) + Vector2{0, RoomDefine::MASS_HEIGHT});
    float side = RoomUtil::WallPosToDirType(pos) == RoomDefine::DirType::Left ? 1 : -1;
    Vector2 middle{RoomDefine::MASS_WIDTH_HALP,
                   side * RoomDefine::MASS_HEIGHT_HALP - RoomDefine::MASS_WALL_HEIGHT / 2};
    return OnScreen(RoomUtil::WallPosToVec2(pos) + middle);
}

static std::string PrintRoom(const std::string&)
{
    std::string text;
    for (Ref<RoomItemBase> item : AllItems())
        text += (text.empty() ? "" : ", ") + Describe(*item);
    return text;
}

static void Find(const std::string& wanted)
{
    for (Ref<RoomItemBase> item : AllItems())
        if (Describe(*item) == wanted)
            return;
    throw ScriptError("there is: " + PrintRoom(""));
}

// Numbers left out at the end stay 0: "1001 2" wants level 2 and nothing made.
static void Expect(std::istringstream& words)
{
    int itemId = 0, level = 0, ready = 0;
    words >> itemId >> level >> ready;
    Ref<RoomItemBase> item = ItemOfKind(itemId);
    auto maker = dynamic_cast<RoomItemFloorProductItem*>(item.Get());
    // Items that make nothing count as 0, so their level can be checked too.
    int made = maker ? maker->ProductNum() : 0;
    if (item->Level() != level || made != ready)
        throw ScriptError("it has level " + std::to_string(item->Level()) + " and made " + std::to_string(made));
}

static void RunStep(const std::string& text)
{
    std::istringstream words(text);
    std::string verb, rest;
    // Dropping the spaces after the verb matters for find, which compares the rest of the line
    // exactly.
    words >> verb >> std::ws;
    if (verb == "touch") {
        finger = ReadPlace(words);
        Input::FingerDown(0, finger);
    } else if (verb == "move") {
        finger = ReadPlace(words);
        Input::FingerMove(0, finger);
    } else if (verb == "lift") {
        Input::FingerUp(0, finger);
    } else if (verb == "find") {
        std::getline(words, rest);
        Find(rest);
    } else if (verb == "expect") {
        Expect(words);
    } else {
        throw ScriptError("the room knows touch, move, lift, find and expect");
    }
}

void AddRoomSteps()
{
    ScriptRunner::AddStep("room", &RunStep);
    ScriptRunner::AddPrint("room", &PrintRoom);
}
