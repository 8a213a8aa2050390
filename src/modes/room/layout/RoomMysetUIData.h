// The player's saved layouts, as long as he stays in his room, with the pictures that this device has of them.
#pragma once

#include "data/RoomRecords.h"
#include "engine/render/Texture.h"

class RoomMysetUIData final : public Object {
public:
    struct Param {
        bool HasLayout() const { return MysetElement.mysetLayout && MysetElement.mysetLayout->floorLayout; }
        int AreaSetCount() const;        // things in it
        std::string ShownName() const;   // that of its place when the player gave it none

        RoomMysetElement MysetElement;
        std::unique_ptr<Texture> ThumbTexture;   // or null
    };

    bool IsDataEnable() const { return MysetParamDict.Count() > 0; }
    void BuildMysetDict(const List<RoomMysetElement>& elementList);   // as the server has told

    // A picture belongs to what was saved at this time.
    void SaveThumbTexture(int mysetIdx, const Picture& picture, const std::string& lastSaveTime);
    void DeleteThumbTexture(int mysetIdx);

    Dictionary<int, Shared<Param>> MysetParamDict;   // by their places in the list, from 1
    int TriedOn = 0;                                 // the one that the room shows, or is about to
};
