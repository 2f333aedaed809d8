// Requests to web servers. The transfers run on a thread of their own; answers come at the beginning of a frame.
#pragma once
#include <memory>
#include "engine/core/describe.hpp"

/// One request and, once it is done, its answer. Addresses are http, https or file ones; what an address may not
/// contain as it is, such as spaces and Chinese letters, is encoded on the way.
class WebRequest : public Object {
    CLASS(WebRequest, Object);

public:
    void construct(std::string to);

    FIELD(std::string, url);
    FIELD(std::string, method) = "GET";
    FIELD(std::string, body);  // JSON
    /// Where the answer goes instead of into `text`. It appears there when it is complete; after a failure there is no
    /// file under this name, not even an older one, unless somebody else has put a new one there meanwhile.
    FIELD(std::string, file);
    /// How many bytes a good answer has: another one fails, and a longer one ends there. Negative when nobody knows.
    FIELD(i64, length) = -1;

    // In seconds; 0: as long as it takes.
    FIELD(double, timeout);         // for everything together
    FIELD(double, connectTimeout);  // until there is a connection
    FIELD(double, stallTimeout);    // without an answer, or while it comes at less than 1 kB/s; noticed up to 1 s late

    // ---- The answer ----
    FIELD(bool, done);
    FIELD(float, progress);     // 0 to 1, when the server says how much there will be
    FIELD(i64, received);       // bytes of the answer's body
    FIELD(i64, expected);       // how many there will be, if the server says so, else 0
    FIELD(std::string, text);   // the body
    FIELD(int, status);         // the server's: 200, 404 ...; 0 when it didn't get that far, and for files
    FIELD(std::string, error);  // why the transfer failed; empty when it didn't, whatever the status
    FIELD(bool, isUnwritten);   // because the file couldn't be written

    /// The transfer failed, or the server says that there was an error.
    bool failed() const { return !error.empty() || status >= 400; }
    /// Why; empty when it didn't fail.
    std::string failure() const;
    /// For the log: without the query, which may hold an account or a signature.
    std::string address() const { return url.substr(0, url.find('?')); }
};

class Transfer;

class Web {
public:
    using Answer = Callback<void(const Ref<WebRequest>&)>;

    /// `answer` is called exactly once, in a later frame, also when everything fails.
    void send(const Ref<WebRequest>& request, Answer answer);
    /// Waits for the answer and stops the game meanwhile: for short requests with a time-out.
    void sendAndWait(const Ref<WebRequest>& request);

    void poll();
    /// Some server hasn't answered yet.
    bool isWaiting() const;

private:
    struct Running {
        Ref<WebRequest> request;
        Answer answer;
        std::unique_ptr<Transfer> transfer;
    };
    std::vector<Running> running_;
};

Web& theWeb();
