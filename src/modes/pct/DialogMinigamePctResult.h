// What a round was worth. The button that leads on comes when all has been told.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class PartsMinigamePctResultMain;
struct PctFinishReceiveParam;
struct PctGradeInfo;

class DialogMinigamePctResult final : public DialogBase {
public:
    void Initialize(int point, const PctFinishReceiveParam& receiveParam, int maxCombo,
                    const List<PctGradeInfo>& gradeInfoList, int cakeLevel);
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void startShow() override;

    Ref<CustomUIButton> nextButton;
    Ref<UIPanel> buttons;   // with it
    Ref<PartsMinigamePctResultMain> resultMain;
};
