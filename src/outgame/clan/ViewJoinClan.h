// Where who belongs to no clan finds one: by a search, by an invitation, or by founding his own. It also tells what became
// of his last request.
#pragma once

#include "ui/screen/ViewBase.h"

class ClanInvites;
class ClanSearch;
class CustomUIButton;
class TabObject;
enum class eTextId : int;
struct ClanInformation;
namespace ClanDefine {
enum class eViewJoinClanTab : int;
}

class ViewJoinClan final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void BindButtons();
    void Begin();   // the server has told of invitations
    void selectTab(ClanDefine::eViewJoinClanTab tab);
    void updateInvitationNoticeBadge();
    void TellWhatBecame();
    void TellOfLoss(eTextId message);   // of his clan
    void organize(const ClanInformation& info);

    Ref<TabObject> tabObject;
    Ref<SceneObject> objectNode;   // carries the two pages
    Ref<SceneObject> invitationNoticeBadge;
    Ref<CustomUIButton> organizationButton, howToButton, helpButton;

    Ref<ClanSearch> searchObject;
    Ref<ClanInvites> invitesObject;
};
