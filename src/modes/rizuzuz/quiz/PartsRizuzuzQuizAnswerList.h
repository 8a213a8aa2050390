// The answers of a quiz. The player touches one, and may change his mind.
#pragma once

#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
namespace Master {
struct RizuzuzQuiz;
}

class PartsRizuzuzQuizAnswerListContent final : public CustomUIScrollContentObject {
public:
    enum class Look { OPEN, PICKED, RIGHT, READ };   // once it is solved, the right one and the others

    void SetData(const std::string& text, Look look, Action<> onClick);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> mainLabel;
    Ref<SceneObject> onToggle, offToggle, correctSprite, bgSprite;
    Ref<CustomUIButton> button;
};

class PartsRizuzuzQuizAnswerListController final : public CustomUIScrollContentController {
public:
    void Init(const Master::RizuzuzQuiz& quiz, Action<int> onClick);   // all choices before the first empty one
    void ShowSolution(int index);                                      // and nothing can be chosen any more
    void ResetList();                                                  // nothing is chosen

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    PartsRizuzuzQuizAnswerListContent::Look LookOf(int index) const;
    void Pick(int index);

    List<std::string> answers;
    Action<int> onClick;
    int picked = -1, solution = -1;
};
