/*
 * Works out which moments and lines of a character the album offers, from the master rows and from
 * what the player has reached. Both lists use one record type: a moment has no cue, a voice has a
 * cue sheet and a cue name. Nothing is kept between calls, so a list shows the state at the time
 * it was made.
 */
#include "outgame/album/person/AlbumContents.h"

#include "data/UnitUtility.h"
#include "data/UserRecords.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterAlbumProductionList.h"
#include "data/master/album/MasterAlbumVoiceList.h"
#include "player/UserData.h"
#include "player/UserUtil.h"

// The kinds of moments: 101 is the one at bond level 2, 102 that at level 3; from 201 on somebody comes to the player.
static constexpr int BOND = 100, COMING = 200;

// 0 for a character whom the player doesn't have; that is below 1, the lowest level a moment asks
// for.
static int BondOf(int charaId)
{
    Shared<UserChara> character = UserData::Instance()->SearchCharaParam(charaId);
    return character ? character->LoveLevel : 0;
}

List<CharacterAlbumContentsData> AlbumUtil::CreateProductData(int unitId)
{
    constexpr int LAST_FORM = 3;
    int charaId = UnitUtility::GetCharaId(unitId), bond = BondOf(charaId);
    auto rows = MasterDataManager::Instance()->masterAlbumProductionList;
    List<CharacterAlbumContentsData> moments;
    // The rows hang on the first form, whichever is open: 100104 gets those of 100101.
    for (auto row : rows->GetListWithUnitId(UnitUtility::GetUnitId(charaId, 1))) {
        if (row->Type > BOND && row->Type < COMING) {
            // The last digit plus one is the level: 102 gives 2 + 1 = 3, and 110 gives 0 + 1 = 1.
            // The bounds 100 and 200 belong to neither kind.
            if (int level = row->Type % 10 + 1; bond >= level)
                moments.Add({row->UnitId, row->Title, level});
        } else if (row->Type > COMING && UserData::Instance()->IsMyUnit(row->UnitId) &&
                   UnitUtility::GetClassId(unitId) <= LAST_FORM) {
            // The row's unit must be owned, but the class that counts is that of the opened form.
            // LoveLevel stays 0, which marks a coming.
            moments.Add({row->UnitId, row->Title});
        }
    }
    return moments;
}

// She only says in the room what is said there once the player has one.
List<CharacterAlbumContentsData> AlbumUtil::CreateVoiceData(int unitId)
{
    constexpr const char* CHECK_VO_ROOM_HEADER = "vo_room_";
    bool isReleaseRoom = UserUtil::CheckReleaseContents(eSystemId::ROOM_1F);
    List<CharacterAlbumContentsData> voices;
    // Unlike the moments, voices are looked up by the given form itself.
    for (auto row : MasterDataManager::Instance()->masterAlbumVoiceList->GetListWithUnitId(unitId))
        if (isReleaseRoom || row->CueName.find(CHECK_VO_ROOM_HEADER) == std::string::npos)
            voices.Add({row->UnitId, row->Title, 0, row->CueSheetName, row->CueName});
    return voices;
}
