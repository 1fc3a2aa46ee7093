/**
 * As the `ref` of a field: selects its text once. `onFocus` would do so again when the person returns from another
 * window, and the next letter would replace what they have typed.
 */
export const selectText = (field: HTMLInputElement | null) => field?.select();
