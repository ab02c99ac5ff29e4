# These tests are sensitive to timing, so nothing runs in parallel with them.
set_tests_properties(StoredProfileTest.AGameThatIsKilledLosesNoMoreThanAFrame PROPERTIES RUN_SERIAL TRUE)
