// The one way to know all running components of a class.
#pragma once
#include <vector>
#include "engine/core/object.hpp"

/// A second base of the component T, which calls list() in enabled() and unlist() in disabled(). Scripts may patch and
/// call these hooks, so a second list() or unlist() in a row does nothing.
template<class T> class Listed {
public:
    /// All that run, in the order in which they were switched on. Walk a copy when something inside may switch others.
    static const std::vector<Ref<T>>& running() {
        if (gaps_) closeGaps();
        return all_;
    }

protected:
    void list() {
        if (place_ != none_) return;
        place_ = all_.size();
        all_.emplace_back(static_cast<T*>(this));
    }
    /// Leaves a gap instead of moving all the others: thousands may end together.
    void unlist() {
        if (place_ == none_) return;
        all_[std::exchange(place_, none_)] = nullptr;
        gaps_ = true;
    }

private:
    static void closeGaps() {
        std::erase_if(all_, [](const Ref<T>& one) { return !one.get(); });
        for (std::size_t i = 0; i < all_.size(); ++i) static_cast<Listed&>(*all_[i].get()).place_ = i;
        gaps_ = false;
    }

    static inline auto& all_ = *new std::vector<Ref<T>>;  // never destroyed: components may end after it
    static inline bool gaps_ = false;
    static constexpr auto none_ = static_cast<std::size_t>(-1);
    std::size_t place_ = none_;
};
