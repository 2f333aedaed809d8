// What the server keeps: accounts and their characters, in one readable file.
#pragma once
#include "client/protocol/messages/records/world.hpp"

namespace standin {

class KeptItem : public Object {
    CLASS(KeptItem, Object);

public:
    FIELD(i64, id);
    FIELD(u32, row);  // of the item table
    FIELD(u32, count) = 1;
    FIELD(int, place);  // emPackageType
    FIELD(int, cell);   // there, or the place on the body
};

class KeptQuest : public Object {
    CLASS(KeptQuest, Object);

public:
    FIELD(u32, id);
    FIELD(u32, done);  // of what it asks for
};

class Character : public Object {
    CLASS(Character, Object);

public:
    FIELD(i64, id);
    FIELD(std::string, name);
    FIELD(int, sex);
    FIELD(int, job);
    FIELD(int, level) = 1;
    FIELD(i64, experience);
    FIELD(u32, money);
    FIELD(u32, map);  // 0: where newcomers begin
    FIELD(int, x);
    FIELD(int, y);
    FIELD(List<Ref<KeptItem>>, items);
    FIELD(List<Ref<KeptQuest>>, quests);  // under way
    FIELD(List<u32>, finishedQuests);     // those that come once
    FIELD(List<Ref<msg::stShortCuts>>, shortcuts);
    FIELD(std::optional<std::string>, skillSwitches);  // as the client wrote them; at first all are on
    FIELD(List<u32>, switchedOff);                     // skills that don't go with each common attack
    FIELD(List<u8>, settings);                         // as the client sent them; none before its first save
    FIELD(u32, created);                               // seconds since 1970
    FIELD(u32, lastLogin);
};

class Account : public Object {
    CLASS(Account, Object);

public:
    FIELD(List<Ref<Character>>, characters);
};

class Store : public Object {
    CLASS(Store, Object);

public:
    using Accounts = Dict<std::string, Ref<Account>>;
    FIELD(Accounts, accounts);
    FIELD(i64, lastId);

    /// What the file holds; a new store when there is none. Throws Error for a broken one.
    static Ref<Store> read(const std::string& path);
    /// All or nothing.
    void save() const;

    Ref<Account> account(const std::string& name);  // a new one the first time
    Ref<Character> character(const std::string& name) const;
    Ref<Character> character(i64 id) const;
    /// Never the same twice.
    i64 newId() { return ++lastId; }

private:
    std::string path_;
};

}  // namespace standin
