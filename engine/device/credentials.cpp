/*
 * Keeps named secrets in one encrypted file, with its key in a second file. A change first goes
 * into changes_, and save() then merges it into what the disk holds and writes everything anew.
 * What couldn't be written stays in changes_, where get() looks first, and the frame's saving
 * event calls save() again.
 */
#include "credentials.hpp"
#include <sodium.h>
#include "device.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/core/json.hpp"
#include "engine/scene/frame.hpp"

namespace {
u8* bytes(std::string& text) { return reinterpret_cast<u8*>(text.data()); }
const u8* bytes(const std::string& text) { return reinterpret_cast<const u8*>(text.data()); }

std::string randomBytes(std::size_t count) {
    std::string text(count, '\0');
    randombytes_buf(text.data(), count);
    return text;
}
}  // namespace

Credentials::Credentials(std::string folder) : folder_(std::move(folder)) {
    // A negative result is the only failure: sodium_init() returns 1 when the library was already
    // set up.
    if (sodium_init() < 0) throw Error("no safe random numbers on this system");
}

/// Empty when there is none or it is damaged.
std::string Credentials::key() const {
    const std::string key = readFileIfThere(folder_ + "/credentials.key").value_or("");
    return key.size() == crypto_secretbox_KEYBYTES ? key : "";
}

/// The file is a random number followed by the encrypted texts.
Credentials::Secrets Credentials::read() const {
    const auto file = readFileIfThere(folder_ + "/credentials");
    if (!file) return {};
    constexpr std::size_t head = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
    const std::string key = this->key();
    // The size is raised to head before subtracting, since an unsigned difference would wrap
    // around: with a head of 40, a file of 10 bytes gives 0 and one of 100 gives 60.
    std::string text(std::max(file->size(), head) - head, '\0');
    // The length is tested before decrypting, because the subtraction in the call needs at least a
    // whole nonce.
    if (key.empty() || file->size() < head ||
        crypto_secretbox_open_easy(bytes(text), bytes(*file) + crypto_secretbox_NONCEBYTES,
                                   file->size() - crypto_secretbox_NONCEBYTES, bytes(*file), bytes(key)) != 0) {
        logError("the stored credentials don't belong to their key and are forgotten");
        return {};
    }
    return parseJson(text).as<Secrets>();
}

std::string Credentials::get(const std::string& name) const {
    // A waiting removal is an empty text here and so hides the entry that is still on disk.
    if (changes_.has(name)) return changes_[name];
    std::string secret;
    guarded("a password", [&] { secret = read().get(name); });  // if it can't be read, the player can still type it
    return secret;
}

void Credentials::set(const std::string& name, const std::string& secret) {
    changes_.set(name, secret);
    // Lifts the pause after a failed attempt, so a new change is tried at once.
    nextTry_ = 0;
    guarded("a password", [&] { save(); });  // nobody is kept from logging in by a full disk
}

void Credentials::save() {
    const double now = theClock().realTime();
    if (changes_.empty() || now < nextTry_) return;
    nextTry_ = now + 5;  // a full disk is neither tried nor reported in every frame

    const FolderLock lock(folder_);  // another client may be storing one, too
    // Read under the lock, so entries that another client has just stored are kept.
    const Secrets secrets = read();
    for (const auto& [name, secret] : changes_) {
        if (secret.empty()) secrets.remove(name);
        else secrets.set(name, secret);
    }

    std::string key = this->key();
    if (key.empty()) {
        key = randomBytes(crypto_secretbox_KEYBYTES);
        // Written before the credentials, which nobody could decrypt if storing the key failed
        // afterwards.
        writeFile(folder_ + "/credentials.key", key, FileAccess::OwnerOnly);
    }
    // The key stays the same from one write to the next, so each write needs a fresh nonce. It
    // isn't secret and goes in front of the box, where read() expects it.
    const std::string text = toJson(secrets), nonce = randomBytes(crypto_secretbox_NONCEBYTES);
    std::string box(crypto_secretbox_MACBYTES + text.size(), '\0');
    crypto_secretbox_easy(bytes(box), bytes(text), text.size(), bytes(nonce), bytes(key));
    writeFile(folder_ + "/credentials", nonce + box, FileAccess::OwnerOnly);
    // Reached only when both writes succeeded; an exception before this keeps the changes for the
    // next attempt.
    changes_.clear();
}

Credentials& theCredentials() {
    static Credentials& credentials = *[] {
        // Never deleted, because the saving event keeps the pointer.
        auto* made = new Credentials(theDevice().persistentFolder);
        theFrame().saving.add([made] { made->save(); });
        return made;
    }();
    return credentials;
}
