/*
 * Shows the active states as icons, in two rows that take turns by fading when one page is not
 * enough. AddIcon and DeleteIcon only keep counts and a sorted list and set changePulse; Update
 * turns that into pages and icons when it next runs. Initialize must come first, since it makes
 * the icons and sets the column count by which Update divides.
 */
#include "modes/battle/AbromalStateIconController.h"

#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"

constexpr float DELTA_X_CENTERING = 58, DELTA_X_NORMAL = 64;   // from one icon to the next

FIELDS(AbromalStateIconController, sprite, tweenAlphas)

void AbromalStateIconController::Initialize(int newColNum, bool newIsCentering, bool newIsReverse)
{
    colNum = newColNum;
    isCentering = newIsCentering;
    isReverse = newIsReverse;
    for (int row = 0; row < 2; row++)
        for (int i = 0; i < colNum; i++) {
            auto icon = SceneObject::Instantiate(*sprite->sceneObject, tweenAlphas[row]->sceneObject);
            float x = DELTA_X_NORMAL * static_cast<float>(colNum - 1 - i);
            icon->SetLocalPosition({isReverse ? -x : x, 0, 0});
            icon->SetActive(false);
            sprites[row].Add(icon->GetComponent<UISprite>());
        }
    sprite->SetActive(false);
}

void AbromalStateIconController::AddIcon(eStateIconType state)
{
    // A state given twice is counted twice but shown once; it goes when DeleteIcon has brought the
    // count back to 0.
    if (state <= eStateIconType::NONE || ++statusCount[static_cast<int>(state)] != 1)
        return;
    int place = 0;
    while (place < statusList.Count() && statusList[place] < state)
        place++;
    statusList.Insert(place, state);
    changePulse = true;
}

void AbromalStateIconController::DeleteIcon(eStateIconType state)
{
    if (state > eStateIconType::NONE && --statusCount[static_cast<int>(state)] == 0)
        changePulse |= statusList.Remove(state);
}

void AbromalStateIconController::Update()
{
    constexpr float INVISIBLE = 0.001f;
    if (std::exchange(changePulse, false)) {
        int before = std::exchange(pageCount, (statusList.Count() + colNum - 1) / colNum);
        // Two pages that stay two keep fading undisturbed, as each row keeps its own page. With
        // more, the rows are dealt out afresh and both fades start over.
        if (pageCount > 2 || pageCount != before)
            SetFading(pageCount > 1);
        ShowPage(0, 0);
        ShowPage(1, 1);
        nextPage = 2;
        fadingRow = 0;
    } else if (pageCount > 2 && tweenAlphas[fadingRow]->CurrentValue() < INVISIBLE) {
        // With 3 pages row 0 gets page 2, then row 1 page 0, then row 0 page 1, each while its row
        // can't be seen.
        ShowPage(fadingRow, nextPage++ % pageCount);
        fadingRow = 1 - fadingRow;
    }
}

void AbromalStateIconController::SetFading(bool isFading)
{
    for (const Ref<TweenAlpha>& tween : tweenAlphas) {
        tween->ResetToBeginning();
        tween->SetEnabled(isFading);
    }
}

void AbromalStateIconController::ShowPage(int row, int page)
{
    // 5 states in 4 columns leave 1 for page 1; with 3 states the difference is -1, and the clamp
    // to 0 hides the whole row.
    int first = page * colNum, count = std::clamp(statusList.Count() - first, 0, colNum);
    for (int i = 0; i < colNum; i++) {
        UISprite& icon = *sprites[row][i];
        icon.SetActive(i < count);
        if (i >= count)
            continue;
        icon.SetSpriteName(Format("icon_status_{0:D2}", static_cast<int>(statusList[first + i])));
        // Three icons stand at -58, 0 and 58, two at -29 and 29.
        if (isCentering)
            icon.sceneObject->SetLocalPosition({DELTA_X_CENTERING * (static_cast<float>(i) - static_cast<float>(count - 1) / 2), 0, 0});
    }
}
