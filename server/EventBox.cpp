/*
 * Rebuilds a player's box of prizes from the content file and from what he has drawn, and lets him
 * draw from it or exchange it. The constructor works out the current box, Draw takes the payment,
 * picks prizes by chance and puts them among his presents, and Exchange goes on to the next box.
 * They share the list of prizes with the number left of each, and Keep alone writes the state
 * back, so a change to it is lost unless Keep follows. A request that can't be granted ends in a
 * thrown Refusal.
 */
#include "server/EventBox.h"

#include "core/util/Random.h"
#include "engine/scene/Assets.h"
#include "server/Api.h"
#include "server/Presents.h"
#include "server/Rewards.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {

struct Settings {
    struct Most {
        void Fields(FieldList& list);
        int maxGachaCount = 0;
    };
    void Fields(FieldList& list);
    Most iniSetting;
};

}

FIELDS(EventBox::Own, gachaId, step, draws, drawn)
FIELDS(EventBox::OwnBoxes, Optional(eventBoxes))
FIELDS(Settings::Most, maxGachaCount)
FIELDS(Settings, iniSetting)

static const json& Text()
{
    // The file is read once, at the first use, so later changes to it show only after a restart.
    // The last two arguments make a broken file throw and allow comments in it.
    static const json text =
        json::parse(Assets::ReadFile(Assets::ContentFolder() + "/boxes.json"), nullptr, true, true);
    return text;
}

// An unknown gacha yields a null value, whose size is 0. The constructor refuses on that before
// anything looks into a box.
static int CountOf(int gachaId)
{
    return static_cast<int>(Text()["boxes"].value(std::to_string(gachaId), json()).size());
}

static const json& BoxOf(int gachaId, int step)
{
    // Past the last box the last one comes again: with 5 boxes, step 7 reads index 4. There must
    // be at least one box.
    return Text()["boxes"][std::to_string(gachaId)][std::min(step, CountOf(gachaId)) - 1];
}

static List<EventBoxGachaSet> PrizesOf(int gachaId, int step)
{
    constexpr int IDS_OF_A_BOX = 100;
    List<EventBoxGachaSet> prizes;
    auto add = [&](const json& prize, EventBoxGachaSet set) {
        // The third prize of box 2 gets 2 * 100 + 2 + 1 = 203. What a player has drawn is kept
        // under these ids, so moving prizes about in the file would credit his draws to others.
        set.BoxSetId = std::min(step, CountOf(gachaId)) * IDS_OF_A_BOX + prizes.Count() + 1;
        set.Step = step;
        // The number in the box stands last in each row, whether the row names a thing or a list.
        set.InboxCount = set.RemainInboxCount = prize.back();
        set.DispGroup = set.ResetTarget ? 1 : 2;
        prizes.Add(set);
    };
    const json& box = BoxOf(gachaId, step);
    for (bool isRare : {true, false})
        for (const json& prize : box.value(isRare ? "rare" : "prizes", json::array()))
            add(prize, {.RewardType = eInventoryType(prize[0].get<int>()),
                        .RewardId = prize[1],
                        .RewardCount = prize[2],
                        .ResetTarget = isRare});
    for (const json& prize : box.value("unknown", json::array()))
        add(prize, {.RewardType = eInventoryType::Equip, .RewardCount = prize[1], .OddsFile = prize[0]});
    return prizes;
}

// The name of a list stands for what nobody knows before it is drawn.
static int PieceOf(const std::string& list, Random& luck)
{
    // The index stays in range because Int leaves out its upper bound. A list that the file
    // doesn't have throws.
    const json& pieces = Text()["lists"].at(list);
    return pieces[luck.Int(0, static_cast<int>(pieces.size()))];
}

EventBox::EventBox(Visit& visit, int eventId, int gachaId)
    : visit(visit), eventId(eventId), gachaId(gachaId), book(visit, eventId), boxes(visit.player.Read<OwnBoxes>())
{
    if (CountOf(gachaId) == 0 ||
        master.NumberOf("SELECT event_id FROM event_gacha_data WHERE gacha_id = ", gachaId) != eventId)
        throw Refusal("This event has no boxes.");
    // Without an entry for this gacha, mine ends at the count, which is just the place of the one
    // added next. It is stored only once Keep runs.
    while (mine < boxes.eventBoxes.Count() && Mine().gachaId != gachaId)
        mine++;
    if (mine == boxes.eventBoxes.Count())
        boxes.eventBoxes.Add({.gachaId = gachaId});
    prizes = PrizesOf(gachaId, Mine().step);
    for (const EventBoxGachaHitRewardInfo& hit : Mine().drawn)
        for (EventBoxGachaSet& prize : prizes)
            if (prize.BoxSetId == hit.BoxSetId)
                prize.RemainInboxCount = std::max(0, prize.InboxCount - hit.HitRewardCount);
}

EventGachaInfo EventBox::Tell() const { return {Mine().step, prizes}; }

// From then on the boxes are alike.
List<EventBoxGachaSet> EventBox::Lineup() const
{
    List<EventBoxGachaSet> lineup;
    for (int step = 1; step <= CountOf(gachaId); step++)
        lineup.AddRange(PrizesOf(gachaId, step));
    return lineup;
}

static int LeftIn(const List<EventBoxGachaSet>& prizes, bool isRareOnly = false)
{
    int left = 0;
    for (const EventBoxGachaSet& prize : prizes)
        left += isRareOnly && !prize.ResetTarget ? 0 : prize.RemainInboxCount;
    return left;
}

// Each thing in the box is as likely as any other. The same luck for the same player, so that runs can be repeated.
List<EventBoxGachaHitRewardInfo> EventBox::TakeOut(int times, Random& luck)
{
    // One hit for each prize, in the same order, even when nothing is drawn of it. Draw relies on
    // the equal positions.
    List<EventBoxGachaHitRewardInfo> hits;
    for (const EventBoxGachaSet& prize : prizes)
        hits.Add({.BoxSetId = prize.BoxSetId});
    for (int left = LeftIn(prizes); times > 0; times--, left--) {
        // With 2, 0 and 5 left, place is 0 to 6. A 4 passes the first prize and becomes 2, passes
        // the empty one, and falls on the third. times must not exceed what is left, which Pay has
        // checked.
        int place = luck.Int(0, left), i = 0;
        while (place >= prizes[i].RemainInboxCount)
            place -= prizes[i++].RemainInboxCount;
        prizes[i].RemainInboxCount--;
        hits[i].HitRewardCount++;
    }
    return hits;
}

void EventBox::Keep()
{
    // What was taken is kept, not what is left, and prizes still untouched are left out. After an
    // exchange the list is therefore empty.
    Mine().drawn.Clear();
    for (const EventBoxGachaSet& prize : prizes)
        if (prize.RemainInboxCount < prize.InboxCount)
            Mine().drawn.Add({prize.BoxSetId, prize.InboxCount - prize.RemainInboxCount});
    visit.player.Write(boxes);
}

// The column becomes part of the query's text, so it must be a name written in the code, as in
// Pay.
int EventBox::Ask(const char* column)
{
    return master.NumberOf(std::string("SELECT ") + column + " FROM event_gacha_data WHERE gacha_id = ", gachaId);
}

// The whole rest may be more than is drawn at once otherwise.
void EventBox::Pay(int times, int ticketsShown)
{
    int left = LeftIn(prizes), most = visit.player.Read<Settings>().iniSetting.maxGachaCount;
    // If 100 is the most and 250 are left, a request for 250 passes from the repeat step on, while
    // 249 is refused.
    bool isAll = times == left && Mine().step >= Ask("repeat_step");
    if (times < 1 || times > left || (times > most && !isAll))
        throw Refusal("You can't draw so many prizes from this box.");
    InventoryInfo tickets{.Id = Ask("item_id"), .Type = eInventoryType::Item, .Count = times * Ask("cost")};
    // A request sent twice still shows the old number of tickets, so the second is refused instead
    // of paid again.
    if (ticketsShown != Rewards::StockOf(visit.player, tickets))
        throw Refusal("Your tickets have changed meanwhile. Please look at the box again.");
    if (!Rewards::Take(visit.player, tickets))
        throw Refusal("You haven't got enough tickets.");
}

EventGachaExecReceiveParam EventBox::Draw(int times, int ticketsShown)
{
    Pay(times, ticketsShown);
    // This must be read before TakeOut lowers the numbers.
    bool hadRare = LeftIn(prizes, true) > 0;
    // The count of requests gives each draw its own seed. It is raised here and stored by Keep.
    Random luck(visit.player.viewerId + 7919 * Mine().draws++);
    EventGachaExecReceiveParam answer;
    answer.DrawResult = TakeOut(times, luck);
    for (int i = 0; i < prizes.Count(); i++)
        GiveOut(prizes[i], answer.DrawResult[i].HitRewardCount, luck, answer);
    answer.DrawResult.RemoveAll([](const EventBoxGachaHitRewardInfo& hit) { return hit.HitRewardCount == 0; });
    Keep();
    // The boss comes with the draw that takes the last rare prize, not with later ones that empty
    // the rest.
    if (int boss = BoxOf(gachaId, Mine().step).value("boss", 0); boss && hadRare && LeftIn(prizes, true) == 0)
        answer.UnlockBosses = book.LetOut(boss);
    return answer;
}

void EventBox::GiveOut(const EventBoxGachaSet& prize, int count, Random& luck, EventGachaExecReceiveParam& answer)
{
    constexpr int OUT_OF_THE_BOX = 11;
    bool isUnknown = !prize.OddsFile.empty();
    // Equal goods become one present: a prize of 100 pieces hit 3 times is given as 300. An
    // unknown prize is rolled for each hit, so it may become several presents.
    Dictionary<int, int> goods;   // how much of each
    for (int i = 0; i < count; i++) {
        int id = isUnknown ? PieceOf(prize.OddsFile, luck) : prize.RewardId;
        goods.Set(id, goods.Get(id, 0) + prize.RewardCount);
    }
    for (auto [id, number] : goods) {
        InventoryInfo good{.Id = id, .Type = prize.RewardType, .Count = number, .Received = number};
        Presents::Add(visit, good, OUT_OF_THE_BOX, eventId);
        answer.AddPresentCount++;
        if (isUnknown)
            answer.RewardInfoList.Add(good);
    }
}

void EventBox::Exchange()
{
    // The full box is asked, since the current one can't tell rare prizes that are gone from none
    // at all. With rare ones only those must be drawn; without them the whole box must be empty.
    bool hasRare = LeftIn(PrizesOf(gachaId, Mine().step), true) > 0;
    if (LeftIn(prizes, hasRare) > 0)
        throw Refusal("There is still something in this box that you would miss.");
    Mine().step++;
    prizes = PrizesOf(gachaId, Mine().step);
    Keep();
}
