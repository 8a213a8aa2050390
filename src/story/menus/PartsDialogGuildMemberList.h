// Who belongs to a guild. A tap on a portrait opens the profile.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UnitIcon;

class ParamDialogGuildMember final : public ParamDialogCommonAbstract {
public:
    ParamDialogGuildMember();

    std::string GuildName, GuildInfo;
    List<int> GuildMemberIdList;   // characters
};

class PartsGuildMemberPlate final : public CustomUIScrollContentObject {
public:
    // The controller divides the members by this, so a plate needs as many icon positions; with
    // fewer, some members of each line would not appear.
    static constexpr int ONE_LINE_UNIT_ICON = 4;

    // `first` is an index into `charaIds`, not a line number. Without `isTappable` the portraits
    // are shown but take no taps.
    void SetUp(const List<int>& charaIds, int first, bool isTappable = true);
    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> unitIconPositions;
    // One for each position, made by the first SetUp and used again by later ones.
    List<Ref<UnitIcon>> icons;
};

class PartsGuildMemberScrollController final : public CustomUIScrollContentController {
public:
    void SetUp(const List<int>& charaIds);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // Held here because the lines are filled through the callback, which gets only an index.
    List<int> guildMemberList;
};

class PartsDialogGuildMemberList final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // One above the dialog, so that the list is drawn over its window.
    void SetDepth(int depth) override { guildMemberScrollController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> guildNameLabel, guildInfoLabel;
    Ref<PartsGuildMemberScrollController> guildMemberScrollController;
};
