interface Span {
  top: number;
  height: number;
}

/** Above this share a page counts as seen whole. */
const NEARLY_WHOLE = 0.9;

/** Which of some pages one is reading: the one of which most is seen, the upper one of equals. */
export function pageInView(pages: readonly Span[], view: Span): number {
  const shares = pages.map(({ top, height }) => {
    const seen = Math.min(top + height, view.top + view.height) - Math.max(top, view.top);
    return Math.min(NEARLY_WHOLE, seen / height);
  });
  return shares.indexOf(Math.max(...shares));
}
