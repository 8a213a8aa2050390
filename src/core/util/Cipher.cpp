/*
 * Encrypts and decrypts strings in place, chaining the blocks (CBC). The two AES variants go
 * through OpenSSL in Run and differ in key length and in how they fill the last block. OpenSSL has
 * no Rijndael with blocks of 32 bytes, so a class here computes it and RunRijndael does the
 * chaining around it. Wrong sizes and failed steps end in a CipherError.
 */
#include "core/util/Cipher.h"

#include <algorithm>
#include <bit>
#include <memory>
#include <openssl/evp.h>

static void Run(const EVP_CIPHER* kind, bool isPadded, bool encrypts, std::string& text, std::string_view key,
                std::string_view vector)
{
    auto bytesOf = [](std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); };
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    int length = static_cast<int>(text.size()), size = 0, last = 0;
    // Padding can add a whole block: 16 bytes become 32. The length is taken before this and the
    // pointer after it, since resizing may move the text.
    text.resize(text.size() + 16);
    auto* bytes = reinterpret_cast<unsigned char*>(text.data());
    // OpenSSL gets bare pointers to key and vector, so their sizes must be checked before it reads
    // them. The final step fails when the padding is wrong or, without padding, when a block is
    // incomplete.
    bool isOk = static_cast<int>(key.size()) == EVP_CIPHER_get_key_length(kind) && vector.size() == 16 &&
                EVP_CipherInit_ex(cipher.get(), kind, nullptr, bytesOf(key), bytesOf(vector), encrypts) &&
                EVP_CIPHER_CTX_set_padding(cipher.get(), isPadded) &&
                EVP_CipherUpdate(cipher.get(), bytes, &size, bytes, length) &&
                EVP_CipherFinal_ex(cipher.get(), bytes + size, &last);
    if (!isOk)
        throw CipherError("a body can't be deciphered: it is damaged, or meant for another device");
    // The sizes reported by both steps cut off the spare room and, after decrypting, the padding.
    text.resize(static_cast<size_t>(size) + last);
}

void RunAes(bool encrypts, std::string& text, std::string_view key, std::string_view vector)
{
    Run(EVP_aes_256_cbc(), true, encrypts, text, key, vector);
}

void RunAes128(bool encrypts, std::string& text, std::string_view key, std::string_view vector)
{
    constexpr size_t BLOCK = 16;
    // Zero bytes fill the last block: 17 bytes become 32, and 16 stay 16. Decrypting doesn't
    // remove them.
    if (encrypts)
        text.resize((text.size() + BLOCK - 1) / BLOCK * BLOCK);
    Run(EVP_aes_128_cbc(), false, encrypts, text, key, vector);
}

namespace {

// The names are those of the standard (FIPS 197), which has four columns of four bytes where this has eight.
class Rijndael {
public:
    static constexpr int SIZE = 32;

    // Expands the 32 bytes of the key into 15 round keys, word by word. Each word builds on the
    // one before it and the one 32 bytes back, so the order matters. The caller has to check the
    // key's length.
    explicit Rijndael(std::string_view key)
    {
        std::copy_n(key.begin(), SIZE, roundKeys);
        uint8_t constant = 1;
        for (int at = SIZE; at < SIZE * (ROUNDS + 1); at += 4) {
            uint8_t word[4];
            std::copy_n(roundKeys + at - 4, 4, word);
            if (at % SIZE == 0)
                std::rotate(word, word + 1, word + 4);
            // A key of eight words has a second substitution halfway, without the rotation and the
            // constant.
            if (at % (SIZE / 2) == 0)
                for (uint8_t& byte : word)
                    byte = BOXES.forward[byte];
            if (at % SIZE == 0) {
                word[0] ^= constant;
                constant = Double(constant);
            }
            for (int i = 0; i < 4; i++)
                roundKeys[at + i] = roundKeys[at + i - SIZE] ^ word[i];
        }
    }

    void Encrypt(uint8_t* block) const
    {
        AddRoundKey(block, 0);
        for (int round = 1; round <= ROUNDS; round++) {
            Substitute(block, BOXES.forward);
            ShiftRows(block, 1);
            if (round < ROUNDS)
                MixColumns(block);
            AddRoundKey(block, round);
        }
    }

    void Decrypt(uint8_t* block) const
    {
        // Undoes the steps of Encrypt from the last to the first, so the round that had no
        // MixColumns comes first here.
        for (int round = ROUNDS; round > 0; round--) {
            AddRoundKey(block, round);
            for (int i = 0; i < 3 && round < ROUNDS; i++)   // four times changes nothing
                MixColumns(block);
            ShiftRows(block, -1);
            Substitute(block, BOXES.backward);
        }
        AddRoundKey(block, 0);
    }

private:
    static constexpr int ROUNDS = 14;

    // Doubles in the field of 256 elements: 0x40 becomes 0x80, while 0x80 overflows and becomes
    // 0x1b.
    static constexpr uint8_t Double(uint8_t byte) { return static_cast<uint8_t>(byte << 1 ^ (byte >> 7) * 0x1b); }

    struct Boxes {
        // 0 has no inverse and the loop never reaches it, so its entry is set here.
        uint8_t forward[256] = {0x63}, backward[256] = {};

        constexpr Boxes()
        {
            // One number runs through the powers of 3, the other is always its inverse.
            uint8_t power = 1, inverse = 1;
            do {
                power ^= Double(power);
                // Divides by 3, to match the multiplication above. In the first round power is 3
                // and inverse 0xf6, which mixes to forward[3] = 0x7b.
                for (int shift : {1, 2, 4})
                    inverse ^= static_cast<uint8_t>(inverse << shift);
                if (inverse & 0x80)
                    inverse ^= 9;
                uint8_t mixed = 0x63;
                for (int turn = 0; turn < 5; turn++)
                    mixed ^= std::rotl(inverse, turn);
                forward[power] = mixed;
            } while (power != 1);
            for (int i = 0; i < 256; i++)
                backward[forward[i]] = static_cast<uint8_t>(i);
        }
    };
    static const Boxes BOXES;

    void AddRoundKey(uint8_t* block, int round) const
    {
        for (int i = 0; i < SIZE; i++)
            block[i] ^= roundKeys[round * SIZE + i];
    }
    static void Substitute(uint8_t* block, const uint8_t* box)
    {
        for (int i = 0; i < SIZE; i++)
            block[i] = box[block[i]];
    }
    static void ShiftRows(uint8_t* block, int direction)
    {
        // Row by row, these are the columns to move in a block of eight. Adding SIZE below keeps
        // the index from going negative when moving back.
        constexpr int STEPS[] = {0, 1, 3, 4};
        uint8_t before[SIZE];
        std::copy_n(block, SIZE, before);
        for (int i = 0; i < SIZE; i++)
            block[i] = before[(i + direction * 4 * STEPS[i % 4] + SIZE) % SIZE];
    }
    static void MixColumns(uint8_t* block)
    {
        for (uint8_t* column = block; column < block + SIZE; column += 4) {
            // The first byte is overwritten before the last one needs it. A column of 1, 0, 0, 0
            // becomes 2, 1, 1, 3.
            uint8_t first = column[0], all = column[0] ^ column[1] ^ column[2] ^ column[3];
            for (int i = 0; i < 4; i++)
                column[i] ^= all ^ Double(column[i] ^ (i < 3 ? column[i + 1] : first));
        }
    }

    uint8_t roundKeys[SIZE * (ROUNDS + 1)];
};

// Defined out here because the constructor can't run at compile time until the class around it is
// complete.
constexpr Rijndael::Boxes Rijndael::BOXES;

}

void RunRijndael(bool encrypts, std::string& text, std::string_view key, std::string_view vector)
{
    constexpr size_t SIZE = Rijndael::SIZE;
    // Nothing is padded, so even a text to encrypt must be a multiple of 32 bytes. An empty one
    // passes and stays empty.
    if (key.size() != SIZE || vector.size() != SIZE || text.size() % SIZE != 0)
        throw CipherError("a text isn't made of whole blocks, or its key is none");
    Rijndael cipher(key);
    std::string chained(vector);
    for (size_t at = 0; at < text.size(); at += SIZE) {
        // Decrypting overwrites the block, but the next one has to be chained with its encrypted
        // form.
        std::string before = text.substr(at, SIZE);
        auto* block = reinterpret_cast<uint8_t*>(text.data() + at);
        auto chain = [&] {
            for (size_t i = 0; i < SIZE; i++)
                block[i] ^= static_cast<uint8_t>(chained[i]);
        };
        if (encrypts) {
            // The previous encrypted block, or the vector at first, goes in before encrypting and
            // comes off after decrypting.
            chain();
            cipher.Encrypt(block);
            chained = text.substr(at, SIZE);
        } else {
            cipher.Decrypt(block);
            chain();
            chained = before;
        }
    }
}
