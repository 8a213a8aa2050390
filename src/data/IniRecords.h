// Numbers and messages that the server sets, by their ids.
#pragma once

#include "engine/base/Fields.h"

struct IniPair {
    void Fields(FieldList& list);

    int Key = 0;
    int Val = 0;
};

struct MessageIni {
    void Fields(FieldList& list);

    int MessageId = 0;
    std::string Message;
};

// Makes a list of messages searchable by MessageId. The texts are copied, so the list may go away
// afterwards; an empty list gives an empty dictionary.
struct MessageSetting {
    explicit MessageSetting(const List<MessageIni>& ini)
    {
        for (const MessageIni& message : ini)
            presentMessageDictionary.Add(message.MessageId, message.Message);
    }

    Dictionary<int, std::string> presentMessageDictionary;
};
