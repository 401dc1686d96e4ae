/*
 * Plays the server's part to check how requests are sealed: it makes a key pair, gives the public
 * half to the code under test as XML, and opens the result with the private half.
 */
#include <gtest/gtest.h>
#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/rsa.h>

#include "assets/loader/EncryptionExtension.h"
#include "engine/base/Encoding.h"

namespace Nuvor::Framework {
namespace {

std::string NumberOf(const EVP_PKEY* key, const char* name) {
  // Starting from null makes OpenSSL allocate the number, so it has to be freed here.
  BIGNUM* number = nullptr;
  EVP_PKEY_get_bn_param(key, name, &number);
  std::string bytes(static_cast<size_t>(BN_num_bytes(number)), '\0');
  BN_bn2bin(number, reinterpret_cast<uint8_t*>(bytes.data()));
  BN_free(number);
  return Engine::ToBase64(bytes);
}

std::string Open(EVP_PKEY* key, const std::string& sealed) {
  EVP_PKEY_CTX* const context = EVP_PKEY_CTX_new(key, nullptr);
  // A key of 2048 bits yields at most 256 bytes. length goes in as the room available and comes
  // out as the size of the text.
  std::string text(256, '\0');
  size_t length = text.size();
  // No padding is chosen, so OpenSSL's default for RSA applies, PKCS #1 v1.5, and the sealing side
  // has to match it.
  EVP_PKEY_decrypt_init(context);
  EVP_PKEY_decrypt(context, reinterpret_cast<uint8_t*>(text.data()), &length,
                   reinterpret_cast<const uint8_t*>(sealed.data()), sealed.size());
  EVP_PKEY_CTX_free(context);
  return text.substr(0, length);
}

TEST(EncryptionExtensionTest, OnlyTheServerFindsTheKey) {
  EVP_PKEY* const server = EVP_RSA_gen(2048);
  EncryptionExtension::CreatRsaPublicKey("<RSAKeyValue><Modulus>" + NumberOf(server, OSSL_PKEY_PARAM_RSA_N) +
                                         "</Modulus><Exponent>" + NumberOf(server, OSSL_PKEY_PARAM_RSA_E) +
                                         "</Exponent></RSAKeyValue>");
  const std::string text = "七 seven";
  const auto sealed = EncryptionExtension::EncryRequestData(text);
  // The header is the sealed key, "__" and the iv. Standard Base64 has no underscore, so the first
  // pair is the divider.
  const size_t gap = sealed.x_nuvor_auth.find("__");
  const std::string key = Open(server, *Engine::FromBase64(sealed.x_nuvor_auth.substr(0, gap)));
  const std::string iv = *Engine::FromBase64(sealed.x_nuvor_auth.substr(gap + 2));
  EVP_PKEY_free(server);
  EXPECT_EQ(EncryptionExtension::DecryData(sealed.data, key, iv), text);
  EXPECT_THROW(EncryptionExtension::DecryData("AAAA", key, iv), std::runtime_error);
  // The same text must not seal to the same data twice.
  EXPECT_NE(EncryptionExtension::EncryRequestData(text).data, sealed.data);
}

}  // namespace
}  // namespace Nuvor::Framework
