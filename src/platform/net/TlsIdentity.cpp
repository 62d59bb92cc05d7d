#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/x509.h>

#include <memory>
#include <stdexcept>

#include "platform/net/TlsKeys.h"
#include "platform/net/TlsTransport.h"
#include "util/Files.h"

namespace {
struct Free {
  void operator()(X509* certificate) const { X509_free(certificate); }
  void operator()(EVP_PKEY* key) const { EVP_PKEY_free(key); }
  void operator()(BIO* text) const { BIO_free(text); }
};

template <class T>
std::unique_ptr<T, Free> Own(T* object) {
  if (!object) throw std::runtime_error("OpenSSL made no key or certificate");
  return std::unique_ptr<T, Free>(object);
}

template <class Write>
std::string Pem(Write write) {
  const auto text = Own(BIO_new(BIO_s_mem()));
  write(text.get());
  const char* start = nullptr;
  const long size = BIO_get_mem_data(text.get(), &start);
  return {start, static_cast<size_t>(size)};
}
}  // namespace

KeyPin PinOf(const X509* certificate) {
  KeyPin pin;
  unsigned char* key = nullptr;
  const int size = i2d_X509_PUBKEY(X509_get_X509_PUBKEY(certificate), &key);
  if (size <= 0) throw std::runtime_error("a certificate without a key");
  EVP_Digest(key, static_cast<size_t>(size), pin.bytes.data(), nullptr, EVP_sha256(), nullptr);
  OPENSSL_free(key);
  return pin;
}

TlsIdentity TlsIdentity::Create() {
  const auto key = Own(EVP_EC_gen("P-256"));
  const auto certificate = Own(X509_new());
  ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), 1);
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 0);
  X509_set_pubkey(certificate.get(), key.get());
  if (!X509_sign(certificate.get(), key.get(), EVP_sha256())) throw std::runtime_error("OpenSSL can't sign");
  return {Pem([&](BIO* text) { PEM_write_bio_X509(text, certificate.get()); }),
          Pem([&](BIO* text) { PEM_write_bio_PrivateKey(text, key.get(), nullptr, nullptr, 0, nullptr, nullptr); })};
}

TlsIdentity TlsIdentity::KeptIn(const std::filesystem::path& file) {
  if (std::filesystem::exists(file)) {
    const auto known = Files::Read(file);
    if (!known) throw std::runtime_error("the key in " + file.string() + " can't be read");
    const std::string both(known->begin(), known->end());
    return {both, both};  // whoever reads them looks for his own part
  }
  TlsIdentity made = Create();
  if (!Files::Replace(file, made.certificate + made.privateKey))
    throw std::runtime_error("the key can't be kept in " + file.string());
  return made;
}

KeyPin TlsIdentity::Pin() const {
  const auto text = Own(BIO_new_mem_buf(certificate.data(), static_cast<int>(certificate.size())));
  return PinOf(Own(PEM_read_bio_X509(text.get(), nullptr, nullptr, nullptr)).get());
}
