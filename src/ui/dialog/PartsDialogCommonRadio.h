// A dialog that asks to take one of up to four options. The right button's callback reads which: param->SelectedNumber.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsToggleSetting;

class ParamsDialogCommonRadio final : public ParamDialogCommonAbstract {
public:
    ParamsDialogCommonRadio();

    // An empty one keeps its former text; an option that never had one isn't offered.
    void SetLabels(const std::string& leftTop, const std::string& rightTop, const std::string& leftBottom = "",
                   const std::string& rightBottom = "");
    const std::string& LabelOf(int number) const { return labels[number]; }

    static constexpr int OPTION_COUNT = 4;   // from left to right, then the second line

    std::string DescriptionLabel;
    Action<int> CallBack;     // for whoever opens it; the dialog itself doesn't call it
    int SelectedNumber = 0;

private:
    List<std::string> labels = List<std::string>(OPTION_COUNT);
};

class PartsDialogCommonRadio final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> descriptionLabel;
    Ref<PartsToggleSetting> options;
    List<Ref<SceneObject>> nodes;   // by option
    List<Ref<CustomUILabel>> labels;
};
