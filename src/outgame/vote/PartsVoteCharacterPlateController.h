// The candidates of one group, by their names.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/vote/VoteUnitData.h"
#include "ui/screen/UITextureAutoLoader.h"
#include "ui/widget/CustomUIScrollContentController.h"

#include <optional>

// Declares the list of candidates and its plates. The controller keeps the filtered list and the
// action for a press, while a plate just draws one unit and lends out its button so that the
// controller can hook it.
class CustomUIButton;
class CustomUILabel;
class PartsStarControl;
class UISprite;
class UITexture;

class CharacterVotePlate final : public CustomUIScrollContentObject {
public:
    void SetUpPlate(int newUnitId, VoteDefine::eVoteStatus status);
    Ref<CustomUIButton> ButtonPlate() const { return buttonPlate; }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> buttonPlate;
    Ref<SceneObject> preVoteIcon;
    Ref<UISprite> plateFrameSprite;
    Ref<UITexture> unitTexture;
    Ref<CustomUILabel> unitNameLabel;
    Ref<PartsStarControl> starIcon;

    // Empty until the first SetUpPlate, which needs unitTexture to build it.
    std::optional<UITextureAutoLoader> textureAutoLoader;
};

class PartsVoteCharacterPlateController final : public CustomUIScrollContentController {
public:
    void SwitchCharaList(int selectTab, const List<VoteUnitData>& voteUnitData);
    // To be set before the list is created, as a plate takes over the action when it is filled.
    void SetButtonDelegate(Action<int> clickAction) { onClickAction = std::move(clickAction); }   // gets the unit

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<VoteUnitData> dispUnitList;
    Action<int> onClickAction;
};
