/*
 * Offers up to four options and writes the choice straight back into the parameters.
 * SelectedNumber serves both ways: it sets the option marked at opening and receives each change.
 */
#include "ui/dialog/PartsDialogCommonRadio.h"

#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCommonRadio, descriptionLabel, options, nodes, labels)

ParamsDialogCommonRadio::ParamsDialogCommonRadio()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMMON_ITEM_RADIO)
{
}

void ParamsDialogCommonRadio::SetLabels(const std::string& leftTop, const std::string& rightTop,
                                        const std::string& leftBottom, const std::string& rightBottom)
{
    int number = 0;
    for (const std::string* label : {&leftTop, &rightTop, &leftBottom, &rightBottom}) {
        if (!label->empty())
            labels[number] = *label;
        // Counts empty labels too, so that the number stays that of the place: "A", "B", "", "D"
        // fill 0, 1 and 3.
        number++;
    }
}

void DialogManager::OpenRadioDialog(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level)
{
    OpenSmallCommon(id, param, level);
}

void PartsDialogCommonRadio::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamsDialogCommonRadio>();
    if (!param)
        return;
    descriptionLabel->SetText(param->DescriptionLabel);
    for (int number = 0; number < ParamsDialogCommonRadio::OPTION_COUNT; number++) {
        // An option without a text is hidden, but the others keep their numbers.
        nodes[number]->SetActive(!param->LabelOf(number).empty());
        labels[number]->SetText(param->LabelOf(number));
    }
    // The callback holds the parameters themselves, so they live as long as it does and the opener
    // reads the choice from the same object.
    options->InitParam(param->SelectedNumber, Bind(this, [param](int number) { param->SelectedNumber = number; }));
}
