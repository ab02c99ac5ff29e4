/*
 * Expands DESCRIBE for the letter record, apart from its declaration.
 */
#include "shared/data/Mail.h"

#include "engine/base/Describe.h"

namespace Backend::Shared::Services::Mail {
DESCRIBE(MailData)
}
