/**
 * Another width lays out a page anew, so the same offset shows something else. What was at the upper edge then comes back
 * there. `note` is called when scrolling pauses.
 */
export function keepWhenTurned(scroller: Element) {
  let place: ReturnType<typeof placeAtTop> | undefined;
  /** As the observer says at first: asking for it here would force a layout of the whole page. */
  let width: number | undefined;
  /** Where the page was brought back to; any other offset comes from the person. */
  let broughtTo: number | undefined;
  const observer = new ResizeObserver(() => {
    // The bars of a phone's browser change the height while one scrolls.
    if (scroller.clientWidth === width) return;
    width = scroller.clientWidth;
    if (!place) return;
    const { top, height } = place.element.getBoundingClientRect();
    // It may be gone, or hidden in this layout.
    if (height === 0) return;
    scroller.scrollTop += top + place.above * height - upperEdge(scroller);
    broughtTo = scroller.scrollTop;
  });
  observer.observe(scroller);
  return {
    note() {
      if (scroller.scrollTop !== broughtTo) place = scroller.scrollTop > 0 ? placeAtTop(scroller) : undefined;
    },
    end: () => observer.disconnect(),
  };
}

/** The window scrolls its document, whose own upper edge moves away. */
const upperEdge = (scroller: Element): number =>
  scroller === document.scrollingElement ? 0 : scroller.getBoundingClientRect().top;

/** The innermost element that scrolls past the upper edge, and the share of its height that lies above. */
function placeAtTop(scroller: Element) {
  const edge = upperEdge(scroller);
  const isReached = (inner: Element) =>
    inner.getBoundingClientRect().bottom > edge + 1 && !/sticky|fixed/.test(getComputedStyle(inner).position);
  let element = scroller;
  for (let next: Element | undefined = scroller; next; next = [...next.children].find(isReached)) element = next;
  const { top, height } = element.getBoundingClientRect();
  return { element, above: (edge - top) / height };
}
