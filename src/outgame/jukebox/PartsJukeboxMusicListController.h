// The songs of the jukebox: a record each, with what can be done with it below.
#pragma once

#include "outgame/jukebox/JukeboxDefine.h"
#include "rules/UnitSort.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;
namespace Master {
struct MusicList;
}

// Shows one song of the list. The record it points to is const, so a plate can read the master
// data but not change it.
class PartsJukeboxMusicListPlate final : public CustomUIScrollContentObject {
public:
    // One plate serves both lists: listType tells it whether a song is on offer or the player's
    // own.
    void Init(Ref<const Master::MusicList> song, int tab, JukeboxDefine::eJukeboxListType listType,
              Action<int> onFinish);   // he has confirmed to buy or to choose it
    void Fields(FieldList& list) override;

private:
    void ShowTexts(bool isChosen);
    void ShowPrice(int price);
    void BindButton(int tab, bool isChosen, Action<int> onFinish);
    bool IsAuditionable() const;   // it could be his at once

    Ref<UITexture> thumbTexture;
    Ref<CustomUILabel> titleLabel, settingLabel, buttonLabel, priceLabel, limitLabel;
    Ref<SceneObject> newIcon, settingNode, priceNode, limitNode, disabledOverlay;
    Ref<CustomUIButton> infoButton, footerButton;

    Ref<const Master::MusicList> music;
    bool isPurchase = false;
};

class PartsJukeboxMusicListController final : public CustomUIScrollContentController {
public:
    void Init(int tab, JukeboxDefine::eJukeboxListType type, Action<int> onFinish);
    void SetSort(JukeboxDefine::eJukeboxSortFilterType filter, UnitSort::eSortOrderType order);
    // Counts the songs in the list, not the plates on the screen.
    int Count() const { return songs.Count(); }

private:
    // The purchase time belongs to the player, not to the song, so it is kept beside the shared
    // const record.
    struct Song {
        Ref<const Master::MusicList> music;
        int64_t purchasedTime = 0;   // of his own
    };

    // Being static, it sees only the two entries and the filter. The sort order isn't among them,
    // so its caller has to apply that.
    static int Compare(const Song& a, const Song& b, JukeboxDefine::eJukeboxSortFilterType filter);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Song> songs;
    int tabIndex = 0;
    JukeboxDefine::eJukeboxListType listType = JukeboxDefine::eJukeboxListType::CHANGE;
    Action<int> onFinishCallback;
};
