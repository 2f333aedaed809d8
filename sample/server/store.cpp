/*
 * Reads and writes the file of accounts and searches them in memory. Changes stay in memory until
 * save is called.
 */
#include "store.hpp"
#include <filesystem>
#include "engine/core/files.hpp"
#include "engine/core/json.hpp"

DESCRIBE_ALL(standin::KeptItem, standin::KeptQuest, standin::Character, standin::Account, standin::Store)

namespace standin {

Ref<Store> Store::read(const std::string& path) {
    const auto store = std::filesystem::exists(path) ? parseJson(readFile(path)).as<Ref<Store>>() : make<Store>();
    // The path is no FIELD and so doesn't come from the JSON; save needs it whether the store was
    // read or is new.
    store->path_ = path;
    return store;
}
// A Ref<Store> needs a non-const pointer, hence the cast.
void Store::save() const { writeFile(path_, toJson(Ref<Store>(const_cast<Store*>(this))), FileAccess::OwnerOnly); }

Ref<Account> Store::account(const std::string& name) {
    if (!accounts.has(name)) accounts.set(name, make<Account>());
    return accounts[name];
}

// Goes through the accounts one by one and stops at the first character that fits; nullptr when
// none does.
static Ref<Character> find(const Store::Accounts& accounts, auto&& fits) {
    for (const auto& [name, account] : accounts)
        for (const Ref<Character>& c : account->characters)
            if (fits(*c)) return c;
    return nullptr;
}
Ref<Character> Store::character(const std::string& name) const {
    return find(accounts, [&](const Character& c) { return c.name == name; });
}
Ref<Character> Store::character(i64 id) const {
    return find(accounts, [&](const Character& c) { return c.id == id; });
}

}  // namespace standin
