// What a story showed at one of its pages: enough to build the scene again without running what led there.
#pragma once

#include "engine/base/Fields.h"
#include "sound/AudioPlayback.h"

class StoryCharacter;
class StoryStage;
enum class eSkeletonType : int;

class StoryHistoryInformation {
public:
    enum class eBackgroundType { BACK_GROUND, BACK_GROUND_COLOR };   // a picture, or a plain colour

    struct BgColorInfo {
        float Red = 0, Green = 0, Blue = 0, Alpha = 0;
    };

    struct TextInformation {
        std::string NameText, Text;
        int FontSize = 23;
        bool DoubleText = false;
    };

    // Who stands at one of the five places
    struct CharacterInfo {
        int CharaId = 0, FaceId = 0;   // 0: nobody
        bool IsUnface = false;
        Color BrightnessColor = WHITE;
        eSkeletonType SkeletonType{8};
        Vector3 LocalPosition{};   // where a move under way leads
        bool Visible = false, Focus = false, IsEyeClose = false;
    };

    // Music that a skip came across
    struct BGMInfo {
        std::string CueName;
        float FadeInTime = 0;
        int PlayingChannel = 0, BgmLoop = 0;
        float PlayingTime = 0;
        int CrossFade = 0;
        ::AudioPlayback AudioPlayback;

        void Clear() { *this = {}; }
    };

    void SetupCurrentInfo();               // as the story's screen stands
    void SetupStage(StoryStage& stage);    // only the characters and the text, as in the tutorial's dialog
    static CharacterInfo setCharacterInfo(const StoryCharacter& character);

    int BgId = 0;
    BgColorInfo BgColor;
    eBackgroundType BgType = eBackgroundType::BACK_GROUND;
    int StillId = 0, StillType = 0;   // no still: 0
    float StillBeginOffset = 0, StillScale = 0;
    List<int> StillUnitIDList;
    int StillUnitNum = 0;
    std::string EyeOpenFlag, MouthOpenFlag;
    TextInformation TextInfo;
    Dictionary<std::string, CharacterInfo> CharacterInfoDic;   // by place: C, L, LC, R, RC
};
