/** Where a screen that covers the whole page is drawn: it wears the colours of the workspace, and lies below its clock. */
export const screenHost = (): Element => document.querySelector('.k-place') ?? document.body;
