#pragma once
// What every file of a test may take for granted, compiled once as Prelude.h is.

#include <gtest/gtest.h>

#include "Prelude.h"
