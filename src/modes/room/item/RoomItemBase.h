// A piece of furniture in the room: its pictures, its shape, its place, and what the player does with it. RoomItemFloor
// and RoomItemWall know how it stands or hangs.
#pragma once

#include "modes/room/data/RoomItemData.h"
#include "modes/room/item/RoomItemObject.h"
#include "modes/room/item/RoomItemScale.h"
#include "modes/room/item/RoomObjectBase.h"

class RoomCharacter;
class RoomEffect;
class RoomItemFuncVoiceTextCareTaker;
class RoomItemIconBase;
class RoomMeshController;

class RoomItemBase : public RoomObjectBase {
public:
    enum class eType { None, Floor, Wall, FloorLevelUp, FloorProductItem, Max };
    using DirTypes = RoomDefine::DirType;

    static constexpr int CARRIED_DEPTH = 7000;   // above all that stands
    static constexpr float CARRIED_Z = -1000;

    virtual eType Type() const = 0;

    void Create(int index, Shared<RoomItemSetData> setData);   // where its data says
    void CreateWarehouseShop(int index, Shared<RoomItemSetData> setData, DirTypes setDirType);   // in the player's hand

    // Its data
    int ItemID() const { return workItemData->ItemID; }
    int Level() const { return workItemData->Level; }
    int SerialID() const { return workItemData->SerialID; }
    RoomPos Pos() const { return workItemData->Pos; }
    DirTypes DirType() const { return workItemData->DirType; }
    eRoomItemFunc FuncType() const { return workItemData->FuncType; }
    Shared<RoomItemSetData> WorkItemData() const { return workItemData; }
    Ref<const RoomItemSetupData> SetupData() const { return setupData; }   // an empty one when it is missing
    RoomDefine::eItemType ItemType() const { return itemType; }
    int Width() const { return width; }
    int Height() const { return height; }
    int ItemIndex() const { return itemIndex; }
    void UpdateSerialID(int serialID);
    void UpdateWorkItemData();   // tells the layout

    // Its place. While it is carried it keeps the old one, and takes up no cells.
    virtual void SetPos(RoomPos pos) = 0;
    void ChangePos(RoomPos pos, DirTypes setDirType, bool isNewItem);   // put down
    virtual void SetMovePos(RoomPos pos) = 0;                           // carried there
    virtual bool IsMovePos(RoomPos pos, DirTypes setDirType) = 0;       // it would fit
    virtual void AddPosFlag(RoomPos pos, DirTypes setDirType) = 0;      // takes up its cells
    virtual void RemoveFlag(RoomPos pos, DirTypes setDirType) = 0;
    RoomPos MovePos() const { return movePos; }
    void SetDirType(DirTypes setDirType);    // for good
    void MoveDirType(DirTypes setDirType);   // only to be seen

    // What the player does
    void TouchExec();   // a tap
    void SelectOn() { EntryExecSelect(eRoomColor::GREEN); }
    void SelectOff() { RemoveExecSelect(); }
    void MoveOn();    // lifted
    void MoveOff();   // back to where its data says
    void ShowGrid(bool show);
    void SetGridColor(eRoomColor color);
    void StartSetupAnimation();   // put down
    void StartSelectAnime();
    void StopSelectAnime();

    // How it is drawn
    virtual void SetDepth(int setDepth) = 0;
    void SetSortDepth(int depth);   // by RoomSortOrderManager
    int BaseDepth() const { return baseDepth; }
    int NowDepth() const { return nowDepth; }
    void SetColor(Color color) override;
    virtual void SetCulling(const List<RoomPos>& selectedPosList) = 0;   // unless all its cells are among these
    void SetCullingMode(bool enable);
    bool IsCulling() const { return isCulling; }
    void SetDrawParts(DirTypes dirType);

    void PlayAnime(const std::string& animeName, bool loop);   // if it can
    virtual void PlayWaitAnimeAndSkin();

    // What floats above it (in the player's own room), and whether that can be tapped
    virtual Ref<RoomItemIconBase> TouchedIcon(Vector2 /*place*/) const { return nullptr; }   // null: none is there
    Ref<SceneObject> ItemRootObj() const { return itemRootObj; }   // or null
    int IconDepth() const;
    virtual void UpdateConnect() {}   // the server has told something new of what it makes or of its level

    // While it rises in level; and what is seen when it has risen
    bool IsNowLevelUp() const { return workItemData->LevelUpStartTime() != 0; }
    bool IsLevelUpPossible() const;             // its time has passed
    int64_t GetLevelUpRealTime() const;         // seconds to go
    float GetLevelUpRemainTimeParsent() const;  // from 0 to 1
    void LevelUpExec();

    // Whoever uses it. A timing is the beginning, the middle or the end of that.
    void PlayAnimation(eRoomPersonality personality, int aiNo, eRoomAnimeTiming timing, DirTypes showDirType);
    void PlaySyncAnimation(eRoomPersonality personality, int aiNo, int patternIndex, eRoomAnimeTiming timing,
                           DirTypes showDirType);
    void SyncUpdate(float deltaTime);
    void StopAnimation();
    virtual RoomPos GetAnimePos() const = 0;          // the first place from which it is used, or invalid
    virtual bool IsAnimePosEnableAll() const = 0;     // all such places are free
    virtual RoomPos GetAppearVudirePos() const = 0;   // where the mascot comes
    void SetAnimeFlag(int animePosNo, bool isTaken);
    bool IsAnimeFlag(int animePosNo) const;           // taken
    bool IsAnimeFlagUseAll() const { return animeFlag.Contains(true); }
    void AddUseCharaIndex(Ref<RoomCharacter> chara) { useCharaList.Add(chara); }
    void RemoveUseCharaIndex(Ref<RoomCharacter> chara) { useCharaList.Remove(chara); }
    void CharaForceWaitAI(bool balloonReset);   // nobody uses it any more
    int OldPlayAnimeId = -1, OldRandomAiNo = -1;   // the motion that was played with it last

    // Somebody's desk speaks for him.
    void SetCharaBalloonText();
    void CloseCharaBalloonText();

    RoomItemScale& ItemScal() const { return *itemScal; }
    Ref<SceneObject> ItemScalObj() const { return itemScal->sceneObject; }
    RoomItemObject& ItemObject() { return itemObject; }

    // Taps that its states answer
    void SetAIEvent(eAIEvent event);
    bool RunAIEvent();

protected:
    void EntryStateExec() override;
    void Exec() override;
    virtual void CreateObject() {}               // what belongs to it beside its pictures
    virtual void SetObjectSortDepth(int) {}      // of what floats above it
    void StandAt(RoomPos pos, Vector2 place, int depth);
    void HideUnless(const List<RoomPos>& selectedPosList, const List<RoomPos>& cells);
    RoomMeshController& Grid();   // below it

    int baseDepth = -1, nowDepth = -1;
    RoomPos movePos = RoomDefine::INVALID_POS;
    Vector3 centerPos;   // of the footprint
    Ref<SceneObject> itemRootObj;

private:
    void CreateCommonFunc(int index, Shared<RoomItemSetData> setData);
    void ChangeElement();
    void ChangeElementLvUp();
    void PlaceIcons();
    void FinishLevelUp(const List<Ref<RoomEffect>>& flashes);
    Routine FlashAgain(List<Ref<RoomEffect>> flashes);
    void PlayUse(const List<std::string>& names, DirTypes showDirType);
    void EachSkeleton(const std::function<void(SkeletonController&)>& action) const;

    int itemIndex = -1, width = -1, height = -1;
    RoomDefine::eItemType itemType = RoomDefine::eItemType::None;
    bool isCulling = false;
    List<bool> animeFlag;   // by the places from which it is used
    List<Ref<RoomCharacter>> useCharaList;
    Shared<RoomItemFuncVoiceTextCareTaker> funcVoiceText;   // or null
    Shared<RoomItemSetData> workItemData;
    Ref<const RoomItemSetupData> setupData;
    Ref<RoomItemScale> itemScal;
    RoomItemObject itemObject;
    Ref<RoomMeshController> grid;
};
