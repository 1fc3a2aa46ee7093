/**
 * Before the app has started, new visitors see its first page as a picture (`FirstPicture`), in which only the search
 * field works. The app's own field takes over what was typed there, with the caret and the keyboard.
 */
export function endFirstPicture(): void {
  const { firstVisit } = document.documentElement.dataset;
  const picture = document.querySelector('.first-picture');
  const typed = picture?.querySelector<HTMLInputElement>(`:scope > [lang="${firstVisit}"] input`);
  const end = () => {
    if (typed) passOn(typed);
    picture?.remove();
  };
  if (typed?.dataset.composing === undefined) {
    end();
    return;
  }
  // Another field would break off the word that the keyboard is composing. Until then, only the old one stays.
  picture!.querySelector('.k-ground')!.remove();
  const life = new AbortController();
  for (const type of ['compositionend', 'blur']) {
    typed.addEventListener(
      type,
      () => {
        life.abort();
        end();
      },
      { signal: life.signal },
    );
  }
}

function passOn(typed: HTMLInputElement): void {
  const field = document.querySelector<HTMLInputElement>('#root .atlas-search input');
  if (!field) return;
  const { value, selectionStart, selectionEnd } = typed;
  if (value) {
    // React would overlook a value that is set directly.
    field.setRangeText(value);
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
  if (document.activeElement === typed) {
    field.focus({ preventScroll: true });
    field.setSelectionRange(selectionStart, selectionEnd);
  }
  if (typed.form!.dataset.sent !== undefined) field.form!.querySelector('button')!.click();
}
