#pragma once

#include <deque>
#include <map>
#include <string>

#include "framework/base/BehaviourExSingleton.h"
#include "model/content/ChestPicture.h"

// Fetches pictures one at a time, and keeps them: banners of the lobby, and all that summons look like. Without a
// server for them the game has its own, under the same names.
class BannerImageManager : public BehaviourExSingleton<BannerImageManager>, public ChestPictures {
 public:
  // What is on this device, without asking anybody.
  static std::shared_ptr<Texture> GetTexutre(const std::string& address);
  std::shared_ptr<Texture> GetTexture(eKind kind, int pid, EGACHA_EVENT_MARK mark) const override;

  // Asks the server whether it has another picture by now. Null when there is none.
  static void EnqueueDownload_BannerImage(const std::string& fileName, Done fnDone);
  void EnqueueDownload(eKind kind, int pid, EGACHA_EVENT_MARK mark, Done fnDone) override;

  void Awake() override;
  void OnDestroy() override;

 private:
  struct TDownloadTaskNode {
    std::string address;
    std::string otherwise;  // what is asked for when the server hasn't got that
    Done finishDownloadImage;
  };

  void Enqueue(TDownloadTaskNode task);
  Routine Download();
  Routine Read(std::string address);
  Routine Fetch(std::string address);
  void Finish(TDownloadTaskNode task, const std::shared_ptr<Texture>& texture);

  std::deque<TDownloadTaskNode> m_downloadTaskQueue;
  std::map<std::string, std::shared_ptr<Texture>> m_dicTexture2D;  // by address
  RoutineHandle m_routine;
  std::shared_ptr<Texture> m_arrived;  // what the last task has brought
  SCENE_FIELDS(BehaviourExSingleton<BannerImageManager>)
};
