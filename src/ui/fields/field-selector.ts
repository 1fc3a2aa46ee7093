/** Elements that take the keys and the presses of whoever writes in them. */
export const FIELD_SELECTOR = 'input, textarea, select, [contenteditable]';
