// The names that the server's lists and this device share for what is downloaded.
#pragma once

#include <span>
#include <string_view>

namespace AssetDefine {

constexpr char MANIFEST_DB_FILE_NAME[] = "manifest.db";
constexpr char LOCAL_DB_VARIABLE_PREFIX[] = "variable/";   // its keys that name no file
constexpr char LOCAL_DB_PREIN_RESOURCE_VERSION_KEY[] = "variable/preinResourceVersion";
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

// When a file is downloaded. Those of the "tmp" categories are deleted at the next start.
using DownloadCategories = std::span<const std::string_view>;

namespace AssetBundleEditorTag {

constexpr char strCommonShaderName[] = "shader_common.kesp";

constexpr std::string_view DL_TYPE_TAG_COMMON = "common", DL_TYPE_TAG_EVERY = "every", DL_TYPE_TAG_EVERY_TEMP = "everytmp",
                           DL_TYPE_TAG_TUTORIAL0 = "tutorial0", DL_TYPE_TAG_TUTORIAL1 = "tutorial1",
                           DL_TYPE_TAG_TUTORIAL2 = "tutorial2", DL_TYPE_TAG_TUTORIAL0_TMP = "tutorial0tmp",
                           DL_TYPE_TAG_TUTORIAL1_TMP = "tutorial1tmp", DL_TYPE_TAG_TUTORIAL2_TMP = "tutorial2tmp";

constexpr std::string_view ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH[] = {
    DL_TYPE_TAG_TUTORIAL0,     DL_TYPE_TAG_TUTORIAL0_TMP, DL_TYPE_TAG_TUTORIAL1, DL_TYPE_TAG_TUTORIAL1_TMP,
    DL_TYPE_TAG_TUTORIAL2,     DL_TYPE_TAG_TUTORIAL2_TMP, DL_TYPE_TAG_COMMON};
constexpr DownloadCategories ARRAY_DOWNLOAD_CATEGORY_TUTORIAL0 = DownloadCategories(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH, 2);
constexpr DownloadCategories ARRAY_DOWNLOAD_CATEGORY_TUTORIAL1 = DownloadCategories(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH, 4);
constexpr DownloadCategories ARRAY_DOWNLOAD_CATEGORY_TUTORIAL2 = DownloadCategories(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH, 6);
constexpr std::string_view ARRAY_DOWNLOAD_CATEGORY_COMMON[] = {DL_TYPE_TAG_TUTORIAL0, DL_TYPE_TAG_TUTORIAL1,
                                                               DL_TYPE_TAG_TUTORIAL2, DL_TYPE_TAG_COMMON};
constexpr std::string_view ARRAY_DOWNLOAD_CATEGORY_TEMP[] = {DL_TYPE_TAG_TUTORIAL0_TMP, DL_TYPE_TAG_TUTORIAL1_TMP,
                                                             DL_TYPE_TAG_TUTORIAL2_TMP, DL_TYPE_TAG_EVERY_TEMP};

}
