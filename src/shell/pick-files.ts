interface PickOptions {
  /** Types and endings, as a file field takes them. */
  accept: string;
  multiple?: boolean;
}

/** Asks the person for files; none when they changed their mind. Browsers allow it only within a tap or a key. */
export function pickFiles(options: PickOptions): Promise<File[]> {
  const field = Object.assign(document.createElement('input'), { type: 'file', hidden: true, ...options });
  return new Promise((resolve) => {
    const finish = () => {
      field.remove();
      resolve([...(field.files ?? [])]);
    };
    field.addEventListener('change', finish);
    field.addEventListener('cancel', finish);
    // A field that stands in no page may be cleaned away while the person is still choosing.
    document.body.append(field);
    field.click();
  });
}
