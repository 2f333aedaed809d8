/*
 * Checks isSigned against one good Ed25519 signature and then spoils the text, the signature and
 * the key in turn; broken input has to give false, not an exception.
 */
#include "engine/core/signature.hpp"
#include <gtest/gtest.h>
#include <string>

namespace {

TEST(Signature, HoldsForExactlyTheseBytesAndThisKey) {
    // Made with openssl genpkey -algorithm ed25519 and openssl pkeyutl -sign -rawin.
    const std::string bytes = "return 1 -- LuaMain", key = "UIstctHlKLzeUMr4guASM9i5M2ULJPKldWudyv9LvL0",
                      signature =
                          "glY9IjBQkBGEz0vpw1J3QtGR7yABlZVCh6oNKDBNpHcSNYj5D2NM8kaol90xVFRLXdyDlHgkNoHoAqDuTnhgBg";
    EXPECT_TRUE(isSigned(bytes, signature, key));
    EXPECT_FALSE(isSigned(bytes + " ", signature, key));
    EXPECT_FALSE(isSigned("", signature, key));
    // 64 bytes are 86 characters in Base64 without padding, so one more character or an = is
    // refused as well.
    for (const std::string& broken :
         {std::string(), signature + "=", signature.substr(1), signature + "A", "B" + signature.substr(1)})
        EXPECT_FALSE(isSigned(bytes, broken, key)) << broken;
    for (const std::string& broken : {std::string(), key.substr(1), std::string(43, 'A')})
        EXPECT_FALSE(isSigned(bytes, signature, broken)) << broken;
}

}  // namespace
