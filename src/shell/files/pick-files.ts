interface PickOptions {
  /** Types and extensions, as in the `accept` attribute. */
  accept: string;
  multiple?: boolean;
}

/**
 * Opens a file picker; resolves to an empty list when cancelled. Browsers only allow it in the handler of a click or
 * key.
 */
export function pickFiles(options: PickOptions): Promise<File[]> {
  const field = Object.assign(document.createElement('input'), { type: 'file', hidden: true, ...options });
  return new Promise((resolve) => {
    const finish = () => {
      field.remove();
      resolve([...(field.files ?? [])]);
    };
    field.addEventListener('change', finish);
    field.addEventListener('cancel', finish);
    // An input outside the document may be garbage-collected while the picker is open.
    document.body.append(field);
    field.click();
  });
}
