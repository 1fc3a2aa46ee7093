interface Span {
  top: number;
  height: number;
}

/** Pages count as fully visible from this share. */
const NEARLY_WHOLE = 0.9;

/** The index of the page with the largest visible share; the first one of equals. */
export function pageInView(pages: readonly Span[], view: Span): number {
  const shares = pages.map(({ top, height }) => {
    const seen = Math.min(top + height, view.top + view.height) - Math.max(top, view.top);
    return Math.min(NEARLY_WHOLE, seen / height);
  });
  return shares.indexOf(Math.max(...shares));
}
