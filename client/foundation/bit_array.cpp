/*
 * Packs flags into bytes: an index stands for bit index % 8 of byte index / 8. construct() fixes
 * the length and the number of bytes; the other methods work on those bytes, singly or as a whole.
 */
#include "bit_array.hpp"
#include <bitset>

DESCRIBE(VyBitArray) { CONSTANTS(CHUNK_SIZE); }

void VyBitArray::construct(int length, bool bChunks) {
    HOT(construct, length, bChunks);
    constexpr int most = UINT16_MAX * CHUNK_SIZE;
    if (length < 0 || length > (bChunks ? UINT16_MAX : most))
        throw Error("a bit array can't have the length " + std::to_string(length));
    Length = bChunks ? length * CHUNK_SIZE : length;
    // Rounds up: 12 bits take (12 + 7) / 8 = 2 bytes. The limit above keeps the result within a
    // u16.
    Chunks = static_cast<u16>((Length + CHUNK_SIZE - 1) / CHUNK_SIZE);
    m_chunks.resize(Chunks);
}

bool VyBitArray::Get(int index) const {
    HOT(Get, index);
    // The sign needs its own test, since -3 / 8 is 0 and would pass for the first byte.
    if (index < 0 || index / CHUNK_SIZE >= m_chunks.size()) return false;
    return m_chunks[index / CHUNK_SIZE] >> index % CHUNK_SIZE & 1;
}
void VyBitArray::Set(int index, bool val) {
    HOT(Set, index, val);
    if (index < 0) throwIndex(index, Length);
    u8& chunk = m_chunks[index / CHUNK_SIZE];
    // Index 10 is bit 2 of byte 1, so the mask is 4.
    const int bit = 1 << index % CHUNK_SIZE;
    chunk = static_cast<u8>(val ? chunk | bit : chunk & ~bit);
}
void VyBitArray::FillAll(bool val) {
    HOT(FillAll, val);
    for (int i = 0; i < m_chunks.size(); ++i) m_chunks[i] = val ? 0xFF : 0;
}
void VyBitArray::Zero() {
    HOT(Zero);
    FillAll(false);
}
void VyBitArray::MergeBitArray(const Ref<VyBitArray>& bitArray) {
    HOT(MergeBitArray, bitArray);
    if (bitArray->Length != Length) return;
    for (int i = 0; i < m_chunks.size(); ++i) m_chunks[i] &= bitArray->m_chunks[i];
}

u8 VyBitArray::GetChunk(int index) const {
    HOT(GetChunk, index);
    return m_chunks[index];
}
void VyBitArray::SetChunk(int index, u8 chunk) {
    HOT(SetChunk, index, chunk);
    m_chunks[index] = chunk;
}

std::string VyBitArray::ToString() const {
    HOT(ToString);
    std::string text;
    // With 12 bits of which only bit 0 is set this gives "00000000 00000001 ".
    for (int i = m_chunks.size(); i-- > 0;) text += std::bitset<CHUNK_SIZE>(m_chunks[i]).to_string() + ' ';
    return text;
}
