// All who live on the floor that is shown: up to five units of its party, and the mascot when something in the house
// has brought her.
#pragma once

#include "core/Singleton.h"
#include "modes/room/character/RoomCharacter.h"
#include "modes/room/character/RoomCharacterAIData.h"

struct UnitDataForView;

class RoomCharacterManager final : public Singleton<RoomCharacterManager> {
public:
    void Create();     // those of the floor; those of the last one go
    void Starting();   // they begin to live
    void Update();     // every frame
    void Finish();     // the room is left
    void ReCreateForExecPartyEdit();   // only those come and go whom the player has exchanged

    const List<Ref<RoomCharacter>>& CharacterList() const { return characterList; }
    int CharacterMax() const { return characterList.Count(); }
    Ref<RoomCharacter> Find(int unitId, int unitSkinNo) const;   // or null
    bool IsUnitId(int unitId) const;
    Ref<RoomCharacter> GetTouchedCharacter(Vector2 place) const;   // the foremost one there; in the world
    static List<UnitDataForView> CollectCharacterList();           // who belongs on the floor

    // By chance, as their nature is
    eRoomCharacterAI LotCharacterAI(eRoomPersonality personality) const
    {
        return charaAiData->LotCharacterAI(personality);
    }
    int LotAnimation(eRoomPersonality personality) const { return charaAiData->LotAnimation(personality); }

    // All of them. The first is the one who came first.
    void ForEachAllAsc(const std::function<void(RoomCharacter&)>& action) const;
    void OpenLikeBalloon();
    void CloseBalloonAllChara();
    void ForceWaitAIAllChara(bool balloonReset);
    void ForceWaitAI(RoomCharacter& character, bool balloonReset);
    void ToggleRender(bool active);
    void PlayCharaTrailEffect();
    void StopCharaTrailEffect();
    bool IsPlayCharaVoice() const;

    // The mascot comes when something for her is placed, and goes with the last of these.
    void AppearVudire();
    void AppearVudire(RoomPos appearPos);
    void DisappearVudire();
    void ChangeVudireStateWaitAI();
    void DeleteCharacterObject(RoomCharacter& chara);

private:
    void runAI();
    void RestTrailsWhileViewMoves();
    void EndEvents();   // all that characters do together
    void forceWaitAIAllChara(const List<int>& ignoredUnitIds, bool balloonReset);
    void changeCharacter(const List<UnitDataForView>& newCharaList, const List<int>& ignoreForceWaitAIUnitIDList);
    void createCharacter(const List<UnitDataForView>& createCharacterList);
    void createCharacter(int unitId, int unitSkinNo, int unitSkinId, RoomPos cell);
    void createVudire(RoomPos pos);
    void deleteCharacterList(int unitId, int unitSkinNo);
    void deleteCharacter(int unitId, int unitSkinNo);
    Ref<RoomCharacter> findVudire() const { return Find(RoomDefine::VUDIRE_UNIT_ID, 1); }

    List<Ref<RoomCharacter>> characterList;
    Ref<RoomCharacterAIData> charaAiData;
    Vector3 viewPlace, viewZoom;
    bool isViewMoving = false;
};
