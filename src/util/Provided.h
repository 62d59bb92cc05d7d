#pragma once

// What a lower room asks of those above it. T answers neutrally by itself; whoever knows better derives from it, and is
// asked from then on until he goes:
//
//   struct SignInContext : Provided<SignInContext> {
//     virtual std::string AuthToken() const { return {}; }
//   };
//   class AuthManager : public SignInContext { … };          // higher up
//   SignInContext::Current().AuthToken();                     // further down
template <class T>
class Provided {
 public:
  static T& Current() {
    if (!s_current) {
      static T* const s_neutral = new T;  // to the end of the program
      s_current = s_neutral;
    }
    return static_cast<T&>(*s_current);
  }

  Provided(const Provided&) = delete;
  Provided& operator=(const Provided&) = delete;
  virtual ~Provided() {
    if (s_current == this) s_current = nullptr;
  }

 protected:
  Provided() { s_current = this; }

 private:
  static inline Provided* s_current = nullptr;
};
