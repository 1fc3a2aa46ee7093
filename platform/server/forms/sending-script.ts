import { SENT } from './keeping-script';

/**
 * Says on a pressed button that its form is being sent, and keeps all forms of the page from being sent meanwhile. Without
 * this script they are safe as well: the server accepts each once.
 */
export const SENDING_SCRIPT = `
const TAPS_TWICE = 700;
const PATIENCE = 60_000;
const trouble = document.createElement('p');
trouble.setAttribute('role', 'alert');
let pressed, name, opened, time = 0;
addEventListener('submit', (event) => {
  if (pressed) return event.preventDefault();
  pressed = event.submitter;
  trouble.remove();
  name = pressed.textContent;
  pressed.textContent = document.body.dataset.sending;
  pressed.setAttribute('aria-disabled', 'true');
  // Some browsers stay on the page without a word when the server can't be reached.
  setTimeout(release, PATIENCE);
  const { target: form, submitter } = event;
  if (!form.querySelector('[type="file"]')) return;
  // Most browsers forget the chosen files when they leave the page, so that waits for a sign of the server.
  event.preventDefault();
  fetch('/api/korvo/me', { signal: AbortSignal.timeout(PATIENCE / 2) }).then(() => form.submit(), () => {
    sessionStorage.removeItem('${SENT}');
    release();
    trouble.textContent = document.body.dataset.unanswered;
    submitter.after(trouble);
    trouble.scrollIntoView({ block: 'nearest' });
  });
});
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
