#include "network/Certification.h"

#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "core/util/Cryptographer.h"

std::string Certification::Udid()
{
    return Cryptographer::decode(Toolbox::SavedataManager->GetString(eSaveKey::UDID));
}

int Certification::ViewerId() { return Toolbox::SavedataManager->GetInt(eSaveKey::VIEWER_ID); }
int Certification::ShortUdid() { return Toolbox::SavedataManager->GetInt(eSaveKey::SHORT_UDID); }
void Certification::SetViewerId(int id) { Toolbox::SavedataManager->SetInt(eSaveKey::VIEWER_ID, id); }
void Certification::SetShortUdid(int id) { Toolbox::SavedataManager->SetInt(eSaveKey::SHORT_UDID, id); }

std::string Certification::SessionId()
{
    if (sessionId.empty())
        sessionId = std::to_string(ViewerId()) + Udid();
    return Cryptographer::MakeMd5(sessionId);
}

void Certification::GenerateUdid()
{
    if (!Udid().empty())
        return;
    Toolbox::SavedataManager->SetString(eSaveKey::UDID, Cryptographer::encode(Cryptographer::generateGuid()));
}

void Certification::InitializeFileds()
{
    sessionId.clear();
    SetViewerId(0);
    SetShortUdid(0);
    Toolbox::SavedataManager->SetString(eSaveKey::UDID, "");
}
