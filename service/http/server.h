// Puts a service on the network: a question is posted, its token travels as "Authorization".
#pragma once

#include "service/answer/service.h"

struct MHD_Daemon;

namespace orbitfall {

class HttpServer {
public:
    struct Keys {
        std::string certificate, key;  // PEM texts; none: not enciphered, for a proxy that does it, or one's own machine
    };
    static constexpr unsigned ConnectionsOfAddress = 300;  // a household, or a small provider
    // Port 0 takes a free one. Throws when the port is taken or the keys do not fit.
    HttpServer(Service& service, int port, const Keys& keys = {}, unsigned mostOfAddress = ConnectionsOfAddress);
    ~HttpServer();  // answers first what has been asked
    HttpServer(const HttpServer&) = delete;

    int Port() const;

private:
    MHD_Daemon* daemon;
};

}  // namespace orbitfall
