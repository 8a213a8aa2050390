// The jukebox: which songs a player has bought, and where he lets which of them play.
#include "outgame/jukebox/JukeboxRequests.h"
#include "server/House.h"
#include "server/Rewards.h"

namespace {

// The musical part of a player's record. Play keeps at most one entry in bgm for each place; a
// place without one has the usual music.
struct Records {
    void Fields(FieldList& list);
    bool HasBought(int musicId) const;

    List<MusicIdData> bgm;
    List<MusicPurchasedData> musicListPurchased;
    List<int> readStoryIds;
};

}

FIELDS(Records, Optional(bgm), Optional(musicListPurchased), readStoryIds)

static constexpr int GIVEN = -1, OF_NO_STORY = -1;

bool Records::HasBought(int musicId) const
{
    for (const MusicPurchasedData& music : musicListPurchased)
        if (music.MusicId == musicId)
            return true;
    return false;
}

// At home, and on the floors that he has
static List<int> PlacesOf(Visit& visit)
{
    // Floors follow ROOM_1F without gaps: a house with two gives HOME, ROOM_1F and ROOM_1F + 1.
    // The jukebox shows this list, and Play checks choices against it.
    List<int> places{static_cast<int>(eBGMKey::HOME)};
    int floors = House(visit).Show().RoomLayout->floorLayout.Count();
    for (int i = 0; i < floors; i++)
        places.Add(static_cast<int>(eBGMKey::ROOM_1F) + i);
    return places;
}

static MusicTopReceiveParam ShowJukebox(Visit& visit, const MusicTopPostParam&)
{
    MusicTopReceiveParam answer;
    answer.BgmKeys = PlacesOf(visit);
    answer.MusicListPurchased = visit.player.Read<Records>().musicListPurchased;
    return answer;
}

// Its price, as long as it is on sale; GIVEN for what costs nothing. Some belong to stories that he must have read.
static int PriceOf(const Visit& visit, const Records& records, int musicId)
{
    std::string now = MasterBook::Date(visit.time);
    MasterBook book;
    // A song of a story starts at pre_shop_start if it has one, others at shop_start. An empty
    // shop_end means no end, and a song with the cost -1 stays available after its end.
    Query song = book.master.Query(
        "SELECT cost_item_num, story_id FROM music_list WHERE music_id = " + std::to_string(musicId) + " AND " + now +
        " >= iif(story_id = -1 OR pre_shop_start = '', shop_start, pre_shop_start)"
        " AND (cost_item_num = -1 OR shop_end = '' OR shop_end >= " + now + ")");
    if (!song.Step())
        throw Refusal("This song can't be had now.");
    if (int story = song.GetInt(1); story != OF_NO_STORY && !records.readStoryIds.Contains(story))
        throw Refusal("This song belongs to a story that you haven't read yet.");
    return song.GetInt(0);
}

// The price is asked for first, so a song that is no longer on sale is refused as such even if the
// player owns it. Nothing changes before Take, which is the last step that can refuse.
static MusicBuyReceiveParam Buy(Visit& visit, const MusicBuyPostParam& request)
{
    auto records = visit.player.Read<Records>();
    int price = PriceOf(visit, records, request.musicId);
    InventoryInfo coins = Rewards::Coins(eCurrencyId::RoomCoin, price);
    if (price == GIVEN || records.HasBought(request.musicId))
        throw Refusal("You have this song already.");
    // The game sends the number of coins it shows. If it shows 500 and the player has 200, it is
    // refused before anything is paid.
    if (Rewards::StockOf(visit.player, coins) != request.roomCoin)
        throw Refusal("What you have has changed in the meantime.");
    if (!Rewards::Take(visit.player, coins))
        throw Refusal("You can't afford this.");
    records.musicListPurchased.Add({request.musicId, visit.time});
    visit.player.Write(records);

    MusicBuyReceiveParam answer;
    answer.MusicId = request.musicId;
    answer.PurchasedTime = visit.time;
    // The answer tells what is left, not a gain, so the count is cleared and the stock read after
    // paying.
    coins.Count = 0;
    coins.Stock = Rewards::StockOf(visit.player, coins);
    answer.ItemData = {coins};
    return answer;
}

// Every choice is checked before the single Write at the end, so one refusal leaves all places as
// they were.
static void Play(Visit& visit, const MusicSetPostParam& request)
{
    constexpr int USUAL_MUSIC = 0;
    auto records = visit.player.Read<Records>();
    const List<int> places = PlacesOf(visit);
    for (const MusicIdData& choice : request.bgm) {
        if (!places.Contains(static_cast<int>(choice.bgmKey)))
            throw Refusal("You can't choose music for this place yet.");
        // A bought song doesn't need PriceOf and can be played after its sale has ended. A free
        // one does, so its start and its story still matter.
        bool isHis = choice.musicId == USUAL_MUSIC || records.HasBought(choice.musicId);
        if (!isHis && PriceOf(visit, records, choice.musicId) != GIVEN)
            throw Refusal("You don't have this song.");
        // Removing first keeps one song for each place. The usual music is stored as no entry at
        // all, and of two choices for one place the later one stays.
        records.bgm.RemoveAll([&](const MusicIdData& other) { return other.bgmKey == choice.bgmKey; });
        if (choice.musicId != USUAL_MUSIC)
            records.bgm.Add(choice);
    }
    visit.player.Write(records);
}

void AddMusicAnswers(Api& api)
{
    api.Add("music/buy", Buy);
    api.Add("music/set", Play);
    api.Add("music/top", ShowJukebox);
}
