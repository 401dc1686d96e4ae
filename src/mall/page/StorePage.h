/*
 * Declares the page that joins the three tabs of a store under one screen. Opening events differ
 * only in the tab they lead to: orders for a plain opening, info when the store can be upgraded.
 */
#pragma once

#include "core/events/MallEvents.h"
#include "mall/page/StoreInfoTab.h"
#include "mall/page/StoreMenuTab.h"
#include "mall/page/StoreOrderTab.h"
#include "mall/page/UIStoreView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The page of an open store.
class StorePage : public Engine::Referable {
 public:
  void Register();

 private:
  enum class Page { Menu, Order, Info };

  void Init(UIStoreView& view);
  void OnOpen(OpenStoreEvent& event) { Open(event.storeId, Page::Order); }
  void OnCanUp(OpenStoreCanUpEvent& event) { Open(event.storeId, Page::Info); }
  void Open(uint32_t newStoreId, Page newPage);
  void Next();
  // The player has chosen it.
  void DisplayPage(Page newPage);
  // It stays where it is, but something has changed.
  void Refresh();
  void ShowFrame();
  void ShowWhyEmpty();
  void ShowHead();
  void ShowKitchen();

  void OnOrder(CreatOrderEvent& event);
  void OnNextOrder(OrderNextEvent& event);
  // One handler for events whose content doesn't matter, as Refresh reads the current state from
  // the model.
  template <class Event>
  void OnChange(Event&) {
    Refresh();
  }

  uint32_t storeId = 0;
  Page page = Page::Order;
  StoreMenuTab menu;
  StoreOrderTab orders;
  StoreInfoTab info;
  // Declared last, so it is destroyed before the tabs that its callbacks use.
  Framework::Screen<UIStoreView> screen{eVIEW_ID::STORE_VIEW, {}, [this](UIStoreView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
