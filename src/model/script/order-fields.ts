/** Fields of a FELD line, in the order in which they are written. */
export const ORDER_FIELDS = {
  graph: ['id', 'history', 'structure'],
  element: ['kind', 'notes', 'status', 'date', 'priority', 'group', 'x', 'y', 'evidence'],
  relation: ['effect', 'evidence'],
} as const;

/** The lists of a structure, each with the keyword of its lines. */
export const STRUCTURE_LISTS = [
  ['TEILORDNUNG', 'orders'],
  ['PERSPEKTIVE', 'perspectives'],
  ['BEDINGUNG', 'conditions'],
  ['ZUSTAND', 'events'],
] as const;
