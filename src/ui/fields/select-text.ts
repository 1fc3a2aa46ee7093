import type { FocusEvent } from 'react';
import { isUsualName } from '../../model/board/shown-title';

/**
 * As the `ref` of a field: selects its text once. `onFocus` would do so again when the person returns from another
 * window, and the next letter would replace what they have typed.
 */
export const selectText = (field: HTMLInputElement | null) => field?.select();

/** As `onFocus` of a field for a name: what the person types takes the place of a name that the app has given. */
export const selectUsualName = ({ target }: FocusEvent<HTMLInputElement>): void => {
  if (isUsualName(target.value)) target.select();
};
