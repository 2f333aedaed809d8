// What all login screens do with the server that the player chose.
#pragma once
#include "engine/core/describe.hpp"

struct ChosenServer {
    std::string name;
    std::string tradeId;
    std::string zone;
    std::string trueId;
    std::string address;  // a host's name, too
    std::string port;
};

/// Keeps it in the preferences and for the login that follows.
void storeServer(const ChosenServer& server);
/// Looks the address up, then stores the server. The answer says whether that went well; a server that can't be found
/// changes nothing, and the player is told.
void rememberServer(const ChosenServer& server, const Callback<void(bool)>& answer);
/// Whether all content is here, so that the login may begin without an update.
bool isContentHere();
/// The last folder of a content address: the version that it holds.
std::string contentVersion(const std::string& cdn);
