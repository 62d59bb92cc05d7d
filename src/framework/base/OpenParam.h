#pragma once

#include <memory>

// What a page, a window or a step of the loading queue is given when it opens. Each has a record of its own; who gets
// another kind takes it for none. Windows keep theirs and get them back when their page is shown again.
struct IOpenParam {
  virtual ~IOpenParam() = default;
};
struct IPageOpenParam : IOpenParam {};
struct IWinOpenParam : IOpenParam {};

using OpenArgs = std::shared_ptr<IOpenParam>;
using PageOpenArgs = std::shared_ptr<IPageOpenParam>;
using WinOpenArgs = std::shared_ptr<IWinOpenParam>;
