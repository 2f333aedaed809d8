// A fixed number of bits, kept in bytes.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/core/describe.hpp"

class VyBitArray : public Object {
    CLASS(VyBitArray, Object);

public:
    /// All bits are clear. `length` counts bytes when `bChunks` is true.
    void construct(int length, bool bChunks);

    bool Get(int index) const;  // false beyond the end
    void Set(int index, bool val);
    void FillAll(bool val);
    void Zero();
    /// Keeps the bits that are set in both; nothing happens when the lengths differ.
    void MergeBitArray(const Ref<VyBitArray>& bitArray);
    u8 GetChunk(int index) const;
    void SetChunk(int index, u8 chunk);
    /// Binary digits, the last byte first, a space after each byte.
    std::string ToString() const;

    static constexpr int CHUNK_SIZE = 8;
    FIELD(int, Length);
    FIELD(u16, Chunks);
    FIELD(List<u8>, m_chunks);
};
