#pragma once

#include "engine/base/TypeName.h"
#include "foundation/loop/SingletonRoot.h"

namespace Nuvor::Framework {

// Base of components that exist once: class GlobalAdaptor : public SingletonBehaviour<GlobalAdaptor>.
template <class T>
class SingletonBehaviour : public Engine::Component {
 public:
  // Made when there is none, or none any more.
  static T& Instance() {
    static Engine::Ref<T> instance;
    if (!instance) instance = SingletonRoot::Root().GetBelow<T>(false);
    if (!instance) {
      const std::string name(Engine::ShortName<T>());
      instance = Engine::Object::Create(name, SingletonRoot::Root())->template Add<T>();
    }
    return *instance;
  }
};

}  // namespace Nuvor::Framework
