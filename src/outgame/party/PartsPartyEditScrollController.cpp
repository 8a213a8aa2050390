/*
 * Fills a scrolling grid with unit icons and passes taps on them to callbacks that the owner sets.
 * SortExec stores the sort type and the count before it creates the grid, because the cells read
 * both as they are filled. Each cell is first drawn by the owner's callback and then given its
 * scale, sounds and buttons.
 */
#include "outgame/party/PartsPartyEditScrollController.h"

#include "rules/TutorialState.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

void PartsPartyEditScrollController::SortExec(int count, UnitSort::eSortType type)
{
    sortType = type;
    dataMax = count;
    Create(resourceId, count, true);
}

void PartsPartyEditScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<UnitIcon>(contents, dataIndex, dataMax, [this](UnitIcon& icon, int index) { Show(icon, index); });
}

void PartsPartyEditScrollController::Show(UnitIcon& icon, int index)
{
    // Must come first: OtherUserViewerId, read below, has to belong to the unit drawn just now.
    onUpdateUnitIconCallback(index, icon);
    icon.SetBattlePosIconActive(isBattlePos);
    if (icon.OtherUserViewerId == 0)   // the value of others' units isn't the player's
        icon.SetTopLeftSprite(sortType);
    icon.SetScale(eUnitIconScale::BIG);

    CustomUIButton& button = *icon.ButtonObject();
    button.onClick = {Bind(this, [this, &icon] { onClickUnitIconCallback(icon); })};
    button.onDisabledClick = {Bind(this, [this, &icon] { onDisabledUnitIconCallback(icon); })};
    if (!TutorialState::IsStartTutorial())
        button.onLongPress = {Bind(this, [this, &icon] { onLongPressUnitIconCallback(icon); })};
    button.ChangeEnabledSE(CustomUIButton::eButtonSE::SMALL);
    button.ChangeDisabledSE(CustomUIButton::eButtonSE::CANCEL_SMALL);
}
