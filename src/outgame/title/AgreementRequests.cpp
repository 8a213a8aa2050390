/*
 * Names the fields of the agreement requests for reading and writing; an answer to the check may
 * lack either status.
 */
#include "outgame/title/AgreementRequests.h"

#include "network/Api.h"

FIELDS(AgreementStatus, Ver, State)
OPTIONAL_FIELDS(CheckAgreementReceiveParam, Agreement, Policy)
FIELDS(AcceptAgreementPostParam, agreementType, agreementVer, policyVer)

DEFINE_API(CheckAgreement)
DEFINE_API(AcceptAgreement)
