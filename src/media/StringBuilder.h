#pragma once

// Every text that the game composes and shows, one function for each. The mascot, an old man, speaks in many of them.
#include "media/texts/Formats.h"
#include "media/texts/Friends.h"
#include "media/texts/Goals.h"
#include "media/texts/Items.h"
#include "media/texts/Linking.h"
#include "media/texts/Lives.h"
#include "media/texts/Loading.h"
#include "media/texts/Names.h"
#include "media/texts/Progress.h"
#include "media/texts/Shares.h"
#include "media/texts/SpecialStages.h"
#include "media/texts/SystemDialogs.h"
#include "media/texts/Weekly.h"
