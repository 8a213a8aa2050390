// Signs requests to other services by OAuth 1.0a (RFC 5849) with HMAC-SHA1: whoever has the same secrets can tell who
// has sent them, and that nobody has changed them. Secrets themselves never travel.
#pragma once

#include "engine/base/List.h"

#include <string>

namespace SignedRequest {

using Parameters = List<std::pair<std::string, std::string>>;

std::string Escape(std::string_view text);     // all but letters, digits, "-", ".", "_" and "~"
std::string Unescape(std::string_view text);
std::string Timestamp();                       // seconds since 1970, to the nearest

std::string NormalizeUrl(const std::string& url);   // as it is signed: without a usual port, query and fragment

// Of all parameters but the signature itself, as Base64. The address has neither query nor fragment.
std::string Sign(const std::string& method, const std::string& address, const Parameters& parameters,
                 const std::string& consumerSecret, const std::string& tokenSecret);

std::string Header(const Parameters& parameters);   // OAuth name="value",name="value"
std::string Form(const Parameters& parameters);     // name=value&name=value
Parameters SplitForm(std::string_view text);        // the pieces with a "=", still escaped

}
