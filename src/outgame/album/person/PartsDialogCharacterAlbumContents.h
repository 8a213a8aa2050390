// A character's moments with the player, or her lines, each with a button that plays it again.
#pragma once

#include "outgame/album/person/AlbumContents.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

// Carries the choice from the opening call to InitializeParam. Both values are const, so a dialog
// keeps its unit and its kind.
class ParamDialogCharacterAlbumContents final : public ParamDialogCommonAbstract {
public:
    ParamDialogCharacterAlbumContents(int selectUnitId, bool isProductMode);

    const int SelectUnitId;
    const bool IsProductMode;   // moments; else voices
};

// One line of the list; SetData replaces picture, title and handler together, so a plate can be
// filled again.
class PartsCharacterAlbumContentsPlate final : public CustomUIScrollContentObject {
public:
    void SetData(const CharacterAlbumContentsData& contentsData);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> thumbnailTexture;
    Ref<CustomUILabel> contentsTitleLabel;
    Ref<CustomUIButton> contentsPlayButton;
};

class PartsCharacterAlbumContentsPlateController final : public CustomUIScrollContentController {
public:
    bool CreateData(int unitId, bool isProductMode);   // whether there is anything
    // Works on the list of the last CreateData, so it has to run before another call replaces
    // that.
    void GiveBackVoices();

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // The plates are filled from it by index, and it also tells which cue sheets to give back.
    List<CharacterAlbumContentsData> contentsDataList;
};

class PartsDialogCharacterAlbumContents final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    // Passes on to GiveBackVoices; without it the cue sheets would not be given back from here.
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsCharacterAlbumContentsPlateController> scrollViewController;
    Ref<SceneObject> alertObject;   // nothing is there yet
};
