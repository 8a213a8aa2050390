// Numbers and names that the parts of the asset layer share.
#pragma once

namespace AssetDefine {

// The store of what lies on this device, and its keys that name no file
constexpr char MANIFEST_DB_FILE_NAME[] = "manifest.db";
constexpr char LOCAL_DB_VARIABLE_PREFIX[] = "variable/";
constexpr char LOCAL_DB_ANNIVERSARY_CUSTOMIZE_CSV_KEY[] = "variable/visualCustomizeCsv";
constexpr char LOCAL_DB_ANNIVERSARY_CUSTOMIZE_TIME_KEY[] = "variable/visualCustomizeTime";

// Shown to the player when only starting over helps.
enum class eExceptionCode : int {
    GET_LOCAL_DATAHASH_STORE = 1,
    SAVE_LOCAL_DATAHASH,
    SAVE_LOADL_DATAHASH_DICTIONARY,
    GET_LOCAL_DATAHASH,
    DELETE_LOCAL_DATAHASH,
    DELETE_LOCAL_DATAHASH_BY_LIST,
    DELETE_LOCAL_DATAHASH_BY_PREFIX,
    DELETE_ALL_LOCAL_DATAHASH,
    FIND_LOCAL_DATAHASH_BY_PATTERN,
    ESCAPE_LOCAL_DATAHASH_PATTERN,
    GET_ALL_LOCAL_DATAHASH_PATTERN,
    FILE_EXISTS,
    FILE_DELETE,
    CLEAR_ALL_ASSET_FILE,
    CLEAR_LOCAL_CACHE,
    LOAD_FILE_TO_STRING,
    LOAD_FILE_TO_BYTES,
    MAKE_OUTER_ASSET_HASH_SET,
    SHOW_APPLICATION_ERROR_DIALOG,
    LOAD_STORY_DATA_ERROR,
    INITIALIZE_MASTER_DATA,
};

}
