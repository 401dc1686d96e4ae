#pragma once

#include <string>

namespace Nuvor::Framework {

// Seals what is sent to a server so that only its owner can read it: the text with a key made for this
// message, and that key with the server's public one.
class EncryptionExtension {
 public:
  // The server's, as XML: <RSAKeyValue><Modulus>..</Modulus><Exponent>..</Exponent></RSAKeyValue>
  static void CreatRsaPublicKey(const std::string& key);

  struct Sealed {
    std::string data;          // what is sent
    std::string aes_key, iv;   // with which the answer can be read; they stay here
    std::string x_nuvor_auth;  // the header that lets the server read it
  };
  // Throws without a usable public key.
  static Sealed EncryRequestData(const std::string& data);
  // Throws when it was sealed with others or has been changed.
  static std::string DecryData(const std::string& data, const std::string& aes_key, const std::string& iv);

  // Letters and digits that nobody can guess.
  static std::string CreatRandomString(int32_t length);
};

}  // namespace Nuvor::Framework
