#pragma once

#include <string>
#include <string_view>

namespace orbitfall {

// Texts under a pass phrase: Rijndael with 256-bit blocks, as Base64 of salt, initial vector and cipher text.
class CryptoScript {
public:
    static std::string Encrypt(std::string_view plainText, std::string_view passPhrase);  // empty if the machine has no randomness
    // False, and `plainText` as it was, if the text is damaged or belongs to another pass phrase.
    static bool Decrypt(std::string_view cipherText, std::string_view passPhrase, std::string& plainText);
    static std::string Generate256BitsOfRandomEntropy();  // 32 bytes, or none
};

}  // namespace orbitfall
