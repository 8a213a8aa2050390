/*
 * Sets up the picture of a countdown's day: its characters, the reward, the days left and the
 * comment panels. SetData() takes the places from a layout asset, if there is one for the day, and
 * creates a figure for each through CreateUnit(). The figures are kept in the order of their
 * creation, which the lip sync relies on to pair them with speakers. Afterwards the presentation
 * shows and hides the comment panels line by line.
 */
#include "outgame/login_bonus/PartsCountDownLoginBonusLogo.h"

#include "data/InventoryInfo.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "data/master/login_bonus/MasterLoginBonusDetail.h"
#include "engine/base/Format.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/figure/PartsNaviCharacterCommentPanel.h"
#include "ui/widget/CustomUILabel.h"

#include <algorithm>

FIELDS_ON(LoginBonusLogo, PartsCountDownLoginBonusLogo, mainUnitParentPanel, subUnitParentPanels, charaCommentPanels,
          remainCountSpriteParents, remainCountSprites1, remainCountSprites2, remainCountDaySprites,
          remainCountSpriteNames, remainCountDaySpriteNames, changeRemainCountSpriteDay, rewardInfo, itemInfoLabel)

// A day without a layout has its main character in the middle.
void PartsCountDownLoginBonusLogo::SetData(const Master::LoginBonusData& bonus, const Master::LoginBonusDetail& today,
                                           const std::string& rewardMessage)
{
    using UnitParam = LoginBonusUnitLayoutData::UnitParam;
    auto layouts = ResourceManager::Instance()->LoadResourceImmediately<LoginBonusUnitLayoutData>(
        eResourceId::LOGIN_BONUS_LOGO_UNIT_LAYOUT_PARAM, bonus.login_bonus_id);
    const auto* layout = layouts ? layouts->GetUnitLayoutParam(today.count) : nullptr;
    List<UnitParam> units = layout ? layout->UnitLayoutParams : List<UnitParam>();
    // One default entry stands in for a missing or empty layout, so units[0] exists below. Its id
    // of 0 selects the day's character.
    if (units.IsEmpty())
        units.Add({});

    CreateUnit(units[0].UnitId ? units[0].UnitId : today.character_id, mainUnitParentPanel, units[0]);
    // The main character is done, so this starts at 1. Sub panels are numbered from 0 all the
    // same: the one at index 0 is never used, and entries beyond the last panel are dropped.
    for (int i = 1; i < std::min(units.Count(), subUnitParentPanels.Count()); i++)
        if (units[i].UnitId > 0 && subUnitParentPanels[i])
            CreateUnit(units[i].UnitId, subUnitParentPanels[i], units[i]);

    rewardInfo.SetReward(LoginBonusManager::RewardOf(today));
    itemInfoLabel->SetText(rewardMessage);
    // Today counts, too: on day 3 of 7 there are 5 left, and on the last day 1. Later days stay at
    // 1.
    ShowDaysLeft(std::max(1, bonus.count_num - today.count + 1));
    // No one speaks yet; the first line brings up its panel.
    SetCommentPanelDeactive();
}

void PartsCountDownLoginBonusLogo::CreateUnit(int unitId, Ref<UIPanel> panel,
                                              const LoginBonusUnitLayoutData::UnitParam& layout)
{
    using Anime = eSkeletonCharacterAnimeId;
    auto unit = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_FULL_UI, unitId, 0, panel->sceneObject);
    // A missing figure leaves the panel as it was and adds nothing to the list.
    if (!unit)
        return;
    unit->ChangeSkin(eSkeletonSkinId::NORMAL);
    unit->PlayAnime(0, Anime::STORY_EYE_IDLE, true);
    unit->PlayAnime(1, Anime::STORY_MOUTH_IDLE, true);
    unit->sceneObject->SetLocalScale({layout.scale, 1});

    // One number serves as depth and sorting order, so that both put the panels in the same order.
    panel->SetDepth(layout.Depth);
    panel->SetSortingOrder(layout.Depth);
    panel->sceneObject->SetLocalPosition(layout.position);
    panel->SetClipping(layout.clipParam.enable);
    if (layout.clipParam.enable)
        panel->SetClipRegion(layout.clipParam.center, layout.clipParam.size);
    unitSkeletonControllers.Add(unit);
}

// There is room for two digits.
void PartsCountDownLoginBonusLogo::ShowDaysLeft(int days)
{
    std::string digits = std::to_string(days).substr(0, 2);
    // Style 1 is for the final days. With a limit of 3, 4 days left use style 0 and 3 days use
    // style 1.
    int count = static_cast<int>(digits.size()), style = days <= changeRemainCountSpriteDay;
    // The parent at index 0 is for one digit, the next for two: 12 days show the second, whose
    // sprites get 1 and 2.
    for (int i = 0; i < remainCountSpriteParents.Count(); i++)
        remainCountSpriteParents[i]->SetActive(i == count - 1);
    const List<Ref<UISprite>>& sprites = count == 1 ? remainCountSprites1 : remainCountSprites2;
    for (int i = 0; i < count; i++)
        sprites[i]->SetSpriteName(Format(remainCountSpriteNames[style], digits.substr(i, 1)));
    for (const Ref<UISprite>& word : remainCountDaySprites)
        word->SetSpriteName(remainCountDaySpriteNames[style]);
}

void PartsCountDownLoginBonusLogo::SetCommentPanel(int index, const std::string& name, const std::string& text)
{
    // An unknown place changes nothing, so a panel that is already open stays.
    if (index < 0 || index >= charaCommentPanels.Count())
        return;
    // Closing them all first keeps it to one open panel at a time.
    SetCommentPanelDeactive();
    charaCommentPanels[index]->SetActive(true);
    charaCommentPanels[index]->SetData(name, text);
}

void PartsCountDownLoginBonusLogo::SetCommentPanelDeactive()
{
    for (const auto& panel : charaCommentPanels)
        panel->SetActive(false);
}
