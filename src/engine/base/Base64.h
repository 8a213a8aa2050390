// Bytes as text of 64 harmless letters (RFC 4648, with "=" at the end).
#pragma once

#include <optional>
#include <string>
#include <string_view>

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);   // nothing when it is no such text
