using System.Numerics;

namespace Mythloom.Screens.Widgets;

/// <summary>Calculates how to centre a point or a part of the content in a scroll area, as far as the content allows.</summary>
public static class ScrollViewFocusFunctions
{
    extension(ScrollArea scrollView)
    {
        /// <param name="focusPoint">In content coordinates, from the lower left.</param>
        public Vector2 CalculateFocusedScrollPosition(Vector2 focusPoint)
        {
            Vector2 size = scrollView.Content.Size * scrollView.Content.Scale, window = scrollView.Size, focus = focusPoint * scrollView.Content.Scale;
            var position = scrollView.NormalizedPosition;
            if (scrollView.Horizontal && size.X > window.X) position.X = Math.Clamp((focus.X - window.X / 2) / (size.X - window.X), 0, 1);
            if (scrollView.Vertical && size.Y > window.Y) position.Y = Math.Clamp((focus.Y - window.Y / 2) / (size.Y - window.Y), 0, 1);
            return position;
        }

        /// <param name="item">Any node inside the content.</param>
        public Vector2 CalculateFocusedScrollPosition(Node item)
        {
            var content = scrollView.Content;
            var middle = item.ToScreen((new Vector2(.5f) - item.Pivot) * item.Size);
            return scrollView.CalculateFocusedScrollPosition(content.FromScreen(middle) + content.Pivot * content.Size);
        }

        [UnusedByGame]
        public void FocusAtPoint(Vector2 focusPoint) => scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(focusPoint);

        public void FocusOnItem(Node item) => scrollView.NormalizedPosition = scrollView.CalculateFocusedScrollPosition(item);
    }
}
