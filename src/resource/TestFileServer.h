// A download server for tests that need files of their own. It knows each by the last part of its address.
#pragma once

#include "core/device/CustomPreference.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Hash.h"
#include "engine/net/TestWebServer.h"

#include <map>

struct TestFileServer {
    TestFileServer()
    {
        web.Get(".*", [this](const httplib::Request& request, httplib::Response& response) {
            auto found = files.find(request.path.substr(request.path.rfind('/') + 1));
            if (found == files.end())
                response.status = 404;
            if (found == files.end() || found->second.empty())
                return;
            const std::string& bytes = found->second;
            response.set_content_provider(bytes.size(), "application/octet-stream",
                                          [&bytes](size_t offset, size_t length, httplib::DataSink& sink) {
                                              return sink.write(&bytes[offset], std::min(length, size_t(1) << 18));
                                          });
        });
        CustomPreference::AddLaunchSettings();
        LaunchSettings::Set("resource-server", Url());
    }
    std::string Url() const { return "http://" + web.Address(); }

    // Answers its hash, by which clients ask for it.
    std::string Add(const std::string& bytes)
    {
        std::string hash = Md5Text(bytes);
        files[hash] = bytes;
        return hash;
    }

    std::map<std::string, std::string> files;
    TestWebServer<> web;
};
