/** A host with a full stop, and perhaps a path. Addresses of mail and all others with a scheme are left alone. */
const WITHOUT_SCHEME = /^[\p{L}\d-]+(\.[\p{L}\d-]+)+(:\d+)?([/?#].*)?$/u;

/** Lets people write "example.org" in fields for web addresses, which browsers refuse without "https://". */
export function completeAddresses(): void {
  // On leaving the field and on Enter, before the browser checks the form.
  window.addEventListener(
    'change',
    ({ target }) => {
      if (!(target instanceof HTMLInputElement) || target.type !== 'url' || !WITHOUT_SCHEME.test(target.value)) return;
      // React doesn't notice a value that is set on the element itself.
      const { set } = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!;
      set!.call(target, `https://${target.value}`);
      target.dispatchEvent(new Event('input', { bubbles: true }));
    },
    true,
  );
}
