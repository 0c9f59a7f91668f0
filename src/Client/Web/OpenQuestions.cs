using Skivo.Platform.Scene;

namespace Skivo.Client.Web;

/// <summary>The questions to the web service whose answers somebody still waits for.</summary>
internal sealed class OpenQuestions
{
    private readonly List<WebQuestion> _questions = [];

    public void Add(WebQuestion question)
    {
        _questions.Add(question);
        if (question.Asker is not Component screen)
        {
            return;
        }

        if (screen.Object.IsActive)
        {
            screen.Object.GetOrAdd<Watch>().Open = this;
        }
        else
        {
            question.Drop();
        }
    }

    /// <summary>False when it was not open.</summary>
    public bool Remove(WebQuestion question) => _questions.Remove(question);

    public WebQuestion? Find(object asker, object topic) => _questions.Find(question => question.Asker == asker && topic.Equals(question.Topic));

    /// <summary>Drops what the object and all below it have asked.</summary>
    public void DropAll(SceneObject screen)
    {
        foreach (var question in _questions.FindAll(question => IsWithin((question.Asker as Component)?.Object, screen)))
        {
            question.Drop();
        }
    }

    private static bool IsWithin(SceneObject? part, SceneObject screen) => part != null && (part == screen || IsWithin(part.Parent, screen));

    // Stands beside a component that has asked, to hear when its screen goes.
    private sealed class Watch : Component
    {
        public OpenQuestions? Open { get; set; }

        protected override void BecameInactive() => Open?.DropAll(Object);
    }
}
