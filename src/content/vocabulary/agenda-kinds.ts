/** Kinds of agenda entries, in the order of the form for new ones. */
export const AGENDA_KINDS = ['event', 'reminder', 'task'] as const;

export type AgendaKind = (typeof AGENDA_KINDS)[number];
