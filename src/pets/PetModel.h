#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Model.h"

namespace Nuvor::Game {

struct PetData;
struct PetInfo;

enum class EPetBounsType { Cash, Mood, OffLimit };

// The player's pets. They get hungry, find ingredients, and help in a store where they live. Unknown pets are
// passed over.
class PetModel : public Model {
 public:
  explicit PetModel(GamePlayer& player);

  bool BoughtBefor(uint32_t petId) const;  // or got it in another way
  // Nothing happens when the player has it already.
  void AddNewPet(uint32_t petId);
  // Those of the player, in the order in which they came.
  std::vector<uint32_t> ListPetsId() const;
  PetInfo* GetPetInfo(uint32_t petId) const;

  // Every second, while the building stands.
  void PetGrowth();

  // --- Food

  void SetPetHunger(uint32_t petId, int32_t value);
  // So many seconds more.
  void SetPetBuf(uint32_t petId, uint32_t snackId, int32_t value);
  void SetFreeSnackTime(int64_t value);
  int32_t CheckSnackRedPointState() const;  // 1 while a free snack waits

  // --- Gifts

  // So many of an ingredient were taken.
  void RemoveAward(uint32_t petId, uint32_t awardId, int32_t alreadyAddCount);
  // Whether enough gifts wait to be worth a look.
  static bool DetectOnePet(const PetInfo* petInfo);
  bool CheckPetEntryRedPointState() const;  // of any pet

  // --- What pets add

  // It lives in this store from then on; 0, 0: in none. Only the mall calls this.
  void RefreshSettle(uint32_t petId, uint32_t storeId, int64_t settleTime);
  // "Store income +5%". For a pet that the player doesn't have: what it gives while hungry.
  std::string GetPetBufDisplayString(uint32_t petId) const;
  std::string GetPetBufDisplayString(const PetInfo* petInfo) const;
  // To the whole house: nothing, they only help in stores.
  static float GetImproveByPet(EPetBounsType) { return 0; }

  // They get as hungry as they would have been since the player was last seen.
  void OfflineGrowingUp();

  void SaveData();

 private:
  PetData& Data() const;
  void GetHungry(PetInfo& pet, int64_t points);
  void Digest(PetInfo& pet);
  bool DrawGifts(PetInfo& pet);
  static bool NotifyAward(PetInfo& pet);

  int32_t hungryCD;  // seconds until they are hungrier
};

}  // namespace Nuvor::Game
