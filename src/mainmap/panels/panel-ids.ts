/** The panels that can be opened. Each has a row in the table beside it; what has none yet has no control either. */
export const PANEL_IDS = [] as const satisfies readonly string[];

export type PanelId = (typeof PANEL_IDS)[number];

export const isPanel = (id: string): id is PanelId => (PANEL_IDS as readonly string[]).includes(id);
