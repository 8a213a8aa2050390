/*
 * Collects the player's choices in a ParamDialogInquiry and turns them into a mailto link, which
 * the system opens. The dialog's parts write each choice into that object at once, and the link is
 * built from it only when the inquiry button is pressed. The category starts anew with each
 * opening, while the check marks are kept in the parts.
 */
#include "outgame/support/PartsDialogInquiry.h"

#include "core/Toolbox.h"
#include "core/device/DeviceManager.h"
#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "engine/app/LaunchSettings.h"
#include "network/Certification.h"
#include "outgame/support/RegisterSupport.h"
#include "outgame/support/SupportDialogs.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/PartsToggleSetting.h"

FIELDS(PartsDialogInquiry, buttons, checks, inquiryCategory)

ParamDialogInquiry::ParamDialogInquiry() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_INQUIRY) {}

void Dialogs::OpenInquiry(Action<> callback)
{
    auto param = MakeShared<ParamDialogInquiry>();
    ParamDialogInquiry* content = param.Get();
    param->SetTitle(eTextId::CONTACT_US);
    // The link is made at the click, so it holds the latest choices. The lambda takes a plain
    // pointer because a Shared kept in param's own button callback would hold param alive for
    // good.
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(callback), eTextId::TO_INQUIRE,
                             Bind(content, [content] { Application::OpenURL(content->MailLink(*supportAddress)); }));
    DialogManager::Instance()->OpenBigCommon(eDialogId::INQUIRY, param);
}

struct InquiryCategory {
    const char* name;
    const char* questions;
};
// Indexed by eInquiryCategory, so the order must be that of the enum: 0 feedback, 1 technical, 2
// payment. A new category needs its entry at the same place here.
static constexpr InquiryCategory INQUIRY_CATEGORY_VALUES[] = {
    {"Feedback/General Question", "\n1. Please let us know how we can help?\n\n"},
    {"Technical Issues",
     "\n1. When did the issue occur? (Date and time)\n\n2. Where did you experience this issue?\n\n"
     "3. What is the frequency of this issue?\n\n4. Please describe the issue in as much detail as possible:\n\n"
     "5. Please add any screenshots which may assist us.\n\n"},
    {"Billing/Payment Issues",
     "\n1. What item(s) did you purchase?\n\n2. When was the purchase made?\n\n"
     "3. Please provide the Order ID for each transaction (or attach a screenshot which shows it)\n\n"
     "4. Please describe the issue:\n\n"},
};

std::string ParamDialogInquiry::CreateBody() const
{
    const InquiryCategory& category = INQUIRY_CATEGORY_VALUES[static_cast<int>(SelectedInquiryCategory)];
    std::string body = "Please answer the following applicable questions.\n\n";
    // The name is made a std::string first, since two plain character pointers can't be added. The
    // line of equal signs parts the player's answers from the device data, and ends the body when
    // all four flags are off.
    body += std::string(category.name) + category.questions + "\n=======================";
    if (IsUserIdUsed)
        body += "\nPlayer ID: " + std::to_string(Certification::ViewerId());
    if (IsApplicationVersionUsed)
        body += "\nApp Ver: " + Toolbox::DeviceManager->GetAppVersionName();
    if (IsOsVersionUsed)
        body += "\nOS Ver: " + Toolbox::DeviceManager->GetOsVersion();
    if (IsModelNameUsed)
        body += "\nDevice: " + Toolbox::DeviceManager->GetDeviceName();
    return body;
}

// Keeps ASCII letters, digits and four marks, and writes every other byte as "%" with two hex
// digits: a space (32) becomes "%20", a line break (10) "%0A". Text in UTF-8 is escaped byte by
// byte, so "é" gives "%C3%A9". The letter is unsigned because std::isalnum must not get a negative
// value.
static std::string EscapeUriData(const std::string& text)
{
    std::string escaped;
    for (unsigned char letter : text)
        escaped += std::isalnum(letter) || std::string_view("-_.~").find(letter) != std::string_view::npos
                       ? std::string(1, static_cast<char>(letter))
                       : "%" + FormatArgument(static_cast<int>(letter)).ToString("X2");
    return escaped;
}

std::string ParamDialogInquiry::MailLink(const std::string& address) const
{
    // Subject and body are escaped separately, so an "&" or a line break in them can't end a field
    // of the link. The address goes in as it stands and must already fit into one.
    return "mailto:" + address + "?subject=" + EscapeUriData("Starloom Ovrel Inquiry") +
           "&body=" + EscapeUriData(CreateBody());
}

void PartsDialogInquiry::InitOnAwake()
{
    for (int i = 0; i < buttons.Count(); i++)
        buttons[i]->onClick = {Bind(this, &PartsDialogInquiry::Toggle, i)};
}

void PartsDialogInquiry::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    inquiryParam = param.As<ParamDialogInquiry>();
    // A new parameter object starts with all four flags true, so the choices kept in isUsed must
    // be written over them before the mail can be made.
    ShowChecks();
    inquiryCategory->InitParam(static_cast<int>(inquiryParam->SelectedInquiryCategory),
                               Bind(this, [this](int category) {
                                   inquiryParam->SelectedInquiryCategory = static_cast<eInquiryCategory>(category);
                               }));
}

void PartsDialogInquiry::Toggle(int which)
{
    isUsed[which] = !isUsed[which];
    ShowChecks();
    soundMgr->PlayToggleSe(isUsed[which]);
}

// Brings both the marks and the parameter object in line with isUsed. The index has one meaning
// throughout: 0 player id, 1 program version, 2 system version, 3 device name. The buttons and
// checks set in the scene must follow that order.
void PartsDialogInquiry::ShowChecks()
{
    for (int i = 0; i < checks.Count(); i++)
        checks[i]->SetActive(isUsed[i]);
    inquiryParam->IsUserIdUsed = isUsed[0];
    inquiryParam->IsApplicationVersionUsed = isUsed[1];
    inquiryParam->IsOsVersionUsed = isUsed[2];
    inquiryParam->IsModelNameUsed = isUsed[3];
}
