#include "network/NetworkTask.h"

#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/device/DeviceManager.h"
#include "core/save/SavedataManager.h"
#include "core/util/CryptAES.h"
#include "core/util/Cryptographer.h"
#include "engine/app/Application.h"
#include "engine/base/Base64.h"
#include "engine/base/Log.h"
#include "engine/base/ParseJson.h"
#include "network/Certification.h"
#include "network/Envelope.h"
#include "network/NetworkManager.h"
#include "network/NetworkUI.h"
#include "network/ResultCodes.h"

using namespace QuendoNetworkDefine;

std::string NetworkTask::Path() const { return std::string(ApiUrlList[static_cast<int>(QuendoApiType)]); }
std::string NetworkTask::Url() const { return CustomPreference::GetApplicationServerURL() + Path(); }

void NetworkTask::Prepare(bool encrypts, bool usesJson)
{
    bEncrypt = encrypts;
    bUseJson = usesJson;
    answer.clear();
    resultCode = 0;

    std::string id = std::to_string(Certification::ViewerId());
    Params.viewer_id = encrypts ? ToBase64(CryptAES::encrypt(id, Certification::Udid())) : id;
    std::string packed = Params.Pack();
    PrepareHeaders(packed);
    body = usesJson ? nlohmann::json::from_msgpack(packed).dump(-1, ' ', true) : packed;
    if (encrypts)
        body = CryptAES::encrypt(body, Certification::Udid());
}

// "http://host:8080/game/load/index": "/game/load/index"
static std::string PathOfUrl(const std::string& url)
{
    size_t host = url.find("://");
    size_t path = url.find('/', host == url.npos ? 0 : host + 3);
    return path == url.npos ? "/" : url.substr(path);
}

// The server counts on these names.
void NetworkTask::PrepareHeaders(std::string_view packedParams)
{
    auto hidden = [this](const std::string& text) { return bEncrypt ? Cryptographer::encode(text) : text; };
    DeviceManager& device = *Toolbox::DeviceManager;
    std::string udid = Certification::Udid();

    header.clear();
    if (QuendoApiType == ApiType::CheckAgreement || QuendoApiType == ApiType::SignUp)
        header.emplace_back("UDID", hidden(udid));
    header.insert(header.end(), {
        {"SHORT-UDID", hidden(std::to_string(Certification::ShortUdid()))},
        {"SID", Certification::SessionId()},
        {"PARAM", Envelope::HashOfRequest(udid, PathOfUrl(Url()), packedParams, Certification::ViewerId())},
        {"DEVICE", std::to_string(device.GetDeviceType())},
        {"APP-VER", device.GetAppVersionName()},
        {"BUNDLE-VER", CustomPreference::GetAppResourceVersionSuffix()},
        {"RES-VER", CustomPreference::GetCurrentResourceVersionName()},
        {"DEVICE-ID", device.GetDeviceUniqueIdentifier()},
        {"DEVICE-NAME", device.GetDeviceName()},
        {"GRAPHICS-DEVICE-NAME", device.GetGraphicsDeviceName()},
        {"IP-ADDRESS", device.GetIpAddress()},
        {"PLATFORM-OS-VERSION", device.GetOsVersion()},
        {"PLATFORM", std::to_string(static_cast<int>(CustomPreference::GetPlatform()))},
        {"KEYCHAIN", ""},   // other platforms keep the player's id there
        {"LOCALE", device.GetLocale()},
        {"REGION-CODE", ""},   // of the store
        {"TRACKING-ID", device.GetTrackingId()},
        {"BATTLE-LOGIC-VERSION", "3"},
    });
}

void NetworkTask::SetResponseData(std::string_view text)
{
    if (bUseJson) {
        answer = PackJsonText(std::string(text));
    } else if (bEncrypt)
        answer = Envelope::OpenAnswer(text, Certification::Udid());
    else
        answer = FromBase64(text).value_or("");
    resultCode = static_cast<int>(getDataHeader()["result_code"].ToInteger());
}

// Codes that concern everything lead to a message of their own, and the task never sees them.
void NetworkTask::CheckResultCode()
{
    Packed headers = getDataHeader();
    if (resultCode != API_RESULT_SUCCESS_CODE)
        Log::Info("the server refuses " + Path() + ": " + std::to_string(resultCode) + " " + NameOfResultCode(resultCode));

    if (resultCode == API_RESULT_APPRES_VERSION_ERROR)
        return NetworkUI::OpenResourceVersionUpPopUp();
    if (resultCode == API_RESULT_VERSION_ERROR)
        return NetworkUI::OpenGotoStoreErrorPopup();
    if (Packed version = headers["required_res_ver"]) {
        Toolbox::SavedataManager->SetString(eSaveKey::RES_VER, version.ToText());
        if (QuendoApiType != ApiType::GameStartCheck)
            return NetworkUI::OpenResourceVersionUpPopUp();
    }
    if (resultCode == API_RESULT_SESSION_ERROR)
        return NetworkUI::OpenStrictServerErrorPopUp(*this);

    if (Packed session = headers["sid"])
        if (std::string sid = session.ToText(); !sid.empty())
            Certification::SetSessionId(sid);

    if (resultCode == RESULT_CODE_MAINTENANCE_COMMON)
        return NetworkUI::OpenAllMaintenancePopUp(*this);
    if (resultCode == RESULT_CODE_ACCOUNT_BLOCK_ERROR)
        return NetworkUI::OpenQuitAppErrorPopUp(*this);
    if (resultCode == RESULT_CODE_SERVER_ERROR || resultCode == RESULT_CODE_PROCESSED_ERROR ||
        (resultCode >= RESULT_CODE_MAINTENANCE_FROM && resultCode <= RESULT_CODE_MAINTENANCE_TO))
        return NetworkUI::OpenStrictServerErrorPopUp(*this);

    if (Packed end = headers["protects_end_time"])
        Toolbox::NetworkManager->ChatBANEndtime = static_cast<uint32_t>(end.ToInteger());
    if (resultCode != API_RESULT_SUCCESS_CODE && !IsSkipped(resultCode))
        NetworkUI::OpenOtherServerErrorPopUp(*this);
    Parse();
    if (resultCode == API_RESULT_SUCCESS_CODE)
        CallbackOnSuccess(ResultCode::Success);
    else
        CallbackOnResultCodeError(resultCode);
}

std::string NetworkTask::getMaintenanceEndTime() const
{
    Packed time = Data()["maintenance_end_time"];
    return time ? time.ToText() : "";
}

bool NetworkTask::ShowsOfficialSite() const
{
    Packed type = Data()["maintenance_popup_type"];
    return type && type.ToText() == "1";
}

void NetworkTask::GotoStore() const
{
    if (Packed url = getDataHeader()["store_url"])
        Application::OpenURL(url.ToText());
}
