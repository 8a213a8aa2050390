// Settings that come with the program, as pairs of texts in content/_ProjectPrefs.json.
#pragma once

#include "engine/base/Fields.h"

class ProjectPrefs {
public:
    struct KeyValuePair {
        void Fields(FieldList& list);
        std::string key, value;
    };
    void Fields(FieldList& list);

    static const ProjectPrefs& Instance();   // read on the first call
    static bool IsReady() { return !Instance().prefs.IsEmpty(); }
    std::string GetString(const std::string& key, const std::string& otherwise = "") const;

    List<KeyValuePair> prefs;
};
