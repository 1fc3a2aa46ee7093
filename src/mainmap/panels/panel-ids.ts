/** Panels that aren't built yet: no control leads to them. Whoever adds a body to the table takes its id from here. */
const UNBUILT = [
  'more',
  'messenger',
  'contacts',
  'apps',
  'pdf',
  'move',
  'delete',
  'interior-link',
  'public',
  'add',
  'self-create',
  'edit',
  'profile',
  'search',
] as const;

export type UnbuiltPanelId = (typeof UNBUILT)[number];

export type BuiltPanelId = 'account' | 'import' | 'map';

/** Everything that opens as a panel above the map. */
export type ToolPanelId = UnbuiltPanelId | BuiltPanelId;

export const hasPanel = (id: ToolPanelId): id is BuiltPanelId => !(UNBUILT as readonly string[]).includes(id);
