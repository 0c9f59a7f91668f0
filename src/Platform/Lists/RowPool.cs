using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Lists;

/// <summary>Keeps rows that are not shown for their next use. They wait below an object that outlives the screen.</summary>
public sealed class RowPool(Template template, SceneObject store)
{
    private readonly Stack<SceneObject> _spare = new();

    /// <summary>Takes a row out of the pool, or builds one, as the parent's last child.</summary>
    public SceneObject Take(SceneObject parent)
    {
        while (_spare.TryPop(out var row))
        {
            if (row.Alive() != null)
            {
                row.SetParent(parent);
                row.SetActive(true);
                return row;
            }
        }

        return template.Instantiate(parent);
    }

    /// <summary>Puts a row back.</summary>
    public void Return(SceneObject row)
    {
        row.SetActive(false);
        row.SetParent(store);
        _spare.Push(row);
    }
}
