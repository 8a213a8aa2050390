/*
 * Joins the layouts told by the server with the pictures kept on this device. A picture is tied to
 * its layout by the time of saving, which SaveDataManager holds together with the password of the
 * file. Saving and deleting change the texture in memory, the file and this record together, and
 * expect the place to be in the dictionary already.
 */
#include "modes/room/layout/RoomMysetUIData.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/room/layout/RoomMysetThumbnailIO.h"
#include "player/SaveDataManager.h"

int RoomMysetUIData::Param::AreaSetCount() const
{
    if (!HasLayout())
        return 0;
    const RoomFloorLayoutForMyset& floor = *MysetElement.mysetLayout->floorLayout;
    // Floor and wall are added up, so 12 things on the floor and 5 on the wall give 17.
    return floor.floor.Count() + floor.wall.Count();
}

std::string RoomMysetUIData::Param::ShownName() const
{
    return MysetElement.mysetName.empty() ? ConstText::Format(eTextId::ROOM_MYSET_DEFAULT_NAME, MysetElement.mysetIndex)
                                          : MysetElement.mysetName;
}

void RoomMysetUIData::BuildMysetDict(const List<RoomMysetElement>& elementList)
{
    auto saved = SaveDataManager::Instance();
    for (const RoomMysetElement& element : elementList) {
        int place = element.mysetIndex;
        auto slot = MakeShared<Param>();
        slot->MysetElement = element;
        // If the layout was saved again elsewhere, the times differ and the old picture stays
        // unused. The slot is still entered, with a null texture.
        if (saved->GetRoomMysetLastSaveTime(place) == element.mysetUpdateTime)
            if (auto picture = RoomMysetThumbnailIO::Load(place, saved->GetRoomMysetEncryptPassword(place)))
                slot->ThumbTexture = std::make_unique<Texture>(*picture);
        MysetParamDict.Set(place, slot);
    }
}

static void Remember(int mysetIdx, const std::string& password, const std::string& time)
{
    auto saved = SaveDataManager::Instance();
    saved->SetRoomMysetEncryptPassword(mysetIdx, password);
    saved->SetRoomMysetLastSaveTime(mysetIdx, time);
    saved->Save();
}

void RoomMysetUIData::SaveThumbTexture(int mysetIdx, const Picture& picture, const std::string& lastSaveTime)
{
    MysetParamDict[mysetIdx]->ThumbTexture = std::make_unique<Texture>(picture);
    // Without a written file the record stays as it was. The new picture is then seen only as long
    // as this slot lives.
    if (std::string password = RoomMysetThumbnailIO::Save(picture, mysetIdx); !password.empty())
        Remember(mysetIdx, password, lastSaveTime);
}

void RoomMysetUIData::DeleteThumbTexture(int mysetIdx)
{
    Remember(mysetIdx, "", "");
    RoomMysetThumbnailIO::DeleteFile(mysetIdx);
    MysetParamDict[mysetIdx]->ThumbTexture = nullptr;
}
