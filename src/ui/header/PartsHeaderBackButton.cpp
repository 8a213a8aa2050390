/*
 * Shows a title in two labels, so that its first letter can differ, and fits the line under it.
 * The setters only mark the text as changed; the next Update measures the labels and places
 * everything once.
 */
#include "ui/header/PartsHeaderBackButton.h"

#include "engine/ui/UISprite.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsHeaderBackButton, Optional(backButton), titleLabel, titleLabel2nd, Optional(subTitleLabel), underLine,
       leftOffset, rightOffset)

void PartsHeaderBackButton::SetTitleText(const std::string& text)
{
    // Comes before the check for an empty text, so the line below goes away in either case.
    SetActiveWithCheck(subTitleLabel, false);
    if (text.empty())
        return;
    // Cuts between whole UTF-8 characters: "Éa" is the bytes C3 89 61, so 89 is skipped and the
    // cut is at 2.
    size_t first = 1;
    while (first < text.size() && (text[first] & 0xc0) == 0x80)   // the rest of a character of several bytes
        first++;
    titleLabel->SetText(text.substr(0, first));
    titleLabel2nd->SetText(text.substr(first));
    changeTitleText = true;
}

void PartsHeaderBackButton::SetSubTitleText(const std::string& text)
{
    if (!subTitleLabel || text.empty())
        return;
    subTitleLabel->SetActive(true);
    subTitleLabel->SetText(text);
    changeTitleText = true;
}

void PartsHeaderBackButton::SetClickBackButton(Action<> onClick)
{
    if (backButton)
        backButton->onClick = {std::move(onClick)};
}

int PartsHeaderBackButton::GetUnderLineWidth() const { return underLine->Width(); }

void PartsHeaderBackButton::Update()
{
    if (!changeTitleText)
        return;
    changeTitleText = false;
    // With the title at 10, parts 20 and 80 wide and offsets 0 and 32, the second part goes to 30
    // and the line starts at 10, 132 wide.
    float first = titleLabel->PrintedSize().x;
    Vector3 place = titleLabel->sceneObject->LocalPosition();
    titleLabel2nd->sceneObject->SetLocalPosX(place.x + first);
    float width = first + titleLabel2nd->PrintedSize().x;
    if (subTitleLabel && subTitleLabel->IsTakingPart())
        width = std::max(width, subTitleLabel->PrintedSize().x);
    underLine->sceneObject->SetLocalPosX(place.x - static_cast<float>(leftOffset));
    underLine->SetWidth(static_cast<int>(width) + leftOffset + rightOffset);
}
