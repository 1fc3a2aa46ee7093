/** How much of the page the keyboard covers. In some browsers the page gets smaller instead. */
export function keyboardHeight(): number {
  const view = window.visualViewport;
  return view?.scale === 1 ? Math.max(0, Math.round(window.innerHeight - view.height)) : 0;
}
