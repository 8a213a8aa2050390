// Whether the player still has to accept the terms and the privacy policy, and that he does.
#pragma once

#include "data/BaseReceiveParam.h"
#include "engine/base/Fields.h"

enum class eAgreementState : int { AGREED, NEED_AGREED, NEED_AGREED_AGAIN, INVALID_VALUE = -1 };
enum class eAgreementType : int { USER_POLICY_AND_PRIVACY_POLICY = 1, USER_POLICY, PRIVACY_POLICY, INVALID_VALUE = -1 };

struct AgreementStatus {
    void Fields(FieldList& list);

    int Ver = 0;   // in force on the server
    eAgreementState State{};
};

struct CheckAgreementPostParam {};
struct CheckAgreementReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<AgreementStatus> Agreement, Policy;
};

struct AcceptAgreementPostParam {
    void Fields(FieldList& list);

    int agreementType;   // eAgreementType, as a number
    int agreementVer;
    int policyVer;
};
struct AcceptAgreementReceiveParam : BaseReceiveParam {};
