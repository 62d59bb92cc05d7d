#include "platform/net/TlsTransport.h"

#include <algorithm>
#include <asio/connect.hpp>
#include <asio/ip/tcp.hpp>
#include <asio/post.hpp>
#include <asio/ssl/stream.hpp>
#include <asio/steady_timer.hpp>
#include <asio/write.hpp>
#include <chrono>
#include <thread>
#include <utility>

#include "platform/net/TlsKeys.h"

using asio::ip::tcp;
namespace ssl = asio::ssl;

namespace {
constexpr auto c_rest = std::chrono::milliseconds(100);

class TlsChannel final : public Channel {
 public:
  TlsChannel(NetLoop& loop, ssl::context& context, std::string host, uint16_t port)
      : m_lookUpIo(loop.SharedIo()), m_stream(loop.Io(), context), m_host(std::move(host)), m_port(port) {}
  TlsChannel(ssl::context& context, tcp::socket socket) : m_stream(std::move(socket), context) {}

  void Open(std::function<void(const NetError&)> done) override {
    if (m_host.empty()) return Secure(ssl::stream_base::server, std::move(done));
    asio::error_code error;
    const auto address = asio::ip::make_address_v4(m_host, error);
    if (!error) return Connect({{address, m_port}}, std::move(done));
    // A look-up can hang for long and can't be stopped. On a thread of its own nobody has to wait for it.
    std::thread([this, io = m_lookUpIo.lock(), done = std::move(done)]() mutable {
      asio::error_code error;
      const auto results =
          tcp::resolver(*io).resolve(m_host, std::to_string(m_port), tcp::resolver::numeric_service, error);
      std::vector<tcp::endpoint> found(results.begin(), results.end());
      // Many networks have an IPv6 that leads nowhere, and finding that out takes longer than the player waits.
      std::ranges::stable_partition(found, [](const tcp::endpoint& one) { return one.address().is_v4(); });
      asio::post(*io, [this, error, found = std::move(found), done = std::move(done)]() mutable {
        if (error) return done({eNetError::NameNotFound, error.message()});
        Connect(found, std::move(done));
      });
    }).detach();
  }

  void Read(std::span<uint8_t> into, std::function<void(size_t)> done) override {
    m_stream.async_read_some(asio::buffer(into.data(), into.size()),
                             [done = std::move(done)](asio::error_code error, size_t size) { done(error ? 0 : size); });
  }
  void Write(std::span<const uint8_t> bytes, std::function<void(bool)> done) override {
    asio::async_write(m_stream, asio::buffer(bytes.data(), bytes.size()),
                      [done = std::move(done)](asio::error_code error, size_t) { done(!error); });
  }
  void Close() override {
    m_isClosed = true;
    asio::error_code ignored;
    m_stream.lowest_layer().close(ignored);
  }
  KeyPin Peer() override {
    const X509* certificate = SSL_get0_peer_certificate(m_stream.native_handle());
    return certificate ? PinOf(certificate) : KeyPin();
  }

 private:
  void Connect(const std::vector<tcp::endpoint>& found, std::function<void(const NetError&)> done) {
    if (m_isClosed) return done({eNetError::Lost, "given up"});
    asio::async_connect(m_stream.next_layer(), found,
                        [this, done = std::move(done)](asio::error_code error, const tcp::endpoint&) mutable {
                          if (error) return done({eNetError::Refused, error.message()});
                          Secure(ssl::stream_base::client, std::move(done));
                        });
  }

  void Secure(ssl::stream_base::handshake_type side, std::function<void(const NetError&)> done) {
    asio::error_code ignored;
    m_stream.next_layer().set_option(tcp::no_delay(true), ignored);
    m_stream.async_handshake(side, [this, done = std::move(done)](asio::error_code error) {
      if (!error) return done({});
      const bool isStranger = SSL_get_verify_result(m_stream.native_handle()) != X509_V_OK;
      done({eNetError::NotSecured, isStranger ? "the server's key is not one that we know" : error.message()});
    });
  }

  const std::weak_ptr<asio::io_context> m_lookUpIo;
  ssl::stream<tcp::socket> m_stream;
  const std::string m_host;  // empty for a server's end
  const uint16_t m_port = 0;
  bool m_isClosed = false;
};

class TlsListener final : public Listener {
 public:
  TlsListener(NetLoop& loop, ssl::context& context, tcp::acceptor acceptor, Transport::OnChannel onChannel)
      : m_door(std::make_shared<Door>(loop, context, std::move(acceptor), std::move(onChannel))) {
    loop.Post([door = m_door] { door->Await(door); });
  }
  ~TlsListener() override {
    // The port is free again at once.
    m_door->loop.PostAndWait([this] {
      asio::error_code ignored;
      m_door->acceptor.close(ignored);
    });
  }
  uint16_t Port() const override { return m_door->port; }

 private:
  struct Door {
    Door(NetLoop& loop, ssl::context& context, tcp::acceptor acceptor, Transport::OnChannel onChannel)
        : loop(loop),
          context(context),
          port(acceptor.local_endpoint().port()),
          acceptor(std::move(acceptor)),
          rest(loop.Io()),
          onChannel(std::move(onChannel)) {}

    void Await(std::shared_ptr<Door> self) {
      acceptor.async_accept([this, self = std::move(self)](asio::error_code error, tcp::socket socket) {
        if (!acceptor.is_open()) return;
        if (error) return Rest(self);
        onChannel(std::make_unique<TlsChannel>(context, std::move(socket)));
        Await(self);
      });
    }
    // There are more links than the system admits. Whoever knocks waits, too.
    void Rest(std::shared_ptr<Door> self) {
      rest.expires_after(c_rest);
      rest.async_wait([this, self = std::move(self)](asio::error_code) {
        if (acceptor.is_open()) Await(self);
      });
    }

    NetLoop& loop;
    ssl::context& context;
    const uint16_t port;
    tcp::acceptor acceptor;
    asio::steady_timer rest;
    const Transport::OnChannel onChannel;
  };
  const std::shared_ptr<Door> m_door;
};

// Takes the place of the usual checks of names, dates and issuers.
int CheckServerKey(X509_STORE_CTX* check, void* knownServers) {
  const auto& known = *static_cast<const std::vector<KeyPin>*>(knownServers);
  const bool isKnown = std::ranges::find(known, PinOf(X509_STORE_CTX_get0_cert(check))) != known.end();
  X509_STORE_CTX_set_error(check, isKnown ? X509_V_OK : X509_V_ERR_APPLICATION_VERIFICATION);
  return isKnown;
}
// Any key will do. That the client has it is checked by the handshake itself.
int TakeClientKey(X509_STORE_CTX*, void*) {
  return 1;
}

void Show(ssl::context& context, const TlsIdentity& identity) {
  context.use_certificate(asio::buffer(identity.certificate), ssl::context::pem);
  context.use_private_key(asio::buffer(identity.privateKey), ssl::context::pem);
}
}  // namespace

TlsTransport::TlsTransport(std::vector<KeyPin> knownServers, NetLoop::eDrive drive)
    : m_knownServers(std::move(knownServers)), m_loop(drive) {
  for (ssl::context* context : {&m_client, &m_server})
    SSL_CTX_set_min_proto_version(context->native_handle(), TLS1_3_VERSION);
  m_client.set_verify_mode(ssl::verify_peer);
  SSL_CTX_set_cert_verify_callback(m_client.native_handle(), CheckServerKey,
                                   const_cast<std::vector<KeyPin>*>(&m_knownServers));
  Show(m_client, TlsIdentity::Create());
  m_server.set_verify_mode(ssl::verify_peer | ssl::verify_fail_if_no_peer_cert);
  SSL_CTX_set_cert_verify_callback(m_server.native_handle(), TakeClientKey, nullptr);
}

void TlsTransport::ServeAs(const TlsIdentity& identity) {
  Show(m_server, identity);
}

std::unique_ptr<Channel> TlsTransport::MakeChannel(const std::string& host, uint16_t port) {
  return std::make_unique<TlsChannel>(m_loop, m_client, host, port);
}

std::unique_ptr<Listener> TlsTransport::Listen(uint16_t port, OnChannel onChannel) {
  tcp::acceptor acceptor(m_loop.Io());
  asio::error_code error;
  acceptor.open(tcp::v4(), error);
  acceptor.set_option(tcp::acceptor::reuse_address(true), error);
  acceptor.bind({asio::ip::make_address_v4(m_address), port}, error);
  if (!error) acceptor.listen(asio::socket_base::max_listen_connections, error);
  if (error) return nullptr;
  return std::make_unique<TlsListener>(m_loop, m_server, std::move(acceptor), std::move(onChannel));
}
