/*
 * Reads the three values of the scratch-card title and registers the class as the economy of
 * Foilrush.
 */
#include "economy/GameEcon.h"
#include "economy/Knob.h"
#include "engine/objects/Maker.h"
#include "player/KnobsModel.h"

// The scratch-card title is tuned by a section of its own.
class FRXGameEcon : public GameEcon {
 public:
  // The base version is not called, so only these fields change; one whose text makes no number
  // stays.
  void ReadFromKnobs() override {
    Json section = KnobsModel::GetDynamicKnob("scratch_gameplay");
    KnobValue::Parse(section["sec"], frxStandardEntryCost);
    KnobValue::Parse(section["vp_lc"], frxVideosPerShimmerbucks);
    KnobValue::Parse(section["minco_bb"], frxMinimumCashOutBankBalance);
  }
};
static const Maker<GameEcon, WordGames::GameNames>::Of<FRXGameEcon> econ(WordGames::Foilrush);
