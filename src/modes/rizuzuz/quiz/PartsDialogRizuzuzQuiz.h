// A quiz on the map of a story event: a picture that asks, up to six answers, and a hint. Once it was solved it can only be
// read, with the right answer marked.
#pragma once

#include "data/RizuzuzDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsDialogRizuzuzQuizAnswerResult;
class PartsRizuzuzQuizAnswerListController;
class UIPanel;
class UITexture;
namespace Master {
struct RizuzuzQuiz;
}

class ParamDialogRizuzuzQuiz final : public ParamDialogCommonAbstract {
public:
    ParamDialogRizuzuzQuiz(int eventId, int quizId, Action<> callback);

    const int EventId, QuizId;
    const Action<> Callback;   // when the dialog begins to close
};

class PartsDialogRizuzuzQuiz final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    using Footer = RizuzuzDefine::eQuizDialogFooterType;

    void InitOnAwake() override;
    void OnDestroy() override;
    void SetFooter(Footer type);
    void Choose(int index);
    void Close() const;
    void OpenHint() const;
    void AskServer();
    void PlayResult(bool isCorrect);
    void BeginAnew();
    void RemoveResult();

    Ref<UITexture> quizTexture;
    Ref<CustomUIButton> hintButton, footerCenterButton, footerRightButton, footerLeftButton;
    Ref<CustomUILabel> hintLabel, footerCenterButtonLabel, footerRightButtonLabel, footerLeftButtonLabel;
    Ref<PartsRizuzuzQuizAnswerListController> answerList;
    Ref<UIPanel> resultFXNode;

    Shared<ParamDialogRizuzuzQuiz> param;
    Ref<const Master::RizuzuzQuiz> master;
    Ref<PartsDialogRizuzuzQuizAnswerResult> resultFX;
    int answerIndex = 0;   // the choice, from 1; 0: none yet
};

namespace Dialogs {

void OpenRizuzuzQuiz(int eventId, int quizId, Action<> onClose);

}
