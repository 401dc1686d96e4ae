/*
 * Keeps copies of templates parked under hidden objects and hands them out again, one pool to a
 * path. InitPool has to have answered before Allocate finds a pool; from there a copy goes to its
 * user and comes back through Recycle, which finds its pool by the PoolObject on it. Templates and
 * copies come from LoaderMgr, whose instance count decides when a template is released, so copies
 * are made and ended through it.
 */
#include "assets/loader/InstancePool.h"

#include <filesystem>
#include <memory>

#include "engine/base/OrderedMap.h"
#include "foundation/boot/UINode.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/AsyncHelper.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;
using FirmWare::ULogger;

struct Pool {
  Asset<Template> prefab;
  InstancePoolInflationType inflationType;
  int32_t initSize;
  Ref<Object> root;  // above the free ones
  std::vector<Ref<Object>> free;
  int32_t inUse = 0;
};

// On each copy: where it belongs.
struct PoolObject final : Engine::Component {
  // Weak, so that a copy still in use doesn't keep a freed pool alive; Recycle sees that it has
  // expired and destroys the copy.
  std::weak_ptr<Pool> pool;
  bool isPooled = false;
};

auto& Pools() {
  static auto& pools = *new Engine::OrderedMap<std::string, std::shared_ptr<Pool>>;
  return pools;
}

std::string NameOf(const std::string& assetPath) { return std::filesystem::path(assetPath).stem().string(); }

Ref<Object> Root() {
  static Ref<Object> root;
  if (root) return root;
  root = Object::Create("#InstancePool", UINode::PoolRoot());
  root->SetActive(false);
  return root;
}

void Park(PoolObject& copy, Pool& pool) {
  copy.isPooled = true;
  copy.Owner().SetParent(pool.root);
  pool.free.push_back(copy.Owner());
}

void Grow(const std::shared_ptr<Pool>& pool) {
  // Double adds twice initSize each time, not twice the present number: 5 gives 10 copies, then 10
  // more. A size of 0 still gives one.
  const int32_t count =
      pool->inflationType == InstancePoolInflationType::Double ? std::max(1, pool->initSize * 2) : 1;
  for (int32_t i = 0; i < count; ++i) {
    const Ref<Object> copy = LoaderMgr::InstanceSync(pool->prefab, pool->root);
    if (!copy) return;
    copy->SetName(NameOf(pool->prefab.Path()));
    const Ref<PoolObject> member = copy->Add<PoolObject>();
    member->pool = pool;
    Park(*member, *pool);
  }
}

}  // namespace

void InstancePool::InitPool(const std::string& assetPath, int32_t size, Base::AssetFrom assetFrom,
                            LoaderMgr::Priority priority, LoaderMgr::Channel channel,
                            InstancePoolInflationType inflationType, LoaderMgr::Code callback) {
  const auto answer = [=](LocalCode code, const Asset<Template>& prefab) {
    // Looked up only now, as another load of the same path may have made the pool meanwhile. This
    // load's reference is then not needed and goes back; otherwise it stays for the pool.
    if (!prefab || PoolIsInit(assetPath)) {
      LoaderMgr::ReleaseAsset(assetPath);
    } else {
      const Ref<Object> root = Object::Create(NameOf(assetPath) + "_Pool", Root());
      const auto pool = std::make_shared<Pool>(Pool{prefab, inflationType, size, root});
      Pools().Set(assetPath, pool);
      Grow(pool);
    }
    if (callback) callback(code);
  };
  LoaderMgr::LoadAsync<Template>(assetPath, assetFrom, channel, priority, true, answer);
}

void InstancePool::InitPool(const std::vector<std::string>& assetPaths, int32_t size,
                            Base::AssetFrom assetFrom, LoaderMgr::Priority priority,
                            LoaderMgr::Channel channel, InstancePoolInflationType inflationType,
                            LoaderMgr::Code callback) {
  TaskList tasks;
  for (const std::string& path : assetPaths) {
    tasks.Add(
        [=](TaskDone done) { InitPool(path, size, assetFrom, priority, channel, inflationType, done); });
  }
  AsyncHelper::Parallel(tasks, std::move(callback));
}

bool InstancePool::PoolIsInit(const std::string& assetPath) { return Pools().Contains(assetPath); }

Ref<Object> InstancePool::Allocate(const std::string& assetPath) {
  const std::shared_ptr<Pool>* const pool = Pools().Find(assetPath);
  if (!pool) {
    ULogger::Error(0, "pool is not Initial for assetPath {0}", assetPath);
    return nullptr;
  }
  std::vector<Ref<Object>>& free = (*pool)->free;
  // References that have become null are dropped first, or one of them could be handed out instead
  // of a new copy.
  std::erase(free, nullptr);
  if (free.empty()) Grow(*pool);
  // Still empty when the template gave no instance.
  if (free.empty()) return nullptr;
  const Ref<Object> copy = free.back();
  free.pop_back();
  copy->Get<PoolObject>()->isPooled = false;
  ++(*pool)->inUse;
  return copy;
}

void InstancePool::Recycle(const Ref<Object>& instance) {
  if (!instance) return;
  const Ref<PoolObject> member = instance->Get<PoolObject>();
  if (!member) ULogger::Error(0, "{0} is not instance form Instancepool,please check!", instance->Path());
  const std::shared_ptr<Pool> pool = member ? member->pool.lock() : nullptr;
  if (!pool) return LoaderMgr::DestorySync(instance);
  // Without this a second return would list the copy twice, and two users would get the same one.
  if (member->isPooled) return;
  Park(*member, *pool);
  --pool->inUse;
}

// The end of its last copy releases the template.
void InstancePool::Free(const std::string& assetPath) {
  const std::shared_ptr<Pool>* const pool = Pools().Find(assetPath);
  if (!pool) return;
  // DestorySync counts each copy down even if it never came to life, which Destroy on the root
  // alone wouldn't do.
  for (const Ref<Object>& copy : (*pool)->root->Children()) LoaderMgr::DestorySync(copy);
  (*pool)->root->Destroy();
  Pools().Remove(assetPath);
}

void InstancePool::PrintPoolUsageStatistics() {
  for (const auto& [path, pool] : Pools()) {
    ULogger::Log(0, "InstancePool: {0}  TotalObjects: {1}  ObjectsInUse: {2}", path,
                 pool->inUse + std::ssize(pool->free), pool->inUse);
  }
}

// Calls neither DestorySync nor ReleaseAsset: LoaderMgr, which calls this when its loop ends,
// resets its counts right after.
void InstancePool::Clear() { Pools().Clear(); }

}  // namespace Nuvor::Framework
