// Memory for what content brings. A small file can unpack to any size, so the room is taken before anybody decodes it.
#pragma once
#include <cstddef>
#include "object.hpp"

class Allowance {
public:
    static constexpr std::size_t mostForOne = 128 << 20, mostForAll = 1024 << 20;

    Allowance() = default;
    /// On any thread. Throws Error for more than one asset may have, or than is left.
    explicit Allowance(std::size_t bytes);
    Allowance(Allowance&& other) noexcept : bytes_(std::exchange(other.bytes_, 0)) {}
    Allowance& operator=(Allowance&& other) noexcept {
        std::swap(bytes_, other.bytes_);
        return *this;
    }
    ~Allowance();

    // Main thread only.
    /// Gives it back when the asset is gone.
    void belongTo(const Ref<Object>& asset);
    /// Looks which assets are gone. It's called before each loading, and works only when much is in use.
    static void tidy();

private:
    std::size_t bytes_ = 0;
};
