// Passwords, apart from the preferences: encrypted, in files that only this user can read. The key lies in a file of
// its own, so a copy of the credentials alone is worthless; against other programs of the same user it is no
// protection.
#pragma once
#include "engine/core/describe.hpp"

class Credentials {
public:
    explicit Credentials(std::string folder);

    /// Empty when there is none.
    std::string get(const std::string& name) const;
    /// Written at once, or as soon as that is possible; an empty text removes the entry.
    void set(const std::string& name, const std::string& secret);
    /// Tries again what couldn't be written.
    void save();

private:
    using Secrets = Dict<std::string, std::string>;
    Secrets read() const;
    std::string key() const;

    std::string folder_;
    Secrets changes_;  // not yet written
    double nextTry_ = 0;
};

Credentials& theCredentials();
