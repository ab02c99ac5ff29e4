# These count on having the machine's time for themselves, so nothing runs beside them.
set_tests_properties(StoredProfileTest.AGameThatIsKilledLosesNoMoreThanAFrame PROPERTIES RUN_SERIAL TRUE)
