/*
 * Runs web requests on one background thread with curl's multi interface. Post and Get fill a
 * Transfer on the caller's thread and queue it; the thread starts it, curl feeds Receive, and
 * Finish stores the outcome under the transfer's lock, where Update picks it up. Dropping a
 * request doesn't free its Transfer but queues an END order, so that curl's handle and the memory
 * it points into are released on that thread.
 */
#include "engine/net/HttpRequest.h"

#include "engine/app/Clock.h"
#include "engine/app/LaunchSettings.h"

#include <algorithm>
#include <curl/curl.h>
#include <mutex>
#include <optional>
#include <thread>

static LaunchSetting<std::string> certificates("certificates", "",
                                               "a file with the certificates to trust, instead of the system's");

void RegisterNet() { LaunchSettings::Add(certificates); }
std::string TrustedCertificates() { return *certificates; }

// Belongs to the thread, which keeps it until the request is dropped.
struct HttpRequest::Transfer {
    // The caller fills these in before the START order and leaves them alone afterwards, so the
    // thread reads them without the lock.
    std::string url, body;
    curl_slist* headers = nullptr;
    bool isPost = false;
    HttpRequest::Receiver receive;
    std::string trusted;

    CURL* handle = nullptr;
    char problem[CURL_ERROR_SIZE] = "";

    std::mutex lock;   // for all that follows
    std::string received;
    bool isDone = false;
    int status = 0;
    std::string error, redirect;
    double comesAt = 0;   // by the simulated clock
    std::optional<Clock::Busy> busy;

    ~Transfer() { curl_slist_free_all(headers); }
};

namespace {

using Transfer = HttpRequest::Transfer;

constexpr size_t LARGEST_BODY = 256 << 20;   // in memory. Larger ones are files, which somebody receives

// curl's write callback; returning anything but size aborts the transfer. The receiver is called
// without the lock, so that a slow one doesn't block Update or a drop.
size_t Receive(char* data, size_t, size_t size, void* place)
{
    Transfer& transfer = *static_cast<Transfer*>(place);
    long status = 0;
    curl_easy_getinfo(transfer.handle, CURLINFO_RESPONSE_CODE, &status);
    if (transfer.receive && status >= 400)
        return size;
    if (transfer.receive && !transfer.receive({data, size}))
        return CURL_WRITEFUNC_ERROR;

    std::lock_guard guard(transfer.lock);
    if (!transfer.receive) {
        // Checked before appending: a body of exactly 268,435,456 bytes still passes, one more
        // byte aborts the transfer.
        if (transfer.received.size() + size > LARGEST_BODY)
            return CURL_WRITEFUNC_ERROR;
        transfer.received.append(data, size);
    }
    if (transfer.busy)   // not dropped meanwhile
        transfer.busy->Progress();
    return size;
}

class HttpThread {
public:
    static HttpThread& Instance()
    {
        static HttpThread thread;
        return thread;
    }

    enum Order { START, END };
    // Wakes the thread from its poll, which might otherwise sleep for up to a second before it
    // sees the order. A wakeup that comes before the poll isn't lost: the next poll returns at
    // once.
    void Give(Order order, Transfer* transfer)
    {
        {
            std::lock_guard guard(lock);
            orders.emplace_back(order, transfer);
        }
        curl_multi_wakeup(multi);
    }

private:
    HttpThread()
    {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
        thread = std::thread(&HttpThread::Run, this);
    }
    ~HttpThread()
    {
        // The null transfer makes Obey answer false and so ends Run. The thread must be joined
        // before the multi handle it uses is cleaned up.
        Give(END, nullptr);
        thread.join();
        curl_multi_cleanup(multi);
    }

    void Run()
    {
        while (Obey()) {
            int running, left;
            curl_multi_perform(multi, &running);
            // A message is gone once its handle is removed, so Finish gets both values as copies
            // before it closes the handle.
            while (CURLMsg* message = curl_multi_info_read(multi, &left))
                if (message->msg == CURLMSG_DONE)
                    Finish(message->easy_handle, message->data.result);
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
    }

    bool Obey()
    {
        // Takes the whole queue at once, so that Give doesn't wait for curl's work. The sequence
        // is kept: a request made and dropped within one round is started, then closed and
        // deleted.
        std::vector<std::pair<Order, Transfer*>> given;
        {
            std::lock_guard guard(lock);
            given.swap(orders);
        }
        for (auto [order, transfer] : given) {
            if (!transfer)
                return false;
            if (order == START) {
                Start(*transfer);
            } else {
                Close(*transfer);
                delete transfer;
            }
        }
        return true;
    }

    // curl keeps plain pointers to the headers, the body, the error buffer and the transfer
    // itself, so the Transfer must neither move nor die before Close.
    void Start(Transfer& transfer)
    {
        CURL* handle = transfer.handle = curl_easy_init();
        curl_easy_setopt(handle, CURLOPT_URL, transfer.url.c_str());
        curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(handle, CURLOPT_PRIVATE, &transfer);
        curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer.problem);
        curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(handle, CURLOPT_BUFFERSIZE, 64 * 1024L);
        curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &Receive);
        curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
        curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer.headers);
        if (!transfer.trusted.empty())
            curl_easy_setopt(handle, CURLOPT_CAINFO, transfer.trusted.c_str());
        if (transfer.url.find("://127.") != transfer.url.npos || transfer.url.find("://localhost") != transfer.url.npos)
            curl_easy_setopt(handle, CURLOPT_PROXY, "");   // a proxy can't reach this machine's own servers
        if (transfer.isPost) {
            curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(transfer.body.size()));
            curl_easy_setopt(handle, CURLOPT_POSTFIELDS, transfer.body.data());
        }
        curl_multi_add_handle(multi, handle);
    }

    // Reads everything from the handle before Close, as the header and redirect strings belong to
    // it. The Transfer can't vanish meanwhile: only an END order deletes it, and Obey runs on this
    // same thread.
    void Finish(CURL* handle, CURLcode result)
    {
        Transfer* transfer;
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_PRIVATE, &transfer);
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        curl_header* clock = nullptr;
        curl_easy_header(handle, HttpRequest::CLOCK, 0, CURLH_HEADER, -1, &clock);
        double comesAt = clock ? std::strtod(clock->value, nullptr) : 0;
        const char* next = nullptr;
        curl_easy_getinfo(handle, CURLINFO_REDIRECT_URL, &next);
        std::string redirect = next ? next : "";
        Close(*transfer);

        std::lock_guard guard(transfer->lock);
        transfer->redirect = std::move(redirect);
        transfer->comesAt = comesAt;
        transfer->status = static_cast<int>(status);
        // The status goes first: a 404 that broke off counts as the server's error, while a 200
        // cut short gets curl's text and counts as a network error.
        if (status >= 400)
            transfer->error = "the server answered with status " + std::to_string(status);
        else if (result != CURLE_OK)
            transfer->error = *transfer->problem ? transfer->problem : curl_easy_strerror(result);
        transfer->isDone = true;
        transfer->busy.reset();
    }

    // Finish calls this, and the END order calls it again; the null handle makes the second call
    // do nothing.
    void Close(Transfer& transfer)
    {
        if (!transfer.handle)
            return;
        curl_multi_remove_handle(multi, transfer.handle);
        curl_easy_cleanup(transfer.handle);
        transfer.handle = nullptr;
    }

    CURLM* multi;
    std::mutex lock;
    std::vector<std::pair<Order, Transfer*>> orders;
    std::thread thread;
};

}

// The deleter of the unique_ptr. It passes ownership to the thread, so nothing here may touch the
// transfer after Give. The lock is needed because Receive or Finish may be using busy at this
// moment.
void HttpRequest::End::operator()(Transfer* transfer) const
{
    {
        std::lock_guard guard(transfer->lock);
        transfer->busy.reset();   // nobody waits for it any more
    }
    HttpThread::Instance().Give(HttpThread::END, transfer);
}

HttpRequest HttpRequest::Post(const std::string& url, const Headers& headers, std::string body)
{
    HttpRequest request;
    request.transfer.reset(new Transfer);
    request.transfer->isPost = true;
    request.transfer->body = std::move(body);
    request.Start(url, headers);
    return request;
}

HttpRequest HttpRequest::Get(const std::string& url, Receiver receive)
{
    HttpRequest request;
    request.transfer.reset(new Transfer);
    request.transfer->receive = std::move(receive);
    request.Start(url, {});
    return request;
}

void HttpRequest::Start(const std::string& url, const Headers& headers)
{
    transfer->url = url;
    transfer->trusted = *certificates;
    // Without an "Expect" curl asks before it sends a large body, and waits a second for servers that don't answer
    // that.
    curl_slist* list = curl_slist_append(nullptr, "Expect:");
    if (transfer->isPost && std::ranges::none_of(headers, [](auto& header) { return header.first == "Content-Type"; }))
        list = curl_slist_append(list, "Content-Type: application/octet-stream");
    for (const auto& [name, value] : headers) {
        // For an empty value curl wants "NAME;", as it would leave out a header written "NAME:".
        std::string line = name + (value.empty() ? ";" : ": " + value);
        // Line breaks become spaces, so a value can't begin another header.
        std::replace_if(line.begin(), line.end(), [](unsigned char letter) { return letter < ' '; }, ' ');
        list = curl_slist_append(list, line.c_str());
    }
    if (Clock::IsSimulated() && url.starts_with("http://127.0.0.1"))   // nobody else goes by the clock of a scripted run
        list = curl_slist_append(list, (CLOCK + (": " + std::to_string(Clock::Now()))).c_str());
    transfer->headers = list;
    // Has to be set before the START order, after which the thread may already be finishing the
    // request and resetting it.
    transfer->busy.emplace("the request " + url.substr(0, url.find('?')));   // what follows may be a secret
    HttpThread::Instance().Give(HttpThread::START, transfer.get());
}

bool HttpRequest::Update()
{
    if (!transfer || isDone)
        return true;
    {
        std::lock_guard guard(transfer->lock);
        if (!transfer->isDone || (Clock::IsSimulated() && Clock::Now() < transfer->comesAt))
            return false;
        body = std::move(transfer->received);
        status = transfer->status;
        error = transfer->error;
        redirect = transfer->redirect;
    }
    isDone = true;
    // Outside the guard's block, because End locks the same mutex and would deadlock.
    transfer.reset();
    return true;
}
