// What the others of a clan ask for and give. It follows from the clan and the time, never from chance.
#include "server/ClanChatBook.h"
#include "server/ClanHelpEquipment.h"
#include "server/MasterBook.h"
#include "server/People.h"

struct Chest {
    void Fields(FieldList& list);
    List<InventoryInfo> userEquip;
};
FIELDS(Chest, userEquip)

void EquipmentRequests::CatchUp()
{
    List<int> people =
        NumbersOf("SELECT viewer_id FROM clan_member WHERE clan_id = ? AND viewer_id < ? ORDER BY viewer_id",
                  {clanId, Players::FIRST_VIEWER_ID});
    if (people.IsEmpty())
        return;
    for (int id : NumbersOf("SELECT message_id FROM clan_equipment WHERE clan_id = ? ORDER BY message_id DESC LIMIT 20",
                            {clanId}))
        GiveTo(*Find(id), people);
    AskForSomething(people);
}

// Each of them gives once, one piece or two, and they take their time. When one of them asks, half is left to the
// player.
void EquipmentRequests::GiveTo(const Request& request, const List<int>& people)
{
    constexpr int64_t FIRST = 150, BETWEEN = 25 * 60;
    bool isForPlayer = !People::IsOneOfThem(request.viewerId);
    int most = isForPlayer ? request.num : request.num / 2;
    for (int i = 0; i < people.Count(); i++) {
        int viewerId = people[(request.messageId + i) % people.Count()];
        int64_t time = request.time + FIRST + i * BETWEEN;
        int room = most - GivenTo(request.messageId);
        if (time > std::min(visit.time, request.time + interval) || room < 1)
            return;
        if (viewerId != request.viewerId && !GivenTo(request.messageId, viewerId))
            Add(request, viewerId, std::min(room, 1 + i % 2), time);
    }
}

// Something that the player has, so that he can help. Nobody asks while he waits for an answer.
void EquipmentRequests::AskForSomething(const List<int>& people)
{
    constexpr int64_t BETWEEN = 7 * 3600;
    constexpr int COUNT = 10, WHO_KNOW_EACH_OTHER = 3;
    int64_t last = NumberOf("SELECT MAX(time) FROM clan_equipment WHERE clan_id = ? AND viewer_id < ?",
                            {clanId, Players::FIRST_VIEWER_ID});
    ClanChatBook chat(visit, clanId);
    if (people.Count() < WHO_KNOW_EACH_OTHER || last + BETWEEN > visit.time || chat.IsSomebodyWaiting())
        return;
    MasterBook book;
    List<int> wanted;
    for (const InventoryInfo& stock : visit.player.Read<Chest>().userEquip)
        if (stock.Stock > 0 &&
            book.NumberOf("SELECT enable_donation FROM equipment_data WHERE equipment_id = ", stock.Id) > 0)
            wanted.Add(stock.Id);
    if (wanted.IsEmpty())
        return;
    int turn = chat.LatestId(), viewerId = people[turn * 3 % people.Count()];
    int messageId = chat.Post(viewerId, eClanChatMessageType::DONATION);
    Add({messageId, viewerId, wanted[turn % wanted.Count()], COUNT, visit.time});
}
