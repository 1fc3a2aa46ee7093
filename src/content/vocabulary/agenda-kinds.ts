/** What an agenda holds, in the order in which a new entry offers them. */
export const AGENDA_KINDS = ['event', 'reminder', 'task'] as const;

export type AgendaKind = (typeof AGENDA_KINDS)[number];
