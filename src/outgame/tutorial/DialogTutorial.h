// A character explains something, page by page. A tap anywhere leads to the next page, and out after the last.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class CustomUILabel;
class FacialCharacter;
class UITexture;
enum class eResourceId : int;

class DialogTutorial final : public DialogBase {
public:
    // The pictures go by the numbers of the pages, or by numbers of their own. Those of events also need the event's id.
    void InitParam(eResourceId resourceId, const List<std::string>& textArray, Action<> tutorialEndCallback,
                   const List<int>& textureIds = {}, int eventId = -1);
    void SetGuide(int unitId, float positionX);   // 0: the usual one
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void startHide() override;
    void finishHide() override;
    void onClickNextButton();
    void setTutorial();

    Ref<CustomUILabel> tutorialExpain, nameLabel, pageLabel;
    Ref<FacialCharacter> facialCharacter;
    Ref<SceneObject> facialCharaAdjustPosition;
    Ref<UITexture> tutorialTexture;
    Ref<CustomUIButton> touchCollider;

    eResourceId textureResourceId{};
    List<int> textureIds;
    int addFormatArg = -1;
    List<std::string> pages;
    int currentPage = 0;
    Action<> endCallback;
};
