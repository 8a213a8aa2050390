// The songs as records to choose from, with what one can do with the list: sort it, turn it round, choose the place for
// which a song is wanted, or let a place have its usual music again.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/jukebox/JukeboxDefine.h"
#include "rules/UnitSort.h"

class CustomUIButton;
class CustomUILabel;
class PartsJukeboxMusicListController;
class PartsOrderButton;
class TabObject;

class PartsJukeboxMusicList final : public Component {
public:
    void Init(JukeboxDefine::eJukeboxListType type);
    void Fields(FieldList& list) override;

private:
    void BindTabs();
    void onChangeTab(int tab);   // also fills the list anew
    void ShowSort();
    void OpenSort();
    void TurnOrder();
    void onFinishCallback(int musicId);   // he has said yes
    void Buy(int musicId);
    void Change(int musicId);
    void AskToReset();
    bool IsPurchase() const { return listType == JukeboxDefine::eJukeboxListType::PURCHASE; }

    Ref<SceneObject> tabNode, coinNode;
    Ref<TabObject> tabObject;
    Ref<CustomUILabel> roomCoinLabel, sortLabel, emptyLabel;
    Ref<CustomUIButton> sortButton, resetButton;
    Ref<PartsOrderButton> orderButton;
    Ref<PartsJukeboxMusicListController> musicList;

    JukeboxDefine::eJukeboxListType listType = JukeboxDefine::eJukeboxListType::CHANGE;
    int nowTab = 0;
    JukeboxDefine::eJukeboxSortFilterType sortFilterState = JukeboxDefine::eJukeboxSortFilterType::NAME;
    UnitSort::eSortOrderType sortOrderState = UnitSort::eSortOrderType::DESC;
};
