// What a client asks before the game begins: the terms, an identity, and what it has to download.
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "outgame/title/AgreementRequests.h"
#include "server/Api.h"
#include "server/Downloads.h"

#include <algorithm>

bool HasLinkPassword(const Player& player);

namespace {

// The versions in force, and those that a player has accepted.
struct Terms {
    void Fields(FieldList& list);
    // The defaults are the versions in force. Raising one makes all who accepted a lower one be
    // asked again.
    int agreementVer = 1, policyVer = 1;
};
// Kept with the player. Zeros stand for "never accepted"; with the defaults of Terms a player who
// was never asked would count as having agreed.
struct AcceptedTerms {
    void Fields(FieldList& list);
    Terms acceptedTerms{0, 0};
};

struct SignUpRequest {
    void Fields(FieldList& list);
    int agreementVer, policyVer;
};

struct LinkedAccount {
    void Fields(FieldList& list);
    OutsideAccounts::ACCOUNT_TYPE socialAccountType;
};

struct GameStart {
    void Fields(FieldList& list);
    int rewriteViewerId = 0;   // who plays on this device now: another one may have taken over who did before
    List<LinkedAccount> transitionAccountData;
    // StartGame leaves this as it is, so no player is sent into the tutorial from here.
    bool nowTutorial = false;
    bool isSetTransitionPassword = false;
    std::string bundleVer;
    bool resourceFix = true, bundleFix = true;   // who has both versions needs no lists
};

struct ClientLog {
    void Fields(FieldList& list);

    std::string log;
};

struct NoParams {};

}

FIELDS(Terms, agreementVer, policyVer)
FIELDS(AcceptedTerms, Optional(acceptedTerms))
FIELDS(SignUpRequest, agreementVer, policyVer)
FIELDS(ClientLog, log)
FIELDS(LinkedAccount, socialAccountType)
FIELDS(GameStart, rewriteViewerId, transitionAccountData, nowTutorial, isSetTransitionPassword, bundleVer, resourceFix,
       bundleFix)

static Terms TellTerms(Visit&, const NoParams&) { return {}; }

static void SignUp(Visit& visit, const SignUpRequest& request)
{
    // Until now the visit knows the device's udid but no signed-up player. The new one must take
    // his place first, since the terms and the session belong to him.
    visit.player = visit.players.SignUp(visit.player.udid);
    visit.player.Write(AcceptedTerms{{request.agreementVer, request.policyVer}});
    visit.players.BeginSession(visit.player);
}

static GameStart StartGame(Visit& visit, const NoParams&)
{
    visit.players.BeginSession(visit.player);
    // The resource version is noted on the visit, not in the answer; only the bundle version is a
    // field of GameStart.
    visit.requiredResVer = visit.downloads.ResourceVersion();
    GameStart start;
    start.rewriteViewerId = visit.player.viewerId;
    for (auto type : OutsideAccounts(visit.players.database).LinkedTo(visit.player.viewerId))
        start.transitionAccountData.Add({type});
    start.isSetTransitionPassword = HasLinkPassword(visit.player);
    start.bundleVer = visit.downloads.BundleVersion();
    return start;
}

// With version 2 in force, having accepted 2 or more is AGREED, 1 is NEED_AGREED_AGAIN and 0 is
// NEED_AGREED.
static Shared<AgreementStatus> StatusOf(int inForce, int accepted)
{
    auto status = MakeShared<AgreementStatus>();
    status->Ver = inForce;
    status->State = accepted >= inForce ? eAgreementState::AGREED
                    : accepted          ? eAgreementState::NEED_AGREED_AGAIN
                                        : eAgreementState::NEED_AGREED;
    return status;
}

static CheckAgreementReceiveParam CheckAgreement(Visit& visit, const CheckAgreementPostParam&)
{
    // inForce keeps the defaults of Terms; only accepted is read from the player.
    Terms inForce, accepted = visit.player.Read<AcceptedTerms>().acceptedTerms;
    CheckAgreementReceiveParam answer;
    answer.Agreement = StatusOf(inForce.agreementVer, accepted.agreementVer);
    answer.Policy = StatusOf(inForce.policyVer, accepted.policyVer);
    return answer;
}

static void AcceptAgreement(Visit& visit, const AcceptAgreementPostParam& request)
{
    auto type = static_cast<eAgreementType>(request.agreementType);
    // Read, changed and written as a whole, so that accepting one of the two keeps the version
    // noted for the other.
    auto terms = visit.player.Read<AcceptedTerms>();
    // Each condition rules out only the opposite type. A request that is neither of the two
    // therefore accepts both.
    if (type != eAgreementType::PRIVACY_POLICY)
        terms.acceptedTerms.agreementVer = request.agreementVer;
    if (type != eAgreementType::USER_POLICY)
        terms.acceptedTerms.policyVer = request.policyVer;
    visit.player.Write(terms);
}

static void NoteTrouble(Visit& visit, const ClientLog& request)
{
    constexpr int LONGEST = 2000;
    // The text comes from the client, so its length is limited before it gets into the log. The
    // limit counts bytes, not letters.
    std::string text = request.log.substr(0, LONGEST);
    // Control characters become spaces, except for line breaks. The letter has to be unsigned: the
    // bytes of UTF-8 text above 127 could otherwise be negative, and would be replaced too.
    std::ranges::replace_if(text, [](unsigned char letter) { return letter < ' ' && letter != '\n'; }, ' ');
    Log::Warning(Format("server: the game of player {0} reports: {1}", visit.player.viewerId, text));
}

void AddStartAnswers(Api& api)
{
    api.Add("report/client_log_report", NoteTrouble);
    api.Add("tool/check_agreement", TellTerms);
    api.Add("tool/signup", SignUp);
    api.Add("check/game_start", StartGame);
    api.Add("check/check_agreement", CheckAgreement);
    api.Add("check/accept_agreement", AcceptAgreement);
}
