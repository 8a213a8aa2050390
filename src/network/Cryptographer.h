// Random keys, digests, and the scrambler that hides the device's identity from a casual eye. Client and server both
// use it; the two secrets that they share are launch settings.
#pragma once

#include <string>

class Cryptographer {
public:
    static void AddLaunchSettings();

    static std::string generateKeyString();   // 32 letters of Base64, always new
    static std::string generateIvString();    // 32 digits from 1 to 8
    static int random();                      // 1 to 8
    static std::string generateGuid();        // 01234567-89ab-4def-8123-456789abcdef

    // A text of n letters becomes 4n + 36.
    static std::string encode(std::string_view text);
    static std::string decode(std::string_view text);

    static std::string ComputeSHA1(std::string_view text);   // in hexadecimal digits; of an empty text it is empty
    static std::string MakeMd5(std::string_view text);       // with the shared suffix: how a session id travels
};
