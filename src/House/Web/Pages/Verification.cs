/*
 * Shows a form for ID and password and, once they are confirmed, a word of thanks. One address
 * serves both the first visit and the posted form.
 */
using System.Text;
using Microsoft.AspNetCore.Http;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The page that a player is sent to when a login comes from a new place.</summary>
internal static class Verification
{
    private const LoginResult NewPlace = (LoginResult)14;

    public static void Map(Site site) => site.On("/manager/IPConfirm_Input.asp", call =>
    {
        // Without a password Confirm isn't called, so a first visit just shows the form. A failed
        // confirmation shows the same form again.
        var isRight = call["Password"].Length > 0 && call.Accounts.Confirm(call["Id"], call["Password"], NewPlace);
        return Results.Text(Page(isRight), "text/html", Encoding.UTF8);
    });

    private static string Page(bool isDone) => isDone
        ? "<!doctype html><title>Skivo</title><p>Thank you. You can log in now."
        : """
          <!doctype html><title>Skivo</title>
          <p>You log in from a new place. Please confirm that it is you.
          <form method="post"><p>ID <input name="Id"> <p>Password <input name="Password" type="password"> <p><button>Confirm</button></form>
          """;
}
