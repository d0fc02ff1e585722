#include "service/answer/secrets.h"

#include <openssl/rand.h>
#include <openssl/sha.h>

#include <stdexcept>
#include <vector>

namespace orbitfall {

static std::string InHex(const unsigned char* bytes, size_t count) {
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    for (size_t index = 0; index < count; ++index) text += {digits[bytes[index] >> 4], digits[bytes[index] & 15]};
    return text;
}

std::string Hash(std::string_view text) {
    unsigned char hash[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(text.data()), text.size(), hash);
    return InHex(hash, sizeof hash);
}

std::string RandomName(int bytes) {
    std::vector<unsigned char> random(bytes);
    if (RAND_bytes(random.data(), bytes) != 1) throw std::runtime_error("There is no source of random numbers.");
    return InHex(random.data(), random.size());
}

}  // namespace orbitfall
