/*
 * Fills the login bonus sheets with rewards, stamps, texts and pictures, and changes them as the
 * presentation goes on. The data is stored first; a setting method then writes it into curPlayer,
 * and the steps bound to labels switch what the setting prepared. The normal and campaign sheets
 * share the lookup helpers and the message, but keep rewards and day counts of their own. Most
 * lookups accept that a sheet lacks a plane or text and leave it out.
 */
#include "outgame/login_bonus/LoginBonusManager.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "engine/base/Format.h"
#include "engine/render/Texture.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxText.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/util/RewardIcons.h"

FIELDS(LoginBonusManager::ResourceIDSetData, BgId, StrapId, HandId)

static constexpr int STAMP_SHEET_MAX = 999, STAMP_SHEET_DIGIT = 3;
static constexpr char BOARD[] = "OBJ_frm_boardSet00", REWARD_AMOUNT[] = "OBJ_get_itemNum";
static constexpr char STAMP[] = "PLN_dum_sumi_all_{0:D2}";
static constexpr char LIGHT_IN_FRONT[] = "PLN_dum_light_f_{0:D2}", LIGHT_BEHIND[] = "OBJ_dum_light_b_{0:D2}";
static constexpr const char* FOCUS[] = {"OBJ_focus_item_{0:D2}", "OBJ_focus_item_b_{0:D2}"};
static constexpr char ENLARGED_ICON[] = "PLN_dum_item_scale_{0:D2}", RAISED_ICON[] = "PLN_on_item_{0:D2}";

// Only stores and derives values; nothing is drawn until NormalLoginBonusSetting runs with a
// player.
void LoginBonusManager::SetNormalLoginBonusData(const Master::LoginBonusData& bonus, const List<InventoryInfo>& rewards,
                                                const std::string& message, int daysLeft, int totalLoginCount,
                                                int endMessageId, const ResourceIDSetData& pictures)
{
    cellCount = bonus.count_num;
    normalSetDataList = rewards;
    rewardMessage = message;
    // With 7 cells and 3 days left, today is day 4.
    loginBonusDayCount = cellCount - daysLeft;
    // Pages count from 1: with 7 cells, logins 1 to 7 are on page 1 and login 8 gives 7 / 7 + 1 =
    // 2. Without logins or cells it is page 1, which also keeps the division from a zero.
    pageCount = totalLoginCount >= 1 && cellCount > 0 ? (totalLoginCount - 1) / cellCount + 1 : 1;
    weekEndMessageId = endMessageId;
    resourceSetData = pictures;
    // SetCell sets this only if the sheet has a cell for tomorrow. Without the reset, the last day
    // would keep the index of an earlier sheet and MsgThreeOnAction would light it.
    tomorrowItemIndex = 0;
}

void LoginBonusManager::SetCampaignLoginBonusData(const List<InventoryInfo>& rewards,
                                                  const List<Master::LoginBonusDetail>& today, const std::string& message)
{
    campaignSetDataList = rewards;
    todayCampaignLoginBonusDetailData = today;
    rewardMessage = message;
}

// Chooses the sheet by the number of rewards in the campaign. False means that no sheet has that
// many places; type then still holds the first campaign card.
bool LoginBonusManager::TryGetCampaignVexelType(VexelType& type) const
{
    using enum VexelType;
    static constexpr std::pair<int, VexelType> CARDS[] = {
        {1, LOGIN_BONUS_CAMPAIGN_01},  {3, LOGIN_BONUS_CAMPAIGN_02},  {5, LOGIN_BONUS_CAMPAIGN_03},
        {7, LOGIN_BONUS_CAMPAIGN_04},  {10, LOGIN_BONUS_CAMPAIGN_05}, {14, LOGIN_BONUS_CAMPAIGN_06},
        {16, LOGIN_BONUS_CAMPAIGN_07},
    };
    type = LOGIN_BONUS_CAMPAIGN_01;
    // Several rewards on one day need a sheet of their own, whatever the number of days, so this
    // comes before the table.
    if (todayCampaignLoginBonusDetailData.Count() > 1) {
        type = LOGIN_BONUS_CAMPAIGN2_01;
        return true;
    }
    // Only an exact number fits: 5 rewards find a card, 6 find none.
    for (auto [days, card] : CARDS)
        if (days == campaignSetDataList.Count()) {
            type = card;
            return true;
        }
    return false;
}

Ref<VxPlane> LoginBonusManager::Plane(const char* format, int number) const
{
    return curPlayer->GetPlane(Format(format, number));
}
Ref<VxObject> LoginBonusManager::ObjectOf(const char* format, int number) const
{
    return curPlayer->Find<VxObject>(Format(format, number));
}

// Looks for the text only under the named object, as names repeat: TXT_txt_itemNum_01 is the
// amount of cell 1 on the board and also the large amount of the reward.
Ref<VxText> LoginBonusManager::TextIn(const std::string& object, const std::string& text) const
{
    Ref<VxObject> holder = curPlayer->Find<VxObject>(object, true);
    return holder ? curPlayer->Root()->Find<VxText>(*holder->GameObject(), text, true) : nullptr;
}

void LoginBonusManager::Show(const char* plane, int number, bool isShown) const
{
    if (Ref<VxPlane> found = Plane(plane, number))
        found->SetVisible(isShown);
}

// A cell can have two focus objects. Each is switched by itself, so one may be absent.
void LoginBonusManager::SetFocus(int cell, bool isOn) const
{
    for (const char* focus : FOCUS)
        if (Ref<VxObject> object = ObjectOf(focus, cell))
            object->SetVisible(isOn);
}

// The light in front is a plane and is shown or hidden; the one behind is switched with its whole
// scene object.
void LoginBonusManager::SetLight(int cell, bool isOn) const
{
    Show(LIGHT_IN_FRONT, cell, isOn);
    if (Ref<VxObject> light = ObjectOf(LIGHT_BEHIND, cell))
        light->GameObject()->SetActive(isOn);
}

void LoginBonusManager::SetText(const char* name, const std::string& text) const
{
    if (Ref<VxText> found = curPlayer->GetText(name))
        found->SetText(text);
}

static Ref<Texture> LoadedPicture(eResourceId id, int index)
{
    // The cast gives null for a resource that is absent or isn't a texture, and SetPicture then
    // leaves the plane as it is.
    return dynamic_cast<Texture*>(ResourceManager::Instance()->Get(id, index).Get());
}

// Without a picture the plane keeps its own.
void LoginBonusManager::SetPicture(const Ref<VxPlane>& plane, Ref<Texture> texture) const
{
    if (plane && texture)
        plane->SetOuterTexture(texture);
}

void LoginBonusManager::SetPicture(const char* plane, int number, eResourceId id, int index) const
{
    SetPicture(Plane(plane, number), LoadedPicture(id, index));
}

void LoginBonusManager::SetIcon(const Ref<VxPlane>& plane, const InventoryInfo& reward) const
{
    SetPicture(plane, ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
}

// Takes the text's own offset out of its order and sets one that puts it just above sortOrder.
// With order 12, offset 2 and a target of 20, the new offset is 20 + 1 - 12 + 2 = 11, and the
// order becomes 21.
static void RaiseOver(VxText& text, int sortOrder) { text.SetSortOffset(sortOrder + 1 - text.SortOrder() + text.SortOffset()); }

// Draws the sheet as it is before today's stamp: earlier days are stamped, today is in focus and
// tomorrow's reward is enlarged. SumiAllOnAction and MsgThreeOnAction finish it later.
void LoginBonusManager::NormalLoginBonusSetting()
{
    // Cleared first, so that no text of an earlier player is kept if today's cell has none.
    todayItemNumText = nullptr;
    for (int cell = 1; cell <= normalSetDataList.Count(); cell++)
        SetCell(cell, normalSetDataList[cell - 1]);
    // Goes by the number of cells, not of rewards. On day 4, stamps 1 to 3 show and the rest are
    // hidden; today's has its picture from SetCell already and waits for its label.
    for (int day = 1; day <= cellCount; day++) {
        if (day < loginBonusDayCount)
            SetPicture(STAMP, day, eResourceId::VEXELMATERIAL_LOGINBONUS_STAMP, 0);
        Show(STAMP, day, day < loginBonusDayCount);
    }
    SetCardNumber(pageCount);

    SetPicture("PLN_replace_bg", 0, eResourceId::VEXELMATERIAL_LOGINBONUS_BG, resourceSetData.BgId);
    // The sheet can have two hands, and both get the same picture.
    for (const char* hand : {"PLN_replace_stamp_hand", "PLN_replace_stamp_hand2"})
        if (Ref<VxPlane> plane = curPlayer->Find<VxPlane>(hand, true))
            SetPicture(plane, LoadedPicture(eResourceId::VEXELMATERIAL_LOGINBONUS_STAMP_HAND, resourceSetData.HandId));
    SetPicture("PLN_replace_rope_L", 0, eResourceId::VEXELMATERIAL_LOGINBONUS_ROPE_L, resourceSetData.StrapId);
    SetPicture("PLN_replace_rope_R", 0, eResourceId::VEXELMATERIAL_LOGINBONUS_ROPE_R, resourceSetData.StrapId);
    SetPicture("PLN_dum_board_{0:D2}", 0, eResourceId::VEXELMATERIAL_LOGINBONUS_SHEET, 0);
    SetPicture("PLN_dum_board_illust_{0:D2}", 0, eResourceId::VEXELMATERIAL_LOGINBONUS_SHEET_DECORATION, 0);

    SetText("TXT_txt_naviComment_00", ConstText::Name(eTextId::LOGINBONUS_COMMENT_TODAY));
    // With as many days left as cells, the day is 0, and there is no reward to read at -1.
    if (loginBonusDayCount >= 1 && loginBonusDayCount <= normalSetDataList.Count())
        SetIcon(Plane("PLN_get_item"), normalSetDataList[loginBonusDayCount - 1]);
    SetText("TXT_txt_systemMessage_00", rewardMessage);
}

// Fills one cell according to its distance from today. On day 4, cell 4 gets the focus, the raised
// icon and the large amount, cell 5 the enlarged icon, and the others only their icon and amount.
void LoginBonusManager::SetCell(int cell, const InventoryInfo& reward)
{
    bool isToday = cell == loginBonusDayCount, isTomorrow = cell == loginBonusDayCount + 1;
    std::string amount = ConstText::Format(eTextId::MULTIPLICATION_NUM, reward.Count);

    Ref<VxPlane> icon = Plane("PLN_dum_item_{0:D2}", cell);
    SetIcon(icon, reward);
    if (Ref<VxText> text = TextIn(BOARD, Format("TXT_txt_itemNum_{0:D2}", cell))) {
        text->SetText(amount);
        if (isToday) {
            // The offset must be noted before the text is raised over the icon below, because
            // SumiAllOnAction puts it back.
            todayItemNumText = text;
            defaultTodayItemNumSortOffset = text->SortOffset();
        } else if (icon && icon->SortOrder() > 0) {
            RaiseOver(*text, icon->SortOrder());
        }
    }
    if (isToday)
        SetPicture(STAMP, cell, eResourceId::VEXELMATERIAL_LOGINBONUS_STAMP, 0);
    SetFocus(cell, isToday);

    if (Ref<VxPlane> raised = Plane(RAISED_ICON, cell)) {
        // The raised icon covers today's cell only. The amount is lifted with it, or it would lie
        // beneath.
        if (isToday) {
            SetIcon(raised, reward);
            if (todayItemNumText)
                RaiseOver(*todayItemNumText, raised->SortOrder());
        }
        raised->SetVisible(isToday);
    }
    if (Ref<VxText> large = isToday ? TextIn(REWARD_AMOUNT, "TXT_txt_itemNum_01") : nullptr)
        large->SetText(amount);

    if (isTomorrow) {
        SetIcon(Plane(ENLARGED_ICON, cell), reward);
        // Kept for MsgThreeOnAction. On the last day no cell gets here and the index stays 0.
        tomorrowItemIndex = cell;
    }
    Show(ENLARGED_ICON, cell, isTomorrow);
    // The lights start dark, tomorrow's too; MsgThreeOnAction turns that one on.
    SetLight(cell, false);
}

// The last slot has the first digit, and slots without one are empty.
void LoginBonusManager::SetCardNumber(int number) const
{
    // Numbers above 999 show as 999, since there are just three slots.
    std::string digits = std::to_string(std::min(number, STAMP_SHEET_MAX));
    for (int slot = 1; slot <= STAMP_SHEET_DIGIT; slot++) {
        Ref<VxObject> object = ObjectOf("OBJ_card_count_{0:D2}", slot);
        if (!object)
            continue;
        // For 42, slot 3 has place 0 and plays num_4, slot 2 has place 1 and plays num_2, and slot
        // 1 has place 2 and is hidden.
        size_t place = STAMP_SHEET_DIGIT - slot;
        for (const Ref<VxMotion>& motion : curPlayer->Root()->Find<VxMotion>(*object->GameObject())) {
            motion->SetResetModeType(VxResetModeTypes::None);
            // A place beyond the number has no digit to play, and substr throws when it starts
            // past the end.
            if (place < digits.size())
                motion->SetMotionPlay(Format("num_{0}", digits.substr(place, 1)));
            motion->SetVisible(place < digits.size());
        }
    }
}

void LoginBonusManager::NewSheetNormalLoginBonusSetting()
{
    SetPicture("PLN_complete_message", 0, eResourceId::VEXELMATERIAL_LOGINBONUS_WEEKEND_MESSAGE, weekEndMessageId);
    // Gets its picture now but stays hidden until CompleteMessageAction.
    Show("PLN_complete_message", 0, false);
    // Both hands hold a plane of the same name, so it is looked for under each hand in turn.
    for (const char* name : {"OBJ_pen_hand", "OBJ_pen_hand2"})
        if (Ref<VxObject> hand = curPlayer->Find<VxObject>(name, true))
            SetPicture(curPlayer->Root()->Find<VxPlane>(*hand->GameObject(), "PLN_replace_pen_hand", true),
                       LoadedPicture(eResourceId::VEXELMATERIAL_LOGINBONUS_PEN_HAND, resourceSetData.HandId));
}

void LoginBonusManager::ZoomInAction()
{
    SetPicture("PLN_card_black", 0, eResourceId::VEXELMATERIAL_LOGINBONUS_SHEET, 0);
    // The hand has a motion for each day, chosen by name: day_4 on the fourth.
    if (Ref<VxObject> hand = ObjectOf("OBJ_daily_hand_move"); hand && hand->ChildMotion()) {
        hand->ChildMotion()->SetResetModeType(VxResetModeTypes::None);
        hand->ChildMotion()->SetMotionPlay(Format("day_{0}", loginBonusDayCount));
    }
}

// Today's stamp is down: it is shown, the comment turns to tomorrow, and today's amount returns to
// the offset it had before SetCell raised it.
void LoginBonusManager::SumiAllOnAction()
{
    Show(STAMP, loginBonusDayCount, true);
    SetText("TXT_txt_naviComment_00", ConstText::Name(eTextId::LOGINBONUS_COMMENT_TOMORROW));
    if (todayItemNumText)
        todayItemNumText->SetSortOffset(defaultTodayItemNumSortOffset);
}

void LoginBonusManager::MsgThreeOnAction()
{
    // Cells count from 1, so 0 means that this sheet has no tomorrow.
    if (tomorrowItemIndex > 0)
        SetLight(tomorrowItemIndex, true);
}

void LoginBonusManager::CompleteMessageAction() { Show("PLN_complete_message", 0, true); }

// Turns the full sheet into the next one, still without stamps. Focus and raised icons go, and
// cell 1 takes the part of tomorrow with the enlarged icon and the light.
void LoginBonusManager::IllustChangeAction()
{
    for (int day = 1; day <= cellCount; day++)
        Show(STAMP, day, false);
    for (int cell = 1; cell <= normalSetDataList.Count(); cell++) {
        // The new sheet shows the same list of rewards again.
        SetIcon(Plane("PLN_dum_item_{0:D2}", cell), normalSetDataList[cell - 1]);
        Show("PLN_dum_stamp_{0:D2}", cell, false);
        Show(RAISED_ICON, cell, false);
        SetFocus(cell, false);
        if (cell == 1)
            SetIcon(Plane(ENLARGED_ICON, cell), normalSetDataList[0]);
        Show(ENLARGED_ICON, cell, cell == 1);
        SetLight(cell, cell == 1);
    }
    // From page 2 the card shows 3. pageCount itself stays as it is, so a second call wouldn't
    // count further.
    SetCardNumber(pageCount + 1);
    SetPicture("PLN_dum_board_{0:D2}", 1, eResourceId::VEXELMATERIAL_LOGINBONUS_SHEET, 0);
    SetPicture("PLN_dum_board_illust_{0:D2}", 1, eResourceId::VEXELMATERIAL_LOGINBONUS_SHEET_DECORATION, 0);
}

void LoginBonusManager::NaviCharacterVoicePlay(int number) const
{
    Ref<SoundManager> sound = SoundManager::Instance();
    // A voice that still plays is stopped first, so that two don't sound together when labels
    // follow closely.
    if (sound->IsPlayVoice())
        sound->StopVoice();
    sound->PlayVoice(NAVI_CHARACTER_UNIT_ID, eVoiceType::LOGIN_BONUS, number);
}

InventoryInfo LoginBonusManager::RewardOf(const Master::LoginBonusDetail& row)
{
    return {.Id = row.reward_id, .Type = static_cast<eInventoryType>(row.reward_type), .Count = row.reward_num};
}

// Tells whether an icon shows its amount. Jewels and gold do even for 1, and so do items of the
// two kinds below; anything else only from 2 on.
bool LoginBonusManager::IsMultipleViewItem(int rewardId, eInventoryType rewardType, int count)
{
    if (rewardType == eInventoryType::Jewel || rewardType == eInventoryType::Gold)
        return true;
    constexpr int MATERIAL = 11, CURRENCY = 12;
    // Only items have such a kind. The -1 for other types equals neither constant, so the count
    // alone decides for them.
    int kind = rewardType == eInventoryType::Item ? ResourceDefine::GetResourceTypeFromItemType(rewardId) : -1;
    return kind == MATERIAL || kind == CURRENCY || count >= 2;
}

// Creates an icon for each day and fills in today's rewards. Without rows for today it leaves the
// sheet untouched, because the day and the background are read from the first row.
void LoginBonusManager::CampaignLoginBonusSetting()
{
    const auto& today = todayCampaignLoginBonusDetailData;
    if (today.IsEmpty())
        return;
    campaignLoginbonusDayCount = today[0].count;
    auto amountOf = [](const InventoryInfo& reward) { return ConstText::Format(eTextId::MULTIPLICATION_NUM, reward.Count); };

    // The icons of an earlier setting leave the list first, or CampaignPlayAction would play them
    // again.
    iconVexelList.Clear();
    eResourceId icon = today.Count() == 1 ? eResourceId::VEXEL_ANIMATION_SPECIALLOGINBONUS_ICON
                                          : eResourceId::VEXEL_ANIMATION_SPECIALLOGINBONUS_ICON2;
    if (Ref<SceneObject> original = ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(icon))
        for (int day = 1; day <= campaignSetDataList.Count(); day++)
            AddIcon(original, day, campaignSetDataList[day - 1]);

    // A campaign of one reward uses names without a number. The others have numbered places, one
    // for each of today's rows: the second goes to PLN_get_item02.
    if (campaignSetDataList.Count() == 1) {
        SetIcon(Plane("PLN_get_item"), campaignSetDataList[0]);
        if (Ref<VxText> text = TextIn(REWARD_AMOUNT, "TXT_txt_itemNum_01"))
            text->SetText(amountOf(campaignSetDataList[0]));
    } else {
        for (int i = 1; i <= today.Count(); i++) {
            InventoryInfo reward = RewardOf(today[i - 1]);
            SetIcon(Plane("PLN_get_item{0:D2}", i), reward);
            if (Ref<VxText> text = TextIn(Format("OBJ_get_itemNum{0:D2}", i), "TXT_txt_itemNum_01"))
                text->SetText(amountOf(reward));
        }
    }
    SetText("TXT_txt_systemMessage_00", rewardMessage);
    auto bonus = MasterDataManager::Instance()->masterLoginBonusData->Get(today[0].login_bonus_id);
    // The background is loaded only if the bonus is known and the sheet has a plane for it;
    // otherwise the sheet keeps its own.
    if (Ref<VxPlane> background = bonus ? Plane("PLN_replace_image00") : nullptr)
        SetPicture(background, ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::BG, bonus->bg_id));
}

// Puts a copy of the icon at the place of its day and prepares it without playing it. It enters
// the list only with a motion, which CampaignPlayAction needs.
void LoginBonusManager::AddIcon(Ref<SceneObject> original, int day, const InventoryInfo& reward)
{
    Ref<VxObject> anchor = curPlayer->Find<VxObject>(Format("OBJ_dum_item_{0:D2}", day), true);
    if (!anchor)
        return;
    Ref<SceneObject> object = SceneObject::Instantiate(*original, anchor->GameObject());
    object->InitTransform();
    object->SetActive(true);
    IconItemVexel icon;
    icon.controller = object->GetComponent<EffectActionController>();
    icon.itemMotion = icon.controller ? icon.controller->RootMotion() : nullptr;
    if (!icon.itemMotion)
        return;
    icon.root = icon.itemMotion->Root();
    icon.root->sceneObject->SetLocalScale({1, 1, 1});
    icon.itemMotion->SetResetModeType(VxResetModeTypes::None);
    // Each sound is tied to the label it names in the icon's motion. The index is bound by value,
    // so every action keeps its own.
    for (int i = 0; i < icon.controller->SoundInfoList().Count(); i++)
        icon.itemMotion->SetAction(icon.controller->SoundInfoList()[i]->label,
                                   Bind(icon.controller, &EffectActionController::PlaySound, i), VxMotionActionTypes::Start);
    // Hidden until CampaignPlayAction, so the icons don't stand there before the sheet's first
    // motion.
    icon.itemMotion->SetVisible(false);
    // One above the anchor, so that the icon is drawn over the place it stands on.
    icon.root->SetDefaultSortOffset(anchor->SortOrder() + 1);

    // All icons are copies with the same names inside, so planes and texts are searched under this
    // copy's own object.
    SceneObject& place = *icon.root->sceneObject;
    SetIcon(icon.root->Find<VxPlane>(place, "PLN_iconImage00", true), reward);
    if (Ref<VxText> text = icon.root->Find<VxText>(place, "TXT_txt_itemNum_00", true)) {
        text->SetText(ConstText::Format(eTextId::MULTIPLICATION_NUM, reward.Count));
        text->SetVisible(IsMultipleViewItem(reward.Id, reward.Type, reward.Count));
    }
    // Today's icon gets the stamp picture too, not only those of the days before.
    if (day <= campaignLoginbonusDayCount)
        SetPicture(icon.root->Find<VxPlane>(place, "PLN_stampImage00", true),
                   ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::VEXELMATERIAL_LOGINBONUS_STAMP));
    // With today as day 3, days 1 and 2 play "on", day 3 plays "get" and later days play "in".
    icon.iconMotionLabel = day == campaignLoginbonusDayCount ? "get" : day < campaignLoginbonusDayCount ? "on" : "in";
    iconVexelList.Add(icon);
}

// Bound to the label of the sheet's start motion, so all icons start together with it. Each is
// made visible before its own motion is played.
void LoginBonusManager::CampaignPlayAction()
{
    for (const IconItemVexel& icon : iconVexelList)
        if (icon.itemMotion) {
            icon.itemMotion->SetVisible(true);
            icon.itemMotion->SetMotionPlay(icon.iconMotionLabel);
        }
}

// The day was stored by CampaignLoginBonusSetting, which Fill calls before it binds this step.
void LoginBonusManager::CampaignSumiAllOnAction() { Show(STAMP, campaignLoginbonusDayCount, true); }
