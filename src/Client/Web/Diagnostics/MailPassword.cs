namespace Skivo.Client.Web.Diagnostics;

/// <summary>Keeps the passwords of the mail accounts for reports, which no settings file may hold: --mail-password reads it from the standard input.</summary>
internal static class MailPassword
{
    public static bool IsWanted(string[] arguments) => arguments.Contains("--mail-password");

    /// <summary>Stores one line as the password of an account, the one for reports unless another is named after the option.</summary>
    public static int Keep(App app, string[] arguments)
    {
        var account = arguments.SkipWhile(word => word != "--mail-password").Skip(1).FirstOrDefault(word => !word.StartsWith('-')) ?? app.Settings.Mail.User;
        if (account.Length == 0 || Console.ReadLine() is not { Length: > 0 } password)
        {
            Console.Error.WriteLine("Name the mail account in the settings or after --mail-password, and write its password.");
            return 2;
        }

        if (!app.ProtectedStorage.ChangeAsync(kept => kept[ErrorReportEmail.PasswordKey + account] = password).GetAwaiter().GetResult())
        {
            Console.Error.WriteLine("The password can't be kept: the desktop's key store is locked, or the disk takes no files.");
            return 1;
        }

        return 0;
    }
}
