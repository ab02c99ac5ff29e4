#pragma once
// The precompiled header of the tests, as Prelude.h is for the game.

#include <gtest/gtest.h>

#include "Prelude.h"
