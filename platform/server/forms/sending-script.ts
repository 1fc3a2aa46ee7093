/**
 * Says on a pressed button that its form is being sent, and keeps all forms of the page from being sent meanwhile. Without
 * this script they are safe as well: the server accepts each once.
 */
export const SENDING_SCRIPT = `
const TAPS_TWICE = 700;
const PATIENCE = 60_000;
let pressed, name, opened, time = 0;
addEventListener('submit', (event) => {
  if (pressed) return event.preventDefault();
  pressed = event.submitter;
  name = pressed.textContent;
  pressed.textContent = document.body.dataset.sending;
  pressed.setAttribute('aria-disabled', 'true');
  leaveEntry(event.target);
  // Some browsers stay on the page without a word when the server can't be reached.
  setTimeout(release, PATIENCE);
});
// When the server can't be reached, browsers show a page of their own. At the address of the form it takes the place of that in
// the history, and a step back leads past the form with all its photos.
function leaveEntry(form) {
  const action = form.getAttribute('action');
  if (form.action !== location.href) return;
  form.action += '#';
  // By its address browsers know the form to which the photos belong.
  setTimeout(() => form.setAttribute('action', action));
}
function release() {
  if (!pressed) return;
  pressed.textContent = name;
  pressed.removeAttribute('aria-disabled');
  pressed = undefined;
}
// The person has come back, or has stopped the sending.
addEventListener('pageshow', release);
window.navigation?.addEventListener('navigateerror', release);
// A double tap opens a fold, too, instead of closing it again.
addEventListener('click', (event) => {
  const fold = event.target.closest('summary');
  if (fold && fold === opened && event.timeStamp - time < TAPS_TWICE) event.preventDefault();
  opened = fold;
  time = event.timeStamp;
});
`;
