// The memories: in four tabs all that the player has seen in stories, to look at again.
#pragma once

#include "outgame/album/memory/MemoryItems.h"
#include "ui/screen/ViewBase.h"

class PartsMemoryExtraPlateController;
class PartsMemoryMovie;
class PartsMemoryPlateController;
class PartsMemoryStill;
class TabObject;
class UIPanel;

class ViewMemoryList final : public ViewBase {
public:
    void StartView() override;
    void OnBackKey() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    NAMED_ENUM_IN_CLASS(eMemoryTabType, MAIN_STORY, CHARACTER_STROY, GUILD_STORY, EXTRA_STORY, MAX)

    void TellReadComics();
    void onClickTabButton(int tab);
    void onClickCharacterSortTab(int sort);
    void callbackPlateAction(MemoryItemData item);
    void AskForMovie(int movieId);

    // Pictures and movies come and go behind a cover.
    Routine ShowStills(List<int> stillIds);
    Routine ShowMovie(int movieId);
    void BackToList();
    Routine ReturnToList();
    Routine Download();
    Routine Cover();
    Routine Uncover();
    void ShowList(bool isShown);

    Ref<TabObject> tabObjects, charaSortTabs;    // an eMemoryTabType each, and a CharacterStorySort
    Ref<SceneObject> listPanel;                  // what pictures hide, with the tabs
    Ref<PartsMemoryPlateController> plateController;            // of chapters and guilds
    Ref<PartsMemoryPlateController> characterPlateController;
    Ref<PartsMemoryExtraPlateController> extraPlateController;
    Ref<SceneObject> cinemaScope;                // behind pictures and movies
    Ref<PartsMemoryStill> still;
    Ref<PartsMemoryMovie> movie;
    Ref<UIPanel> fadePanel;                      // the cover

    MemoryLists memories;
};
