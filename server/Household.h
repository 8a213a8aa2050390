// A player's units, and what he makes them grow with. The server reckons all of it: what the game has planned is done with
// what he really has, or refused whole.
//
//     Household home(visit);
//     UnitData& unit = home.UnitOf(request.unitId);
//     home.PutOn(unit, request.equipSlotNum);
//     return home.Save<UnitCraftEquipReceiveParam>(unit);
#pragma once

#include "data/CurrencyRecords.h"
#include "data/UnitData.h"
#include "data/UnitRequests.h"
#include "data/UserRecords.h"
#include "server/Api.h"
#include "server/MasterBook.h"

struct ItemInfo;

class Household {
public:
    explicit Household(Visit& visit) : player(visit.player), owned(player.Read<Possessions>()) {}

    UnitData& UnitOf(int unitId);
    void Feed(UnitData& unit, const List<ItemInfo>& sweets);   // what is too much for the player's level is lost
    void PutOn(UnitData& unit, int slotNumber);                // a piece that he hasn't got is made
    InventoryInfo HeldPiece(int equipmentId) const;   // what is left of it; refused unless he had it, ready-made
    void Craft(int equipmentId, int held);            // one more than he holds
    void RaiseSkills(UnitData& unit, const List<SkillLevelUpDetail>& steps);
    void LendSkill(UnitData& unit, int place, const UnitData& owner, int ownersPlace);   // between twins
    void Promote(UnitData& unit);   // what it wore stays behind, less what enhanced it
    void AddStar(UnitData& unit);
    InventoryInfo Sell(eInventoryType type, int id, int count, int held);   // answers what is left of it
    Shared<UserGold> Purse() const { return MakeShared<UserGold>(owned.userGold); }
    const List<UnitData>& Units() const { return owned.unitList; }
    const List<InventoryInfo>& Items() const { return owned.itemList; }   // with what is used up, as the next two
    const List<InventoryInfo>& Memories() const { return owned.materialList; }
    const List<InventoryInfo>& Equipment() const { return owned.userEquip; }

    // Equipment that belongs to one unit alone (UniqueEquipment.cpp)
    void CraftUnique(int equipmentId, int held);
    void PutOnUnique(UnitData& unit, int slotNumber);   // it is made if he hasn't got it
    void RaiseUnique(UnitData& unit, int slotNumber, int shownRank);

    // What a plan has told the player. When something else is used up it was for another time: an older plan, or one that
    // has come twice.
    void RequireUsed(const List<UserEquipParameterIdCount>& pieces, const List<UserEquipParameterIdCount>& items = {});

    // All that is paid; refused when he hasn't got so much.
    void TakeItem(int id, int count);
    void TakeEquipment(int id, int count);
    void PayGold(int price);
    List<InventoryInfo> Used() const;   // what is left of all that was taken

    void Save() { player.Write(owned); }
    // With the answer: the unit as it is now, and what is left of all that was used up
    template <class Answer>
    Answer Save(UnitData& unit)
    {
        Answer answer;
        answer.UnitData = AsItIsNow(unit);
        Tell(answer);
        return answer;
    }
    template <class Answer>
    void Tell(Answer& answer)
    {
        Save();
        if constexpr (requires { answer.UserGold; })
            answer.UserGold = Purse();
        if constexpr (requires { answer.ItemData; })
            answer.ItemData = usedItems;
        if constexpr (requires { answer.ItemList; })
            answer.ItemList = usedItems;
        if constexpr (requires { answer.EquipList; })
            answer.EquipList = usedEquipment;
        if constexpr (requires { answer.RefundItems; })
            answer.RefundItems = returnedItems;
    }
    static Shared<UnitData> AsItIsNow(const UnitData& unit);   // the game works out its power

private:
    struct Possessions {
        void Fields(FieldList& list);

        ::UserInfo userInfo;
        ::UserGold userGold;
        List<UnitData> unitList;
        List<InventoryInfo> itemList, materialList, userEquip;
    };

    static constexpr int PARTS = 10;   // of a recipe, at most

    static bool Take(List<InventoryInfo>& stocks, int id, int count, List<InventoryInfo>& used);
    InventoryInfo& StockOf(int equipmentId);
    void Need(int equipmentId);
    void Make(int equipmentId);         // out of its parts, which are made as well where they are missing
    void PayFor(const Query& recipe);   // its price, then each part with how many of it
    EquipSlot& UniqueSlotOf(UnitData& unit, int slotNumber);
    void MakeUnique(const UnitData& unit, int equipmentId);   // whose rank must allow it
    void ReturnThreads(int points);
    void LearnSkills(UnitData& unit);

    Player& player;
    Possessions owned;
    MasterBook book;
    List<InventoryInfo> usedItems, usedEquipment, returnedItems;
    Dictionary<int, int> usedParts;   // how many went into what he made or put on
};
