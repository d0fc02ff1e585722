// The shared online database. No service is connected yet: every question stays without a reply.
#pragma once

#include "engine/device/device.h"
#include "engine/scene/signal.h"

namespace orbitfall {

struct DatabaseReply {
    bool hasCome = false;
    std::string json;  // empty: there is nothing at that path
};

class FirebaseDatabaseManager {
public:
    static inline bool isConnected = false;
    static bool CanActive() { return isConnected && Device::isOnline; }
    static void DownloadDatabase(std::string_view, const Call<DatabaseReply>& onComplete) { onComplete({}); }
};

}  // namespace orbitfall
