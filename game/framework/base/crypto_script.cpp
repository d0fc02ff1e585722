/*
 * Encrypts a text under a pass phrase and reads it back. Encrypt draws a salt and an initial
 * vector, pads the text to whole blocks and puts salt and vector in front of the cipher text;
 * Decrypt cuts the pieces apart again by their fixed 32-byte lengths. Both go through RunCipher,
 * which derives the key from pass phrase and salt, so the salt has to travel with the text.
 */
#include "game/framework/base/crypto_script.h"

#include <mcrypt.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>

namespace orbitfall {

constexpr size_t CipherBlock = 32;

static unsigned char* CipherBytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

// In place; the length is a whole number of blocks.
static bool RunCipher(std::string& data, std::string_view passPhrase, const std::string& salt, std::string vector, bool isEncrypting) {
    std::string key(32, 0);
    if (!PKCS5_PBKDF2_HMAC_SHA1(passPhrase.data(), int(passPhrase.size()), reinterpret_cast<const unsigned char*>(salt.data()),
                                int(salt.size()), 1000, int(key.size()), CipherBytes(key)))
        return false;
    char algorithm[] = "rijndael-256", mode[] = "cbc";
    MCRYPT cipher = mcrypt_module_open(algorithm, nullptr, mode, nullptr);
    if (cipher == MCRYPT_FAILED) return false;
    bool isDone = mcrypt_generic_init(cipher, key.data(), int(key.size()), vector.data()) >= 0;
    if (isDone) {
        isDone = !(isEncrypting ? mcrypt_generic : mdecrypt_generic)(cipher, data.data(), int(data.size()));
        mcrypt_generic_deinit(cipher);
    }
    mcrypt_module_close(cipher);
    return isDone;
}

static std::string ToBase64(std::string bytes) {
    // Four characters for every three bytes begun, and one for the null that EVP_EncodeBlock
    // appends: 96 bytes need 128 + 1, and the resize cuts the null off.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, 0);
    text.resize(size_t(EVP_EncodeBlock(CipherBytes(text), CipherBytes(bytes), int(bytes.size()))));
    return text;
}

static std::string FromBase64(std::string text) {
    std::string bytes(text.size() / 4 * 3 + 3, 0);
    const int length = EVP_DecodeBlock(CipherBytes(bytes), CipherBytes(text), int(text.size()));
    // EVP_DecodeBlock counts each '=' as a zero byte, so up to two are taken off. Its -1 for
    // malformed text ends as length 0, which Decrypt refuses as too short.
    const long padding = std::count(text.end() - std::min<long>(2, long(text.size())), text.end(), '=');
    bytes.resize(size_t(std::max(0L, length - padding)));
    return bytes;
}

std::string CryptoScript::Generate256BitsOfRandomEntropy() {
    std::string bytes(32, 0);
    return RAND_bytes(CipherBytes(bytes), 32) == 1 ? bytes : std::string();
}

std::string CryptoScript::Encrypt(std::string_view plainText, std::string_view passPhrase) {
    const std::string salt = Generate256BitsOfRandomEntropy(), vector = Generate256BitsOfRandomEntropy();
    if (salt.empty() || vector.empty()) return {};
    // Each padding byte holds the padding's length: 5 bytes of text get 27 bytes of value 27, and
    // a text of 32 gets a whole block more, so there is always a last byte that tells how much to
    // cut.
    const size_t padding = CipherBlock - plainText.size() % CipherBlock;
    std::string data = std::string(plainText) + std::string(padding, char(padding));
    return RunCipher(data, passPhrase, salt, vector, true) ? ToBase64(salt + vector + data) : std::string();
}

bool CryptoScript::Decrypt(std::string_view cipherText, std::string_view passPhrase, std::string& plainText) {
    const std::string bytes = FromBase64(std::string(cipherText));
    if (bytes.size() < 3 * CipherBlock || bytes.size() % CipherBlock) return false;
    std::string data = bytes.substr(2 * CipherBlock);
    if (!RunCipher(data, passPhrase, bytes.substr(0, CipherBlock), bytes.substr(CipherBlock, CipherBlock), false)) return false;
    const size_t padding = static_cast<unsigned char>(data.back());
    // The last padding bytes must all be equal. If a single block ends in 27, the last differing
    // byte may stand at index 4 at most, as 4 + 1 is not above 32 - 27.
    if (!padding || padding > CipherBlock || data.find_last_not_of(data.back()) + 1 > data.size() - padding) return false;
    plainText = data.substr(0, data.size() - padding);
    return true;
}

}  // namespace orbitfall
