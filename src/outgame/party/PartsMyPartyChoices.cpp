/*
 * Three lists of saved parties that pass the chosen one to a callback in param. They differ in
 * what follows: the call closes its own dialog, the copy leaves that to whoever opened it, and the
 * save stays open and hands UpdateList along, so that the list can be refreshed.
 */
#include "outgame/party/PartsMyPartyChoices.h"

#include "core/text/TextId.h"
#include "outgame/party/PartsCommonMyPartyPlate.h"
#include "ui/screen/ViewManager.h"

void PartsMyPartyCall::onClickButton(const ButtonParam& button)
{
    param->MyPartyCallCallback(MyPartyUtility::GetUnitIdList(*button.MyParty));
    DialogClose();
}

void PartsMyPartyCall::onClickDisableButton(const ButtonParam&)
{
    viewMgr->OpenNoticeWindow(eTextId::MY_PARTY_NO_PARTY_INFO_NOTIFICATION);
}

void PartsMyPartyCopy::SetupPlate(PartsCommonMyPartyPlate& plate) { plate.selectMyParty = param->SelectMyParty; }

void PartsMyPartyCopy::onClickButton(const ButtonParam& button)
{
    param->MyPartyCopyCallback(button.MyParty, button.TotalPower);   // who asked closes the list
}

void PartsMyPartyCopy::onClickDisableButton(const ButtonParam&)
{
    viewMgr->OpenNoticeWindow(eTextId::MY_PARTY_COPY_INFO_NOTIFICATION);
}

void PartsMyPartySelectSave::onClickButton(const ButtonParam& button)
{
    param->MyPartySaveCallback(button.MyParty, button.TotalPower, Bind(this, [this] { UpdateList(); }));
}
