using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store.Wheel;

/// <summary>The twelve amounts of a grade: on the wheel, beside it, and in the table of all grades. Each node is a label, or has one.</summary>
public sealed class PrizeLabels : AppComponent
{
    [Node] private readonly SceneObject[] lblChips, lblTicket, lblDia;

    public IEnumerable<(int Kind, int Index, Label Label)> All =>
        from row in new[] { (Kind: WheelPrize.Chips, Nodes: lblChips), (Kind: WheelPrize.Tickets, Nodes: lblTicket), (Kind: WheelPrize.Gems, Nodes: lblDia) }
        from node in row.Nodes.Index()
        select (row.Kind, node.Index, node.Item.GetBelow<Label>(includeHidden: true)!);

    /// <summary>Shows the prizes of a grade at a step.</summary>
    public void Show(HourlyBonusTableData table, int grade, int count) => Write((kind, index) => WheelPrize.Of(table, grade, count, kind, index).Amount);

    /// <summary>Shows the amounts as the service has listed them, also a ticket that is on no rung of its ladder.</summary>
    public void ShowPlain(HourlyBonusTableData table, int grade) => Write((kind, index) => WheelPrize.Plain(table, grade, kind, index));

    private void Write(Func<int, int, long> amount)
    {
        foreach (var (kind, index, label) in All)
        {
            label.Text = App.GameManager.ToLabelMoney(amount(kind, index) * 1000, Define.eMoneyType.MONEY_NONE, isDollor: kind == WheelPrize.Chips);
        }
    }
}
