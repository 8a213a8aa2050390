/*
 * Draws one player of either arena, as a row of a ranking or as a figure on a screen. The
 * different opponent records are first turned into a RankingInfo, so that the plate knows only one
 * form. SetParam then fills what both arenas share and leaves the parties to ShowParties, which
 * each kind of plate does in its own way through ShowPower. Icons are made once and filled anew,
 * since a plate may be given another player later.
 */
#include "modes/arena/PartsOpponentInfoPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ArenaParameters.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "engine/ui/UISprite.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/party/UnitParty.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// Rows and screens have different parts, so those in Optional may be null and are checked before
// use, save for buttonObject.
FIELDS(PartsOpponentInfoPlate, playerInfo, rank, spriteRank, unitIconsTransform, totalPower, Optional(comparison),
       Optional(buttonObject), Optional(backgroundPlateSprite), Optional(favoriteIconTransform), Optional(figure))
FIELDS_ON(PartsOpponentInfoPlate, PartsGrandArenaOpponentInfoPlate, winCountLabel)

static int PowerOf(const List<Shared<UnitDataForView>>& units)
{
    int power = 0;
    // A negative power counts as 0 and can't pull the sum down: 500, -1 and 300 give 800.
    for (const Shared<UnitDataForView>& unit : units)
        power += std::max(0, unit->Power);
    return power;
}

RankingInfo::RankingInfo(const ArenaOpponent& opponent)
    : FavoriteUnit(opponent.FavoriteUnit), ViewerId(opponent.ViewerId), Name(opponent.UserName),
      TeamLevel(opponent.TeamLevel), Rank(opponent.Rank), EmblemData(opponent.Emblem)
{
}

// The units come as UnitData here and are turned into the view form first, as the power is summed
// from that.
RankingInfo::RankingInfo(const SearchOpponent& opponent) : RankingInfo(static_cast<const ArenaOpponent&>(opponent))
{
    for (const Shared<UnitData>& unit : opponent.ArenaDeck)
        DeckList.Add(unit->CreateUnitDataForView());
    Power = PowerOf(DeckList);
}

RankingInfo::RankingInfo(const RankingSearchOpponent& opponent)
    : RankingInfo(static_cast<const ArenaOpponent&>(opponent))
{
    DeckList = opponent.ArenaDeck;
    Power = PowerOf(DeckList);
}

// Power stays 0, because the plate of the grand arena works out the power of each party itself.
RankingInfo::RankingInfo(const GrandArenaSearchOpponent& opponent)
    : RankingInfo(static_cast<const ArenaOpponent&>(opponent))
{
    GrandArenaDeck = opponent.GrandArenaDeck;
    WinningNum = opponent.WinningNumber;
}

// Who has no favourite sends the first of his party.
static Shared<UnitDataForView> FirstOf(const RankingInfo& info)
{
    const List<Shared<UnitDataForView>>& party = info.GrandArenaDeck ? info.GrandArenaDeck->First : info.DeckList;
    // An id up to MASK_ID marks a hidden unit, so such a party gives no figure, just like an empty
    // one.
    return party.IsEmpty() || party[0]->Id <= ArenaDefine::MASK_ID ? nullptr : party[0];
}

void PartsOpponentInfoPlate::Init()
{
    auto resources = ResourceManager::Instance();
    for (const Ref<SceneObject>& place : unitIconsTransform)
        unitIconList.Add(resources->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, place));
    if (favoriteIconTransform)
        favoriteIcon =
            resources->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, favoriteIconTransform);
}

bool PartsOpponentInfoPlate::IsOther() const { return viewerId != UserData::Instance()->UserInfo->ViewerId; }

void PartsOpponentInfoPlate::SetParam(const RankingInfo& info, bool isRankingList, const List<int>& ownPower)
{
    // Icons that are already there mean that Init has run; running it again would put a second set
    // on the same places.
    if (unitIconList.IsEmpty())
        Init();
    // Must be set before anything below, as IsOther compares this member with the player's own id.
    viewerId = info.ViewerId;
    playerInfo->SetEmblemAndUserName(info.Name, info.EmblemData);
    playerInfo->SetUserLevel(ColorUtil::EnchantCode(eColorGradation::ParamEmphasisGreen, info.TeamLevel));
    ShowRank(info.Rank);
    if (backgroundPlateSprite)
        backgroundPlateSprite->SetSpriteName(!isRankingList ? "common_unit_bg"
                                             : IsOther()    ? "common_info_area"
                                                            : "common_info_area_mine");
    if (favoriteIcon) {
        if (info.FavoriteUnit)
            favoriteIcon->SetSimpleUnitIcon(*info.FavoriteUnit, false, IsOther());
        else
            favoriteIcon->SetNonCharacter();
        favoriteIcon->SetScale(eUnitIconScale::NORMAL);
        if (isRankingList)
            favoriteIcon->ButtonObject()->onClick = {
                // The id is read at the click and not now, so a plate that has been given another
                // player opens the right profile.
                Bind(this, [this] { Dialogs::OpenUserInfoDialog(this, viewerId, false); })};
    }
    // In a ranking the party's icons take no touch; of the icons only the favourite opens
    // something.
    if (isRankingList)
        for (const Ref<UnitIcon>& icon : unitIconList)
            icon->ButtonObject()->SetCollider(false);
    ShowParties(info, ownPower);
    if (figure)
        ShowFigure(info.FavoriteUnit ? info.FavoriteUnit : FirstOf(info));
}

void PartsOpponentInfoPlate::ShowRank(int number)
{
    const char* const MEDALS[] = {"common_ranking_plate_1st", "common_ranking_plate_2nd", "common_ranking_plate_3rd"};
    // Ranks 1 to 3 get a medal, from MEDALS[0] to MEDALS[2]. Rank 0 or 4 shows the number instead.
    bool hasMedal = number >= 1 && number <= static_cast<int>(std::size(MEDALS));
    spriteRank->SetActive(hasMedal);
    if (hasMedal)
        spriteRank->SetSpriteName(MEDALS[number - 1]);
    rank->SetActive(!hasMedal);
    rank->SetText(eTextId::RANKING_REWARD_RANK, number);
}

void PartsOpponentInfoPlate::SetButtonActionAll(Action<> onClick)
{
    // Not checked for null, unlike the parts below: call this only on a plate that has the button.
    // Each assignment replaces the earlier handlers, so calling it again doesn't make one click
    // act twice.
    buttonObject->onClick = {onClick};
    for (const Ref<UnitIcon>& icon : unitIconList)
        icon->ButtonObject()->onClick = {onClick};
    if (favoriteIcon)
        favoriteIcon->ButtonObject()->onClick = {onClick};
    if (figure)
        if (auto button = figure->GetComponent<CustomUIButton>())
            button->onClick = {onClick};
}

void PartsOpponentInfoPlate::ShowPower(int party, int power, const List<int>& ownPower)
{
    if (power < 0)
        totalPower[party]->SetText(
            ColorUtil::EnchantCode(eColorGradation::ParamEmphasisOrange, ConstText::Name(eTextId::QUESTION_MARK)));
    else
        totalPower[party]->SetTextCurrency(power, eColorGradation::ParamEmphasisOrange);
    // A layout may have fewer arrows than parties, or none.
    if (party >= comparison.Count())
        return;
    // The arrow needs both powers and a difference. Against an own power of 1000, 1200 shows
    // "stronger" and 800 "weaker"; 1000, -1 or a missing own power hides it.
    bool isKnown = power >= 0 && party < ownPower.Count() && ownPower[party] != power;
    comparison[party]->SetActive(isKnown);
    if (isKnown)
        comparison[party]->SetSpriteName(power > ownPower[party] ? "stronger" : "weaker");
}

void PartsOpponentInfoPlate::ShowFigure(const Shared<UnitDataForView>& unit)
{
    constexpr int SORTING_ORDER = 105;   // between the ground and what is written before it
    constexpr float SIZE = 0.9f;
    int look = unit ? UnitUtility::GetSetSkinNo(*unit, UnitDefine::eSkinType::Sd, IsOther()) : 0;
    // Skin 0 stands for nobody: no figure is loaded, and an earlier one is taken away.
    int skin = unit ? UnitUtility::GetSkinId(unit->Id, look) : 0;
    // The same skin again keeps the figure as it is, which spares a reload when the plate is
    // refreshed. If the last load gave nothing, it is tried again.
    if (skin == figureSkin && skeleton)
        return;
    figureSkin = skin;
    if (skeleton)
        skeleton->Destroy();   // its files stay until the screen goes: another one may have the same
    // Cleared at once, so that with skin 0 the check below doesn't find the destroyed figure.
    skeleton = nullptr;
    if (skin)
        skeleton = UnitSkeletonController::LoadCreateImmidiateBySkinId(eSkeletonType::SD_NORMAL, skin, skin, 0, figure);
    if (!skeleton)
        return;
    skeleton->SetDepth(SORTING_ORDER);
    skeleton->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
    skeleton->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    skeleton->PlayAnime(eSkeletonCharacterAnimeId::IDLE, true);
    skeleton->sceneObject->InitTransform();
    // The negative width mirrors the figure. It comes after InitTransform so that the scale set
    // here is the one that stays.
    skeleton->sceneObject->SetLocalScale({-SIZE, SIZE, 1});   // towards the player
}

void PartsArenaOpponentInfoPlate::ShowParties(const RankingInfo& info, const List<int>& ownPower)
{
    ShowPower(0, info.Power, ownPower);
    // The given info is const, so the sort works on a list of its own.
    List<Shared<UnitDataForView>> units = info.DeckList;
    UnitUtility::SortPartyByPosition(units);
    for (int i = 0; i < unitIconList.Count(); i++) {
        UnitIcon& icon = *unitIconList[i];
        // Places beyond the party's size are shown empty, which also clears the units of the
        // player shown before.
        if (i < units.Count())
            icon.SetUnitIconFromUnitDataForView(units[i], false, IsOther());
        else
            icon.SetNonCharacter();
        icon.SetScale(eUnitIconScale::MINUSCULE);
    }
}

void PartsGrandArenaOpponentInfoPlate::ShowParties(const RankingInfo& info, const List<int>& ownPower)
{
    // Players run by the game have no count of wins, so a bar stands in its place.
    if (UserUtil::IsNpcViewerId(info.ViewerId))
        winCountLabel->SetText(eTextId::BAR);
    else
        winCountLabel->SetText(eTextId::ARENA_WINS, info.WinningNum);
    // Without a deck the parties stay empty, and each is shown as hidden.
    List<List<Shared<UnitDataForView>>> parties(ArenaDefine::GRAND_ARENA_PARTY_NUM);
    if (info.GrandArenaDeck)
        parties = {info.GrandArenaDeck->First, info.GrandArenaDeck->Second, info.GrandArenaDeck->Third};
    for (int i = 0; i < parties.Count(); i++) {
        // The first unit decides for the whole party. A hidden one passes -1 on, which ShowPower
        // turns into a question mark without an arrow.
        bool isHidden = parties[i].IsEmpty() || parties[i][0]->Id <= ArenaDefine::MASK_ID;
        ShowPower(i, isHidden ? -1 : PowerOf(parties[i]), ownPower);
        // Here an icon stands for a whole party, not for a unit, so the layout needs one for each
        // party.
        if (isHidden)
            unitIconList[i]->SetUnknownIcon();
        else
            unitIconList[i]->SetUnitIconFromUnitDataForView(parties[i][0], false, IsOther());
        unitIconList[i]->SetScale(eUnitIconScale::MINUSCULE);
    }
}
