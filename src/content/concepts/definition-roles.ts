/** The role of a defined element in the project graph. Boards keep definition nodes grouped in this order. */
export const DEFINITION_ROLE_ORDER = ['element', 'relation', 'effect', 'time', 'order', 'boundary'] as const;

export type DefinitionRole = (typeof DEFINITION_ROLE_ORDER)[number];
