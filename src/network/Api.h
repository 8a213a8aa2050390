// Makes an API of a row in Apis.inc. A feature keeps its own beside its screens: in a header the two records,
//
//     struct HomeIndexPostParam {            // every field is needed: no defaults
//         int messageId;
//         List<int> tipsIdList;
//         void Fields(FieldList& list);      // not needed without fields
//     };
//     struct HomeIndexReceiveParam : BaseReceiveParam {
//         List<UserQuestInfo> QuestList;
//         void Fields(FieldList& list);
//         void Apply();                      // only if the answer changes the player's state
//     };
//
// and in the source their fields, what the answer changes, and the API:
//
//     FIELDS(HomeIndexPostParam, messageId, tipsIdList)
//     OPTIONAL_FIELDS(HomeIndexReceiveParam, QuestList)      // or FIELDS with some Optional(...)
//     void HomeIndexReceiveParam::Apply() { UserData::Instance()->... }
//     DEFINE_API(HomeIndex)
//
// Keys are the fields' names in snake case, message_id; Named("key", field) gives another. An answer must bring all but
// the optional fields, or a dialog leads to the title. One without any data changes nothing and calls nobody back. A
// record with a constant TAKES_WHAT_FITS does without its wrong parts. TestExchange.h shows how both are tested.
#pragma once

#include "data/BaseReceiveParam.h"
#include "network/ApiManager.h"
#include "network/BaseTask.h"

struct ApiMaker {
    // In step with eApiType, which names some of them differently.
    enum Operation {
        None,
#define API(after, before, again, type, path, Name) Name,
#include "network/Apis.inc"
#undef API
    };

    // Where the callback waits for its answer.
    template <class ReceiveParam>
    static inline Action<const ReceiveParam&> partialCallback;
    template <class ReceiveParam>
    static void Clear()
    {
        partialCallback<ReceiveParam> = nullptr;
    }

    template <class ReceiveParam>
    static void Deliver(const BaseTask& task)
    {
        ReceiveParam answer;
        answer.ResultCode = task.resultCode;
        if constexpr (requires { ReceiveParam::TAKES_WHAT_FITS; })
            task.Data().ReadWhatFits(answer);
        else if constexpr (requires(FieldList& list) { answer.Fields(list); })
            task.Data().Read(answer);
        answer.Notification = task.TakeNotification();
        answer.Apply();
        partialCallback<ReceiveParam>(answer);
    }
};

#define DEFINE_API(Name)                                                                                               \
    void ApiManager::Add##Name##PostParam(const Name##PostParam& params,                                               \
                                          const Action<const Name##ReceiveParam&>& callback)                           \
    {                                                                                                                  \
        ApiMaker::partialCallback<Name##ReceiveParam> = callback;                                                      \
        addTask(static_cast<eApiType>(ApiMaker::Name), params, &ApiMaker::Deliver<Name##ReceiveParam>,                 \
                &ApiMaker::Clear<Name##ReceiveParam>);                                                                 \
    }                                                                                                                  \
    void ApiManager::Add##Name##PostParam(const Name##PostParam& params) { Add##Name##PostParam(params, nullptr); }
