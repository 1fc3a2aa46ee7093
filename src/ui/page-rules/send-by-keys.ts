/** Ctrl+Enter, on a Mac Cmd+Enter, presses the main button of the form in which somebody writes: Enter begins a new line. */
export function sendByKeys(signal: AbortSignal): void {
  window.addEventListener(
    'keydown',
    (event) => {
      const { target, key, ctrlKey, metaKey, repeat } = event;
      const isMeant = key === 'Enter' && (ctrlKey || metaKey) && !repeat && !event.defaultPrevented;
      const form = isMeant && target instanceof HTMLTextAreaElement ? target.form : null;
      const button = [...(form?.elements ?? [])].find((control) => control.matches('button[type="submit"]'));
      if (!button) return;
      event.preventDefault();
      // Not with `requestSubmit`, which would also send a form whose button is disabled.
      (button as HTMLButtonElement).click();
    },
    { signal },
  );
}
