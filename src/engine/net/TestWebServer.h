// A web server for tests, on a free port of this machine and with threads of its own. It ends before what its answers
// use, so it stands below that.
#pragma once

#include "engine/app/TestWait.h"

#include <httplib.h>

template <class Server = httplib::Server>
struct TestWebServer : Server {
    template <class... Args>
    explicit TestWebServer(Args... args) : Server(args...)
    {
        this->set_keep_alive_max_count(1);   // or stopping it would take seconds
        port = this->bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { this->listen_after_bind(); });
        WaitFor([this] { return this->is_running(); });   // before that it can't be stopped
    }
    ~TestWebServer()
    {
        this->stop();
        thread.join();
    }
    std::string Address(const std::string& path = "/") const { return "127.0.0.1:" + std::to_string(port) + path; }

    int port;
    std::thread thread;
};
