namespace Skivo.Protocol.Generator;

/// <summary>What one declared class comes to: its generated half, its ids and its mistakes.</summary>
internal sealed record Declaration(
    string Namespace, string File, string Source, EquatableArray<MessageId> Ids, EquatableArray<Problem> Problems);

/// <summary>One [Message]; Taken is the place to blame when another class has the same id.</summary>
internal sealed record MessageId(
    string Type, int Group, int Id, int Family, bool ServerOnly, int Length, Problem Taken);
