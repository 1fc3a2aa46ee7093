/** Panels that aren't built yet: no control leads to them. Whoever adds a body to the table moves the id down. */
const UNBUILT = [] as const;

export type UnbuiltPanelId = (typeof UNBUILT)[number];

export type BuiltPanelId =
  | 'map'
  | 'import'
  | 'more'
  | 'profile'
  | 'edit'
  | 'messenger'
  | 'contacts'
  | 'apps'
  | 'pdf'
  | 'move'
  | 'delete'
  | 'interior-link'
  | 'account'
  | 'add'
  | 'self-create'
  | 'search'
  | 'public'
  | 'filter';

/** Everything that opens as a panel above the map. */
export type ToolPanelId = UnbuiltPanelId | BuiltPanelId;

export const hasPanel = (id: ToolPanelId): id is BuiltPanelId => !(UNBUILT as readonly string[]).includes(id);
