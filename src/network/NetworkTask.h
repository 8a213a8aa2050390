// One request to the game's server, and its answer. The game's own requests are BaseTasks; the framework's derive from
// this class. The network manager sends them.
#pragma once

#include "engine/base/Callback.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/MessagePack.h"
#include "network/PostParams.h"
#include "network/QuendoNetworkDefine.h"

class NetworkTask {
public:
    enum class ResultCode : int { Success, Error, TimeOut };

    explicit NetworkTask(QuendoNetworkDefine::ApiType type) : QuendoApiType(type) {}
    virtual ~NetworkTask() = default;

    const QuendoNetworkDefine::ApiType QuendoApiType;   // None for the game's own
    virtual std::string Path() const;                   // "load/index"
    virtual bool AbleRetry() const { return false; }    // may be sent again when it got lost

    PostParams Params;
    Action<ResultCode> CallbackOnSuccess, CallbackOnFailure;
    Action<int> CallbackOnResultCodeError;

    // Who answers some of the server's codes or a time-out himself says so before the task is sent.
    void AddSkipQuendoCheckResultCode(int code) { skippedCodes.Add(code); }
    void AddSkipQuendoCheckResultCode(const List<int>& codes) { skippedCodes.AddRange(codes); }
    void SkipAllQuendoResultCodeCheckErrorPopup() { skipsAllCodes = true; }
    bool IsSkipped(int code) const { return skipsAllCodes || skippedCodes.Contains(code); }
    void SkipQuendoTimeOutPopup() { skipCommonTimeOutPopUp = true; }
    void SkipQuendoHttpStatusErrorPopup() { skipCommonHttpStatusErrorPopUp = true; }
    bool isSkipCommonTimeOutPopUp() const { return skipCommonTimeOutPopUp; }
    bool isSkipCommonHttpStatusErrorPopUp() const { return skipCommonHttpStatusErrorPopUp; }

    // For the network manager, in this order. What can't be understood throws.
    void Prepare(bool encrypts, bool usesJson);
    std::string Url() const;
    const HttpRequest::Headers& Header() const { return header; }
    const std::string& Body() const { return body; }
    void SetResponseData(std::string_view text);
    void CheckResultCode();

    int resultCode = 0;
    Packed ResponseData() const { return Packed(answer); }
    Packed getDataHeader() const { return ResponseData()["data_headers"]; }
    Packed Data() const { return ResponseData()["data"]; }
    std::string getMaintenanceEndTime() const;
    bool ShowsOfficialSite() const;   // in the message of a maintenance
    void GotoStore() const;

protected:
    virtual void Parse() {}   // the answer, whatever its code

private:
    void PrepareHeaders(std::string_view packedParams);

    HttpRequest::Headers header;
    std::string body;
    std::string answer;   // packed
    List<int> skippedCodes;
    bool skipsAllCodes = false;
    bool skipCommonTimeOutPopUp = false;
    bool skipCommonHttpStatusErrorPopUp = false;
    bool bEncrypt = true;
    bool bUseJson = false;
};
