// Tells of a song, lets the player listen to it, and asks whether to buy it or to play it in a place.
#pragma once

#include "outgame/jukebox/JukeboxAudition.h"
#include "outgame/jukebox/JukeboxDialogs.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

#include <optional>

class CustomUILabel;
class UISprite;
class UITexture;

// Carries the choices of one opening to the dialog; the fields are const, so it stays with the
// song, place and type it began with.
class ParamDialogJukeboxConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogJukeboxConfirm(int musicId, int tabIndex, bool isAuditionable, eJukeboxDialogType type);

    const int MusicId, TabIndex;
    // When false, the listening button is disabled and a tap on it gives a notice.
    const bool IsAuditionable;
    const eJukeboxDialogType Type;
};

class PartsJukeboxDetailTextPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const std::string& line);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> detailText;
};

// Splits a text into lines, keeps them, and hands a plate its own by index.
class PartsJukeboxDetailTextController final : public CustomUIScrollContentController {
public:
    void Initialize(const std::string& text);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<std::string> textList;   // its lines
};

// InitializeParam makes the audition, Update drives it, StartHide stops it and FinishHide resumes
// the background music.
class PartsDialogJukeboxConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The scroll list sorts one above the dialog: a depth of 10 gives it 11.
    void SetDepth(int depth) override { partsJukeboxDetailTextController->SetSortOrder(depth + 1); }
    // Silences the song as soon as hiding begins, without waiting for FinishHide.
    void StartHide() override { audition->StopAtOnce(); }
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    void Update() override;

    void ShowTexts(const ParamDialogJukeboxConfirm& param, const Master::MusicContent& music);
    void ShowPrice(int price);
    void ShowAudition();

    Ref<UITexture> thumbTexture;
    Ref<CustomUILabel> musicTitleLabel, mainLabel, priceLabel, userGoldLabel;
    Ref<SceneObject> mainLabelNode, footerNode;
    Ref<CustomUIButton> musicButton;
    Ref<UISprite> playingCircleButtonSprite, playingIconSprite, mainIconSprite, listBgSprite;
    Ref<PartsJukeboxDetailTextController> partsJukeboxDetailTextController;

    // Empty until InitializeParam, because it is built from the song's record; Update and both
    // hide steps dereference it, so they need that call first.
    std::optional<JukeboxAudition> audition;
};
