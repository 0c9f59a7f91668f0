using Skivo.Client.Tools;

return ShowTemplate.IsWanted(args) ? ShowTemplate.Run(args) : 0;
