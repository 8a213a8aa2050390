// What client and server agreed on: the codes of answers, and the framework's own requests. The game's are in Apis.inc.
#pragma once

#include <span>
#include <string_view>

namespace QuendoNetworkDefine {

enum ResultCode : int {
    API_RESULT_SUCCESS_CODE = 1,
    RESULT_CODE_MAINTENANCE_COMMON = 101,
    RESULT_CODE_SERVER_ERROR = 102,
    API_RESULT_SESSION_ERROR = 201,
    RESULT_CODE_ACCOUNT_BLOCK_ERROR = 203,
    API_RESULT_VERSION_ERROR = 204,
    RESULT_CODE_PROCESSED_ERROR = 213,
    API_RESULT_APPRES_VERSION_ERROR = 217,
    RESULT_CODE_MAINTENANCE_FROM = 2700,   // of single functions
    RESULT_CODE_MAINTENANCE_TO = 2999,
};

// Not the fault of one feature
constexpr bool IsSystemError(int code) { return (code >= 0 && code <= 1000) || (code >= 2200 && code <= 2299); }

// None of them may be sent again when it got lost.
enum class ApiType : int {
    None, CheckAgreement, SignUp, Load, GameStartCheck, PaymentItemList, PaymentStart, PaymentCancel, PaymentFinish,
    PaymentSendLog, BirthUpdate, AccountMigration, GetGameDataBySocialAccount, GetTransitionCode,
    TransitionCodeMigration, GetGameDataByTransitionCode, ClientLog, TVLLoginLog,
};

// In the order of ApiType.
inline constexpr std::string_view ApiUrlList[] = {
    "none",
    "tool/check_agreement",
    "tool/signup",
    "",
    "check/game_start",
    "payment/item_list",
    "payment/start",
    "payment/cancel",
    "payment/finish",
    "payment/send_log",
    "payment/update_birth",
    "account/chain_by_social_account",
    "account/get_by_social_account",
    "account/publish_transition_code",
    "account/chain_by_transition_code",
    "account/get_by_transition_code",
    "report/client_log_report",
    "log/tvl_login_log",
};

enum class ACCOUNT_TYPE : int {
    NONE, GOOGLE_PLAY, GAME_CENTER, FACEBOOK, DMM, STEAM, SIGN_IN_WITH_APPLE, TAVERNEL = 9
};

// What is done with an account's data
enum class CONNECT_TYPE : int {
    SOCIAL_ACCOUNT_CONNECT = 1, SOCIAL_ACCOUNT_DISCONNECT, SOCIAL_ACCOUNT_GAME_DATA_UPDATE, TRANS_CODE_GAME_DATA_UPDATE
};

}
