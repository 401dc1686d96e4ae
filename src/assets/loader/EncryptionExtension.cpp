/*
 * Encrypts a request with a new AES key and IV, seals that key with the server's RSA key and packs
 * it with the IV into a header. CreatRsaPublicKey has to come before the first EncryRequestData,
 * since it fills the one shared key that sealing needs. The caller keeps the key and IV from
 * Sealed and hands them to DecryData for the answer, which doesn't touch the RSA key. Failed
 * checks are thrown as std::runtime_error.
 */
#include "assets/loader/EncryptionExtension.h"

#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>
#include <openssl/rand.h>

#include <memory>
#include <pugixml.hpp>
#include <stdexcept>
#include <vector>

#include "engine/base/Encoding.h"

namespace Nuvor::Framework {
namespace {

constexpr int32_t keyLength = 32, ivLength = 16;

// Makes a C function such as BN_free the deleter of a unique_ptr, so that OpenSSL's objects are
// freed on a throw, too.
template <auto release>
struct Release {
  template <class T>
  void operator()(T* owned) const {
    release(owned);
  }
};
template <class T, auto release>
using Owned = std::unique_ptr<T, Release<release>>;
using Key = Owned<EVP_PKEY, EVP_PKEY_free>;
using KeyContext = Owned<EVP_PKEY_CTX, EVP_PKEY_CTX_free>;

// Lives on the heap and is never destroyed, so it can still be used while other statics end.
Key& ServerKey() {
  static auto& key = *new Key;
  return key;
}

// OpenSSL answers 1 when all went well.
void Expect(bool succeeded, const char* what) {
  if (!succeeded) throw std::runtime_error(what);
}

const uint8_t* BytesOf(const std::string& text) { return reinterpret_cast<const uint8_t*>(text.data()); }
uint8_t* BytesOf(std::string& text) { return reinterpret_cast<uint8_t*>(text.data()); }

std::string Decode(const std::string& text) {
  const auto bytes = Engine::FromBase64(text);
  Expect(bytes.has_value(), "not Base64");
  return *bytes;
}

// AES-256 in CBC mode.
std::string Cipher(const std::string& data, const std::string& key, const std::string& iv, bool encrypts) {
  // OpenSSL gets bare pointers and reads 32 and 16 bytes from them whatever the strings hold, so
  // shorter ones must stop here.
  Expect(key.size() == keyLength && iv.size() == ivLength, "a key of another length");
  const Owned<EVP_CIPHER_CTX, EVP_CIPHER_CTX_free> context(EVP_CIPHER_CTX_new());
  // Padding adds 1 to 16 bytes: 20 bytes of text grow to 32, and the 36 reserved here suffice.
  std::string result(data.size() + ivLength, '\0');
  int length = 0, rest = 0;
  const bool succeeded = EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, BytesOf(key),
                                           BytesOf(iv), encrypts) == 1 &&
                         EVP_CipherUpdate(context.get(), BytesOf(result), &length, BytesOf(data),
                                          static_cast<int>(data.size())) == 1 &&
                         EVP_CipherFinal_ex(context.get(), BytesOf(result) + length, &rest) == 1;
  Expect(succeeded, "sealed with another key, or damaged");
  // Cuts off what wasn't written: for those 20 bytes the update gives 16 and the final step 16
  // more.
  result.resize(static_cast<size_t>(length + rest));
  return result;
}

std::string SealForServer(const std::string& secret) {
  Expect(ServerKey() != nullptr, "the server's key is missing");
  const KeyContext context(EVP_PKEY_CTX_new(ServerKey().get(), nullptr));
  // First the room for the result, then, after the encryption, the length really used.
  size_t length = static_cast<size_t>(EVP_PKEY_get_size(ServerKey().get()));
  std::string sealed(length, '\0');
  const bool succeeded =
      EVP_PKEY_encrypt_init(context.get()) == 1 &&
      EVP_PKEY_encrypt(context.get(), BytesOf(sealed), &length, BytesOf(secret), secret.size()) == 1;
  Expect(succeeded, "the server's key can't be used");
  sealed.resize(length);
  return sealed;
}

}  // namespace

void EncryptionExtension::CreatRsaPublicKey(const std::string& key) {
  pugi::xml_document document;
  document.load_string(key.c_str());
  const pugi::xml_node root = document.document_element();
  const Owned<OSSL_PARAM_BLD, OSSL_PARAM_BLD_free> builder(OSSL_PARAM_BLD_new());
  // The builder keeps only pointers to the numbers until OSSL_PARAM_BLD_to_param has run, so they
  // must outlive the loop.
  std::vector<Owned<BIGNUM, BN_free>> numbers;
  for (const auto& [member, name] :
       {std::pair{"Modulus", OSSL_PKEY_PARAM_RSA_N}, {"Exponent", OSSL_PKEY_PARAM_RSA_E}}) {
    const std::string bytes = Decode(root.child_value(member));
    numbers.emplace_back(BN_bin2bn(BytesOf(bytes), static_cast<int>(bytes.size()), nullptr));
    OSSL_PARAM_BLD_push_BN(builder.get(), name, numbers.back().get());
  }
  const Owned<OSSL_PARAM, OSSL_PARAM_free> parameters(OSSL_PARAM_BLD_to_param(builder.get()));
  const KeyContext context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
  EVP_PKEY* made = nullptr;
  EVP_PKEY_fromdata_init(context.get());
  EVP_PKEY_fromdata(context.get(), &made, EVP_PKEY_PUBLIC_KEY, parameters.get());
  ServerKey().reset(made);
}

EncryptionExtension::Sealed EncryptionExtension::EncryRequestData(const std::string& data) {
  Sealed sealed{.aes_key = CreatRandomString(keyLength), .iv = CreatRandomString(ivLength)};
  sealed.x_nuvor_auth = Engine::ToBase64(SealForServer(sealed.aes_key)) + "__" + Engine::ToBase64(sealed.iv);
  sealed.data = Engine::ToBase64(Cipher(data, sealed.aes_key, sealed.iv, true));
  return sealed;
}

std::string EncryptionExtension::DecryData(const std::string& data, const std::string& aes_key,
                                           const std::string& iv) {
  return Cipher(Decode(data), aes_key, iv, false);
}

// Bytes beyond the last whole round of letters are drawn again: each letter is as likely as any other.
std::string EncryptionExtension::CreatRandomString(int32_t length) {
  constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
  std::string text;
  while (text.size() < static_cast<size_t>(length)) {
    uint8_t byte = 0;
    Expect(RAND_bytes(&byte, 1) == 1, "no chance to be had");
    // 256 / 62 * 62 is 248, so 0 to 247 are taken and 248 to 255 dropped; byte 65 gives 65 % 62 =
    // 3, a D.
    if (byte < 256 / letters.size() * letters.size()) text += letters[byte % letters.size()];
  }
  return text;
}

}  // namespace Nuvor::Framework
