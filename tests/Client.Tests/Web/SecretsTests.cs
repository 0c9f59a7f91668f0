/*
 * Checks that Secrets.Mask replaces passwords and tokens in addresses, JSON and paths, and leaves
 * other text as it was.
 */
using Skivo.Client.Web;

namespace Skivo.Client.Tests.Web;

public sealed class SecretsTests
{
    /// <summary>
    /// The JSON case has an escaped quote inside the password: masking that stopped there would
    /// leave the rest readable. The last case has Login in a name but no value to hide.
    /// </summary>
    [Theory]
    [InlineData("https://a.test/m.asp?UserId=me&Password=x%20y&SiteKey=166&loginToken=ab", "https://a.test/m.asp?UserId=me&Password=***&SiteKey=166&loginToken=***")]
    [InlineData("CBApi => {\"userid\":\"me\",\"pwd\":\"a\\\"b\",\"ReturnCode\":0,\"purchaseToken\" : \"t\"}", "CBApi => {\"userid\":\"me\",\"pwd\":***,\"ReturnCode\":0,\"purchaseToken\" : ***}")]
    [InlineData("http://a.test/api/Mobile/BuddySearch/1001/0123abcd/Mika", "http://a.test/api/Mobile/BuddySearch/1001/***/Mika")]
    [InlineData("Packet  C -> S(0) : LMCS_LoginReq4 (size:99)", "Packet  C -> S(0) : LMCS_LoginReq4 (size:99)")]
    public void Secrets_are_masked_and_all_else_stays(string text, string masked) => Assert.Equal(masked, Secrets.Mask(text));
}
