using System.Collections;
using Engine.UI;

/// <summary>The cells of a dice board, and the marker that walks them.</summary>
public sealed class DiceTrack : Component
{
    const float _itemWidth = 92, _itemHeight = 83, hopHeight = 16;

    /// <summary>Seconds for a cell, and between a walk and what its last cell does.</summary>
    const float DelayTime = .2f, WaitTime = .2f;

    [Child("objectGridParent")] readonly Node cellParent = null!;
    [Child("objectFlag")] readonly Node _objectFlag = null!;

    readonly Dictionary<int, Node> _mapItems = [];
    PreferenceLogicGrid board = null!;

    /// <summary>The cell that the marker is shown on.</summary>
    public int LastGrid { get; private set; }

    public void Build(PreferenceLogicGrid logic)
    {
        board = logic;
        foreach (var (number, grid) in logic.GetAllGrid())
        {
            var cell = _mapItems[number] = cellParent.AddChild(UIUtility.LoadUIControl($"Preference_NodeGridEGrid{grid.GridType}")!);
            cell.Name = $"{number}";
            Cells.BindHidden(cell);
            cell.Get<PreferenceNodeGridEItemBase>()!.SetContent(grid);
            if (BasePrototype.GetPrototypeListInt(grid.TempletInfo.Coordinate) is [var x, var y])
                cell.LocalPosition = new(x * _itemWidth, (y - 1) * _itemHeight, 0);
        }
    }

    public void LoadEffect() => UIParticleController.PlaySetting(_objectFlag, (int)EnumSystemIntParam.PreferenceGridEffect);

    /// <summary>A number without a cell leaves the marker where it is.</summary>
    public void SetPoint(int grid) => (LastGrid, _objectFlag.LocalPosition) = (grid, PlaceOf(grid));

    /// <summary>Walks so many cells, and on from each cell that sends the marker further.</summary>
    public IEnumerator Walk(int steps)
    {
        // More walks than there are cells can only go round in a circle.
        for (int walks = 0; walks <= _mapItems.Count; walks++)
        {
            int startPoint = LastGrid, direction = Math.Sign(steps);
            for (int step = 0; step != steps; step += direction)
            {
                int next = LastGrid + direction;
                LastGrid = next > board.Max_Grid ? next - board.Max_Grid : next < 1 ? next + board.Max_Grid : next;
                Vector3 from = _objectFlag.LocalPosition, to = PlaceOf(LastGrid);
                for (float part = 0; part < 1; part += Clock.Delta / DelayTime)
                {
                    _objectFlag.LocalPosition = Vector3.Lerp(from, to, part) + Vector3.UnitY * hopHeight * MathF.Sin(part * MathF.PI);
                    yield return null;
                }
                SetPoint(LastGrid);
            }
            var reached = board.GetGridData(LastGrid);
            if (LastGrid != startPoint && reached?.Tip is { Length: > 0 } tip)
                MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.Middle, tip);
            yield return Wait.Seconds(WaitTime);
            steps = reached?.StepsOn(startPoint) ?? 0;
            if (steps == 0) yield break;
        }
    }

    Vector3 PlaceOf(int grid) => (_mapItems.GetValueOrDefault(grid) ?? _objectFlag).LocalPosition;
}
