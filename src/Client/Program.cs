using Skivo.Client;
using Skivo.Client.Tools;

return ShowTemplate.IsWanted(args) ? ShowTemplate.Run(args) : DesktopClient.Run(args);
