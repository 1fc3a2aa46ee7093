// Runs in each page before its own scripts, and tells the driver about its messages and errors.
(() => {
  if (window !== top) return;
  const tell = (type, text) => webkit.messageHandlers.bidi.postMessage(JSON.stringify({ type, text }));

  // Without an error, it only says that a resize is told in the next frame. Other drivers leave that out.
  window.addEventListener('error', ({ message, error }) => error && tell('fault', message));
  window.addEventListener('unhandledrejection', ({ reason }) => tell('fault', `${reason}`));
  for (const name of ['log', 'info', 'warn', 'error']) {
    const write = console[name];
    console[name] = (...values) => {
      tell(name, values.join(' '));
      write.apply(console, values);
    };
  }

  const early = (type, listener) => window.addEventListener(type, listener, true);
  // Playwright sets values by a script here, and React overlooks them unless it has forgotten the last one.
  early('input', ({ isTrusted, target }) => !isTrusted && target._valueTracker?.setValue('\0'));

  const remember = (field) => {
    if (field.type === 'file') window.__fileField = field;
  };
  early('click', ({ target }) => remember(target));
  const { click } = HTMLInputElement.prototype;
  HTMLInputElement.prototype.click = function () {
    remember(this);
    click.call(this);
  };
})();
