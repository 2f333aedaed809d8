// Functions of the scripts' global tables, found once.
#pragma once
#include "engine/script/environment.hpp"

class ScriptQuestions {
public:
    /// Calls table:function(args...). `otherwise` is the answer as long as the scripts don't define it or give none.
    template<class R, class... A> R ask(const char* table, const std::string& function, R otherwise, const A&... args) {
        const Found* found = find(table, function);
        if (!found) return otherwise;
        const Value answer = CallOut<Value(Ref<Keyed>, A...)>::run(*found->function, nullptr, found->table, args...);
        return answer.isNil() ? otherwise : answer.as<R>();
    }
    void clear() { found_.clear(); }

private:
    struct Found {
        Ref<Keyed> table;
        Ref<Callable> function;
    };
    const Found* find(const char* table, const std::string& function);

    Ref<ScriptEnvironment> environment_;            // where they were found
    std::unordered_map<std::string, Found> found_;  // by "Table.function"
};
