/** Where a screen that covers the whole page is drawn: it wears the colours of the workspace, and lies below its clock. */
export const screenHost = (): HTMLElement => document.querySelector<HTMLElement>('.k-place') ?? document.body;
